/** The SDK that shows the shop's in-app campaigns and rewards. */
import type {ComponentType} from 'react';
import type {ViewStyle} from 'react-native';
import {createPort} from '#/platform/sdk';
import {createChannel} from '#/platform/sdk/channel';

export type CallbackKind = 'core' | 'ui';

export interface EngagementCallback {
  ACTION: string;
  DATA?: unknown;
}

export interface EngagementProfile {
  name?: string;
  email?: string;
  phoneNumber?: string;
  properties?: Record<string, unknown>;
}

export interface WidgetProps {
  page: string;
  label: string;
  style?: ViewStyle;
}

/**
 * One channel for each kind, so a listener for "ui" does not hear "core" callbacks.
 */
const channels = {core: createChannel<EngagementCallback>(), ui: createChannel<EngagementCallback>()};
const tell = (kind: CallbackKind, callback: EngagementCallback) => channels[kind].send(callback);

const standIn = {
  start(_options: {apiKey: string; region: 'in' | 'us'; debug?: boolean; navigation?: unknown}): void | Promise<void> {
    // Reports success at once, within the call, so a listener must be registered before `start` to
    // hear it.
    tell('core', {ACTION: 'NUDGE_INITIALISED', DATA: {}});
  },
  identify(id: string, _profile?: EngagementProfile): void | Promise<void> {
    // Catches callers that get past the type with a number or null; no success callback follows
    // then.
    if (typeof id !== 'string') throw new Error('The id is no text');
    tell('core', {ACTION: 'NUDGE_USER_IDENTIFIER_SUCCESS', DATA: {}});
  },
  track(_name: string, _properties?: Record<string, unknown>): void | Promise<void> {},
  signOut(): void | Promise<void> {},
};

const {port, connect} = createPort('engagement', standIn, {
  quiet: ['start', 'identify', 'track', 'signOut'],
  invents: ['start', 'identify'],
  controls: {tell},
  // Drops the listeners of both kinds; whoever still wants callbacks has to register again.
  reset() {
    for (const channel of Object.values(channels)) channel.clear();
  },
});

interface Views {
  /** A ref for the view at which campaigns can point. */
  useTracker(page: string, label: string): ((view: unknown) => void) | undefined;
  Widget: ComponentType<WidgetProps>;
}

/**
 * This one object is changed in place on connecting, and `engagement` looks into it at each use.
 */
const views: Views = {useTracker: () => undefined, Widget: () => null};

export const engagement = {
  ...port,
  onCallback: (kind: CallbackKind, listener: (callback: EngagementCallback) => void) => channels[kind].on(listener),
  // Acts as a hook, so its implementation must not change between renders of a view that calls it.
  useTracker: (page: string, label: string) => views.useTracker(page, label),
  // A getter, because a plain property would hold on to the component that was there when this
  // module loaded, and a widget connected later would not appear.
  get Widget() {
    return views.Widget;
  },
};

/** For the live build, before any view exists. Its SDK hands its callbacks to `give`. */
export function connectEngagement(adapter: (give: typeof tell) => Partial<typeof standIn & Views>): void {
  // An adapter may leave out either view part, and the current one then stays. The two are taken
  // out here so that only the remaining methods go to the port.
  const {useTracker = views.useTracker, Widget = views.Widget, ...methods} = adapter(tell);
  Object.assign(views, {useTracker, Widget});
  connect(methods);
}
