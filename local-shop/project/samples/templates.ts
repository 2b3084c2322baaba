/*
 * Defines one page with a coupon box and two offers, and the row that opens it. The page loads the
 * cart as its data, while the box reads the checkout from the app's storage.
 */
import {block, cartSource, heading, openPage, page, type Samples} from './sample';

/**
 * The code is used twice, to show and to apply. The action comes after the spread, so `terms`
 * cannot replace it.
 */
const offer = (couponCode: string, terms: object) =>
  block('corvana/coupon-block', {couponCode, ...terms, corvanaAction: {action: 'APPLY_COUPON', params: {coupon: couponCode}}});

/**
 * `block` takes no dependencies, so they are added beside the attributes; `withIds` copies them
 * along.
 */
const couponBox = {
  ...block('corvana/CartCoupon', {couponDiscounted: '{{appStorageState.checkout.discountApplications.edges}}'}),
  dependencies: {appStorageState: ['checkout']},
};

export const templateSamples: Samples = {
  title: "The older kit's templates",
  rows: [{title: 'Coupon box and offers', action: openPage('sample-coupons')}],
  pages: [
    page(
      'sample-coupons',
      'Coupons',
      [
        couponBox,
        heading('Offers'),
        offer('SAVE10', {amount: '10%', description: 'On everything in your cart', min_amount: '₹499', max_amount: '₹200'}),
        offer('FLAT50', {amount: '₹50', description: 'A little off your next treat'}),
      ],
      {dataSource: cartSource, attributes: {renderType: 'normal', renderInScroll: true}},
    ),
  ],
};
