import {HeaderNotice} from '#/commerce/cart-page/parts/header-notice';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {literalBlock} from '#/corvana-core/templates/values';
import type {BlockViewProps} from '#/corvana-core/types';
import {useCart} from '../../cart-page/use-cart';
import {InnerBlock} from '../../product-wrappers/inner-block';

/** What the shopper saves on the cart, where that is anything. */
export function ShopifyHeaderNotice(props: BlockViewProps) {
  const {cartTotalSavings, cartTotalSavingsWithCurrency: totalSaved, totalQuantity} = useCart();
  if (!(Number(cartTotalSavings) > 0 && totalQuantity)) return null;
  const attributes = {__display: true, text: `You saved ${totalSaved} on this order.`, totalSaved, ...props.attributes};
  return <HeaderNotice {...props} testId="header-notice" attributes={attributes} />;
}

const GIFT_NOTICE = literalBlock('shopify/cart-free-gift-notice', {themeColor: '#760489'});

/** The next gift that the cart can earn, unless the shop keeps quiet about it. */
export function FreeGiftMessageWrapper(props: BlockViewProps) {
  if (getExtensionAsBoolean('corvana-free-gift', 'hide_free_gift_cart_message')) return null;
  return <InnerBlock of={props} block={GIFT_NOTICE} blockData={props.blockData} />;
}
