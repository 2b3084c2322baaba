/** Keeps lines within their limits: the limit of every line before a change is sent, that of a group afterwards. */
import {nodeOf} from '#/commerce/catalogue/product-analytics';
import type {CartLineChange} from '#/commerce/types';
import {textOr, wholeNumber} from '#/corvana-core/settings/readings';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {cartBefore, isInCollections, linesOf, type RuledChange} from '../cart-rules/lines';
import {type CartLimitSettings, hasLineLimit, lineLimitsOf, NO_LINE_LIMIT} from './settings';

type Pending = RuledChange | Promise<RuledChange>;

export const limitProductQty =
  (settings: CartLimitSettings) =>
  async (pending: Pending): Promise<RuledChange> => {
    const change = await pending;
    const limit = hasLineLimit(settings) ? wholeNumber(settings.item_quantity_value_limit) : NO_LINE_LIMIT;
    const message = textOr(settings.item_quantity_limit_error_message, 'You cannot add more of this product to your cart');
    const messages = [...(change.messages ?? [])];
    const lines = linesOf(cartBefore(change));

    /** Of several lines with this variant the fullest counts: the store may add to any of them. */
    function held({variantId, variant}: CartLineChange): number {
      const wanted = variantId ?? nodeOf(variant).id;
      return Math.max(0, ...lines.flatMap(({node}) => (node.variant?.id === wanted ? node.quantity : [])));
    }
    /** False when nothing is left of the line. */
    function cutTo(room: number, line: CartLineChange): boolean {
      if (!((line.quantity ?? 0) > room)) return true;
      messages.push({message});
      line.quantity = Math.max(room, 0);
      return room > 0;
    }

    const lineItemsToAdd = (change.lineItemsToAdd ?? []).filter((line) => cutTo(limit - held(line), line));
    const lineItemsToUpdate = change.lineItemsToUpdate ?? [];
    for (const line of lineItemsToUpdate) cutTo(limit, line);
    return Object.assign(change, {lineItemsToAdd, lineItemsToUpdate, messages});
  };

/** A product's collections are known only once it is in the cart. Of two groups the stricter one holds. */
export async function validateLimitsAfterCartUpdate({
  settings,
  input,
}: {
  settings: CartLimitSettings;
  input: Pending;
}): Promise<RuledChange> {
  const change = await input;
  const setBack = new Map<string, CartLineChange>();
  const messages: {message: string}[] = [];
  for (const {rule, limit} of lineLimitsOf(settings)) {
    for (const line of linesOf(change.currentCart)) {
      const {id, variant, quantity} = line.node;
      if (!(quantity > limit && isInCollections(line, rule.collections))) continue;
      const message = textOr(rule.item_quantity_limit_error_message, 'Limit Exceeded');
      void tell(handleAction, message);
      // The action that brought the change must not answer with a success.
      messages.push({message});
      setBack.set(id, {id, variantId: variant.id, quantity: Math.min(limit, setBack.get(id)?.quantity ?? limit)});
    }
  }
  if (setBack.size === 0) return change;
  change.lineItemsToUpdate = [...(change.lineItemsToUpdate ?? []), ...setBack.values()];
  change.messages = [...(change.messages ?? []), ...messages];
  return change;
}
