import type {OnAction} from '#/corvana-core/types';

export const SOMETHING_WENT_WRONG = 'Something went wrong';

/** Shows a message through the dispatcher of a screen; a caller without one stays silent. */
export async function tell(onAction: OnAction | undefined, title: unknown): Promise<void> {
  await onAction?.({action: 'SHOW_MESSAGE', params: {title}});
}
