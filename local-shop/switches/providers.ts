/*
 * Swaps the search provider and gives the cart a bar with steps, both through settings of plugins.
 */
import {FINDIFY_KEY} from '../around/search/findify';
import {freeDeliveryFrom} from '../content/delivery';
import type {Switch} from './switch';

/**
 * Ten bands of 500 rupees that share their borders, from "0.0_500.0" labelled "₹0 - ₹500" to
 * "4500.0_5000.0". Prices above 5000 have no label here.
 */
const priceLabels = Array.from({length: 10}, (_, step) => [step * 500, step * 500 + 500]).map(([from, to]) => ({
  key: `${from}.0_${to}.0`,
  type: 'TEXT',
  label: `₹${from} - ₹${to}`,
}));

/**
 * The amount becomes a string, and {{addValue}} stays as text to be filled in later. step(999,
 * 'Priority packing') asks for more "for priority packing", in lower case, and then says "Priority
 * packing at {{addValue}}".
 */
const step = (amount: number, reward: string) => ({
  mcartConditionAmount: String(amount),
  mtitleMessege: `Add <b>₹{{addValue}}</b> more for ${reward.toLowerCase()}`,
  msuccessTitleMessege: `${reward} at {{addValue}}`,
});

export const providerSwitches: Record<string, Switch> = {
  findify: {
    shows: 'Findify answers searches and collections in place of Unbxd; a promotion stands between the products of dog food.',
    apply({plugin, withoutPlugins}) {
      // Taken off the list so that Findify stands in its place instead of beside it.
      withoutPlugins('plugin-unboxd');
      plugin('findify', {key: FINDIFY_KEY, user_uid: 'local-user', user_sid: 'local-session'});
      plugin('advanced-filter-customization', {
        filter_mappings: [
          {key: 'custom_fields.custom_brand', label: 'Brand'},
          {key: 'custom_fields.mf_custom_sub_category', label: 'Category'},
          {key: 'price', label: 'Price', options: priceLabels},
        ],
      });
    },
  },
  'progress-steps': {
    shows: 'The bar at the top of the cart has three steps.',
    apply: ({plugin}) =>
      plugin('cart-progress-bar', {
        enableMultipleCondition: true,
        mProgressBarCondition: {type: 'cartValue', attributes: {maxValue: '900'}},
        coupons: [step(freeDeliveryFrom, 'Free delivery'), step(999, 'Priority packing'), step(1500, '₹250 off')],
        finalSuccessTitleMessege: 'Every reward is yours',
      }),
  },
};
