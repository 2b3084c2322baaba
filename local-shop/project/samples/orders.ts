/*
 * Lists three rows around orders and defines the receipt page that one of them opens. The
 * thank-you row and the receipt use the same order constant: the row passes it as a param, while
 * the page has it fixed in its data source and so needs no params from its row.
 */
import {block, openPage, page, type Samples} from './sample';

/** One of Asha's orders. Its key opens it without a sign-in. */
export const SAMPLE_ORDER = 'gid://shopify/Order/8009?key=order-key-1009';

/**
 * Both review actions share this object in different shapes: OPEN_PRODUCT gets `productId` spread
 * beside the action name, and the page 'addReview' gets it under `params`.
 */
const reviewsOf = {productId: 'gid://shopify/Product/1001'};

export const orderSamples: Samples = {
  title: 'Orders and small blocks',
  rows: [
    {title: 'Thank-you page', action: {action: 'OPEN_THANK_YOU_PAGE', params: {orderId: SAMPLE_ORDER}}},
    {title: 'Order receipt, reviews and sign-in by code', action: openPage('sample-blocks')},
    {title: 'Cart under its second name', action: openPage('cart')},
  ],
  pages: [
    page(
      'sample-blocks',
      'Your receipt',
      [
        block('corvana/order-success-header'),
        block('shopify/order-detail-price-summary'),
        block('corvana/ShopifyReview', {
          title: 'Brisko Chicken Kibble',
          average_rating: '4.5',
          count: '12',
          corvanaAction: {action: 'OPEN_PRODUCT', ...reviewsOf},
          buttonTitle: 'Write a review',
          buttonAction: openPage('addReview', {params: reviewsOf}),
        }),
        block('corvana/otp-login', {label: 'Sign in to follow this order'}),
      ],
      {
        attributes: {renderType: 'normal', renderInScroll: true, showLoadingTillData: true},
        dataSource: {
          source: 'shopify',
          attributes: {methodName: 'orderById', params: {orderId: SAMPLE_ORDER}, mapping: {items: 'data.data'}},
          runByDefault: true,
        },
      },
    ),
  ],
};
