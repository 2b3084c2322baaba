/*
 * Runs the membership plugin against a test shop: its cart actions, its views, the prices in its
 * templates, the reading of the customer and the blocks it adds to pages. The shop and the plugins
 * are started once, when the module loads, and the shop and the settings are reset before each
 * test. Most plan tests go through addPlan and then compare the stored cart with the handles and
 * quantities it should hold. Where order matters, a test holds the shop's answers, changes the
 * stored user and only then releases them.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react';
import {beforeEach, expect, test} from 'vitest';
import {getCart} from '#/commerce/cart/stored-cart';
import {contents, variantId} from '#/commerce/cart/testing';
import {heard, openScreen, send} from '#/commerce/cart-changes/testing';
import {refreshCustomer} from '#/commerce/customer/refresh-customer';
import {asha, signIn} from '#/commerce/customer/testing';
import {openListShop, testPage} from '#/commerce/product-lists/testing';
import type {ShopifyCart} from '#/commerce/types';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser} from '#/corvana-core/state/user';
import {parse} from '#/corvana-core/templates/parse';
import type {AnyRecord, BlockViewProps} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {blocksWithIds, edited, idsOf, startPlugins} from '../testing';
import {DovraneOrrinelCustomerFetch} from './customer';
import {LINE_DISCOUNT_TEMPLATE, listPriceTemplate, PAGE_PRICE_TEMPLATE} from './prices';
import {DovraneOrrinelFooter} from './views/plan-pickers';
import {SpecialText} from './views/special-text';

const shop = await openListShop();
/**
 * The switches come as 1, '1' and true on purpose of coverage, since all three forms have to count
 * as on. Three product ids are listed, yet the picker test finds two options, so an id may yield
 * no plan.
 */
const settings = {
  showMembershipPageButtonOnMenu: 1,
  showMembershipPageButtonOnCart: '1',
  showMembershipPageButtonOnPDP: true,
  displayDiscountedPriceInPDP: '1',
  discountPercentageOnMembership: '10',
  productids: [{product_id: 1901}, {product_id: 4}, {product_id: 1902}],
};
// Must come before the tests, because they rely on the filters and actions that the plugins bring
// with them.
await startPlugins({xeno: settings});
beforeEach(() => {
  shop.reset(['membership']);
  appPluginStoreApi().setPlugins({xeno: {id: 'xeno', settings}});
});

const GRAPHQL = 'POST /api/*';
/**
 * The tag is enough to make this user a member; no order and no customer id are needed.
 */
const MEMBER = {accessToken: 'a+b', tags: ['Xeno Tier:Member Gold']};
/**
 * The context defaults to an empty one, as if no page were open; the page tests pass a screen to
 * see what happens to its blockData.
 */
const addPlan = (months: number, context = {}) =>
  handleAction({action: 'ADD_TO_CART_XENO_PRODUCT', variantId: variantId(shop, `orrinel-${months}-months`)}, context);
/**
 * Wraps the template in an object and unwraps the result, so a bare template string can be parsed
 * as well.
 */
const evaluated = (template: unknown, data: AnyRecord) => parse({template: {value: template}, data}).value;

// The second add starts while the one from the button may still be running. Three adds are asked
// for in all, but only two messages are expected, and the cart must end with a single 12 month
// plan. The filter at the end is what denies the plan's line a quantity stepper.
test('a double tap in the picker puts one plan, without a stepper, in the place of the old one', async () => {
  await addPlan(3);
  render(<DovraneOrrinelFooter {...({onAction: handleAction} as BlockViewProps)} />, {wrapper: testPage().wrapper});
  fireEvent.click(await screen.findByText('12 months'));
  expect(screen.getAllByRole('radio')).toHaveLength(2);
  const button = screen.getByText('ADD TO CART');
  fireEvent.click(button);
  await addPlan(12);
  await waitFor(() => expect(heard.messages).toEqual(['Added to cart', 'Added to cart']));
  expect(contents(getCart())).toEqual({'orrinel-12-months': 1});
  expect(applyFilters('shopify-cart-can-update-line-item', true, {lineItem: getCart()?.lines.nodes[0]})).toBe(false);
});

// The shop drops the request after the 3 month plan is in, so the replacement fails. The old plan
// has to stay, and only the last message is compared because the first add may have left its own.
test('when the old plan cannot be removed, no second one is added', async () => {
  await addPlan(3);
  shop.answer(GRAPHQL, {drop: 'request'});
  await addPlan(12);
  expect(heard.messages.at(-1)).toBe('Something went wrong, Please try again');
  expect(contents(getCart())).toEqual({'orrinel-3-months': 1});
});

// The page's blockData is a product here, so the new cart must not be written over it. The next
// test is the counterpart: there blockData is a cart and has to be renewed.
test('a product page keeps its product while the plan is replaced', async () => {
  await addPlan(3);
  const page = openScreen({blockData: {node: {id: 'a product'}}});
  await addPlan(12, page);
  expect([page.pageState.blockData, contents(getCart())]).toEqual([{node: {id: 'a product'}}, {'orrinel-12-months': 1}]);
});

test('the cart page shows the cart in which the plan was replaced', async () => {
  await addPlan(3);
  const page = openScreen({blockData: getCart()});
  await addPlan(12, page);
  expect(contents(page.pageState.blockData as ShopifyCart)).toEqual({'orrinel-12-months': 1});
});

// The refusal is a message, and the cart stays empty.
test('a member is sold no plan', async () => {
  appStorageApi().setState({user: MEMBER});
  await addPlan(3);
  expect([heard.messages, contents(getCart())]).toEqual([['You are already an Orrinel Member'], {}]);
});

// The component is rendered once with a fixed line, so each change of its text comes from the
// stored cart. act lets React finish the update before the text is read, and quantity 0 takes the
// plan out again.
test('the discount line comes and goes with the plan', async () => {
  await send('ADD_TO_CART_V2', {variant: {node: {id: variantId(shop, 'tug-rope')}}});
  const {container} = render(<SpecialText blockData={getCart()?.lines.nodes[0]} />);
  expect(container.textContent).toBe('');
  await act(() => addPlan(3));
  expect(container.textContent).toContain('Orrinel member discount is');
  const plan = getCart()?.lines.nodes.find(({merchandise}) => merchandise.product.handle === 'orrinel-3-months');
  await act(() => send('UPDATE_CART_V2', {lineItemId: plan?.id, quantity: 0}));
  expect(container.textContent).toBe('');
});

// The columns are the list price, the page price and the line discount. Ten per cent of 1299 is
// 129.9, shown as 130, which leaves 1169.1, shown as 1169. Fifty per cent is 649.5 on both sides,
// and both are shown as 650. With the unreadable 'soon' the list still shows the price for ten per
// cent, while the other two stay empty.
test.each([
  ['10', 'INR 1169', 'INR 1169', 'Orrinel member discount is INR 130'],
  [50, 'INR 650', 'INR 650', 'Orrinel member discount is INR 650'],
  ['soon', 'INR 1169', '', ''],
])('1299 at %j per cent', (discountPercentageOnMembership, ...shown) => {
  const price = {amount: '1299.0', currencyCode: 'INR'};
  // Carries the fields of a product and of a cart line at once, so the same data can feed all
  // three templates.
  const node = {priceRange: {minVariantPrice: price}, quantity: 1, variant: {price, product: {productType: 'Food'}}};
  const data = {blockItem: {node}, plugins: {xeno: {settings: {discountPercentageOnMembership}}}};
  const templates = [listPriceTemplate({discountPercentageOnMembership}), PAGE_PRICE_TEMPLATE, LINE_DISCOUNT_TEMPLATE];
  expect(templates.map((template) => evaluated(template, data))).toEqual(shown);
});

// The reading is under way when the token is renewed. Its answer must bring the email and the
// membership but leave the newer token and expiry alone.
test('whoever pays for a plan is a member at the next reading, with the token that is stored then', async () => {
  const accessToken = await signIn(shop.address);
  appStorageApi().setState({user: {id: 'gid://shopify/Customer/3001', accessToken}});
  const [order] = shop.context().world.orders.filter(({customerId}) => customerId === 3001);
  // Copies an existing order of this customer and swaps its line for a plan, 1901 being one of the
  // configured product ids.
  shop.context().placeOrder({...order!, lines: [{...order!.lines[0]!, productId: 1901, variantId: 190101}]}, true);
  const release = shop.hold(GRAPHQL);
  const reading = refreshCustomer();
  // Makes sure the reading has reached the shop before the stored user changes; otherwise it could
  // simply start with the new token.
  await waitFor(() => expect(shop.requests(GRAPHQL)).toHaveLength(2));
  appStorageApi().setState({user: {...getUser(), accessToken: 'renewed', expiresAt: 'later'}});
  release();
  await reading;
  expect(getUser()).toMatchObject({email: asha.email, accessToken: 'renewed', expiresAt: 'later'});
  expect(applyFilters('product-list-special-price', false)).toBeTruthy();
});

// The first start has no user and must not reach the ledger, which is why a single request is
// expected at the end. The second is held while the user signs out, and its late answer has to
// leave the user null. The expected body also shows the customer id cut down to 3001 and the slash
// of the shop's address encoded as %2F.
test('a late answer signs nobody in again, and only customers are sent to the ledger', async () => {
  const LEDGER = 'POST /loyalty_points/ajax/loyality_fetch_customer_ledger.php';
  const start = () => DovraneOrrinelCustomerFetch({settings: {loyaltyServiceUrl: shop.address, shopifyStoreUrl: 'a.example/b'}});
  shop.answer(LEDGER, {body: ''});
  await start();
  appStorageApi().setState({user: {id: 'gid://shopify/Customer/3001', accessToken: await signIn(shop.address)}});
  const release = shop.hold(GRAPHQL);
  const starting = start();
  await waitFor(() => expect([shop.requests(GRAPHQL).length, shop.requests(LEDGER).length]).toEqual([2, 1]));
  appStorageApi().setState({user: null});
  release();
  await starting;
  expect(getUser()).toBeNull();
  expect(shop.requests(LEDGER)).toMatchObject([{body: 'shopify_customerid=3001&shop_url=a.example%2Fb'}]);
});

// In the drawer the button follows the header, or comes first when there is none. In the account
// its row goes in second. On the product page the badge and the button go in after the third
// block, but a page of just three blocks stays as it is.
test.each([
  ['DrawerMenu', ['drawer-header', 'a'], ['drawer-header', 'xeno-membership-button', 'a']],
  ['DrawerMenu', ['a'], ['xeno-membership-button', 'a']],
  ['MyAccount', ['a', 'b'], ['a', 'my-account-menu-xeno-subscription', 'b']],
  ['productDetail', ['a', 'b', 'c', 'd'], ['a', 'b', 'c', 'dovrane-orrinel-badge', 'dovrane-orrinel-button', 'd']],
  ['productDetail', ['a', 'b', 'c'], ['a', 'b', 'c']],
])('%s with %j', (pageId, before, after) => {
  appStorageApi().setState({user: MEMBER});
  expect(idsOf(edited(pageId, {blocks: blocksWithIds(...before)}))).toEqual(after);
});

// The page is edited while 'a+b' is stored and evaluated with 'new&one'. The later token has to
// appear, so the row must hold a template and not a finished address; the & is encoded as %26 to
// keep it inside its parameter.
test('the rewards row carries the token of the moment', () => {
  appStorageApi().setState({user: MEMBER});
  const [row] = edited('MyAccount', {blocks: blocksWithIds('my-account-menu-orders')}).blocks!;
  const url = evaluated(row?.attributes?.corvanaAction?.params?.url, {appStorageState: {user: {accessToken: 'new&one'}}});
  expect(url).toBe('/pages/rewards?accessToken=new%26one&from_mobile_app=1&inapp=true');
});

// The display rule is evaluated against an empty item, the stored cart and the checkout. At the
// end the page that already has the offer is edited again for a member and has to come out without
// it.
test('the cart offers the membership until it holds a plan, and never to a member', async () => {
  const page = edited('cartPageCheckout', {stickyFooter: {blocks: blocksWithIds('pay')}});
  const isShown = (blockItem: unknown) => evaluated(page.stickyFooter?.blocks?.[0]?.attributes?.__display, {blockItem});
  expect(isShown({})).toBe(true);
  await addPlan(3);
  expect([isShown(getCart()), isShown(appStorageApi().getState().checkout)]).toEqual([false, false]);
  appStorageApi().setState({user: MEMBER});
  expect(idsOf(edited('cartPageCheckout', page).stickyFooter)).toEqual(['pay']);
});

// Two footer blocks go in and two come out, with opposite display rules: the first for products
// without the tag, the second for 'Offline-Exclusive'. The prices are read from the variant in the
// page's state: 750 against 1000 is 25 per cent off. The trailing spaces belong to the expected
// texts.
test("a product of the stores shows the way there in place of its buttons, and its variant's prices", () => {
  const {blocks, stickyFooter} = edited('productDetail', {
    blocks: [{name: 'corvana/product-data', attributes: {}}],
    stickyFooter: {blocks: [{name: 'corvana/buttons', attributes: {}}, ...blocksWithIds('replaced')]},
  });
  const shown = (tags: string[]) =>
    stickyFooter?.blocks?.map(({attributes}) => evaluated(attributes?.__display, {blockItem: {node: {tags}}}));
  expect([shown([]), shown(['Offline-Exclusive'])]).toEqual([
    [true, false],
    [false, true],
  ]);
  const node = {price: {amount: '750.0', currencyCode: 'INR'}, compareAtPrice: {amount: '1000.0'}};
  expect(parse({template: blocks?.[0]?.attributes, data: {pageState: {variant: {node}}}})).toEqual({
    regularPrice: '1000.0',
    salePrice: 'INR 750.0 ',
    onSale: 'true',
    salePercentage: '25 % Off ',
  });
});
