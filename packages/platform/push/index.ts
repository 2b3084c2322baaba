import {osName} from '#/platform/device';
import {createPort} from '#/platform/sdk';
import {createChannel} from '#/platform/sdk/channel';
import {installationText} from '#/platform/sdk/installation';

export interface PushMessage {
  messageId?: string;
  notification?: {title?: string; body?: string};
  /** Texts only, whatever they describe. */
  data?: Record<string, string>;
}

type BackgroundHandler = (message: PushMessage) => Promise<void>;

/** A tap can start the app, and waits until it can be answered. */
const opened = createChannel<PushMessage>();
// Android runs the app without a screen for each message that arrives while it is closed. Nobody has asked to see that one.
const foreground = createChannel<PushMessage>({passing: true});
const background = createChannel<PushMessage>({passing: true});
let endBackground: (() => void) | undefined;

/** Hands a message to the app: one that arrived in front of the shopper, one behind, or one that was tapped. */
function deliver(message: PushMessage, how: 'foreground' | 'background' | 'opened'): void {
  ({foreground, background, opened})[how].send(message);
}

let starting: PushMessage | null = null;
type Permission = 'authorized' | 'provisional' | 'denied';

let appleTokenAsked = false;
let permission: Permission = 'authorized';

const standIn = {
  requestPermission: async (): Promise<Permission> => permission,
  token: (): Promise<string> => installationText('push.token'),
  /** Null elsewhere than on iOS, and there too until the system has one. */
  async appleToken(): Promise<string | null> {
    if (osName() !== 'ios') return null;
    if (appleTokenAsked) return installationText('push.apple-token');
    appleTokenAsked = true;
    return null;
  },
  async subscribe(_topic: string): Promise<void> {},
  async unsubscribe(_topic: string): Promise<void> {},
  /** The message whose tap started the app. */
  async initialMessage(): Promise<PushMessage | null> {
    const message = starting;
    starting = null;
    return message;
  },
};

const {port, connect} = createPort('push', standIn, {
  quiet: ['subscribe', 'unsubscribe'],
  invents: ['requestPermission', 'token', 'appleToken'],
  controls: {
    deliver,
    answerWith(given: Permission) {
      permission = given;
    },
    startWith(message: PushMessage) {
      starting = message;
    },
  },
  reset() {
    starting = null;
    appleTokenAsked = false;
    permission = 'authorized';
    for (const channel of [opened, foreground, background]) channel.clear();
  },
});

export const push = {
  ...port,
  /** A message was tapped while the app was in the background. */
  onOpened: opened.on,
  onForeground: foreground.on,
  /** There is one; a later one replaces it. */
  setBackgroundHandler(handler: BackgroundHandler): void {
    endBackground?.();
    endBackground = background.on((message) => {
      handler(message).catch((error) => console.error(`The background handler of push messages failed: ${error?.message}`));
    });
  },
};

/** For the live build, whose SDK hands its messages to `deliver`. */
export function connectPush(adapter: (give: typeof deliver) => Partial<typeof standIn>): void {
  connect(adapter(deliver));
}
