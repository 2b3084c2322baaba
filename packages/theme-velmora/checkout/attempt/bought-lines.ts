import type {Line} from '#/commerce/cart/line-quantities';
import {askShop} from '#/commerce/data-source/ask';
import type {OrderNode} from '#/commerce/orders/types';
import {orderGid} from '#/commerce/shop/ids';
import type {LegacyCart} from '#/commerce/types';
import {tryTwice} from '#/platform/http/try-twice';
import {pause} from '#/platform/time';
import {linesOf} from '../../cart/figures';
import type {CreatedOrder} from '../backend';
import {doubtfulOrders, type PendingOrder} from './pending';

const PATIENCE = 5000;

type SoldLine = Pick<ReturnType<typeof linesOf>[number], 'quantity' | 'customAttributes'> & {variant?: {id?: string} | null};

const lineOf = ({variant, customAttributes: attributes, quantity}: SoldLine): Line => ({
  variantId: variant?.id ?? '',
  attributes,
  quantity,
});

export const linesIn = (cart: LegacyCart): Line[] => linesOf(cart).map(lineOf);

async function readLines({id, token}: CreatedOrder): Promise<Line[] | undefined> {
  try {
    // Otherwise what that order holds beyond the payment's own cart would go back into the next one, and be bought twice.
    const found = await tryTwice(() => askShop<{node?: OrderNode | null}>('orderById', {orderId: orderGid(id, token)}));
    return found?.node?.lineItems?.edges.map(({node}) => lineOf(node));
  } catch (error) {
    console.warn('What an order holds could not be read:', error);
    return undefined;
  }
}

/**
 * The backend names one order for a cart. Where the cart was sent to pay more than once, perhaps with other lines, only the
 * order itself can say what was bought.
 */
export async function boughtLines({cart, order, gatewayOrderId}: PendingOrder, isSentOnDelivery: boolean): Promise<Line[]> {
  const isSentAgain = doubtfulOrders().some((other) => other.cart.id === cart.id && other.gatewayOrderId !== gatewayOrderId);
  if (!order || !(isSentAgain || isSentOnDelivery)) return linesIn(cart);
  return (await Promise.race([readLines(order), pause(PATIENCE)])) ?? linesIn(cart);
}
