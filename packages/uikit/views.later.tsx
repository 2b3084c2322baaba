export {SubMenu} from './menus/sub-menu';
export {CartCoupon} from './templates/coupons/cart-coupon';
export {CouponBlock} from './templates/coupons/coupon-block';
export {PostCard} from './templates/posts/post-cards';
export {PostHeader} from './templates/posts/post-header';
