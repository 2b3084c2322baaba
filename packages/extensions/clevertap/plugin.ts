/** Tells CleverTap what shoppers do, what they have paid for, and who they are. */
import {cartLinesOf} from '#/commerce/cart/legacy-cart';
import {
  type AnalyticsFilterEvent,
  asEvent,
  type EventContext,
  type FilteredEvent,
  type OrderedCart,
  rowOf,
} from '#/commerce/catalogue/tracked-event';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {analytics} from '#/corvana-core/analytics/analytics';
import {CoreEvents, onEvent} from '#/corvana-core/hooks/events';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {isSet} from '#/corvana-core/settings/readings';
import {getUser} from '#/corvana-core/state/user';
import type {AnyRecord, AppUser, PluginDefinition} from '#/corvana-core/types';
import {cleverTap} from '#/platform/marketing';
import {cleverTapEvents} from './events';

/**
 * What the purchase filter receives and has to return. The cart goes along for filters to read and
 * is not itself handed to CleverTap.
 */
export interface Charge {
  recordEventCheckoutData: AnyRecord;
  recordEventCheckoutLineItems: AnyRecord[];
  cart?: OrderedCart;
}

/**
 * Accepts undefined for a row that builds no event. The filter may change the event, answer with a
 * promise, or hold it back by leaving no eventName. Failures are not caught here, so the caller
 * must do it.
 */
async function recordEvent(event: AnalyticsFilterEvent | undefined): Promise<void> {
  const sent = event && (await applyFilters<FilteredEvent | Promise<FilteredEvent>>('cleverTapEventData', event));
  if (sent?.eventName) cleverTap.recordEvent(sent.eventName, sent.params);
}

async function recordCharge({order_name, total_amount}: AnyRecord, {cart}: EventContext): Promise<void> {
  const charge = await applyFilters<Charge | Promise<Charge>>('clevertap-record-purchase-event-params', {
    recordEventCheckoutData: {transaction_id: order_name, total_value: total_amount},
    recordEventCheckoutLineItems: cartLinesOf(cart).map(({title, variant, quantity}) => ({
      product_id: shopifyIdHelper(variant?.product?.id, true),
      product_name: title,
      price: variant?.price?.amount,
      quantity,
    })),
    cart,
  });
  // Both parts are read from the filter's answer, so a filter that adds a field has to return the
  // whole charge.
  cleverTap.recordCharge(charge.recordEventCheckoutData, charge.recordEventCheckoutLineItems);
}

function logIn(customer: AppUser | null | undefined, settings: AnyRecord): void {
  // A guest has no id and gets no profile.
  if (!customer?.id) return;
  const {displayName: Name, id, email: Email, phone: Phone} = customer;
  // This filter has to answer at once. Its result is spread without an await, and spreading a
  // promise would add none of the profile's fields.
  const profile = applyFilters<AnyRecord>('cleverTapOnUserLoginPayload', {
    Name,
    Identity: shopifyIdHelper(id, true),
    Email,
    Phone,
  });
  // Added after the filter, so the setting wins over a value that a filter gave the same key.
  cleverTap.login({...profile, ...(isSet(settings.MSG_whatsapp) && {'MSG-whatsapp': true})});
}

export const clevertapPlugin: PluginDefinition = {
  id: 'clevertap',
  name: 'Clever Tap',
  activate({settings = {}}) {
    analytics.onTrack((name, params = {}, context: EventContext = {}) => {
      // Both sends below run without being awaited; this handler keeps a rejection from going
      // unhandled and names the event it belongs to.
      const logFailure = (error: unknown) => console.error(`CleverTap was not told of "${name}":`, error);
      // First, so that the event itself belongs to the customer's profile.
      if (name === 'user_login' || name === 'user_register') logIn(context.customer ?? getUser(), settings);
      const row = rowOf(cleverTapEvents, name);
      // Only a missing row falls back to the tracked name. A row that returns nothing silences its
      // event.
      recordEvent(row ? row(params, context) : asEvent(name, params, context)).catch(logFailure);
      // A completed order is told twice, as an event and as a charge with its lines. The setting
      // switches off the charge alone.
      if (name === 'checkout_completed' && !isSet(settings.disable_charged_events))
        recordCharge(params, context).catch(logFailure);
    }, 'clevertap');

    // The theme, which comes after the plugins, has its say in the profile.
    if (isSet(settings.set_user_on_clevertap_every_app_open)) {
      // The user is read when the app has loaded, not at activation.
      onEvent(CoreEvents.APP_LOADED, () => logIn(getUser(), settings), 'clevertap');
    }
  },
};
