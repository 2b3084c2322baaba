/** How the push SDK's native half tells the app of tapped messages. Its order and its repetitions are those of the real one. */
import {isDeepStrictEqual} from 'node:util';
import type {Platform} from '../phone/native-modules';

interface Event {
  name: string;
  body: object;
}

export function playTaps(platform: Platform, emit: (name: string, body: object) => void) {
  let isReady = false;
  let waiting: Event[] = [];
  const heard = new Set<string>();
  let latest: object | null = null;
  let launchedBy: object | null = null;
  let isLaunchTold = false;
  let isAsked = false;

  function send(event: Event): void {
    if (isReady && heard.has(event.name)) emit(`rnfb_${event.name}`, event.body);
    else waiting.push(event);
  }

  function sendWaiting(isWanted: (event: Event) => boolean): void {
    for (const event of waiting.filter(isWanted)) {
      send(event);
      waiting = waiting.filter((other) => !isDeepStrictEqual(other, event));
    }
  }

  return {
    /** On Android, where the tapped message stays with the app's window. */
    launch(message: object): void {
      launchedBy = message;
    },
    tap(message: object): void {
      send({name: 'messaging_notification_opened', body: message});
      latest = message;
    },
    /** The script starts anew, in the same window. */
    restart(): void {
      if (platform === 'android') latest = null;
      isReady = false;
      waiting = [];
      heard.clear();
      isLaunchTold = false;
      isAsked = false;
    },
    /** Whether the app wanted to know the message that it was started by. */
    isAsked: () => isAsked,
    app: {
      eventsNotifyReady(isNow: boolean): void {
        isReady = isNow;
        if (isNow) sendWaiting(() => true);
      },
      eventsAddListener(name: string): void {
        heard.add(name);
        sendWaiting((event) => event.name === name);
      },
    },
    messaging: {
      async getInitialNotification(): Promise<object | null> {
        isAsked = true;
        const message = latest;
        latest = null;
        if (message || isLaunchTold) return message;
        isLaunchTold = true;
        return launchedBy;
      },
    },
  };
}
