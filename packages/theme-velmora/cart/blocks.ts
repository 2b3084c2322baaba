/*
 * Pairs the names of the cart's blocks with the views that draw them, in one list for use by
 * whoever registers block types.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import {ApplyCoupon} from '../coupons/apply-coupon';
import {CouponListing} from '../coupons/coupon-listing';
import {later} from '../later-views';
import {FreeGiftApp} from './gifts/free-gift-app';
import {CartCard} from './lines/cart-card';
import {DeliveriesCountCard} from './notices/deliveries-count-card';
import {OutOfStockCard} from './notices/out-of-stock-card';
import {CartSavings, ThankNote} from './summary/savings';
import {SummaryTable} from './summary/summary-table';
import {ViewCart} from './view-cart/view-cart';

/**
 * The second argument is a function that returns the view, not the view itself. What `later` gives
 * is such a function already and is passed without an arrow. The names are the keys by which a
 * page asks for a block, so renaming one detaches its view.
 */
export const cartBlocks = [
  blockType('corvana/address-display', later('AddressDisplay')),
  blockType('theme-velmora/out-of-stock-card', () => OutOfStockCard),
  blockType('theme-velmora/deliveries-count-card', () => DeliveriesCountCard),
  blockType('shopify/cart-line-item', () => CartCard),
  blockType('corvana/free-gift', () => FreeGiftApp),
  blockType('shopify/apply-coupon', () => ApplyCoupon),
  blockType('shopify/apply-coupon-modal', () => CouponListing),
  blockType('corvana/summary-table', () => SummaryTable),
  blockType('corvana/cart-savings', () => CartSavings),
  blockType('corvana/thanks-note', () => ThankNote),
  blockType('theme-velmora/view-cart', () => ViewCart),
];
