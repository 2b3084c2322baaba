/** The lines of a change as the store takes them. */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import type {CartLineChange, ManageCartInput, ShopifyCart} from '../types';
import {presentLineId} from './line-ids';
import type {LineChanges} from './line-quantities';

function attributesOf({attributes = undefined, customAttributes}: CartLineChange): {attributes?: Storefront.AttributeInput[]} {
  const list = attributes ?? customAttributes;
  return list ? {attributes: list.map(({key, value}) => ({key, value}))} : {};
}

const lineToAdd = (line: CartLineChange): Storefront.CartLineInput => ({
  merchandiseId: line.variantId!,
  quantity: line.quantity,
  ...attributesOf(line),
});

const lineToUpdate = (line: CartLineChange): Storefront.CartLineUpdateInput => ({
  id: line.id!,
  quantity: line.quantity,
  merchandiseId: line.variantId,
  ...attributesOf(line),
});

/** The change names lines as the screens knew them; `cart` is the one that it is made on. */
export function lineChanges(
  {lineItemsToAdd, lineItemsToUpdate, lineItemsToRemove}: ManageCartInput,
  cart: ShopifyCart | null | undefined,
): LineChanges {
  const present = (id: string) => (cart ? presentLineId(id, cart) : id);
  return {
    linesToAdd: lineItemsToAdd?.map(lineToAdd) ?? [],
    linesToUpdate: lineItemsToUpdate?.map(lineToUpdate).map((line) => ({...line, id: present(line.id)})) ?? [],
    lineIdsToRemove: lineItemsToRemove?.map(present) ?? [],
  };
}
