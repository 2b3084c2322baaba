import type {OnAction} from '#/corvana-core/types';
import type {StoriesAttributes, StoryItem} from './stories';

export interface PlayerProps {
  data: StoryItem[];
  /** The story at which it starts. */
  currIndex: number;
  /** False on its way out. */
  isOpen: boolean;
  attributes: StoriesAttributes;
  onAction: OnAction;
  onIndexChange(story: StoryItem, index: number): void;
  closeModal(): void;
}
