/*
 * Changes the params of four named events through the 'moengageEventData' filter, which is
 * attached when the plugin is activated. Each case reads what it needs from the event's object by
 * a path, and an event of another name keeps its params as they came.
 */
import {addFilter} from '#/corvana-core/hooks/hooks';
import type {AnyRecord, PluginDefinition} from '#/corvana-core/types';
import {getPath} from '#/platform/values';

interface MoEngageEvent {
  eventName: string;
  params: AnyRecord;
  /** The product or cart that the event is about. */
  eventObject?: unknown;
}

function reshaped({eventName, params, eventObject}: MoEngageEvent): MoEngageEvent {
  const at = (path: string) => getPath(eventObject, path);
  switch (eventName) {
    case 'Checkout Started':
      delete params['Product ID'];
      params['Product IDs'] = eventObject;
      break;
    case 'Product Viewed':
      params['Variant ID'] = at('product.variants.edges.0.node.id');
      params['Product Handle'] = at('product.handle');
      break;
    case 'Removed from Cart':
      params.ProductType = at('product.productType');
      break;
    case 'Order placed':
      params['Variation Title'] = at('cart.lineItems.edges.0.node.variant.product.title');
  }
  // These params are the object that was passed in, changed in place. The eventObject is left out,
  // so whatever receives this result can no longer read it.
  return {eventName, params};
}

export const enableCustomEvents = () => addFilter('moengageEventData', 'custom-events', reshaped);

/** Four events in the shape that Ashvale's campaigns at MoEngage read. */
export const ashvalePlugin: PluginDefinition = {id: 'ashvale-498135', name: 'ashvale-498135', activate: enableCustomEvents};
