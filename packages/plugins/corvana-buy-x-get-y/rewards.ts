/*
 * Extends a pending cart change with the reward lines that the shop's rules call for. The outer
 * call fixes the rules; the inner one awaits the change, tests each rule that has a status against
 * the cart together with the pending additions and updates, and notes every reward variant once in
 * a map. That map then decides what is appended to the same change object, which is also the
 * return value.
 */
import {hasVariantInCart} from '#/commerce/cart-changes/helpers';
import type {Attribute, CartLineChange} from '#/commerce/types';
import {cartBefore, type RuledChange} from '../cart-rules/lines';

export interface BuyXGetYRule {
  status?: unknown;
  products_required: {variant_gid: string}[];
  /** "all", also when absent, or "any". */
  products_required_condition?: string;
  products_to_add: {variant_gid: string}[];
  attributes?: Attribute[];
}

export const REWARD_MARK: Attribute = {key: 'corvana_buy_x_get_y', value: 'Buy X Get Y'};

function isMet(
  {products_required, products_required_condition}: BuyXGetYRule,
  isInCart: (variantId: string) => unknown,
): boolean {
  const held = products_required.map(({variant_gid}) => Boolean(isInCart(variant_gid)));
  const condition = products_required_condition || 'all';
  // With no required products "all" is met and "any" is not. A condition other than these two
  // grants nothing.
  return condition === 'all' ? held.every(Boolean) : condition === 'any' && held.some(Boolean);
}

/** Keeps each reward in the cart, once, as long as one of its rules is met. Its price is the store's business. */
export const buyXGetY =
  (rules: BuyXGetYRule[]) =>
  async (pending: RuledChange | Promise<RuledChange>): Promise<RuledChange> => {
    const change = await pending;
    const {lineItemsToAdd = [], lineItemsToUpdate = []} = change;
    const cart = {currentCart: cartBefore(change), lineItemsToAdd, lineItemsToUpdate};
    const find = (variantId: string) => hasVariantInCart(cart, variantId);

    /** Each reward, with the first rule that grants it. */
    const rewards = new Map<string, BuyXGetYRule | undefined>();
    for (const rule of rules.filter(({status}) => status)) {
      const granting = isMet(rule, find) ? rule : undefined;
      // An unmet rule still enters its rewards, as undefined, so that the loop below can take them
      // out.
      for (const {variant_gid} of rule.products_to_add) rewards.set(variant_gid, rewards.get(variant_gid) ?? granting);
    }

    const added: CartLineChange[] = [];
    const removed: CartLineChange[] = [];
    for (const [variantId, rule] of rewards) {
      const line = find(variantId);
      if (rule && !line) added.push({variantId, quantity: 1, customAttributes: [REWARD_MARK, ...(rule.attributes ?? [])]});
      // A match without a node has no line id to update, so it stays as it is.
      if (!rule && line && 'node' in line) removed.push({id: line.node.id, variantId, quantity: 0});
    }
    change.lineItemsToAdd = [...lineItemsToAdd, ...added];
    change.lineItemsToUpdate = [...lineItemsToUpdate, ...removed];
    return change;
  };
