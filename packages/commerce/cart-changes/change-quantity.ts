/*
 * Changes the quantity, variant or attributes of a line that is already in the cart, and turns the
 * outcome into an answer for the page. An action that carries the line's id goes through
 * changeLine; one that carries a product or a line goes through changeQuantity, which looks the
 * line up in the stored cart. Apart from a removal by changeLine, both end in updateCart, and
 * refusalOf reads from its result whether the shopper was refused. Only changeQuantity catches
 * what is thrown, so callers of changeLine must expect a rejection.
 */
import {log} from '#/corvana-core/developer-log/log';
import {emitEvent} from '#/corvana-core/hooks/events';
import {isLooselyTrue, wholeNumber} from '#/corvana-core/settings/readings';
import type {Action, ActionContext} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {shopifyCartToLegacyCart} from '../cart/legacy-cart';
import {getCart} from '../cart/stored-cart';
import {nodeOf} from '../catalogue/product-analytics';
import {shopSetting} from '../settings/switches';
import type {Attribute, CartActionResult, EdgeOrNode, ProductNode, ShopifyCart, ShopifyCartLine, VariantNode} from '../types';
import {variantsOf} from './add-to-cart';
import {answerTo, refusalOf} from './answers';
import {getCheckoutFromResponse} from './engine';
import {removeCartLineItem, updateCart} from './lines';

interface UpdateParams {
  lineItemId: string;
  quantity?: number | string | null;
  variant?: EdgeOrNode<VariantNode>;
  product?: EdgeOrNode<ProductNode>;
  customAttributes?: Attribute[];
  updateCartPageStateRequired?: boolean;
  /** The action tells the shopper how it went, and answers nothing. */
  showMessage?: boolean;
}

export async function changeLine({params}: Action, context: ActionContext): Promise<CartActionResult | undefined> {
  const {quantity, showMessage, customAttributes, ...line} = (params ?? {}) as unknown as UpdateParams;
  const {pageId} = context.pageState ?? {};
  log('update cart', {variantId: nodeOf(line.variant).id, quantity});
  // The number 0 means removal, which answers undefined whatever showMessage says.
  if (quantity === 0) {
    await removeCartLineItem({...line, pageId}, context);
    return undefined;
  }
  // The edge of a variant only tells which line is meant; the variant itself takes the place of the line's present one.
  const variantId = (line.variant as VariantNode | undefined)?.id;
  // Keys after the spread win over the same keys in the params, so pageId comes from the page
  // state of the context.
  const result = await updateCart({...line, quantity: wholeNumber(quantity, 1), variantId, pageId, customAttributes}, context);
  const answer = answerTo(result, 'Cart Updated');
  if (!showMessage) return answer;
  await tell(context.handleAction, answer.message);
}

/** Older blocks hand over the line itself, or the product of a tile. */
export type LineOrProduct = EdgeOrNode<ProductNode> & {id?: string};

/**
 * A line's own id goes before the product's first variant. Where several lines hold that variant,
 * the first one is taken. The check for undefined keeps a product without variants from matching
 * anything.
 */
export function storedLine(
  cart: ShopifyCart | null | undefined,
  product: LineOrProduct | undefined,
): ShopifyCartLine | undefined {
  const lines = cart?.lines?.nodes ?? [];
  const firstVariant = variantsOf(product)[0]?.node.id;
  return (
    lines.find(({id}) => id === product?.id) ??
    lines.find(({merchandise}) => firstVariant !== undefined && merchandise.id === firstVariant)
  );
}

/**
 * Judges the quantity asked for one line, not how many lines the cart has. A limit that is 0 or no
 * number counts as 4: then 4 passes and 5 is refused.
 */
function isAboveLimit(quantity: number): boolean {
  if (!isLooselyTrue(shopSetting('limit_number_of_unique_products_in_cart'))) return false;
  return quantity > (Number.parseFloat(String(shopSetting('max_limit_of_unique_products_in_cart'))) || 4);
}

async function setQuantity({params}: Action, context: ActionContext): Promise<CartActionResult | undefined> {
  const {product, quantity: wanted} = (params ?? {}) as {product?: LineOrProduct; quantity?: number | string};
  const cart = getCart();
  const line = storedLine(cart, product);
  const quantity = wholeNumber(wanted);
  if (!line || Number.isNaN(quantity)) return {status: 'fail', message: refusalOf(false)};
  if (isAboveLimit(Number(wanted))) {
    context.coreDispatch?.({type: 'SET_PAGE_VAR', name: 'addingToCart', value: false});
    return {status: 'fail', message: 'Max limit reached'};
  }
  const {pageId, blockData} = context.pageState ?? {};
  // A line was found above, so there is a cart here, and a page without block data does not count
  // as its page.
  const isCartPage = (blockData as {id?: unknown} | null | undefined)?.id === cart?.id;
  const {merchandise} = line;
  const change = {lineItemId: line.id, quantity, product: merchandise.product, variant: merchandise, pageId};
  const result = await updateCart({...change, updateCartPageStateRequired: isCartPage}, context);
  const refusal = refusalOf(result);
  if (refusal) return {status: 'fail', message: refusal};
  // The number 0 emits no event. Success falls through to undefined, which the callers take as
  // nothing to tell.
  if (wanted !== 0) emitEvent('cart.update', shopifyCartToLegacyCart(getCheckoutFromResponse(result)));
}

/** The quantity buttons of older blocks, which catch nothing. A success needs no answer. */
export async function changeQuantity(action: Action, context: ActionContext): Promise<CartActionResult | undefined> {
  try {
    // The await is needed: a bare return would let a rejection pass by the catch below.
    return await setQuantity(action, context);
  } catch (error) {
    console.error('The quantity was not changed:', error);
    return {status: 'fail', message: refusalOf(false)};
  }
}
