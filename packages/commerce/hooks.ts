/** The shop's hooks for themes and plugins, each under its own name and together as `hooks`. */

export {useAddress} from './addresses/book/use-address';
export {useAddressItem} from './addresses/book/use-address-item';
export {useAddressActions, useAddressList} from './addresses/book/use-address-list';
export {useCartActions} from './cart-page/cart-actions';
export {useCartLineItem, useCurrentCart} from './cart-page/current-cart';
export {useFreeGift} from './cart-page/free-gift';
export {useCartLineItemAttributes, useLineItemAttributes} from './cart-page/line-attributes';
export {useLocalCart, useShopifyCart} from './cart-page/local-cart';
export {useOrderNote} from './cart-page/order-note';
export {useCart} from './cart-page/use-cart';
export {useCartProduct} from './cart-page/use-cart-product';
export {useCouponItem} from './coupons/use-coupon-item';
export {useDiscount} from './coupons/use-discount';
export {useCurrentUser} from './customer/use-current-user';
export {useShopifyAccessToken, useShopifyUser, useUser} from './customer/use-user';
export {useNavigationActions} from './navigation/use-navigation-actions';
export {useProducts} from './product-lists/use-products';
export {useStoreDetails} from './shop/shop-config';
