/*
 * Describes the cart page and the page shown in place of an empty cart, as data whose templates
 * are evaluated later. The bars at the foot read the cart kept in the app's storage, while the
 * order note reads `blockData`, the answer of the page's data source. `cartPage` names no source
 * itself: that and the choice of `emptyCart` come from the page defaults.
 */
import type {InAppPageDefinition} from '#/corvana-core/types';
import {anchored, block, exceeds, FULL_SCREEN, money, type Pages, setting, whenOn} from '../parts';

/** For the bar at the foot of a cart: what is to pay, and the amount before a coupon, which it strikes through. */
export const amountsOfBar = (cost: string) => ({
  totalPrice: `{{${money(`${cost}.totalAmount`)}}}`,
  subtotalAmount: `{{${money(`${cost}.subtotalAmount`)}}}`,
  showSubTotalAmount: `{{${exceeds(`${cost}?.subtotalAmount`, `${cost}?.totalAmount`)} ? 1 : 0}}`,
});

/**
 * The given attributes come last, so a caller can replace the text or hide the bar.
 */
export const checkoutBar = (attributes: Record<string, unknown>) =>
  anchored('checkout-sumbit', 'corvana/checkout-button', {show: true, viewCartText: 'Checkout', ...attributes});

export const orderNotes = () =>
  block('corvana/order-notes', {orderNote: '{{blockData.note}}', __display: whenOn('show_order_notes')});

/** The stored cart follows every change, also one made on another screen. */
const stored = 'appStorageState.shopifyCart';
const address = 'appStorageState.checkout?.shippingAddress';
/**
 * Names the stored members that the templates of the footer read; a template that reads another
 * one needs it listed here.
 */
const followsCart = {dependencies: {appStorageState: ['shopifyCart', 'checkout']}};

/**
 * Missing parts of the address are left out: "12 Elm Road", no second line and "Pune" give "12 Elm
 * Road Pune ". Without a first line the bar asks for an address instead. It stays hidden while the
 * stored cart has no lines.
 */
const addressBar = () =>
  block(
    'corvana/address-display',
    {
      title: `{{${address}?.address1 ? "Delivering to" : "Choose Address"}}`,
      subTitle: `{{${address}?.address1 ? [${address}.address1, ${address}.address2, ${address}.city].filter(Boolean).join(" ") + " " : ""}}`,
      loading: false,
      corvanaAction: {action: 'CHOOSE_ADDRESS'},
      __display: `{{${stored}?.lines?.nodes?.length > 0 && checkIfTrueFalse(${setting('enable_native_checkout')})}}`,
    },
    followsCart,
  );

export const cartPage = (): InAppPageDefinition => ({
  title: 'Cart',
  attributes: {
    loadingLayout: 'product',
    insideSafeAreaView: true,
    showLoadingTillData: true,
    reloadOnFocus: true,
    ...FULL_SCREEN,
  },
  blocks: [
    block('shopify/header-notice'),
    anchored('143f1163-10ac-4b22-bf57-2ba78c94b540', 'shopify/cart-line-items'),
    anchored('cart-summary-table', 'shopify/cart-summary-table'),
  ],
  stickyFooter: {
    blocks: [
      orderNotes(),
      block('shopify/apply-coupon', {__display: whenOn('show_apply_coupon')}),
      block('shopify/apply-coupon-modal', {__display: whenOn('show_apply_coupon')}),
      block('shopify/cart-free-gift-notice-wrapper', {themeColor: '#760489'}),
      addressBar(),
      {
        ...checkoutBar({
          type: 'type-1',
          itemCount: `{{getCartTotalItemsCount(${stored})}}`,
          ...amountsOfBar(`${stored}?.estimatedCost`),
          __corvanaStylesClassName: 'checkoutCustomStyle',
          corvanaAction: {action: 'START_CHECKOUT'},
        }),
        ...followsCart,
      },
    ],
  },
});

/**
 * `emptyCart` is opened by its key from the empty variant in the defaults.
 */
export const cartPages = (): Pages => ({
  cartPageCheckout: cartPage(),
  emptyCart: {
    title: 'Cart',
    blocks: [
      block('shopify/empty-block', {
        type: 'empty-cart',
        title: 'Your Cart is Empty',
        description: 'Start shopping today and fill your cart with your favorite products.',
      }),
    ],
  },
});
