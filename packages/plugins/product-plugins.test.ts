/** The plugins that shape what is read and shown of products, and the coupon app. */
import {expect, test} from 'vitest';
import {heard, openTestShop, send} from '#/commerce/cart-changes/testing';
import {askShop} from '#/commerce/data-source/ask';
import type {ProductNode} from '#/commerce/types';
import {runDataSource} from '#/corvana-core/data-sources/run';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {type SizeChartSettings, sizeChartAddress} from './custom-size-chart/chart-address';
import {blocksWithIds, edited, idsOf, startPlugins} from './testing';

const shop = await openTestShop();
const metafield = (namespace: string, key: string) => ({namespace, key});
const hidden = (key: string) => ({key, type: 'HIDDEN'});
const cheapFirst = [{label: 'Cheap first', value: 'sortKey: PRICE'}];
// The plugins start once, before the tests, and all tests share these settings, so a change here
// can alter results far below.
await startPlugins({
  'meta-fields': {product_fields: '{"updatedAt": true}'},
  'meta-fields-v2': {
    PRODUCT: [
      metafield('custom', 'pet_type'),
      metafield('3d-views', 'first-view'),
      metafield('custom', 'variant_color_products'),
    ],
  },
  'custom-size-chart': {
    custom_static_size_chart: {
      type: 'size_chart_metafield',
      attributes: {chart_metafield_namespace: 'custom', chart_metafield_key: 'sizechart_image'},
    },
  },
  'shopify-custom-variations': {metafield_color_key: ''},
  'shopify-order-customize': {track_url: '{{order.tracking}}'},
  'product-badges': {
    badges: [
      {label: 'a', position: 'custom', custom_position: 'left'},
      {label: 'b', position: 'top'},
      {label: 'c', position: 'left'},
    ],
  },
  'advanced-filter-customization': {
    filter_mappings: [
      {
        key: 'vendor',
        label: 'Brand',
        options: [
          hidden('a'),
          hidden('b'),
          {key: 'c', type: 'TEXT', label: 'C'},
          {key: 'd', type: 'COLOR_CODE', color_code: 'red'},
        ],
      },
      {...hidden('stock'), label: 'Unseen', apply_hidden_filter: true, hidden_filter_value: 'a'},
    ],
    enable_empty_filters: 'true',
    disable_live_filter: '1',
    sort_mappings: cheapFirst,
  },
  'voila-coupon-discount': {base_url: shop.settings.otherServicesBaseUrl},
});

const product = async (productHandle: string) => (await askShop<{product: ProductNode}>('product', {productHandle}))!.product;

test('the store takes the query with all that the plugins add, also for names that no query could hold', async () => {
  // A namespace and key are joined into one name with underscores for hyphens, and a leading
  // underscore where it would begin with a digit: `3d-views` and `first-view` become
  // `_3d_views_first_view`. GraphQL allows neither hyphens nor a leading digit in a name. A null
  // shows that the field was asked for and this product has no value.
  expect(await product('kosimo-cloud-bed')).toMatchObject({
    updatedAt: expect.any(String),
    custom_pet_type: {value: 'Dog'},
    _3d_views_first_view: null,
    custom_variant_color_products: null,
    custom_size_chart: null,
    my_fields_product_colors: {value: expect.stringContaining('gid://shopify/Product/')},
  });
});

// With no settings the given address stays, while a static chart without an address gives null. A
// `size_chart_url` is decoded first and then filled in as a template, so product 1010 ends up as
// `p=1010`. A lone `%` cannot be decoded, and the given address stays.
test.each<[SizeChartSettings, string | null]>([
  [{}, 'given'],
  [{custom_static_size_chart: {type: 'static_size_chart_url', attributes: {}}}, null],
  [{custom_static_size_chart: {type: 'size_chart_metafield'}}, 'chart.png'],
  [
    {size_chart_url: encodeURIComponent('/chart?p={{product.idAsNumber}}&c={{collectionIds.join()}}')},
    '/chart?p=1010&c=2001,2007,2009',
  ],
  [{size_chart_url: '%'}, 'given'],
])('the size chart for %j is at %j', async (settings, address) => {
  // The chart is laid onto the product by hand, under the name that the query uses for it.
  const harness = {...(await product('trail-harness')), custom_size_chart: {reference: {image: {url: 'chart.png'}}}};
  expect(await sizeChartAddress(settings, 'given', harness)).toBe(address);
});

test("the other colours stand behind their slot, or first; the coupon app's row in place of the coupon field", () => {
  // The block goes directly behind the slot, not at the end; without the slot, as in the next
  // check, it comes first.
  expect(idsOf(edited('productDetail', {blocks: blocksWithIds('a', 'slot-before-variation', 'b')}))).toEqual([
    'a',
    'slot-before-variation',
    'custom-color-variation',
    'b',
  ]);
  expect(idsOf(edited('productDetail', {blocks: blocksWithIds('a')}))).toEqual(['custom-color-variation', 'a']);
  // The coupon field is recognised by its block name, as it has no client id here, and the new row
  // takes its place.
  expect(idsOf(edited('cartPageV2', {blocks: [...blocksWithIds('a'), {name: 'corvana/CartCoupon'}]}))).toEqual([
    'a',
    'cart-coupon-list-button',
  ]);
});

test("an order is tracked at the shop's own address, where that gives one", () => {
  // The template `{{order.tracking}}` yields `own` for the first order. The second has no such
  // field, so the address handed to the filter is kept.
  const addresses = [{tracking: 'own'}, {}].map((order) => applyFilters('shopify-order-track-url', 'carrier', {order}));
  expect(addresses).toEqual(['own', 'carrier']);
});

test('badges follow those of others, each in its corner', () => {
  // `a` reaches the left corner through its custom position and `c` directly, while `b` belongs to
  // the top. The given badge stays in front.
  expect(applyFilters('shopify-product-badges', [{}], {slot: 'left'})).toEqual([{}, {label: 'a'}, {label: 'c'}]);
  // No `pdp_badges` are configured, so the product page gets none of the badges meant for lists.
  expect(applyFilters('shopify-product-detail-badges', [], {slot: 'left'})).toEqual([]);
});

test("filters are mapped alike each time, and the store's own stay as they are", () => {
  const values = [...'abcde'].map((id) => ({id, label: id}));
  const filters = ['vendor', 'stock', 'price'].map((id) => ({id, label: id, type: 'LIST', values}));
  // A deep copy, because comparing with the same objects would not notice a change made in place.
  const before = structuredClone(filters);
  // Applied twice on purpose: the second pass receives filters that are already mapped and must
  // leave them as they are.
  const mapped = applyFilters('corvana-available-filters', applyFilters('corvana-available-filters', filters));
  // Of the values `a` to `e`, the two hidden ones go, `c` and `d` take on their options, and `e`
  // stays without any. The hidden `stock` filter keeps its own label and all its values, and gains
  // `a` as its default. `price` has no mapping and passes unchanged.
  expect(mapped).toMatchObject([
    {label: 'Brand', type: 'LIST', values: [{label: 'C'}, {displayType: 'COLOR_CODE', color_code: 'red'}, {label: 'e'}]},
    {label: 'stock', type: 'HIDDEN', defaultValue: 'a', values},
    before[2],
  ]);
  expect(filters).toEqual(before);
});

test('only the filter settings that are there answer, and the search keeps its own sort orders', () => {
  // Nothing is configured for hiding empty filters, so the usual answer passes through. The text
  // `true` comes back as a boolean, while `1` comes back as the text it was.
  expect(['hide-empty', 'disable-empty', 'disable-live'].map((name) => applyFilters(`shopify-${name}-filters`, 'usual'))).toEqual(
    ['usual', true, '1'],
  );
  expect(['collection', 'search'].map((type) => applyFilters('shopify-custom-sort-options', ['usual'], {type}))).toEqual([
    cheapFirst,
    ['usual'],
  ]);
});

test("the list of coupons is the coupon app's", async () => {
  // The page data sent with the action is not passed on: the list opens with an empty object.
  await send('OPEN_CART_COUPON_LIST', {pageData: {any: 1}});
  expect(heard.opened).toEqual([{action: 'OPEN_INAPP_PAGE', pageId: 'VoilaCartCouponList', params: {pageData: {}}}]);
  const dataSource = {source: 'voila', attributes: {mapping: {items: 'drp_cpns'}}};
  // The `&` in the shop's domain checks the encoding: left as it is, it would split the query into
  // two parameters.
  const [coupons] = await runDataSource({dataSource}, {methodName: 'getCouponList', params: 'a&b.example'});
  expect(coupons).toContainEqual({dropdown_cpn_code: 'FLAT50', dropdown_cpn_text: '₹50 off'});
  expect(shop.requests().at(-1)?.query).toEqual({shop_domain: 'a&b.example'});
});
