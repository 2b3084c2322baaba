import type {ActionHandler} from '#/corvana-core/types';
import {cartActions} from '../cart-changes/actions';
import {shopifyLoginActions} from '../sign-in/actions';
import {accountPageActions} from './account-pages';
import {appActions} from './app';
import {cartPageActions} from './cart-page';
import {shopifyCheckoutActions} from './checkout-actions';
import {contentPageActions} from './content-pages';
import {listPageActions} from './list-pages';
import {olderCheckoutActions} from './older-checkout';
import {orderActions} from './orders';
import {productPageActions} from './product-pages';
import {wishlistActions} from './wishlist';

/** All that a tap, a link or a push message can ask of the shop. A file of its own, so that no handler is loaded before the first action. */
export const ShopifyActions: Record<string, ActionHandler> = {
  ...appActions,
  ...listPageActions,
  ...productPageActions,
  ...contentPageActions,
  ...wishlistActions,
  ...accountPageActions,
  ...shopifyLoginActions,
  ...cartPageActions,
  ...cartActions,
  ...shopifyCheckoutActions,
  ...olderCheckoutActions,
  ...orderActions,
};
