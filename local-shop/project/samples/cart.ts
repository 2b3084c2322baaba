/*
 * Defines a cart page built from older blocks and the row that opens it, using the same cart
 * source as the delivery sample.
 */
import {block, cartSource, openPage, page, type Samples, withIds} from './sample';

/**
 * The id 'cart-classic' appears in the row and in the page and must match. The footer's prefix
 * differs from the page id, because a clientId may occur only once within a page.
 */
export const cartSamples: Samples = {
  title: 'Cart',
  rows: [{title: 'Cart with the older address bar, gifts and savings note', action: openPage('cart-classic')}],
  pages: [
    page(
      'cart-classic',
      'Your cart',
      [
        block('corvana/address-display'),
        block('shopify/cart-line-items'),
        block('corvana/free-gift'),
        block('corvana/summary-table'),
        block('corvana/thanks-note'),
      ],
      {
        dataSource: cartSource,
        stickyFooter: {blocks: withIds([block('corvana/checkout-button')], 'cart-classic-foot')},
        attributes: {
          showLoadingTillData: true,
          reloadOnFocus: true,
          rootContainerStyle: {flex: 1},
          contentContainerStyle: {flex: 1, marginHorizontal: 16},
        },
      },
    ),
  ],
};
