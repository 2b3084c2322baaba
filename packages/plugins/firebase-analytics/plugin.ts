/*
 * Forwards the app's tracked events to Firebase. An event is renamed and reshaped by its row in
 * the event table, or keeps its own name if it has no row. Then the customer's id is added, a
 * filter may change or drop the event, and long texts are cut just before the SDK call. Cancelled
 * orders arrive by the event bus instead and join the same path at logEvent.
 */
import {type AnalyticsFilterEvent, asEvent, type FilteredEvent, rowOf} from '#/commerce/catalogue/tracked-event';
import {analytics} from '#/corvana-core/analytics/analytics';
import {onEvent} from '#/corvana-core/hooks/events';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getUser} from '#/corvana-core/state/user';
import type {AnyRecord, PluginDefinition} from '#/corvana-core/types';
import {firebase} from '#/platform/firebase';
import {firebaseEvents} from './events';

const ID = 'firebase-analytics';
/** Firebase drops a parameter with a longer text. */
const LONGEST_TEXT = 100;

/**
 * Goes down through lists and objects and builds copies, so the event itself is not changed. A
 * text of 130 characters keeps its first 100; numbers, booleans, null and undefined pass as they
 * are.
 */
function cut(value: unknown): unknown {
  if (typeof value === 'string') return value.slice(0, LONGEST_TEXT);
  if (Array.isArray(value)) return value.map(cut);
  if (!value || typeof value !== 'object') return value;
  return Object.fromEntries(Object.entries(value).map(([name, member]) => [name, cut(member)]));
}

function logEvent({params, ...event}: AnalyticsFilterEvent): void {
  const user = getUser();
  // The id is added before the filter runs, so a filter sees user_id and may alter or remove it.
  // Without a user the member is left out altogether.
  const sent = applyFilters<FilteredEvent>('firebaseEventData', {...event, params: {...params, ...(user && {user_id: user.id})}});
  if (sent?.eventName) firebase.logEvent(sent.eventName, cut(sent.params) as AnyRecord);
}

function forward(name: string, params: AnyRecord = {}, context: AnyRecord = {}): void {
  const row = rowOf(firebaseEvents, name);
  // A row that answers undefined, as the one for collection_view does, drops the event. Having no
  // row is different: the event is then sent under its own name.
  const event = row ? row(params, context) : asEvent(name, params, context);
  if (event) logEvent(event);
}

export const firebaseAnalyticsPlugin: PluginDefinition = {
  id: ID,
  name: 'Firebase analytics',
  activate() {
    analytics.onTrack(forward, ID);
    onEvent(
      'cancelOrder',
      ({orderId}: {orderId?: unknown} = {}) =>
        logEvent(asEvent('CancelOrder', {eventCategory: 'Order Screen', eventAction: 'Cancel Order Clicks', orderId})),
      ID,
    );
  },
};
