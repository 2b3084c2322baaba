/*
 * Checks what was sent as a message and passes it to `MessageView.success`, together with the
 * context its button will need.
 */
import {addFilter} from '#/corvana-core/hooks/hooks';
import type {Action, ActionContext, ActionHandler} from '#/corvana-core/types';
import {MessageView, type ShowMessageParams} from './message-view';

function showMessage({params}: Action, context: ActionContext): void {
  const {title, buttonTitle, buttonAction, message} = (params ?? {}) as Partial<ShowMessageParams>;
  // Without a string as title nothing is shown: `success` translates the title and measures its
  // length.
  if (typeof title === 'string') MessageView.success({title, buttonTitle, buttonAction, message}, context);
}

/** Adds the action SHOW_MESSAGE, unless another package has brought its own. */
export function registerMessageAction(): void {
  addFilter('corvana-actions', 'local-config', (actions: Record<string, ActionHandler>) => ({
    SHOW_MESSAGE: showMessage,
    ...actions,
  }));
}
