/*
 * Draws whole tiles against a test shop and checks what a shopper would read, tap and cause to be
 * reported. The tables compare the complete text of a tile, so a part that is added, dropped or
 * moved shows up at once. Other tests follow a change through a drawn tile: a chosen size, a new
 * pincode, a plugin's settings, a removed favourite or a narrower window. The shop, the settings
 * and the filters are shared by the whole file, so several tests set or reset the state they rely
 * on.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {variantId} from '#/commerce/cart/testing';
import {heard, quietMoment} from '#/commerce/cart-changes/testing';
import {registerProductBlocks} from '#/commerce/product/register';
import {productNamed} from '#/commerce/product/testing';
import {shopConfig} from '#/commerce/shop/shop-config';
import {getWishlistProductIds, wishlistStoreApi} from '#/commerce/wishlist/store';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {useWindowSize} from '#/platform/device';
import {isCovered} from '#/platform/overlays/testing';
import {setSettings} from '../settings/settings';
import {tileBlocks} from './blocks';
import {discountLabel} from './prices';
import {ProductListItem} from './product-tile';
import {drawBlock, drawTiles, GRID, HOME, openTileShop, savePincode, tap, tileOf, tracked} from './testing';

// Spying keeps the real functions working while their calls are recorded. That lets one test count
// the calls of discountLabel and another replace the window size for a moment.
vi.mock('./prices', {spy: true});
vi.mock('#/platform/device', {spy: true});

const shop = await openTileShop();

const money = (amount: number) => ({amount: String(amount), currencyCode: 'INR'});

/**
 * A product with two sizes: S costs 1700 instead of 2000, which is 15% off, and L is sold out. The
 * first argument changes only S, the second the product itself.
 */
function kibble(variant: object = {}, product: object = {}) {
  const size = (value: string, more: object) => ({
    node: {id: value, availableForSale: true, price: money(1700), selectedOptions: [{name: 'Size', value}], ...more},
  });
  // Overrides are spread last, so a compareAtPrice of null really removes the earlier price.
  const edges = [size('S', {compareAtPrice: money(2000), ...variant}), size('L', {availableForSale: false})];
  // The option lists L before S while the variants run S, L. The "SL" in the expected texts
  // therefore proves that chips follow the variants. A product override with its own variants
  // replaces both edges.
  return {node: {id: '1', title: 'Kibble', options: [{name: 'Size', values: ['L', 'S']}], variants: {edges}, ...product}};
}

interface PricedStore {
  format?: string;
  variant?: object;
  product?: object;
  chosen?: object;
  plugin?(price: object): object;
}

const rated = {reviews_average_rating: '4.56', reviews_count: 12};
const offer = {custom_fields: {mf_global_offer1: ['<b>Free</b>', 'bowl']}};

// The expected text is everything in the tile run together. "Kibble₹170015% OFFMRP ₹2000SL" is the
// title, ₹1700, 15% OFF, MRP ₹2000 and the chips S and L; "4.612" is a rating of 4.6 from 12
// reviews. With 1705 as the earlier price the saving is about 0.3%, which rounds to 0, so no label
// is shown.
test.each([
  ['in a grid', GRID, {}, kibble(), 'Kibble₹170015% OFFMRP ₹2000SL'],
  ['in rupees', GRID, {showDiscountInRupees: '1'}, kibble(), 'Kibble₹1700₹300 OFFMRP ₹2000SL'],
  ['without discounts', GRID, {doNotShowAnyDiscount: '1'}, kibble(), 'Kibble₹1700MRP ₹2000SL'],
  ['whose saving is less than half a per cent', GRID, {}, kibble({compareAtPrice: money(1705)}), 'Kibble₹1700MRP ₹1705SL'],
  ['without a compare-at price', GRID, {}, kibble({compareAtPrice: null}), 'Kibble₹1700MRP ₹1700SL'],
  [
    'from a search provider',
    GRID,
    {},
    kibble({weight_grams: 1200}, {...rated, ...offer}),
    'Free bowl4.612Kibble₹170015% OFFMRP ₹2000₹141/100gSL',
  ],
  [
    'on the home page, with the size that it prices',
    HOME,
    {},
    kibble({weight_grams: 1200}, offer),
    'KibbleS(1 size available)₹1,70015% OFF₹2,000',
  ],
  [
    'that a search provider lists as sold out',
    GRID,
    {},
    kibble({}, {priceRange: {minVariantPrice: money(99)}, variants: {edges: []}}),
    'Kibble₹99MRP ₹99Out of Stock',
  ],
  ['in a scroller', {}, {doNotShowAnyDiscount: '1'}, kibble({}, rated), 'Kibble₹1700MRP ₹2000SL15 % OFF'],
])('a tile %s', (_, attributes, settings, product, text) => {
  setSettings(settings);
  // The button's usual caption is taken out to keep the table short, but "Out of Stock" stays
  // because it is part of what is tested.
  expect(drawTiles([product], attributes).container.textContent?.replace('Add to cart', '')).toBe(text);
});

const inDirham = (amount: number) => ({amount: String(amount), currencyCode: 'AED'});
/**
 * Stands for a plugin that converts prices: 1700 becomes 17 and 2000 becomes 20, in another
 * currency and format, while the discount stays at 15%.
 */
const inDollars = ({amount}: {amount?: unknown}) => ({
  moneyFormat: 'US$ {{amount}}',
  amount: Number(amount) / 100,
  currency: 'USD',
});
/**
 * The filter is added once and calls whatever convert holds at that moment, so a test can swap the
 * conversion without adding filters that pile up. It is put back to the unchanged price before
 * each test.
 */
let convert: (price: object) => object;
addFilter('corvana-shopify-price-data', 'test', (price) => convert(price));
beforeEach(() => {
  convert = (price) => price;
});

// Rupee amounts are written in one way, with a comma, whatever the store's format; other
// currencies keep the store's text. In the dirham case, 62.5 instead of 1250 gives 95% off.
test.each([
  ['whose details are on their way', {format: undefined}, '₹1,70015% OFF₹2,000'],
  ['that writes "Rs."', {}, '₹1,70015% OFF₹2,000'],
  ['with a free product', {variant: {price: money(0)}}, '₹0100% OFF₹2,000'],
  [
    'with a sold-out product of a search provider',
    {product: {priceRange: {minVariantPrice: money(1299.5)}, variants: {edges: []}}},
    '₹1,299.50MRP ₹1299.5Out of Stock',
  ],
  [
    'that sells in dirham',
    {format: 'Dhs. {{amount}}', variant: {price: inDirham(62.5), compareAtPrice: inDirham(1250)}},
    'Dhs. 62.5095% OFFDhs. 1250',
  ],
  ['whose shopper has chosen dirham', {chosen: {currency: 'AED'}}, 'AED 170015% OFFAED 2000'],
  ['whose shopper has chosen rupees', {chosen: {currency: 'INR', currencySymbol: '₹'}}, '₹1,70015% OFF₹2,000'],
  ['with a plugin that converts prices', {plugin: inDollars}, 'US$ 1715% OFFUS$ 20'],
])('the home page has the prices of a store %s', (_, store: PricedStore, text) => {
  // An explicit format of undefined overrides the default and leaves the shop's details empty,
  // which is the case of details still on their way. Leaving the key out gives "Rs.".
  const {format, variant, product, chosen, plugin} = {format: 'Rs. {{amount}}', ...store};
  shopConfig.set(format ? {shop: {moneyFormat: format}} : {});
  // The two undefined values clear the currency that an earlier row may have chosen.
  appStorageApi().setState({currency: undefined, currencySymbol: undefined, ...chosen});
  convert = plugin ?? convert;
  const {container} = drawTiles([kibble(variant, product)], HOME);
  // The title and, where there is one, the size line such as "S(1 size available)" are cut off, so
  // that only prices and stock are compared.
  expect(container.textContent?.replace('Add to cart', '').replace(/^Kibble(S\(.*\))?/, '')).toBe(text);
});

test('each value has one chip, and price and button follow the chosen one', async () => {
  const [harness, chicken] = [await productNamed('trail-harness'), await productNamed('brisko-chicken')];
  drawTiles([harness, chicken], GRID);
  expect(tileOf(harness).querySelector('[role=radiogroup]')?.textContent).toBe('SML');
  tap('10 kg');
  expect(tileOf(chicken).textContent).toMatch(/₹2299.*Out of Stock/);
  // Choosing a chip must not count as a tap on the tile around it, which would open the product.
  expect(heard.opened).toEqual([]);
});

test('a badge follows the settings of the plugin that brings it', () => {
  const saleLabel = () => appPluginStoreApi().getState().plugins.sale?.settings?.label;
  // The label is read when the filter runs, not when it is added; this is why a changed setting
  // can reach a tile that is already drawn.
  addFilter('shopify-product-badges', 'sale', (badges: object[], {slot}) =>
    slot === 'bottom-right' && saleLabel() ? [...badges, {display_when: 'always', label: saleLabel()}] : badges,
  );
  const setLabel = (label?: string) =>
    act(() =>
      appPluginStoreApi().updatePlugins([
        {id: 'shopify', settings: {}},
        {id: 'sale', settings: {label}},
      ]),
    );
  setLabel('Sale');
  const {container} = drawTiles([kibble()], GRID);
  expect(container.textContent).toContain('Sale');
  setLabel('Last day');
  expect(container.textContent).toContain('Last day');
  // The filter stays registered, so the label is emptied to keep the badge out of the tests that
  // follow.
  setLabel();
});

test('while a product is put into the cart, only the button is drawn again', async () => {
  const rope = await productNamed('tug-rope');
  drawTiles([rope], GRID);
  // Prices calls discountLabel whenever it is drawn in a grid, so the number of calls shows
  // whether the card was drawn again. It is compared with the count before the tap, as earlier
  // tests have added to it.
  const drawnBefore = vi.mocked(discountLabel).mock.calls.length;
  tap('Add to cart');
  // The tile's text ends in 1 once the button shows the quantity. The quiet moment after it gives
  // late updates time to cause a redraw before the count is checked.
  await waitFor(() => expect(tileOf(rope).textContent).toMatch(/1$/));
  await quietMoment();
  expect(vi.mocked(discountLabel)).toHaveBeenCalledTimes(drawnBefore);
});

test('the delivery line follows the pincode, and no date stays for a place that is not served', async () => {
  setSettings({showEDDonCollection: '1'});
  shop.clock.set(new Date('2026-01-14T06:00:00Z'));
  const {container} = drawTiles([await productNamed('tug-rope')], GRID);
  for (const [pincode, line] of [
    ['110001', 'Superfast in 2 hours'],
    ['560001', 'Fast by Thu, 15 Jan'],
    ['781001', ' Tue, 20 Jan'],
  ]) {
    act(() => savePincode(pincode));
    await waitFor(() => expect(container.textContent).toContain(line));
  }
  act(() => savePincode('744101'));
  // Three pincodes were served before this one, so the fourth request shows that the new place has
  // been asked about. Without this wait the next check could run before the change had any effect.
  await waitFor(() => expect(shop.requests('/svc/promise/edd')).toHaveLength(4));
  expect(container.textContent).not.toMatch(/Jan|hours/);
});

// The origin depends on the referrer: a search page reports its term, while without a referrer the
// list comes from the page's current action, with its id shortened to 2002. Each row also names
// the property that must be absent.
test.each([
  [{}, {item_list_id: '2002', item_list_name: 'Dog food'}, 'search_term'],
  [{referrer: {name: 'search-page', title: 'kib'}}, {search_term: 'kib'}, 'item_list_id'],
])('a tap on a tile with %j is reported, and opens the product', async (attributes, origin, absent) => {
  const currentAction = {params: {collectionId: 'gid://shopify/Collection/2002', title: 'Dog food'}};
  drawTiles([await productNamed('brisko-chicken')], {...GRID, ...attributes}, {currentAction});
  // The size is chosen first, so that both the opened page and the reported item must carry the 3
  // kg variant and not the default one.
  tap('3 kg');
  tap('Brisko Chicken Kibble');
  const params = {variantId: variantId(shop, 'brisko-chicken/3 kg')};
  await waitFor(() => expect(heard.opened).toMatchObject([{pageId: 'productDetail', params}]));
  await quietMoment();
  const item = {item_id: '1001', discount: '20', item_category: 'Food', item_category2: 'Dog', item_variant: '3 kg', price: 799};
  expect(tracked('select_item')).toMatchObject([{...origin, index: 0, items: [item]}]);
  expect(tracked('select_item')[0]).not.toHaveProperty(absent);
});

test('what needs a prescription is only opened, and uses up no recommendation', async () => {
  drawTiles([await productNamed('renal-diet')], GRID);
  tap('View details');
  await waitFor(() => expect(heard.opened).toHaveLength(1));
  // Path and operation are searched together, so neither a cart operation nor a request for
  // recommendations after adding can go unnoticed.
  expect(shop.requests().filter(({path, operation}) => /post-atc|Cart/.test(`${path}${operation}`))).toEqual([]);
});

// A collection link is opened inside the app by its handle, any other link in a web view. The
// report carries the handle in the first case and the whole link in the second.
test.each([
  [
    'https://velmora.example/collections/dog-food',
    'dog-food',
    {action: 'OPEN_COLLECTION', title: 'Sale', params: {handle: 'dog-food'}},
  ],
  ['https://wa.me/911234', 'https://wa.me/911234', {action: 'OPEN_WEBVIEW', title: '', url: 'https://wa.me/911234'}],
])('a promotion for %s', async (redirect_link, collection_handle, action) => {
  const onAction = vi.fn();
  render(<ProductListItem blockData={{cards: [{title: 'Sale', redirect_link}]}} onAction={onAction} />);
  tap('Sale');
  await quietMoment();
  expect(onAction.mock.calls).toEqual([[action]]);
  expect(tracked('promo_card_clicked')).toEqual([{page_type: 'collection-page', collection_name: 'Sale', collection_handle}]);
});

test('two quick taps on the bin of a saved product remove that one alone, and not the one that takes its place', async () => {
  const products = await Promise.all(['tug-rope', 'plain-bowl'].map(productNamed));
  const [rope, bowl] = products.map(({node}) => node.id);
  act(() => wishlistStoreApi().getState().addToWishlistInBatch('default', [rope!, bowl!]));
  registerProductBlocks();
  registerBlockTypes(tileBlocks);
  syncBlockStore();
  drawBlock('corvana/shopify-wishlist', [{}]);
  const bins = () => screen.queryAllByLabelText('Remove from wishlist');
  await waitFor(() => expect(bins().map(isCovered)).toEqual([false, false]));
  // The element is kept from before the taps, as a finger would hit the same spot twice. The
  // second click reaches UnsaveButton when the product has already left the list, where a bare
  // toggle would save it again.
  const [bin] = bins();
  for (const _ of ['first', 'second']) fireEvent.click(bin!);
  expect(getWishlistProductIds()).toEqual([bowl]);
  // The bin that remains is covered now, so that a further quick tap does not remove the product
  // that has moved up.
  await waitFor(() => expect(bins().map(isCovered)).toEqual([true]));
});

// At a width of 300 two columns give 150 and three give 100; the grid never goes below two. The
// home page takes half the window.
test.each([
  [GRID, '150px'],
  [{...GRID, numColumns: 3}, '100px'],
  [HOME, '150px'],
])('a tile with %j follows a window that has become narrower', (attributes, width) => {
  vi.mocked(useWindowSize).mockReturnValue({width: 300, height: 844});
  drawTiles([kibble()], attributes);
  // The real function is restored before the check, so a failed expectation does not leave the
  // narrow window to other tests.
  vi.mocked(useWindowSize).mockRestore();
  expect(getComputedStyle(screen.getByTestId('tile-1')).width).toBe(width);
});
