/** The kit's templates, by their public names. */

export {DrawerHeader} from './cards/drawer-header';
export {FeatureCard} from './cards/feature-card';
export {OrderCard} from './cards/order-card';
export {ProdcutScroller} from './cards/product-scroller';
export {ProfileCard} from './cards/profile-card';
export {SocialLinkBar} from './cards/social-link-bar';
export {AddressChooser, AddressDisplay} from './checkout/addresses';
export {CartFreeGift} from './checkout/cart-free-gift';
export {OrderNotes} from './checkout/order-notes';
export {RadioSelect} from './checkout/radio-select';
export {CartCoupon} from './coupons/cart-coupon';
export {CartRedeem} from './coupons/cart-redeem';
export {CouponBlock} from './coupons/coupon-block';
export * from './posts/components';
export {SortFilter} from './sort-filter/sort-filter';
export {SortFilterBlock} from './sort-filter/sort-filter-block';
