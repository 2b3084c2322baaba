/*
 * Checks the currency switcher through its SET_CURRENCY action, the settings page and the price
 * helper, against a test shop that answers the rates request. The plugin is activated once for the
 * whole file, and the restart is replaced by a note of what the device storage held at that
 * moment. A test that needs a new run calls start again.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import {heard, send} from '#/commerce/cart-changes/testing';
import {currencyHelper} from '#/commerce/money/price';
import {openListShop} from '#/commerce/product-lists/testing';
import {shopConfig} from '#/commerce/shop/shop-config';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import * as app from '#/platform/app';
import {deviceStore} from '#/platform/storage';
import {blocksWithIds, edited} from '../testing';
import {currencySwitcherPlugin} from './plugin';
import {SELECTION, storedSelection} from './selection';

const shop = await openListShop();
const RATES = 'GET /svc/other/rates';
const rupee = {currency_code: 'INR', moneyFormat: '₹{{amount}}'};
const dollar = {currency_code: 'USD', moneyFormat: 'US$ {{amount}}'};
const settings = {currency: {default_currency_code: 'INR', currency_list: [dollar, rupee]}};
const start = () => currencySwitcherPlugin.activate({id: 'corvana-currency-switcher', settings});
start();

/** What the device held at each restart. */
const restarts: (string | null)[] = [];
vi.spyOn(app, 'restartApp').mockImplementation(async () => void restarts.push(await deviceStore.get('app-Storage')));

beforeEach(() => {
  restarts.length = 0;
  // With the selection gone, the price check below makes the plugin's filter store the rupee
  // default again, which the tests rely on.
  appStorageApi().setState({[SELECTION]: undefined});
  shopConfig.set({shop: {moneyFormat: '₹{{amount}}'}});
  expect(currencyHelper(1000)).toBe('₹1000');
});

test.each([
  ['a currency without a rate', {currency_code: 'XXX'}, undefined],
  ['a failed request', dollar, {status: 500}],
])('%s changes nothing, and says so', async (_, option, failure) => {
  if (failure) shop.answer(RATES, failure);
  await send('SET_CURRENCY', option);
  expect([storedSelection()?.currency_code, restarts, heard.messages]).toEqual(['INR', [], ['Something went wrong']]);
});

test('the default currency needs no rate', async () => {
  await send('SET_CURRENCY', rupee);
  expect([restarts.length, shop.requests(RATES)]).toEqual([1, []]);
});

test('the settings page gets one row, after the language', () => {
  const page = edited('AppSettings', {blocks: [{name: 'list', innerBlocks: blocksWithIds('language', 'other')}]});
  expect(page.blocks?.[0]?.innerBlocks?.map(({clientId}) => clientId)).toEqual(['language', 'currency-switcher', 'other']);
});

test('a choice is on the device before the restart, and converts prices from the next start on', async () => {
  await send('SET_CURRENCY', dollar);
  expect(restarts).toEqual([expect.stringContaining('"conversion_rate":0.012')]);
  // The running app keeps the selection it read at activation, so prices stay in rupees until
  // start runs again.
  expect(currencyHelper(1000)).toBe('₹1000');
  // From here on the dollar selection is in force, which would fail the rupee check in beforeEach:
  // this test has to stay last.
  start();
  // 1000 × 0.012 is 12.00, and the text "250" gives 3.00.
  expect([currencyHelper(1000), currencyHelper('250')]).toEqual(['US$ 12.00', 'US$ 3.00']);
});
