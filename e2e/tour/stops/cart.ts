/*
 * Checks the cart in its many states: lines and summary, coupons, sold-out lines, the bar that
 * floats over lists, and the classic cart page. The constants at the top hold the shared action,
 * pin code and food line, and stops spread or name them to build their own cart. Most of the
 * action happens in steps, where a see between two taps or runs makes the tour wait for a screen
 * before it goes on.
 */
import type {Action} from '#/corvana-core/types';
import type {Shop} from '../../../local-shop/shop';
import {collection, page, type Stop} from '../stop';

const open = {action: 'OPEN_CART'};
/**
 * Passed as open itself, not called in the list, so the stock changes when the stop is opened and
 * not when the module loads.
 */
function openSoldOut(shop: Shop): Action {
  // Zero makes the tug rope line sold out, which both stops using this function then find as '1
  // items removed from cart'.
  shop.setStock('tug-rope', 0);
  return open;
}
const stored = {localPinCode: '560001'};
/**
 * One bag of the 3 kg variant. Spread next to other lines it keeps its place: {'tug-rope': 1,
 * ...food} puts the rope first, {...food, 'tug-rope': 2} the food.
 */
const food = {'brisko-chicken/3 kg': 1};
/** The popups go by themselves. */
const withoutCheer = /^(?![\s\S]*yay!)/i;
/**
 * Shared start of both coupon stops. 'Platform fee' is part of the summary, so waiting for it
 * means the cart has been drawn before the link to the coupons is tapped.
 */
const coupons = [{see: 'Platform fee'}, {tap: 'View all Coupons'}];

/**
 * withoutCheer matches only a text with no 'yay!' in any line or case, and that is also true
 * before a popup appears. The coupon and gift stops therefore see the cheer first; without that
 * step its absence would prove nothing. In the bar stops, likewise, 'to save ₹' is seen at home
 * before a list is run.
 */
export const cartStops: Stop[] = [
  {
    name: 'cart lines and summary',
    onMainRoad: true,
    signedIn: 'asha',
    cart: {'brisko-chicken/3 kg': 2, 'tug-rope': 2, 'renal-diet': 1},
    open,
    shows: ['Review cart', 'Gift Bandana', 'You have saved', 'Prescription verification fee'],
    screens: 3,
  },
  {name: 'cart deliveries', stored, cart: food, open, steps: [{tap: 'Why?'}], shows: ['Why separate deliveries?']},
  {
    name: 'cart coupon list',
    onMainRoad: true,
    stored,
    cart: food,
    open,
    steps: [...coupons, {tap: 'Read more'}],
    shows: ['Food offers', 'Terms & Conditions'],
  },
  {
    name: 'cart coupon with a free product',
    stored,
    cart: food,
    open,
    steps: [...coupons, {type: 'TREATFREE', into: 'coupon-input'}, {tapId: 'submit-coupon'}, {see: 'Yay!'}, {see: withoutCheer}],
    shows: ['TREATFREE applied', 'Get Thank-You Biscuits free'],
  },
  {
    name: 'cart sold-out line',
    cart: {'tug-rope': 1, ...food},
    open: openSoldOut,
    steps: [{tap: 'REVIEW CHANGES'}],
    shows: ['1 items removed from cart', 'Move to wishlist'],
  },
  {
    name: 'cart with nothing but a sold-out line',
    cart: {'tug-rope': 1},
    open: openSoldOut,
    steps: [{tap: 'REVIEW CHANGES'}],
    shows: ['Your Cart is Empty', '1 items removed from cart', 'Tug Rope'],
  },
  {
    // At its end the list leaves room for the bar.
    name: 'cart bar under the last row',
    cart: {...food, 'tug-rope': 2},
    steps: [{see: /to save ₹/}, {run: collection('pharmacy', 'Pharmacy')}, {see: 'Filter'}, {see: /to save ₹/}],
    shows: ['View cart'],
    screens: 4,
  },
  {
    name: 'cart bar over a list',
    cart: {...food, 'tug-rope': 2, 'glow-ball': 1},
    // The first bar, on the home page, plays its entrance.
    steps: [{see: /to save ₹/}, {run: collection('dog-food', 'Dog food')}, {see: 'Brisko Lamb Kibble'}, {see: 'Filter'}],
    shows: ['View cart', /₹\d+ saved/, /to save ₹/],
  },
  {
    name: 'cart classic with older gifts',
    switches: ['older-gifts', 'address-form'],
    signedIn: 'asha',
    cart: {...food, 'tug-rope': 2},
    open: page('cart-classic'),
    steps: [{tap: 'CLAIM Gift Mouse'}, {see: 'YAY! Free gift added to cart!'}, {see: withoutCheer}],
    shows: ['Deliver to', 'REMOVE', 'Your total savings'],
    screens: 2,
  },
  {
    name: 'cart classic addresses',
    switches: ['address-form'],
    signedIn: 'asha',
    cart: food,
    open: page('cart-classic'),
    steps: [{tap: 'CHANGE'}],
    shows: ['SELECT ADDRESS'],
  },
];
