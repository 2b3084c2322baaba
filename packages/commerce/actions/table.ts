import type {ActionHandler} from '#/corvana-core/types';
import {cartActions} from '../cart-changes/actions';
import {openCart} from '../cart-changes/open-cart';
import {addOrderNote} from '../cart-page/order-note';
import {openCollection} from '../catalogue/open-collection';
import {openProduct} from '../catalogue/open-product';
import {completeOrder} from '../checkout/order-complete';
import {followLink, followLinks, offerDynamicLinks} from '../links/incoming-links';
import {shopifyLoginActions} from '../sign-in/actions';
import {shopifyCheckoutActions} from './checkout-actions';
import {chooseLanguage} from './language';
import {listenToPushMessages, subscribeToTopic} from './push-messages';

/** A file of its own, so that no handler is loaded before the first action. */
export const commerceActions: Record<string, ActionHandler> = {
  OPEN_COLLECTION: openCollection,
  OPEN_PRODUCT: openProduct,
  OPEN_CART: openCart,
  ADD_ORDER_NOTE: addOrderNote,
  SET_ORDER_COMPLETE: completeOrder,
  SUBSCRIBE_TO_PUSH_TOPIC: subscribeToTopic,
  OPEN_PUSH_NOTIFICATION_ACTION: listenToPushMessages,
  DEEPLINK_ACTION: followLinks,
  DYNAMIC_LINKS_ACTION: offerDynamicLinks,
  HANDLE_DEEPLINK_URL: followLink,
  SET_LANGUAGE: chooseLanguage,
  ...shopifyLoginActions,
  ...cartActions,
  ...shopifyCheckoutActions,
};
