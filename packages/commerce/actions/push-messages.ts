import {analytics} from '#/corvana-core/analytics/analytics';
import {redactAction} from '#/corvana-core/analytics/redact-action';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {Action, ActionContext} from '#/corvana-core/types';
import {launchMessage} from '#/corvana-screens/start-actions/launch-message';
import {systemPagesGone} from '#/platform/overlays/system-page';
import {type PushMessage, push} from '#/platform/push';
import {store} from '#/platform/storage';
import {getActionFromURL} from '../links/url-to-action';

export async function subscribeToTopic({params}: Action): Promise<void> {
  const topic = String(params?.topic);
  console.log('subscribed to ', topic);
  try {
    await push.subscribe(topic);
  } catch (error) {
    console.error('error Subscribing to notification', error);
  }
}

export async function unsubscribeFromTopic({params}: Action): Promise<void> {
  try {
    await push.unsubscribe(String(params?.topic));
  } catch (error) {
    console.error('A topic of push messages could not be left:', error);
  }
}

const logFailure = (error: unknown) => console.error('A push message was not answered:', error);

/** A message may name an action, a link, or both. An action that cannot be read ends it; one that fails does not. */
async function answer(message: PushMessage, context: ActionContext): Promise<void> {
  const {data} = applyFilters<PushMessage | undefined>('corvana-notfication-data-with-payload', message) ?? {};
  if (data?.action) await context.handleAction(JSON.parse(data.action), context).catch(logFailure);
  const action = data?.url ? await getActionFromURL(data.url) : undefined;
  if (action) await context.handleAction(action, context);
}

function report(event: 'notification_opened' | 'notification_received', message: PushMessage, appState: string): void {
  const notification = redactAction(message);
  analytics.trackSystemEvents(event, {notification}, {notification, appState});
}

const ANSWERED = 'push.answered';
const MOST_REMEMBERED = 20;
let answered: Promise<string[]> | undefined;

/**
 * The tap that starts the app can be told twice, as opened and as the launch message, and the latter once more after the
 * app has restarted itself. So the last messages are remembered, also on the device.
 */
async function isNew({messageId}: PushMessage): Promise<boolean> {
  if (!messageId) return true;
  answered ??= store
    .get<string[]>(ANSWERED)
    .catch(logFailure)
    .then((ids) => ids ?? []);
  const ids = await answered;
  if (ids.includes(messageId)) return false;
  ids.unshift(messageId);
  ids.splice(MOST_REMEMBERED);
  // The answer itself may restart the app.
  await store.save(ANSWERED, ids).catch(logFailure);
  return true;
}

async function answerOnce(message: PushMessage, appState: string, context: ActionContext): Promise<void> {
  if (!(await isNew(message))) return;
  report('notification_opened', message, appState);
  await answer(message, context);
}

let launched: PushMessage | null = null;

/** Android can open the app anew while its scripts still run, with another message. */
async function answerLaunchMessage(context: ActionContext): Promise<void> {
  const message = await launchMessage();
  if (!message || message === launched) return;
  launched = message;
  await answerOnce(message, 'quit', context);
}

const REFUSALS = 'push.refusals';
/** No phone puts the question more often. Android would still stop the app for a moment, at each start. */
const MOST_QUESTIONS = 2;
let isAsked = false;

/** Once a start: a shopper who says "not now" would be asked again with the next home page, and Android takes that as never. */
async function askForPermission(): Promise<void> {
  if (isAsked) return;
  isAsked = true;
  const refusals = (await store.get<number>(REFUSALS)) ?? 0;
  if (refusals >= MOST_QUESTIONS) return;
  const status = await push.requestPermission();
  console.log('Permission status:', status);
  if (status === 'denied') await store.save(REFUSALS, refusals + 1);
}

let stopListening: (() => void)[] = [];

/** A message acts when it is tapped: its arrival is only reported. Listens until it is called again, whatever the shopper answers. */
export async function listenToPushMessages(_action: Action, context: ActionContext): Promise<void> {
  for (const stop of stopListening) stop();
  stopListening = [
    push.onOpened((message) => {
      systemPagesGone()
        .then(() => answerOnce(message, 'background', context))
        .catch(logFailure);
    }),
    push.onForeground((message) => report('notification_received', message, 'foreground')),
  ];
  push.setBackgroundHandler(async (message) => report('notification_received', message, 'background'));
  answerLaunchMessage(context).catch(logFailure);
  await askForPermission().catch((error) => console.error('The permission for push messages could not be asked for:', error));
}
