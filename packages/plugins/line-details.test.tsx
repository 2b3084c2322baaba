/*
 * Follows gift card details and booked times from the product page to the cart line. Most tests
 * open a product with the plugins' blocks drawn, fill in the form or post a slot as the booking
 * page would, then add or buy and compare the cart's lines with their attributes. Others add a
 * gift card from elsewhere, where no form is on show, and expect to be led to its page. The web
 * view is replaced, so its latest props are the way to send messages into the app.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {heard, leavePage, send} from '#/commerce/cart-changes/testing';
import {type ProductEdge, variantEdges} from '#/commerce/product/product';
import {addFromPage} from '#/commerce/product/purchase/page-purchase';
import {productNamed} from '#/commerce/product/testing';
import {openListShop} from '#/commerce/product-lists/testing';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import type {Action, AnyRecord} from '#/corvana-core/types';
import {registerFormBlocks} from '#/corvana-ui/fields/register';
import {registerLibraryBlocks} from '#/corvana-ui/register';
import {navigationRef} from '#/platform/navigation';
import {getPath} from '#/platform/values';
import type {WebViewProps} from '#/platform/web-view';
import {validateIsEmail} from './qwickcilver/form';
import {cartWithAttributes, drawLivePage, tap} from './test-page';
import {edited, startPlugins} from './testing';

type Line = {product: ProductEdge};

/**
 * Set at each drawing of the web view, so it holds the current onMessage and source.
 */
let webView: WebViewProps;
vi.mock('#/platform/web-view', () => ({
  WebView(props: WebViewProps) {
    webView = props;
    return <iframe title="Booking page" />;
  },
}));

const shop = await openListShop(registerLibraryBlocks, registerFormBlocks);
await startPlugins({qwickcilver: {}, 'sesami-booking': {}});

/**
 * Draws only what the plugins add to a product page and returns the means to add the product. The
 * facts overwrite fields of the product, such as the type or tags by which a plugin recognises it,
 * so they are set before the page is edited and drawn.
 */
async function openProduct(handle: string, facts: AnyRecord = {}, state: AnyRecord = {}) {
  const product = await productNamed(handle);
  Object.assign(product.node, facts);
  const variant = variantEdges(product.node)[0];
  const given = ['corvana/slot', 'corvana/slot', 'corvana/shopify-product-variation'].map((name) => ({name}));
  // The given blocks have no clientId, so the filter leaves just the blocks that the plugins have
  // put in.
  const added = edited('productDetail', {blocks: given}).blocks!.filter(({clientId}) => clientId);
  const {onAction} = drawLivePage(added, {blockData: product, variant, ...state});
  return {product, variant, onAction, add: () => onAction({action: 'ADD_TO_CART_V2', params: {product, variant}})};
}

/**
 * Fills the text boxes from the first one on. Boxes beyond the given texts keep what they hold.
 */
function type(...texts: string[]) {
  for (const [place, value] of texts.entries()) fireEvent.change(screen.getAllByRole('textbox')[place]!, {target: {value}});
}

test('other products show neither form nor booking, and join the cart as they are', async () => {
  await (await openProduct('tug-rope')).add();
  expect([screen.queryAllByRole('textbox'), screen.queryByText('Pick a time')]).toEqual([[], null]);
  expect(cartWithAttributes()).toEqual([['1 × Tug Rope']]);
});

test('a gift card joins the cart only with its recipient and sender', async () => {
  const {add} = await openProduct('gift-card', {productType: 'qwikcilver_gift_card'});
  // Three texts for four boxes leave the sender's address empty, which brings the first message.
  type('Ravi', 'ravi@velmora.example', 'Asha');
  await add();
  // All boxes are filled now, but the space after the recipient's address makes it invalid.
  type('Ravi', 'ravi@velmora.example ', 'Asha', 'asha@velmora.example');
  await add();
  await waitFor(() => expect(heard.messages).toEqual(['Please fill all the fields', 'Invalid email']));
  expect(cartWithAttributes()).toEqual([]);
  // Only the recipient is typed again. The sender's name and address from before must still be in
  // the form and reach the cart.
  type('Ravi', 'ravi@velmora.example');
  await add();
  expect(cartWithAttributes()).toEqual([
    [
      '1 × Velmora Gift Card',
      '_Gift to Email: ravi@velmora.example',
      '_recipient_name: Ravi',
      '_sender_email: asha@velmora.example',
      '_sender_name: Asha',
    ],
  ]);
});

test.each([
  ['a list', async (card: Line) => send('ADD_TO_CART_V2', {...card, variant: variantEdges(card.product.node)[0]}), []],
  [
    'a bundle',
    async (card: Line) => {
      // An ordinary product in the same bundle shows that the refusal holds back the gift card
      // alone: the rope still joins the cart.
      const rope = await productNamed('tug-rope');
      const lineOf = ({node}: ProductEdge) => ({variantId: variantEdges(node)[0]!.node.id, quantity: 1, product: {node}});
      return send('MANAGE_CART', {lineItemsToAdd: [lineOf(card.product), lineOf(rope)]});
    },
    [['1 × Tug Rope']],
  ],
])('a gift card that is added from %s leads to its own page first', async (_, add, lines) => {
  const product = await productNamed('gift-card');
  product.node.productType = 'qwikcilver_gift_card';
  expect(await add({product})).toMatchObject({status: 'fail', message: 'Please fill all the fields'});
  expect(cartWithAttributes()).toEqual(lines);
  const params = {productId: product.node.id, variantId: variantEdges(product.node)[0]!.node.id};
  // The page opens for the very product and variant that were refused, so the shopper can fill in
  // the form there.
  await waitFor(() => expect(heard.opened).toMatchObject([{pageId: 'productDetail', params}]));
});

test('a shopper who has gone on meanwhile is only told what the gift card lacks', async () => {
  const product = await productNamed('gift-card');
  product.node.productType = 'qwikcilver_gift_card';
  // Names the page on which the adding began, so that it can be told from the page on show when
  // the answer comes.
  const navigationRoute = {name: 'List', key: navigationRef.getRootState()!.routes[0]!.key};
  // Not awaited yet: the shopper has to leave while the adding is still under way.
  const adding = send('ADD_TO_CART_V2', {product, variant: variantEdges(product.node)[0]}, {navigationRoute});
  leavePage();
  expect(await adding).toMatchObject({message: 'Please fill all the fields'});
  expect(heard.opened).toEqual([]);
});

test('"Buy Now" keeps the shopper at a form that is not complete', async () => {
  const {product, variant, onAction} = await openProduct('gift-card', {productType: 'qwikcilver_gift_card'});
  // Wraps the real handler, so actions still take effect while each one is recorded.
  const sent = vi.fn(onAction);
  const build = (): Action => ({action: 'ADD_TO_CART_V2', params: {product, variant}});
  await addFromPage({onAction: sent, build, buynow: true, tellsSuccess: true, tellsRefusal: true});
  await waitFor(() => expect(heard.messages).toEqual(['Please fill all the fields']));
  // The refused adding is the only action sent; nothing that would lead on to the checkout follows
  // it.
  expect(sent.mock.calls.map(([sending]) => sending?.action)).toEqual(['ADD_TO_CART_V2']);
});

test('a gift card that is bought at once needs its details too, and carries them', async () => {
  const {variant, onAction} = await openProduct('gift-card', {productType: 'qwikcilver_gift_card'});
  const buy = () => onAction({action: 'BUY_NOW_V2', params: {variantId: variant?.node.id}});
  // Reads the tracked events at each call, so it can show that there was no purchase before the
  // form was complete and what the purchase held afterwards.
  const bought = () => heard.tracked.filter(({event}) => event === 'buy_now');
  await buy();
  await waitFor(() => expect(heard.messages).toEqual(['Please fill all the fields']));
  expect(bought()).toEqual([]);
  type('Ravi', 'ravi@velmora.example', 'Asha', 'asha@velmora.example');
  await buy();
  await waitFor(() =>
    expect(getPath(bought(), '0.context.cart.lines.nodes.0.attributes')).toContainEqual({key: '_recipient_name', value: 'Ravi'}),
  );
});

// Dots and hyphens may join parts of an address. A plus sign, two dots in a row, a missing ending
// and an ending of one letter are refused.
test.each([
  ['a.b-c@d-e.co.in', true],
  ['a+b@shop.in', false],
  ['a@shop.i', false],
  ['a@shop', false],
  ['a..b@shop.in', false],
])('%s is an address: %j', (text, isAddress) => expect(validateIsEmail(text)).toBe(isAddress));

/**
 * Covers what a message may hold: two filled properties, an empty one, and an id that is not a
 * property at all.
 */
const slot = {'properties[Date]': '2024-05-01', 'properties[Time]': '10:30', 'properties[Note]': '', id: '7'};
/**
 * Posts as the booking page unless another address is given.
 */
const post = (data: string, url = `${shop.address}/svc/static/shopify/sesami/`) => act(() => webView.onMessage?.({data, url}));

async function pickTime(state?: AnyRecord) {
  // The plugin was started without settings, so the shop's id is set here, before the booking
  // page's address is built from it.
  appPluginStoreApi().setPlugins({'sesami-booking': {id: 'sesami-booking', settings: {shopId: '70'}}});
  const opened = await openProduct('vet-visit', {tags: ['new-sesami-service']}, state);
  await tap('Pick a time');
  await screen.findByTitle('Booking page');
  return opened;
}

test('a slot is taken from the booking page only, and travels with the line', async () => {
  const {add, product, variant} = await pickTime();
  // The page wants the bare ids, which are the last part of the store's ids after the final slash.
  const [productId, variantId] = [product, variant].map((one) => one?.node.id.split('/').at(-1));
  expect(webView.source).toEqual({
    uri: `${shop.address}/svc/static/shopify/sesami/?shopId=70&productId=${productId}&variantId=${variantId}`,
  });
  // The slot itself is valid here, so only the sender's address can be the reason to ignore it.
  post(JSON.stringify(slot), 'https://elsewhere.example/');
  // Comes from the right page but is not JSON, and must be passed over without an error.
  post('ready');
  // getByText throws when the text is absent, so this proves that neither message was taken as a
  // booking.
  screen.getByText('Pick a time');
  post(JSON.stringify(slot));
  // The label shows the time without its colon, while the cart line below keeps 10:30.
  screen.getByText('2024-05-01 Time 10 30');
  await add();
  // The empty note and the id do not reach the line, and the names lose their "properties[...]"
  // wrapping.
  expect(cartWithAttributes()).toEqual([['1 × Vet Visit at Home', 'Date: 2024-05-01', 'Time: 10:30']]);
});

test('a removed booking is not on the line, while the details of others stay', async () => {
  // Pet stands for a detail that something other than the booking has put on the product.
  const {add} = await pickTime({productAttributes: {Pet: 'Max'}});
  post(JSON.stringify(slot));
  fireEvent.click(screen.getByLabelText('Remove appointment'));
  await add();
  // Removing the appointment takes away its date and time and nothing else.
  expect(cartWithAttributes()).toEqual([['1 × Vet Visit at Home', 'Pet: Max']]);
});
