import {CoreEvents, onEvent} from '#/corvana-core/hooks/events';
import {replayPendingActions} from '../actions/handle-action';

/** What links, push messages and plugins have asked for before there was a screen runs once the first one stands. */
export function registerPendingReplay(): void {
  onEvent(CoreEvents.APP_LOADED, () => replayPendingActions());
}
