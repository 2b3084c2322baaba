import type {Action, OnAction} from '#/corvana-core/types';

/** What a block that can be pressed takes, from a page or from code. */
export interface PressableBlockProps<Attributes> {
  attributes: Attributes & {corvanaAction?: Action | null};
  clientId?: string;
  onAction?: OnAction;
  /** Counts where there is no action to run. */
  onPress?(): void;
}
