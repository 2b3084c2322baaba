import {type PushMessage, push} from '#/platform/push';

let message: Promise<PushMessage | null> | undefined;

/** The push message whose tap started the app; the service tells it once, but more than one place asks. */
export function launchMessage(): Promise<PushMessage | null> {
  message ??= push.initialMessage();
  return message;
}
