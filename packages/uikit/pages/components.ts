/** The kit's ready-made screens, by their public names. */

export {ProductImage} from '../product-detail/product-image';
export {NewSwiper} from '../swipers/new-swiper';
export {OrderDetail} from './orders/order-detail';
export {OrderDetailHeader} from './orders/order-detail-header';
export {GroceryCart, WooCommerceCart} from './shop/carts';
export {ProductDetail} from './shop/product-detail';
export {ZoomableImage} from './shop/zoomable-image';
export {Account, InitialLogin as InitialScreen} from './sign-in/account';
export {ForgotPassword, Login, OtpLogin, SignUp} from './sign-in/forms';
export {BasicDetails, Onboarding} from './welcome';
