/** The shop's hooks for themes and plugins, each under its own name and together as `hooks`. */
export {useCartActions} from './cart-page/cart-actions';
export {useFreeGift} from './cart-page/free-gift';
export {useCartLineItemAttributes, useLineItemAttributes} from './cart-page/line-attributes';
export {useLocalCart, useShopifyCart} from './cart-page/local-cart';
export {useStoreDetails} from './shop/shop-config';
