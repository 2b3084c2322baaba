/*
 * Draws the kit's templates as blocks of a real page and uses them as a shopper would. Each test
 * draws one or more views through draw or drawPage, taps by visible words, and then looks at the
 * page values, the actions sent, the callbacks or the text on screen. The shop is opened once for
 * all tests, while each drawing gets a page id of its own.
 */
import {act, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {manageShopifyCartMutation} from '#/commerce/cart/queue';
import {getCart} from '#/commerce/cart/stored-cart';
import {adding, variantId} from '#/commerce/cart/testing';
import {corvana} from '#/corvana-core/registry/corvana';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {windowSize} from '#/platform/device';
import {productEdge} from '../product-tiles/test-tiles';
import {draw, drawPage, fill, lastOf, openKitPages, shownText, tap} from '../test-page';
import * as kit from './components';

const shop = await openKitPages();

/**
 * Two plans, with the ids plan-Weekly and plan-Monthly.
 */
const data = {edges: ['Weekly', 'Monthly'].map((name) => ({node: {sellingPlan: {name, id: `plan-${name}`}}}))};

test('a plan counts only while "Subscribe" is chosen, and is the one that the list shows', async () => {
  const {state} = await draw(kit.RadioSelect, {data});
  // Picking plans before "Subscribe" is chosen must leave the page value null, but the last pick
  // is remembered.
  for (const words of ['Weekly', 'Monthly']) await tap(words);
  expect(state().subscrtiption).toBeNull();
  // The second tap shows that "Subscribe" is a choice and not a toggle: the plan stays.
  for (const words of ['Subscribe', 'Subscribe']) await tap(words);
  // getByRole throws on more than one match, so this also proves that a single radio is checked.
  expect([state().subscrtiption, screen.getByRole('radio', {checked: true}).textContent]).toEqual(['plan-Monthly', 'Subscribe']);
  await tap('One Time purchase');
  expect(state().subscrtiption).toBeNull();
});

// Only the text 'true' makes the page start with the first plan; the boolean true leaves it at
// null.
test.each([
  ['true', 'plan-Weekly'],
  [true, null],
])('with hideDefault %j the page starts with the plan %j', async (hideDefault, plan) => {
  expect((await draw(kit.RadioSelect, {data, hideDefault})).state().subscrtiption).toBe(plan);
});

test('a note reaches the cart', async () => {
  // Puts a product in the cart first, so that the note has a cart to be saved to.
  await manageShopifyCartMutation(adding(variantId(shop, 'cedar-bed')));
  await draw(kit.OrderNotes);
  await tap('Add Notes');
  fill('Add your order notes here', 'Ring twice');
  await tap('Save Note');
  // The save finishes after the tap has settled, hence the wait.
  await waitFor(() => expect(getCart()?.note).toBe('Ring twice'));
});

test('one address is active, and making it the default once does not stick to its action', async () => {
  // Both cards name Home as the default address, so activating Work has to take effect across two
  // separate blocks of one page.
  const card = (id: string) => ({
    View: kit.AddressChooser,
    attributes: {
      id,
      firstName: id,
      defaultAddressId: 'Home',
      hideDeliverToAddressButton: true,
      corvanaAction: {action: 'PICK', params: {id}},
    },
  });
  const {sent} = await drawPage(card('Home'), card('Work'));
  for (const words of ['Work', 'Set as default', 'Deliver to this address']) await tap(words);
  // "Edit" appears on the active card alone, so one match means one active address.
  expect(screen.getAllByText('Edit')).toHaveLength(1);
  // The second send has no setDefault. It would show up there if the first had been written into
  // the card's own params.
  expect(sent.map(({params}) => params)).toEqual([{id: 'Work', setDefault: true}, {id: 'Work'}]);
});

test('"Order Again" opens a page only when it is given an address', async () => {
  const {sent} = await draw(kit.OrderCard, {orderId: 7, status: 'completed', can_repeat_order: true});
  await tap('Order Again');
  // Nothing has answered the request with an address yet, so no page is opened after it.
  expect(sent).toEqual([{type: 'GET_REDIRECT_URL', params: {url: 'payment', params: 7}}]);
  // From here the action returns an address, which the card passes on to OPEN_IN_WEB_VIEW under
  // its own title.
  corvana.actions.registerActions({GET_REDIRECT_URL: () => 'https://velmora.example/again'});
  await tap('Order Again');
  expect(lastOf(sent, 'OPEN_IN_WEB_VIEW')?.params).toEqual({title: 'Order Again', url: 'https://velmora.example/again'});
});

// An empty user object counts as signed out; one with an id counts as signed in.
test.each([
  [{}, 'Login | Register', 'OPEN_LOGIN_PAGE'],
  [{id: 1}, 'My Account', 'OPEN_MY_ACCOUNT'],
])("the drawer's head for %j reads %s", async (user, words, action) => {
  const {sent} = await draw(kit.DrawerHeader, {showLoginRegister: true, user, userName: 'Asha'});
  await tap(words);
  expect(sent).toEqual([{action}]);
});

test('a row of products opens, saves and adds, but not what is sold out', async () => {
  const [onClick, onSaved, add] = [vi.fn(), vi.fn(), vi.fn()];
  // The rope can be bought. The bed has no in_stock and so is sold out; being saved already, it
  // also leaves the rope as the only target for "Add to wishlist".
  const rope = {id: 1, name: 'Rope', in_stock: true, on_sale: true, price_display: '₹80', regular_price_display: '₹100'};
  const bed = {id: 2, name: 'Bed', saved: true, product_in_webview: true, product_in_webview_action: {action: 'WEB'}};
  const props = {
    data: {data: [rope, bed]},
    wishList: true,
    staticTexts: {outOfStockText: 'Sold out'},
    // Stands in for the cart hook: the second item of the pair is the function that adds a
    // product.
    useAddToCart: () => [{}, add],
  };
  await draw(kit.ProdcutScroller, {}, {...props, onClick, onSaved});
  for (const words of ['Rope', 'Bed', 'Add to wishlist', 'Add to Cart']) await tap(words);
  // Each call has one argument, so flat() lists the arguments. The bed sends its own web view
  // action in place of OPEN_PRODUCT.
  expect(onClick.mock.calls.flat()).toEqual([{type: 'OPEN_PRODUCT', params: rope}, {action: 'WEB'}]);
  expect([onSaved.mock.calls, add.mock.calls]).toEqual([[[true, rope]], [[rope]]]);
  // The texts run together without spaces. Right after "Bed" comes the sold-out text, with no
  // price or cart button between.
  expect(shownText()).toContain('Rope₹80₹100Add to CartBedSold out');
});

test('the gift card shows the stored gift', async () => {
  const productData = await productEdge('tug-rope');
  await draw(kit.CartFreeGift, {message: 'Almost yours'});
  expect(shownText()).not.toContain('FREE');
  // The store is written from outside React, so act is needed for the card to redraw before the
  // next check.
  act(() => appStorageApi().setState({next_free_gift_product: {productData}}));
  expect(shownText()).toContain(`${productData.node.title}FREE`);
});

// PostTemplateFour gets no title attribute: its "Go" comes from the `data` prop that is passed to
// every card.
test.each([
  [kit.PostCard, {title: 'Go'}],
  [kit.PostHeader, {authorName: 'Go'}],
  [kit.FeatureCard, {title: 'Go'}],
  [kit.ProfileCard, {title: 'Go'}],
  [kit.PostTemplateFive, {title: 'Go'}],
  [kit.PostTemplateFour, {}],
])('a press on card %# runs its action', async (View, attributes) => {
  const {sent} = await draw(View, {...attributes, corvanaAction: {action: 'READ'}}, {data: {title: 'Go'}});
  await tap('Go');
  expect(sent).toEqual([{action: 'READ'}]);
});

test("the caller's press wins on a post card, and only the upright list shows excerpts", async () => {
  const onPress = vi.fn();
  const post = (excerpt: string) => ({data: [{title: 'Post', excerpt}]});
  const {sent} = await drawPage(
    {View: kit.PostCard, attributes: {title: 'Go', corvanaAction: {action: 'READ'}}, props: {onPress}},
    {View: kit.ListBlock, attributes: post('upright')},
    {View: kit.ScrollBlock, attributes: post('sideways')},
  );
  await tap('Go');
  // An empty `sent` shows that onPress replaced the action instead of running beside it. The
  // sideways list is drawn too, but its excerpt must not be found.
  expect([sent, onPress.mock.calls.length, shownText()?.match(/upright|sideways/g)]).toEqual([[], 1, ['upright']]);
});

// For a window 1000 wide the heights would be 250, 540 and 690. The second post is always
// template-5, so a slider that looked past the first post would fail the other rows.
test.each([
  [undefined, 250],
  ['template-6', windowSize().width * 0.54],
  ['template-5', windowSize().width * 0.54 + 150],
])("the slider takes the height of its first post's template %s", async (template, height) => {
  await draw(kit.PostSlider, {}, {data: [{template}, {template: 'template-5'}]});
  expect(Number.parseFloat(screen.getByTestId('post-slider').style.height)).toBeCloseTo(height);
});

test("a post's body takes the height that its page tells", async () => {
  await draw(kit.PostDetail, {data: {content: {source: {html: '<p>Dry paws</p>'}}}});
  const frame = document.querySelector('iframe')!;
  // The height is set on a wrapper two levels above the iframe.
  const height = () => frame.parentElement!.parentElement!.style.height;
  expect([height(), frame.srcdoc]).toEqual(['3000px', expect.stringMatching(/^<!doctype html>.*Dry paws/s)]);
  // Imitates a message from the frame itself: its window is the source, and 'null' is how an
  // opaque origin is written.
  const message = {source: frame.contentWindow, origin: 'null', data: {webView: 'message', data: '812.9'}};
  act(() => void window.dispatchEvent(new MessageEvent('message', message)));
  // 812.9 loses its fraction and is not rounded up.
  expect(height()).toBe('812px');
});
