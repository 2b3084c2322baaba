/** Between the press and the order the shopper can add to the cart. That was not bought, and moves to the next cart. */
import {lineKey, lineOf} from '#/commerce/cart/line-quantities';
import {getCart, saveRestoreCart} from '#/commerce/cart/stored-cart';
import type {CartActionResult, LegacyCart, ShopifyCart} from '#/commerce/types';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {linesOf} from '../../cart/figures';

/** The cart with only what it holds beyond the ordered quantities; nothing when that is nothing. */
export function beyondOrder(cart: ShopifyCart | null | undefined, ordered: LegacyCart): ShopifyCart | undefined {
  const bought = new Map<string, number>();
  for (const {variant, customAttributes, quantity} of linesOf(ordered)) {
    const key = lineKey({variantId: variant.id ?? '', attributes: customAttributes});
    bought.set(key, (bought.get(key) ?? 0) + quantity);
  }
  const nodes = (cart?.lines.nodes ?? []).flatMap((line) => {
    const key = lineKey(lineOf(line));
    const taken = Math.min(line.quantity, bought.get(key) ?? 0);
    bought.set(key, (bought.get(key) ?? 0) - taken);
    return line.quantity > taken ? [{...line, quantity: line.quantity - taken}] : [];
  });
  // Codes, note and attributes went with the order.
  return cart && nodes.length > 0
    ? {...cart, lines: {...cart.lines, nodes}, discountCodes: [], attributes: [], note: null}
    : undefined;
}

const stored = () => appStorageApi().getState();

export const unboughtCart = () => stored().unboughtCart as ShopifyCart | null | undefined;

/** On the device, in case the app ends before they are back in a cart. The copy of a forgotten cart holds bought lines too. */
export function setUnboughtAside(ordered: LegacyCart): void {
  const cart = getCart() ?? (stored().shopifyCartRestore as ShopifyCart | null | undefined);
  appStorageApi().setState({unboughtCart: beyondOrder(cart, ordered) ?? null, shopifyCartRestore: null});
}

export async function putUnboughtBack(): Promise<void> {
  const cart = unboughtCart();
  if (!cart) return;
  const lineItemsToAdd = cart.lines.nodes.map(({merchandise, quantity, attributes}) => ({
    variantId: merchandise.id,
    quantity,
    customAttributes: attributes,
  }));
  try {
    const answer = (await handleAction({action: 'MANAGE_CART', params: {lineItemsToAdd}})) as CartActionResult | undefined;
    if (answer?.status !== 'success' && !getCart()) saveRestoreCart(cart);
  } catch (error) {
    console.error('What was not bought has not reached the next cart:', error);
    saveRestoreCart(cart);
  }
  appStorageApi().setState({unboughtCart: null});
}

/** At a start. A stored cart can only be the one that they were put into just before the app ended. */
export async function resumeUnbought(): Promise<void> {
  if (getCart()) appStorageApi().setState({unboughtCart: null});
  else await putUnboughtBack();
}
