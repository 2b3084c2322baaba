/** The lines of a change as the store takes them. */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import type {CartLineChange, ManageCartInput} from '../types';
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

export function lineChanges({lineItemsToAdd, lineItemsToUpdate, lineItemsToRemove}: ManageCartInput): LineChanges {
  return {
    linesToAdd: lineItemsToAdd?.map(lineToAdd) ?? [],
    linesToUpdate: lineItemsToUpdate?.map(lineToUpdate) ?? [],
    lineIdsToRemove: lineItemsToRemove ?? [],
  };
}
