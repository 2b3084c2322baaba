import type {Remove} from '#/platform/types';

export interface Channel<Message> {
  on(listener: (message: Message) => void): Remove;
  send(message: Message): void;
  isHeard(): boolean;
  /** Ends all subscriptions and drops what waits. */
  clear(): void;
}

/**
 * Messages of an SDK on their way to the app. Listeners belong to the channel, so they survive a change of the SDK.
 * What arrives before the first listener waits for it, unless it is `passing`: heard later, it would be news no more.
 */
export function createChannel<Message>({passing = false} = {}): Channel<Message> {
  let listeners: ((message: Message) => void)[] = [];
  let waiting: Message[] = [];

  function send(message: Message) {
    if (!listeners.length && !passing) waiting.push(message);
    for (const listener of listeners) {
      try {
        listener(message);
      } catch (error) {
        console.error(error);
      }
    }
  }

  return {
    on(listener) {
      const own = (message: Message) => listener(message);
      listeners = [...listeners, own];
      const missed = waiting;
      waiting = [];
      missed.forEach(send);
      return () => {
        listeners = listeners.filter((other) => other !== own);
      };
    },
    send,
    isHeard: () => listeners.length > 0,
    clear() {
      listeners = [];
      waiting = [];
    },
  };
}
