import {isEqual} from 'es-toolkit/predicate/isEqual';
import {createPort} from '#/platform/sdk';
import {type Channel, createChannel} from '#/platform/sdk/channel';
import {createStore} from '#/platform/state';
import type {Remove} from '#/platform/types';
import {aboveApp} from './above-app';
import type {CheckoutEvents, CheckoutSheetConfiguration, SheetSdk} from './types';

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

const {port: look, connect: connectLook} = createPort(
  'checkout-sheet.look',
  {configure(_configuration: CheckoutSheetConfiguration): void | Promise<void> {}},
  {quiet: ['configure']},
);

let configured: CheckoutSheetConfiguration | undefined;

/** The SDK is told only of a change: it forgets a checkout that was loaded ahead when it is told. */
export function configureSheet(configuration: CheckoutSheetConfiguration = {}): void {
  if (isEqual(configuration, configured)) return;
  configured = configuration;
  look.configure(configuration);
}

const {port, connect} = createPort(
  'checkout-sheet',
  {
    /** Ends when the sheet covers the app. */
    present(url: string): void | Promise<void> {
      shown.setState({url});
    },
    preload(_url: string): void {},
    invalidate(): void {},
  },
  {
    quiet: ['present'],
    controls: {tell},
    reset() {
      shown.setState({url: ''});
      configured = undefined;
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

/** For the live build, whose SDK tells its events through `give`. */
export function connectCheckoutSheet(adapter: (give: typeof tell) => SheetSdk): void {
  const {methods, end} = aboveApp(
    adapter((name, event) => {
      if (name === 'close') end();
      tell(name, event);
    }),
  );
  connect(methods);
  connectLook(methods);
}

export {tell};
