import {createPort} from '#/platform/sdk';
import {type Channel, createChannel} from '#/platform/sdk/channel';
import {createStore} from '#/platform/state';
import type {Remove} from '#/platform/types';

/** "completed" tells the order that the checkout created, "pixel" what the shop's page tracks. */
export interface CheckoutEvents {
  completed: {orderDetails: unknown};
  close: undefined;
  pixel: {name?: string; id?: string; timestamp?: string; type?: string; context?: unknown; data?: unknown};
}

const channels: {[Name in keyof CheckoutEvents]: Channel<CheckoutEvents[Name]>} = {
  completed: createChannel(),
  close: createChannel(),
  pixel: createChannel(),
};

/** Events count for who listens when they happen: an order of before must not be completed again by a late listener. */
function tell<Name extends keyof CheckoutEvents>(name: Name, event: CheckoutEvents[Name]): void {
  if (channels[name].isHeard()) channels[name].send(event);
}

/** The page that the stand-in shows; empty while it is closed. */
export const shown = createStore({url: ''});

const {port, connect} = createPort(
  'checkout-sheet',
  {
    present(url: string): void {
      shown.setState({url});
    },
    preload(_url: string): void {},
    invalidate(): void {},
  },
  {
    controls: {tell},
    reset() {
      shown.setState({url: ''});
      for (const channel of Object.values(channels)) channel.clear();
    },
  },
);

export const checkoutSheet = {
  ...port,
  on<Name extends keyof CheckoutEvents>(name: Name, handler: (event: CheckoutEvents[Name]) => void): Remove {
    return channels[name].on(handler);
  },
  /** All of them, whoever registered them. */
  removeHandlers(name: keyof CheckoutEvents): void {
    channels[name].clear();
  },
};

/** For the entry file of a store build, whose SDK tells its events through `give`. */
export function connectCheckoutSheet(adapter: (give: typeof tell) => Partial<typeof port>): void {
  connect(adapter(tell));
}

export {tell};
