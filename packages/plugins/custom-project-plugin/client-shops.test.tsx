/*
 * Runs the plugins of several client shops against a local shop server and checks what a customer
 * would see or send: filter results, edited pages, cart lines, addresses and trial confirmations.
 * The server and the plugins are started once for all the tests, while the Calvetto settings are
 * put back into the plugin store before each one. Component tests draw a view through draw and
 * then press texts on the screen; page tests read edited blocks through attributeOf or idsOf.
 * Answers of the server are prepared before the view that asks for them is drawn.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react';
import type {ComponentType} from 'react';
import {beforeEach, expect, test} from 'vitest';
import {getCart} from '#/commerce/cart/stored-cart';
import {listed, send} from '#/commerce/cart-changes/testing';
import {openListShop, testPage} from '#/commerce/product-lists/testing';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {parse} from '#/corvana-core/templates/parse';
import type {AnyRecord, BlockViewProps} from '#/corvana-core/types';
import {OverlayRoot} from '#/platform/overlays';
import {dayjs} from '#/platform/time';
import {setFramedHosts} from '#/platform/web-view';
import {blocksWithIds, edited, idsOf, startPlugins} from '../testing';
import {ConfirmFit} from './calvetto/fit/confirm-fit';
import {expandVariantToProducts} from './calvetto/products';
import {CustomizeOrder} from './calvetto/web-forms/customize-order';
import {getBookingUrl} from './calvetto/web-forms/fields';
import {TimeSlotBooking} from './calvetto/web-forms/size-profile';
import {afterWorkingDays} from './grennick';

/**
 * Awaited at the top because the settings below need the server's address for sizing_service_url.
 */
const shop = await openListShop();
const SITE = 'https://calvetto.example';
const settings = {
  storefront_url: SITE,
  sizing_fallback_theme_id: 7,
  sizing_service_url: shop.address,
  marlo_esimated_shipping_days: '3',
  placeholder_image_url: 'placeholder.png',
};
const plugins = {'calvetto-503817': {id: 'calvetto-503817', settings}};
await startPlugins({'calvetto-staging-507294': {}, 'grennick-502648': {show_delivery_date_in_pdp: 1}, 'ashvale-498135': {}});
setFramedHosts(['calvetto.example']);
beforeEach(() => appPluginStoreApi().setPlugins(plugins));

/**
 * The same data serves as the page's blockData and as the block's blockItem, since views read
 * either. The page is returned so that a test can look at its state afterwards.
 */
function draw(View: ComponentType<BlockViewProps>, blockData: unknown, attributes: AnyRecord = {}) {
  const {page, wrapper} = testPage({blockData});
  const props = {blockData, attributes: {...attributes, blockItem: blockData}} as BlockViewProps;
  render(
    <OverlayRoot>
      <View {...props} />
    </OverlayRoot>,
    {wrapper},
  );
  return page;
}

/**
 * findByText waits for the text to appear, so presses can follow one another although each may
 * open something only after an answer.
 */
const press = async (text: string) => fireEvent.click(await screen.findByText(text));

/**
 * Takes the attributes of the first block after the page's edits and fills in their templates with
 * the given node, so what is tested is the text that a card would receive.
 */
function attributeOf(pageId: string, clientId: string, name: string, node: unknown) {
  const template = edited(pageId, {blocks: blocksWithIds(clientId)}).blocks?.[0]?.attributes;
  return parse({template, data: {blockItem: {node}, plugins}})[name];
}

test.each([
  ['+919876543210', true],
  ['+915876543210', false],
  ['+449876543210', false],
  ['+91', false],
])('the phone %s: %s', (phone, isAccepted) => {
  // The default given here accepts everything, so a false can only come from a filter that a
  // plugin has added.
  expect(applyFilters('otp-phone-validator', (_: string): boolean => true)(phone)).toBe(isAccepted);
});

// The brand is compared with its exact case: Marlo gets a date three days ahead, from the setting
// '3', while marlo gets an empty text.
test.each([
  ['Marlo', `Ship by ${dayjs().add(3, 'day').format('MMM DD YYYY')}`],
  ['marlo', ''],
  ['Tessaly', ''],
])('a line of %s says %j', (vendor, text) => {
  expect(attributeOf('cartPageCheckout', 'cart-card', 'aditionalInfo', {variant: {product: {vendor}}})).toBe(text);
});

test.each([
  [[{node: {variant: {image: {url: 'shirt.png'}}}}], 'shirt.png'],
  [[], 'placeholder.png'],
])("an order's picture: %j", (edges, picture) => {
  expect(attributeOf('OrderList', 'order-list-card', 'featureImg', {lineItems: {edges}})).toBe(picture);
});

test('a product is listed once for each colour', () => {
  // Each variant's picture is named after its colour, so the addresses in the result tell which
  // variants were kept. The second Red adds no entry.
  const variant = (value: string) => ({node: {selectedOptions: [{name: 'Color', value}], image: {url: value}}});
  const product = {node: {images: {edges: [{node: {url: 'own'}}]}, variants: {edges: ['Red', 'Blue', 'Red'].map(variant)}}};
  // The original product is appended after the expansion: its picture must still be 'own', which
  // shows that the expansion did not write into its input.
  const shown = [...expandVariantToProducts([product]), product];
  expect(shown.map(({node}) => node.images.edges[0]?.node.url)).toEqual(['Red', 'Blue', 'own']);
});

test("the customiser's choices reach the cart line; another site's do not", async () => {
  const {product, variant} = listed(shop, 'trail-harness');
  // Buckle has a first value to act as the default, Fabric Care has no values at all. The cart
  // line below therefore lists only Buckle with Brass in _attributes.
  const designAttributes = [{attributeName: 'Buckle', values: ['Brass', 'Steel']}, {attributeName: 'Fabric Care'}];
  const design = {value: JSON.stringify({designAttributes})};
  const page = draw(CustomizeOrder, {
    node: {...product.node, vendor: 'Tessaly', productType: 'Gear', global_meta_custom_attributes: design},
  });
  await press('Customise');
  // The frame's own window is needed as the source of the messages that post sends.
  const frame = await waitFor(() => screen.getByTestId('modal').querySelector('iframe')!);
  function post(origin: string, name: string) {
    const data = {
      webView: 'message',
      data: JSON.stringify([
        {name, value: 'Steel'},
        {name: 'email', value: 'x'},
      ]),
    };
    // Inside act, the state changes that the message causes are done before the next step reads
    // the page state.
    act(() => void window.dispatchEvent(new MessageEvent('message', {data, origin, source: frame.contentWindow})));
  }
  // Both messages have the same form and the same source window, so only the origin sets them
  // apart. Neither Foreign nor the plain email field, whose name lacks the properties[...] form,
  // may show up on the line.
  post('https://elsewhere.example', 'properties[Foreign]');
  post(SITE, 'properties[Buckle]');
  await send('ADD_TO_CART_V2', {product, variant}, {pageState: page.getState()});
  // The _corvana attribute is left out of the comparison. Steel, the posted choice, stands under
  // its own key, while _attributes still holds the default Brass.
  expect(getCart()?.lines.nodes[0]?.attributes?.filter(({key}) => key !== '_corvana')).toEqual([
    {key: '_attributes', value: '{"attributes":[{"attributeName":"Buckle","values":["Brass"]}]}'},
    {key: '_product_type', value: 'Gear'},
    {key: 'Buckle', value: 'Steel'},
  ]);
});

test('the sizing page is told who comes', () => {
  // The token and the email hold characters with a meaning in a query: & must arrive as %26, + as
  // %2B and @ as %40. The long customer id must shrink to 5.
  appStorageApi().setState({user: {id: 'gid://shopify/Customer/5', accessToken: 'a&b', email: 'a+b@c.in'}});
  expect(getBookingUrl('sizing', {handle: 'shirt', vendor: 'Tessaly'})).toBe(
    `${SITE}/products/shirt/?preview_theme_id=7&view=appview&accessToken=a%26b&customerId=5&email=a%2Bb%40c.in&view=tessaly-appview`,
  );
});

test("a size counts only for the garment's own brand", async () => {
  appStorageApi().setState({user: {id: 'gid://shopify/Customer/5'}});
  // Three requests are expected: Tessaly asks once and stays saved, Calvetto asks twice because
  // its first negative outcome changes the flag that its effect depends on.
  shop.answer('GET /sizing/v1/profile', {body: {fitProfiles: [], guestProfiles: [{brand: 'TSY'}]}}, 3);
  const tessaly = draw(TimeSlotBooking, {node: {vendor: 'Tessaly'}});
  const calvetto = draw(TimeSlotBooking, {node: {vendor: 'Calvetto'}});
  await screen.findByText('Get Size');
  // Both views get the same profile, so the difference comes from the brand alone. For Calvetto
  // the flag is never written, hence undefined and not false.
  await waitFor(() => expect([tessaly.getState().isSizeSaved, calvetto.getState().isSizeSaved]).toEqual([true, undefined]));
});

test('the open trial of a product is confirmed; a refusal is told and keeps the selection', async () => {
  const CONFIRM = 'PUT /order-module/order-product/confirmTrial';
  const trial = (id: number, isTrialConfirmed: boolean) => ({
    id,
    sku: `S${id}`,
    status: 'Shipped',
    isTrial: true,
    isTrialConfirmed,
  });
  const line = (sku: string) => ({node: {title: sku, variant: {sku, product: {id: 'shirt', vendor: 'Marlo'}}}});
  // Trial 1 is already confirmed and trial 2 is open, which is why the button counts 1 of 1
  // although the order has two lines.
  shop.answer(
    'GET /order-module/getShopiy/ProductStatus/IN-9',
    {body: {success: true, data: [trial(1, true), trial(2, false)]}},
    9,
  );
  // The order of these two answers matters: the first confirmation is refused, the second
  // succeeds.
  shop.answer(CONFIRM, {body: {success: false}});
  shop.answer(CONFIRM, {body: {success: true}});
  const order = {node: {id: 'gid://shopify/Order/9', name: '#9', lineItems: {edges: [line('S1'), line('S2')]}}};
  draw(ConfirmFit, order, {pluginSettings: {order_product_status_domain_url: shop.address, order_product_status_token: 't'}});
  for (const text of ['Confirm Fit', 'S2', 'Confirm fit 1 of 1 products)', 'OK']) await press(text);
  await screen.findByText('Something went wrong, please try again');
  // The next question waits until the answered one has gone.
  await waitFor(() => expect(screen.queryByText('OK')).toBeNull());
  // S2 is not pressed again. The button can still say 1 of 1 only because the refusal left the
  // selection as it was.
  for (const text of ['Confirm Fit', 'Confirm fit 1 of 1 products)', 'OK']) await press(text);
  await screen.findByText('Trial successfully confirmed');
  // Both attempts must send the id of the open trial and nothing else.
  expect(shop.requests(CONFIRM).map(({body}) => body)).toEqual([[2], [2]]);

  await press('Raise a request');
  expect((await screen.findAllByRole('menuitem')).map(({textContent}) => textContent)).toEqual(['Get assistance']);
});

// 1 January 2027 is a Friday, so one working day leads to Monday 4. From Thursday 31 December,
// three days are Friday, Monday and Tuesday 5. Without a count the day stays, even on a Saturday,
// and 2.5 counts as two whole days.
test.each([
  ['2027-01-01', 1, 'Mon 4'],
  ['2026-12-31', '3', 'Tue 5'],
  ['2027-01-02', undefined, 'Sat 2'],
  ['2027-01-04', 2.5, 'Wed 6'],
])('%s and %j working days', (today, count, day) => {
  expect(afterWorkingDays(dayjs(today).toDate(), count).format('ddd D')).toBe(day);
});

test('the delivery rows take the place of the first slot, once', () => {
  // The page gets two slots with the same id: the first must give way to the two rows, the second
  // must remain.
  const page = edited('productDetail', {blocks: blocksWithIds('slot-before-description', 'slot-before-description')});
  expect(idsOf(page)).toEqual(['corvana-delivery-option-block', 'corvana-ship-within-days', 'slot-before-description']);
});

// Only a value of exactly three parts is labelled; two parts come back unchanged.
test.each([
  ['40,7,6.5', 'EU 40 \nUS 7 \nUK 6.5'],
  ['40,7', '40,7'],
])('the size %s', (value, title) => expect(applyFilters('product-detail-page-variation-title', value)).toBe(title));

const eventObject = {product: {handle: 'rope', variants: {edges: [{node: {id: 'v1'}}]}}};

// Every case starts from the same single parameter. Checkout Started swaps it for the whole event
// object, Product Viewed gains the first variant's id and the handle, and an event without a rule
// keeps its parameters.
test.each([
  ['Checkout Started', {'Product IDs': eventObject}],
  ['Product Viewed', {'Product ID': 1, 'Variant ID': 'v1', 'Product Handle': 'rope'}],
  ['Order Placed', {'Product ID': 1}],
])('the event %s', (eventName, params) => {
  expect(applyFilters('moengageEventData', {eventName, params: {'Product ID': 1}, eventObject})).toEqual({eventName, params});
});
