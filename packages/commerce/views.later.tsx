export {CartCard} from '#/commerce/cart-page/parts/cart-card';
export {CheckoutButton} from '#/commerce/cart-page/parts/checkout-button';
export {OrderNotes} from '#/commerce/cart-page/parts/order-notes';
export {SummaryTable} from '#/commerce/cart-page/parts/summary-table';
export {ShopifyAddressChooserWrapper} from './addresses/book/address-chooser';
export {CheckoutButtonContainer} from './cart-page/checkout-bar';
export {MetaObjectItem, MetaObjectList} from './content/metaobject-list';
export {ApplyCoupon} from './coupons/bar/apply-coupon';
export {CouponListing} from './coupons/list/coupon-listing';
export {UpdatePassword, UserProfileUpdate} from './customer/profile/profile-blocks';
export {FullScreenVideo} from './pages/blocks/full-screen-video';
export {LanguageChooser} from './pages/blocks/language-chooser';
export {ShopifyProductOptions} from './pages/blocks/option-chips';
export {
  ShopifyReviewList,
  ShopifyReviewListSummery,
  ShopifyReviewSummaryWrapper,
  ShowAllReviewButton,
} from './reviews/blocks/lists';
export {ReviewListItem} from './reviews/blocks/review-item';
export {ReviewSummary} from './reviews/blocks/summary';
export {AddReview} from './reviews/forms/add-review';
export {AddReview as OlderAddReview} from './reviews/forms/older-form';
