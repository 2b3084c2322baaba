import type {Remove} from '#/platform/types';

/** What the page needs of its screen's navigation handle. */
export interface ScreenHandle {
  isFocused(): boolean;
  addListener(event: 'focus' | 'blur', callback: () => void): Remove;
  canGoBack(): boolean;
  setOptions(options: object): void;
  getParent(): ScreenHandle | undefined;
}
