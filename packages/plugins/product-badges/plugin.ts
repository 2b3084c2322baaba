/*
 * Groups the configured badges by slot once, at activation, and registers one filter for lists and
 * one for the product page. Each filter then only looks up the slot it is asked for and appends
 * that group to the badges it was given.
 */
import {addFilter} from '#/corvana-core/hooks/hooks';
import {asList} from '#/corvana-core/templates/values';
import type {AnyRecord, PluginDefinition} from '#/corvana-core/types';

function offerBadges(filter: string, configured: unknown): void {
  const bySlot = new Map<unknown, AnyRecord[]>();
  for (const {position, custom_position, ...badge} of asList<AnyRecord>(configured)) {
    // A custom badge whose `custom_position` is `left` shares a group with a plain `left` one, in
    // the configured order.
    const slot = position === 'custom' ? custom_position : position;
    bySlot.set(slot, [...(bySlot.get(slot) ?? []), badge]);
  }
  addFilter(filter, `${filter}-plugin`, (badges: AnyRecord[], {slot}: {slot?: string}) => [
    ...badges,
    ...(bySlot.get(slot) ?? []),
  ]);
}

/** The labels in the corners of product pictures, in lists and on the product page. */
export const productBadgesPlugin: PluginDefinition = {
  id: 'product-badges',
  name: 'Product-badges',
  activate({settings}) {
    offerBadges('shopify-product-badges', settings?.badges);
    offerBadges('shopify-product-detail-badges', settings?.pdp_badges);
  },
};
