/*
 * Checks how amounts become price texts, from the rounding helpers up to currencyHelper, which
 * joins the shop's money format, the shopper's own currency and a plugin's filter. These sources
 * live in module state that outlasts a test, so the setup before each case puts all of them back
 * to a shop with the format "₹ 250", no chosen currency, no plugins and a filter that changes
 * nothing. A test then alters just the source it is about.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {shopConfig} from '../shop/shop-config';
import {amountText, percentageOff, roundHalfUp} from './amounts';
import {currencyHelper, differenceAmountCalculator, getCurrency, stripHtmlTags} from './price';

/**
 * The filter below is registered once and looks this variable up at each call. A test therefore
 * swaps the plugin's behaviour by assigning it; handing `convert` itself to addFilter would pin
 * the first function.
 */
let convert: (data: object) => object = (data) => data;
addFilter('corvana-shopify-price-data', 'test', (data) => convert(data));

beforeEach(() => {
  convert = (data) => data;
  shopConfig.set({shop: {moneyFormat: '&#8377; {{amount}}'}});
  appStorageApi().setState({currency: undefined, currencySymbol: undefined});
  appPluginStoreApi().setPlugins({});
});

// The text '250.00' is parsed to the whole number 250 and loses its decimals, while 99.9 gains
// one. The format amount_no_decimals still writes 12.50, since its entry has no signs and takes
// the plain amount. A name that is no known placeholder stays in its braces.
test.each([
  ['&#8377; {{amount}}', 250, '₹ 250'],
  ['&#8377; {{amount}}', '250.00', '₹ 250'],
  ['&#8377; {{amount}}', '250.50', '₹ 250.50'],
  ['&#8377; {{amount}}', 99.9, '₹ 99.90'],
  ['<span class="money">Rs. {{ amount_no_decimals }}</span>', '12.5', 'Rs. 12.50'],
  ['{{amount_with_period}}', 1, '{{amount_with_period}}'],
  [undefined, 12, '12 INR'],
  ['{{amount}}', 'free', 'NaN'],
])('%s writes %j as %s', (moneyFormat, amount, expected) => {
  shopConfig.set({shop: {moneyFormat}});
  expect(currencyHelper(amount, 'INR')).toBe(expected);
});

test.each([
  ['{{ amount }}', '1134.65', '12500'],
  ['{{amount_no_decimals}}', '1134.65', '12500'],
  ['{{amount_with_comma_separator}}', '1134.65', '12500'],
  ['{{amount_no_decimals_with_comma_separator}}', '1.135', '12.500'],
  ['{{amount_with_space_separator}}', '1\u00A0134,65', '12\u00A0500'],
  ['{{amount_no_decimals_with_space_separator}}', '1\u00A0135', '12\u00A0500'],
  ['{{amount_with_apostrophe_separator}}', "1'134.65", "12'500"],
  ['{{  amount_with_period_and_space_separator  }}', '1\u00A0134.65', '12\u00A0500'],
])('a shop with the money format "Rp %s" reads Rp %s and Rp %s', (placeholder, broken, whole) => {
  shopConfig.set({shop: {moneyFormat: `<span class=money>Rp ${placeholder}</span>`}});
  expect([currencyHelper('1134.65'), currencyHelper(12500)]).toEqual([`Rp ${broken}`, `Rp ${whole}`]);
  // getCurrency neither strips tags nor drops the placeholder's space, hence the two spaces after
  // Rp.
  expect([differenceAmountCalculator(500, 13000), getCurrency()]).toEqual([`Rp ${whole}`, '<span class=money>Rp  </span>']);
});

test("the shopper's own currency comes before the money format of the shop", () => {
  appStorageApi().setState({currency: 'AED'});
  expect(currencyHelper(250, 'INR')).toBe('AED 250');
  // Where both are set, the symbol wins over the code.
  appStorageApi().setState({currencySymbol: '$'});
  expect(currencyHelper(250, 'INR')).toBe('$ 250');
});

test('a plugin converts prices, and its failure changes none', () => {
  // With this setting on, the filter gets no money format, so the text is the amount followed by
  // the plugin's currency. When the filter throws, the untouched input is used, money format
  // included, and the sign ₹ is back.
  appPluginStoreApi().setPlugins({shopify: {id: 'shopify', settings: {disable_cuurency_helper: '1'}}});
  convert = (data) => ({...data, currency: 'AED'});
  expect(currencyHelper(250, 'INR')).toBe('250 AED');
  vi.spyOn(console, 'error').mockImplementationOnce(() => {});
  convert = () => {
    throw new Error('no rates');
  };
  expect(currencyHelper(250, 'INR')).toBe('₹ 250');
});

test('before the shop has told its money format, the amount stands as it came', () => {
  // Without a shop the amount is not parsed, so 250.0 keeps its zero, and the code stands in front
  // instead of behind.
  shopConfig.set({});
  expect(currencyHelper('250.0', 'INR')).toBe('INR 250.0');
});

// A tag needs at least one character between its brackets and a closing one, so '<>' and the lone
// '<' before 6 both stay.
test.each([
  [' <b>5</b> < 6 ', '5 < 6'],
  ['<>', '<>'],
  [undefined, undefined],
])('%j without its tags is %j', (text, expected) => {
  expect(stripHtmlTags(text)).toBe(expected);
});

test('halves are rounded up, as the shopper reckons', () => {
  // Shifting is done in the text of the number: 1.005 becomes 1.005e2, which is 100.5 and rounds
  // to 101, so 1.01. Multiplying by 100 would give slightly less than 100.5 and end at 1.00.
  expect([2.5, 1.005, 123.5, 0.1 + 0.2].map((amount) => roundHalfUp(amount))).toEqual([3, 1, 124, 0]);
  expect([1.005, 12.5, 0.1 + 0.2].map((amount) => amountText(amount, 2))).toEqual(['1.01', '12.50', '0.30']);
  expect([percentageOff(300, 400), percentageOff(199, 300), percentageOff(400, 300)]).toEqual([25, 34, 0]);
});
