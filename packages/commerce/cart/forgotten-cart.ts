/** A cart that the store has forgotten is made again as it was, before anything else changes. */
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {isRestoreCartEnabled} from '../settings/switches';
import type {ShopifyCart} from '../types';
import {plainAttributes} from './attributes';
import {followLines} from './line-ids';
import {type CartContents, type Collections, openCartWith} from './new-cart';

const contentsOf = ({lines, attributes, discountCodes, note}: ShopifyCart): CartContents => ({
  lines: lines.nodes.map((line) => ({
    merchandiseId: line.merchandise.id,
    quantity: line.quantity,
    attributes: plainAttributes(line.attributes),
  })),
  attributes: plainAttributes(attributes),
  codes: discountCodes?.map(({code}) => code) ?? [],
  note,
  isRestored: true,
});

export interface ForgottenCart {
  former: ShopifyCart;
  contents: CartContents;
}

export function forgottenCart(): ForgottenCart | undefined {
  const former = appStorageApi().getState().shopifyCartRestore as ShopifyCart | null | undefined;
  if (!former?.id || !isRestoreCartEnabled()) return undefined;
  try {
    return {former, contents: contentsOf(former)};
  } catch (error) {
    console.error('[Shopify] Error restoring cart - ', error);
    return undefined;
  }
}

/** Undefined when the store makes no new cart: the copy then waits for the next change. */
export async function restoreCart({former, contents}: ForgottenCart, collections: Collections): Promise<ShopifyCart | undefined> {
  const opened = await openCartWith(contents, collections);
  if (opened) followLines(former, opened.cart);
  return opened?.cart;
}
