import {type PushMessage, push} from '#/platform/push';

let last: PushMessage | null = null;

/** The push message whose tap has opened the app. The service tells each once, but more than one place asks. */
export async function launchMessage(): Promise<PushMessage | null> {
  const message = await push.initialMessage();
  last = message ?? last;
  return last;
}
