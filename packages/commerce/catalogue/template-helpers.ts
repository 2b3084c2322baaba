/*
 * Adds shop helpers for ids, money, cart counts and savings to a scope that passes through a
 * filter, once registerTemplateHelpers has run.
 */
import {addFilter} from '#/corvana-core/hooks/hooks';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import type {AnyRecord} from '#/corvana-core/types';
import {getCartTotalItemsCount} from '../cart-changes/helpers';
import {calculateCartSavings} from '../cart-page/savings';
import {currencyHelper, getCurrency} from '../money/price';
import {shopifyIdHelper} from '../shop/ids';

/** What the texts of page definitions may call. */
const helpers = {
  shopifyIdHelper,
  currencyHelper,
  getCurrency,
  getCartTotalItemsCount,
  calculateSavings: calculateCartSavings,
  checkIfTrueFalse: (value: unknown) => isLooselyTrue(value) || value === 'true',
};

export function registerTemplateHelpers(): void {
  // The helpers are spread last, so they win over an entry of the same name. The incoming scope
  // itself stays unchanged.
  addFilter('parse-helper-functions', 'add-cureency-helper', (scope: AnyRecord) => ({...scope, ...helpers}));
}
