/*
 * Defines a page that shows the cart beneath a checkout header, and two rows: one opens that page,
 * the other hands a checkout token to CartLoader.
 */
import {block, openPage, page, type Samples} from './sample';

/**
 * The source is written out here instead of using cartSource: it fetches the cart by the id in the
 * app's storage, and its validation requires that id to be a string.
 */
export const checkoutSamples: Samples = {
  title: 'Checkout',
  rows: [
    {title: 'The cart under its total and its steps', action: openPage('sample-cart-header')},
    {title: 'A cart from the web site', action: openPage('CartLoader', {params: {pageData: {checkoutToken: 'token-asha'}}})},
  ],
  pages: [
    page(
      'sample-cart-header',
      'Your cart',
      [
        block('theme-velmora/sticky-checkout-header'),
        block('corvana/cart-runner-gif'),
        block('theme-velmora/cart-total-savings-margin'),
        block('shopify/cart-line-items'),
        block('corvana/summary-table'),
      ],
      {
        attributes: {contentContainerStyle: {margin: 16}},
        dataSource: {
          source: 'shopify',
          attributes: {
            methodName: 'cartById',
            params: '{{appStorageStateApi.shopifyCart.id}}',
            mapping: {items: 'data.cart'},
            paramsValidations: {required: true, type: 'string'},
          },
          runByDefault: true,
        },
      },
    ),
  ],
};
