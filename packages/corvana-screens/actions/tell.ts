import type {Action, OnAction} from '#/corvana-core/types';
import type {HttpError} from '#/platform/http';

/** The usual texts of a failure. The second is for what the shopper can simply repeat. */
export const SOMETHING_WENT_WRONG = 'Something went wrong';
export const TRY_AGAIN = 'Something went wrong, please try again';

/** What the service has said to a request that failed. The error's own text names the address, for logs. */
export function answeredText({data}: HttpError): string {
  const message = (data as {message?: unknown} | null | undefined)?.message;
  return (typeof message === 'string' && message) || SOMETHING_WENT_WRONG;
}

interface More {
  /** Label of a button that runs `buttonAction`. */
  buttonTitle?: string;
  buttonAction?: Action;
  /** For extensions that show messages in their own way. */
  message?: string;
}

/**
 * Shows the shopper a text, through the dispatcher of whoever has something to say; without one it stays silent. Never
 * rejects: what the message tells about has happened, whether it could be shown or not.
 */
export async function tell(onAction: OnAction | undefined, title: unknown, more?: More): Promise<void> {
  try {
    await onAction?.({action: 'SHOW_MESSAGE', params: {title, ...more}});
  } catch (error) {
    console.error('A message was not shown:', error);
  }
}
