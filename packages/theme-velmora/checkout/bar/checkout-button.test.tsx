/*
 * Renders the cart's bar against a shop with its own data, and checks what a press orders, to
 * which address and by which method, and what the shopper reads when nothing is ordered. A test
 * usually spoils or slows the network, shows the bar, changes something at the shop or in the
 * page, presses, and lets time pass in steps. It then compares the gateway's openings, the pending
 * order, the shop's new orders and the messages. The stored cart, the chosen method and the
 * settings are shared state that is set anew before each test. Order matters throughout: a fault
 * has to be in place before the step whose requests it is to catch.
 */
import {act, cleanup, fireEvent, render, screen, within} from '@testing-library/react';
import {beforeEach, expect, onTestFinished, test, vi} from 'vitest';
import {removeAddress} from '#/../local-shop/storefront/address-book';
import {knownAddresses, reloadAddressBook} from '#/commerce/addresses/book/address-book';
import {formatMailingAddressInput} from '#/commerce/addresses/book/mailing-address';
import {addCartDeliveryAddress} from '#/commerce/cart/buyer';
import {CART_HAS_CHANGED} from '#/commerce/cart/gone-cart';
import {rereadCart} from '#/commerce/cart/reread';
import {getCart, getLegacyCart} from '#/commerce/cart/stored-cart';
import {heard, send} from '#/commerce/cart-changes/testing';
import {showStoredCart} from '#/commerce/coupons/show-cart';
import {refreshCustomer} from '#/commerce/customer/refresh-customer';
import {setShopSettings} from '#/commerce/product/testing';
import {testPage} from '#/commerce/product-lists/testing';
import type {ShopifyCart} from '#/commerce/types';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {Action, BlockViewProps, CoreDispatchAction} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {setBrowserOs} from '#/platform/device';
import {createStackNavigator, NavigationContainer, navigationRef, push} from '#/platform/navigation';
import {OverlayRoot} from '#/platform/overlays';
import {isCovered} from '#/platform/overlays/testing';
import {finish} from '#/platform/payment/stand-in';
import {queryClient} from '#/platform/query';
import {pause} from '#/platform/time';
import {CartAddressSummaryV2} from '../../addresses/cart-card/map-flow-card';
import {isMapFlow} from '../../addresses/flow';
import AddressForm from '../../addresses/form-flow/address-form.later';
import {chooseSaved, chosenAddress} from '../../addresses/records/chosen';
import {AddressDisplay} from '../../cart/address/address-display';
import {comeBack} from '../../cart/testing';
import {ApplyCoupon} from '../../coupons/apply-coupon';
import {setSettings} from '../../settings/settings';
import {forgetCustomer, useAddressStateStore} from '../../stores/stores';
import {pendingOrder} from '../attempt/pending';
import {builtInMethods, selectMethod} from '../methods';
import {
  add,
  changeInOtherTab,
  cutOff,
  FOOD_TOTAL,
  finished,
  gatewayOpenings,
  network,
  newOrders,
  openCheckoutShop,
  PAID_ORDER,
  pass,
  signInAs,
  tracked,
} from '../testing';
import {CheckoutButton} from './checkout-button';

/**
 * Opened once, while the module loads, and shared by all tests below. Prices, addresses and queued
 * answers are therefore changed on one and the same shop.
 */
const shop = await openCheckoutShop();
/**
 * A route of the backend is named by method and path. The same `answer` and `requests` also take
 * the bare name of a store operation, such as "customerAddresses".
 */
const METHODS = 'POST /svc/backend/app/payment-method';
const FEES = 'POST /svc/backend/order/fees';

beforeEach(async () => {
  // Without this, fees and methods that an earlier test has fetched could be served again, and the
  // failures queued for this test would meet no request.
  queryClient.clear();
  setSettings({});
  selectMethod('');
  // The sign-in comes before the goods, so that the cart is filled with a customer already
  // present. The test of a sign-in that has not reached the cart has to undo this order by hand.
  await signInAs(shop);
  await add(shop, 'brisko-chicken/3 kg');
});

async function wait(ms: number) {
  // Time passes in steps of 500, each in its own `act`, so that React renders and runs effects in
  // between and a timer set by one step can fire in a later one. The rest is rounded up:
  // `wait(1200)` passes 1500. `wait(0)` passes nothing.
  for (let left = ms; left > 0; left -= 500) await act(() => pass(500));
}

function pageWith(cart: ShopifyCart | null | undefined) {
  const {page, wrapper: Page} = testPage({blockData: cart});
  // Only a change of the block's data reaches the page; any other dispatch is dropped. That is
  // enough for actions and for `showStoredCart` to put a new cart before the bar.
  const coreDispatch = (change: CoreDispatchAction) => {
    if (change.type === 'SET_BLOCK_DATA') page.getState().setBlockData(change.blockData);
  };
  const props = {attributes: {}, coreDispatch, onAction: (action: Action) => handleAction(action, {coreDispatch})};
  // The bar is only built here, not rendered. A test can thus put other blocks into the same
  // `Page`, which share its state, or mount two bars at once.
  const bar = (
    <Page>
      <CheckoutButton {...(props as BlockViewProps)} />
    </Page>
  );
  return {...props, page, Page, bar};
}

/**
 * The default is read at each call, so the bar gets the cart as it is stored by then. An explicit
 * `null` does not fall back to it: `showBar(null)` shows a page that has no cart yet.
 */
async function showBar(cart = getCart()) {
  const {bar, ...shown} = pageWith(cart);
  render(bar);
  // Time for the first fees, methods and addresses to arrive. Tests that hold an answer back count
  // these six seconds in: a further `wait(15_000)` ends at second 21.
  await wait(6000);
  return shown;
}

async function tap(element: HTMLElement, ms = 1000) {
  // With `ms` at 0 the click is made and no time passes, so a test can look at, or interfere with,
  // the very moment after it.
  fireEvent.click(element);
  await wait(ms);
}

const placeOrder = () => tap(screen.getByTestId('place-order-button'));

/** The answers to come wait until the returned function is called. */
function holdMethods(): () => void {
  // A promise's executor runs at once, so `letGo` is the real release before anything can call it.
  // The empty function only satisfies the type checker.
  let letGo = () => {};
  const free = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  // A request that is caught here waits on `free` even after `network.carry` is replaced. Tests
  // use that: they open the network for later requests while the first one still hangs. `sendOn`
  // runs only after the release, so the shop answers with what it has by then.
  network.carry = (url, sendOn) => (url.includes('payment-method') ? free.then(sendOn) : sendOn());
  return letGo;
}

test('without a price summary on the page the button holds the fees, and the gateway gets its figure', async () => {
  selectMethod('UPI');
  await showBar();
  screen.getByText(`₹${FOOD_TOTAL}`);
  await placeOrder();
  // The gateway counts in hundredths of a rupee. Two zeros appended to the text are the same as a
  // hundredfold, which holds because the total is a whole number.
  expect(gatewayOpenings()).toMatchObject([{amount: `${FOOD_TOTAL}00`}]);
  // Closes the gateway without a payment. The attempt would otherwise still be open when the next
  // test presses the button.
  await act(() => finish('close'));
});

test('the cart is read again when the app comes back to the front, but not from the bank during a payment', async () => {
  selectMethod('UPI');
  await showBar();
  const readAgain = async () => {
    // Reading the cart again leaves a new `refetchCart` value in the storage, so a comparison
    // before and after tells whether it was asked for. No time passes in between: the request has
    // to be made within the event itself.
    const {refetchCart} = appStorageApi().getState();
    document.dispatchEvent(new Event('visibilitychange'));
    return appStorageApi().getState().refetchCart !== refetchCart;
  };
  expect(await readAgain()).toBe(true);
  await placeOrder();
  // A return from a bank's app raises the same event as any other return. With the gateway open it
  // must not start a reading of the cart.
  expect([gatewayOpenings().length, await readAgain()]).toEqual([1, false]);
  await act(() => finish('close'));
});

test('while an order is prepared no press opens the methods or the coupons, nor takes a coupon off', async () => {
  selectMethod('UPI');
  await finished(send('APPLY_COUPON', {coupon: 'FLAT50'}));
  const {bar, Page, page, ...props} = pageWith(getCart());
  // Both blocks stand in the same page, because the two sheets are flags of one page state and the
  // coupon's buttons have to see that this page's cart is being ordered.
  render(
    <>
      {bar}
      <Page>
        <ApplyCoupon {...(props as object as BlockViewProps)} />
      </Page>
    </>,
  );
  await wait(6000);
  const openSheets = () => {
    const {isPaymentDrawerVisible, applyCouponModalVisible} = page.getState();
    return [isPaymentDrawerVisible, applyCouponModalVisible].filter(Boolean).length;
  };
  // No time passes between these four clicks, so the three others arrive while the order is still
  // being prepared. Had the removal got through, the count of discount codes below would be 0
  // instead of 1.
  fireEvent.click(screen.getByTestId('place-order-button'));
  for (const control of ['pay-using-button', 'view-all-coupons-button', 'coupon-remove-button']) {
    fireEvent.click(screen.getByTestId(control));
  }
  await wait(3000);
  expect([openSheets(), gatewayOpenings().length, getCart()?.discountCodes?.length]).toEqual([0, 1, 1]);
  await act(() => finish('close'));
  // The same button opens its sheet once the gateway is closed. This shows that the presses before
  // were held off by the attempt, and not lost for another reason.
  await tap(screen.getByTestId('view-all-coupons-button'));
  expect(openSheets()).toBe(1);
});

test('a silent service of fees holds the button for some seconds, and a press then says that it cannot be ordered', async () => {
  selectMethod('UPI');
  // A promise that never settles is harsher than a failure: only the caller's own time limit can
  // end the wait. The press comes at second 21, after 6 and 15 seconds.
  network.carry = (url, sendOn) => (url.includes('order/fees') ? new Promise(() => {}) : sendOn());
  await showBar();
  await wait(15_000);
  await placeOrder();
  await wait(20_000);
  expect([gatewayOpenings(), heard.messages]).toEqual([[], ['Something went wrong']]);
});

const BALLARD_ROAD = {
  firstName: 'Asha',
  address1: '5 Ballard Road',
  city: 'Mumbai',
  province: 'MH',
  zip: '400001',
  country: 'IN',
};

/** Each request with that text waits for a while, and gets lost or goes on. */
function hamper(text: string, sendOn?: 'goes on'): void {
  // The text is looked for in the body, so "cartDeliveryAddresses" catches one kind of change and
  // "mutation" each change sent to the store. A lost request rejects with a `TypeError`, as
  // `fetch` does without a network.
  network.carry = async (_, send, options) => {
    if (!String(options?.body).includes(text)) return send();
    await pause(2500);
    return sendOn ? send() : Promise.reject(new TypeError('offline'));
  };
}

test('while another address is on its way nothing can be ordered; then the order goes there', async () => {
  selectMethod('UPI');
  const {onAction} = await showBar();
  hamper('cartDeliveryAddresses', 'goes on');
  // Not awaited: the press has to fall into the 2.5 seconds in which the address is on its way. It
  // comes after half a second.
  void onAction({action: 'SET_SHIPPING_ADDRESS_V2', params: {address: BALLARD_ROAD}});
  await wait(500);
  await placeOrder();
  await wait(8000);
  // The early press neither opens the gateway later, when the address has arrived, nor leaves a
  // message. Only the second press orders.
  expect([gatewayOpenings(), heard.messages]).toEqual([[], []]);
  await placeOrder();
  expect(pendingOrder()?.cart.shippingAddress).toMatchObject({address1: '5 Ballard Road'});
  await act(() => finish('close'));
});

test('an address that was chosen on another page, or in another tab, is shown before it is ordered to', async () => {
  selectMethod('UPI');
  const {page} = await showBar();
  // This goes past the page's `coreDispatch`, so the stored cart has the new address while the
  // page still holds the old one. The bar has to notice the difference and show the stored cart.
  await act(() => finished(addCartDeliveryAddress({...BALLARD_ROAD, provinceCode: 'MH', countryCode: 'IN'})));
  await wait(4000);
  // An array matches only at the same length: the cart has exactly two addresses, and the new one
  // is the second.
  expect(page.getState().blockData).toMatchObject({delivery: {addresses: [{}, {address: {address1: '5 Ballard Road'}}]}});
  await placeOrder();
  expect(pendingOrder()?.cart.shippingAddress).toMatchObject({address1: '5 Ballard Road'});
  await act(() => finish('close'));
});

test('an address that is chosen on another page while the payment is prepared is shown before anything is paid', async () => {
  selectMethod('UPI');
  await showBar();
  // Each request takes 1.5 seconds from here on, which stretches the preparation enough for a
  // choice to fall into it.
  network.carry = (_url, sendOn) => pause(1500).then(sendOn);
  await placeOrder();
  // By now the cart is read for the last time, and the choice follows.
  await wait(1000);
  const chosen = addCartDeliveryAddress({...BALLARD_ROAD, provinceCode: 'MH', countryCode: 'IN'});
  await act(() => finished(chosen));
  await wait(8000);
  // The preparation ends with the message instead of the gateway. The shopper sees the new address
  // first, and the next press pays for it.
  expect([gatewayOpenings(), heard.messages]).toEqual([[], [CART_HAS_CHANGED]]);
  await placeOrder();
  await wait(8000);
  expect(pendingOrder()?.cart.shippingAddress).toMatchObject({address1: '5 Ballard Road'});
  await act(() => finish('close'));
});

/**
 * A function, because the table below is built while the module loads, before any cart exists. The
 * id is read only when the change is made.
 */
const firstLine = () => getCart()!.lines.nodes[0]!.id;

test.each([
  ['another address', 'UPI', () => ({action: 'SET_SHIPPING_ADDRESS_V2', params: {address: BALLARD_ROAD}})],
  ['one bag more', 'UPI', () => ({action: 'MANAGE_CART', params: {lineItemsToUpdate: [{id: firstLine(), quantity: 2}]}})],
  ['a removed toy', 'Pay On Delivery', () => ({action: 'MANAGE_CART', params: {lineItemsToRemove: [firstLine()]}})],
])('%s, which does not reach the store, is not passed over by a press meanwhile: %s', async (_, method, change) => {
  await add(shop, 'tug-rope');
  const {onAction} = await showBar();
  selectMethod(method);
  await wait(500);
  hamper('mutation');
  void onAction(change());
  await wait(500);
  // The change is lost 2.5 seconds after it was sent. The presses fall at about 0.5, 1.5, 2.5 and
  // 3.5 seconds, so some come while it is on its way and some after its loss.
  for (let second = 1; second <= 4; second++) await placeOrder();
  network.carry = (_url, sendOn) => sendOn();
  // Long enough for a countdown of payment on delivery to run out, had one of the four presses
  // begun it. The network works again by now, so an order would get through.
  await wait(70_000);
  expect([gatewayOpenings(), newOrders(shop)]).toEqual([[], []]);
  screen.getByText('Place Order');
});

test('a price that rises during the countdown is not ordered on delivery', async () => {
  const {coreDispatch} = await showBar();
  await tap(screen.getByTestId('pay-using-button'));
  // Zero milliseconds: the sheet has to be still over the button in the moment of the choice, so
  // that a second tap on the same spot does not order.
  await tap(screen.getByText('Pay On Delivery'), 0);
  expect(isCovered(screen.getByTestId('place-order-button'))).toBe(true);
  await wait(1000);
  await placeOrder();
  screen.getByText(`Pay ₹${FOOD_TOTAL + 19} on delivery`);
  // The price changes at the shop alone. The next line stores the cart with it, and
  // `showStoredCart` puts it before the bar while the countdown for the earlier sum is running.
  shop.setPrice('brisko-chicken/3 kg', 899);
  await finished(rereadCart(5000));
  act(() => showStoredCart({coreDispatch}));
  // Here each step of the countdown takes half a second.
  await wait(60_000);
  expect([newOrders(shop), heard.messages]).toEqual([[], [expect.stringContaining('has changed')]]);
});

async function giveToy({coreDispatch}: ReturnType<typeof pageWith>) {
  // A gift is an ordinary line at a price of 0. It changes the goods but not the sum, so a
  // comparison of totals alone would miss it.
  shop.setPrice('tug-rope', 0);
  await add(shop, 'tug-rope');
  showStoredCart({coreDispatch});
}

// `corrected` and `deleted` are constants that are declared further down. The arrow functions put
// off the access until the test runs; the bare names would throw while this table is built.
test.each([
  ['a corrected address', 'in a form', () => {}, () => corrected(), '15 Banyan Court', 1],
  ['the address after a deleted one', 'in a form', () => {}, () => deleted(), '27, Janpath Lane', 1],
  ['the address after a deleted one', 'on the map', () => chooseOnMap(), () => deleted(), '27, Janpath Lane', 1],
  ['a gift', 'in a form', () => {}, giveToy, '14, Lotus Court, 5th Cross', 2],
])(
  '%s that comes during the countdown is told, and ordered at the next press: %s',
  async (_, __, prepare, change, street, lines) => {
    // Before anything is rendered, since which address card is shown depends on the flow that is
    // set here.
    prepare();
    const shown = await showBarAndAddress();
    selectMethod('Pay On Delivery');
    await wait(500);
    await placeOrder();
    await act(async () => change(shown));
    // The change was made at the shop, and this tab hears of it only by reading again, which the
    // return to the front brings about. The countdown goes on meanwhile.
    await comeBack();
    await wait(60_000);
    expect([newOrders(shop), heard.messages]).toEqual([[], [CART_HAS_CHANGED]]);
    await placeOrder();
    await wait(60_000);
    // The bag alone makes one line, the bag with the gift two. One entry in the list also proves
    // that the countdown that was given up has ordered nothing.
    expect(newOrders(shop).map((order) => [order.address?.address1, order.lines.length])).toEqual([[street, lines]]);
  },
);

test.each([
  ['fails', () => Promise.reject(new TypeError('offline'))],
  ['is not answered', () => new Promise<Response>(() => {})],
])('payment on delivery ends below its least amount, and no further, also when the question for it %s', async (_, answer) => {
  // The second bag, after the one of `beforeEach`. Two at 300 make 600, below the least amount of
  // 700; two at 400 make 800, above it. The method is thus refused after the first change of price
  // and offered after the second.
  await add(shop, 'brisko-chicken/3 kg');
  const {coreDispatch, page} = await showBar();
  const choose = async () => {
    await tap(screen.getByTestId('pay-using-button'));
    // Once the method is chosen its name stands on the bar as well. The last match is the row in
    // the sheet.
    await tap(screen.getAllByText('Pay On Delivery').at(-1)!);
    return screen.getByTestId('pay-using-button').textContent;
  };
  const changePrice = async (price: number) => {
    // `choose` can leave the sheet open. It is closed first, so that the next tap on the bar opens
    // it afresh for the new price.
    act(() => page.getState().setPageStateVar('isPaymentDrawerVisible', false));
    shop.setPrice('brisko-chicken/3 kg', price);
    await finished(rereadCart(5000));
    act(() => showStoredCart({coreDispatch}));
    await wait(5000);
  };
  await choose();
  // Only from here on: the first choice was made with the shop's own answer, and the limits have
  // to hold for the following carts without one.
  cutOff('payment-method', answer);
  await changePrice(300);
  await placeOrder();
  expect(await choose()).toContain('Select payment method');
  screen.getByText(/available only between ₹700 and ₹5000/);
  await changePrice(400);
  expect(await choose()).toContain('Pay On Delivery');
});

test.each([
  ['it is ordered once the present cart is read', 1, 'Pay ₹828 on delivery', [828]],
  ['but not for a cart that is still too small', 0, 'SELECT PAYMENT METHOD', []],
])(
  'payment on delivery that is chosen in another tab stays while nobody looks at this one: %s',
  async (_, bags, words, totals) => {
    // One bag at 400 is too small for payment on delivery. With the bag that is added below the
    // goods come to 800, and the 828 that is expected includes 28 on top.
    shop.setPrice('brisko-chicken/3 kg', 400);
    await finished(rereadCart(5000));
    const {coreDispatch} = await showBar();
    selectMethod('UPI');
    await wait(500);
    const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
    // The bag and the choice come while this tab is hidden, so its page still shows the small
    // cart. Judged by that cart the method would be struck out, and the other tab would lose its
    // choice.
    if (bags) await add(shop, 'brisko-chicken/3 kg', bags);
    changeInOtherTab('selectedPaymentMethod', () => 'Pay On Delivery');
    // A browser raises "storage" only in the other tabs of a write. The test raises it itself to
    // play the tab that is told.
    act(() => void window.dispatchEvent(new Event('storage')));
    await wait(5000);
    expect(appStorageApi().getState().selectedPaymentMethod).toBe('Pay On Delivery');
    visibility.mockRestore();
    await comeBack();
    act(() => showStoredCart({coreDispatch}));
    await wait(6000);
    // Judged only now, with the tab in front and the present cart on the page: 800 keeps the
    // method, 400 clears it.
    expect(appStorageApi().getState().selectedPaymentMethod).toBe(bags ? 'Pay On Delivery' : '');
    await placeOrder();
    screen.getByText(words);
    await wait(60_000);
    expect(newOrders(shop).map(({total}) => total)).toEqual(totals);
  },
);

test('a bar that first shows in a tab that nobody looks at leaves the choice of another one alone', async () => {
  selectMethod('Pay On Delivery');
  // Hidden before the first render. In a tab that is seen, the same stored choice is dropped, as
  // the next test shows; here it can be the fresh choice of another tab.
  const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  await showBar();
  visibility.mockRestore();
  await comeBack();
  expect(screen.getByTestId('pay-using-button').textContent).toContain('Pay On Delivery');
});

test.each(['Pay On Delivery', 'Gift card'])('"%s" of an earlier visit is no selection: a press asks for one', async (stored) => {
  selectMethod(stored);
  await showBar();
  await placeOrder();
  screen.getByText('SELECT PAYMENT METHOD');
  expect(gatewayOpenings()).toEqual([]);
});

test.each([
  ['cannot be paid on delivery', builtInMethods(1)],
  ['has a single method', [{methodName: 'UPI', code: 'upi'}]],
])('a choice is not undone by the cart page below, which learns now that its cart %s', async (_, methods) => {
  const Stack = createStackNavigator();
  // The container below puts its own navigator into this shared reference. The earlier one is put
  // back at the end, or later tests would navigate in a tree that is gone.
  const navigator = navigationRef.current;
  onTestFinished(() => {
    navigationRef.current = navigator;
  });
  const [below, above] = [pageWith(getCart()).bar, pageWith(getCart()).bar];
  const answer = holdMethods();
  render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Tab">{() => below}</Stack.Screen>
        <Stack.Screen name="Cart">{() => above}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await wait(6000);
  // Opens the network for the upper page's requests. The lower page's question still waits for
  // `answer()`.
  network.carry = (_url, sendOn) => sendOn();
  act(() => push('Cart'));
  await wait(6000);
  // The lower page stays mounted under the upper one, so there are two such buttons. The last one
  // belongs to the page in front.
  await tap(screen.getAllByTestId('pay-using-button').at(-1)!);
  await tap(screen.getByText('Pay On Delivery'));
  // Set before the release, because the held request reaches the shop only then and gets whatever
  // answer is queued at that moment.
  shop.answer(METHODS, {body: {response: {methods, isSinglePayment: true}}});
  answer();
  await wait(1000);
  expect(screen.getAllByTestId('pay-using-button').at(-1)!.textContent).toContain('Pay On Delivery');
});

test.each([
  ['not reached the cart', 0],
  ['got lost twice on its way there', 2],
])('a customer whose sign-in has %s is not asked to log in again', async (_, failures) => {
  const {user} = appStorageApi().getState();
  // The cart is made while nobody is signed in, and the user is put back without a sign-in. The
  // customer is then known to the app but not to the cart.
  appStorageApi().setState({user: null, shopifyCart: null});
  await add(shop, 'brisko-chicken/3 kg');
  appStorageApi().setState({user});
  shop.answer('cartBuyerIdentityUpdate', {status: 500}, failures);
  await showBar();
  // Each request takes up one queued failure. With two of them, the showing of the bar and the
  // first "RETRY" fail, and the second "RETRY" gets through.
  for (let lost = 0; lost < failures; lost++) await tap(screen.getByText('RETRY'), 6000);
  screen.getByTestId('place-order-button');
});

/** The store's answers to that operation wait until the returned function is called. */
function holdBack(operation: string): () => void {
  let letGo = () => {};
  const free = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  // Also released when a test ends early, so that no request keeps hanging on this promise.
  onTestFinished(letGo);
  // Address and body are searched together: an operation of the store is named in the body, a
  // route of the backend such as "address-list" in the address.
  network.carry = (url, sendOn, options) => (`${url} ${options?.body}`.includes(operation) ? free.then(sendOn) : sendOn());
  return letGo;
}

const CHOOSE = 'Choose address at next step';

test.each(['customerAddresses', 'cartDeliveryAddressesAdd'])(
  'while "%s" takes ten seconds nothing can be ordered or typed; then the order goes to the account\'s address',
  async (operation) => {
    selectMethod('UPI');
    const answer = holdBack(operation);
    await showBar();
    for (let second = 6; second <= 10; second++) await placeOrder();
    // The button is there but not obeyed, and no new address is asked for: while the account's
    // list or the cart's address is under way, nobody can say that there is none.
    expect([gatewayOpenings(), pendingOrder(), screen.queryByText(CHOOSE)]).toEqual([[], undefined, null]);
    answer();
    await wait(6000);
    await placeOrder();
    expect(pendingOrder()?.cart.shippingAddress).toMatchObject({firstName: 'Asha', zip: '560001'});
    await act(() => finish('close'));
  },
);

test.each([
  ['could not be read', () => shop.answer('customerAddresses', {status: 500}, 2), 0],
  ['have not come for 40 seconds', () => holdBack('customerAddresses'), 40_000],
])('addresses that %s are asked for again at a press', async (_, fail, ms) => {
  fail();
  await showBar();
  await wait(ms);
  // The held request goes on waiting. "RETRY" has to send a new one, which is the one that is
  // answered.
  network.carry = (_url, sendOn) => sendOn();
  await tap(screen.getByText('RETRY'), 8000);
  screen.getByText('Place Order');
});

test('when the cart does not get the address, a press offers the saved ones, and a return to the page tries again', async () => {
  shop.answer('cartDeliveryAddressesAdd', {status: 500}, 2);
  const {page} = await showBar();
  await tap(screen.getByText(CHOOSE));
  // The press opens the drawer of saved addresses, and not the page for a new one, since the
  // customer has some.
  expect([page.getState().isAddressDrawerVisible, heard.opened]).toEqual([true, []]);
  await comeBack();
  await wait(6000);
  screen.getByText('Place Order');
});

/** In the account, as the form does it. */
async function correctAddress(address1: string) {
  // Written straight into the shop's data, as if changed elsewhere. This tab learns of it from the
  // reload in the last line, not from the change itself.
  const {customers} = shop.context().world;
  customers.find(({email}) => email === 'asha@velmora.example')!.addresses[0]!.address1 = address1;
  await act(() => finished(reloadAddressBook()));
}

test('a corrected address that does not reach the cart is sent again at a press, and only then ordered to', async () => {
  selectMethod('UPI');
  await showBar();
  shop.answer('cartDeliveryAddressesAdd', {status: 500}, 2);
  await correctAddress('15 Banyan Court');
  await wait(5000);
  await tap(screen.getByText('RETRY'), 6000);
  await placeOrder();
  expect(pendingOrder()?.cart.shippingAddress).toMatchObject({address1: '15 Banyan Court'});
  await act(() => finish('close'));
});

async function showBarAndAddress() {
  const shown = pageWith(getCart());
  const {bar, Page, ...props} = shown;
  // The flow is asked for at this render, so `chooseOnMap` has to be called before. The overlay
  // root is there for the sheets that the address block opens.
  render(
    <OverlayRoot>
      <Page>{isMapFlow() ? <CartAddressSummaryV2 /> : <AddressDisplay {...(props as object as BlockViewProps)} />}</Page>
      {bar}
    </OverlayRoot>,
  );
  await wait(6000);
  return shown;
}

/**
 * Looked up at each call and not copied: what a test writes to the result is what the shop answers
 * with next.
 */
const ashaAtShop = () => shop.context().world.customers.find(({email}) => email === 'asha@velmora.example')!;

/** A new address has become the default one, and the cart is to get it. */
async function saveForCart() {
  const asha = ashaAtShop();
  asha.defaultAddressId = asha.addresses[2]!.id;
  // The list is asked for first and the wish is set after it. Where the list fails, the wish
  // stands without an address in hand, and the bar must not order to the earlier one meanwhile.
  await act(() => finished(reloadAddressBook()));
  act(() => appStorageApi().setState({setCartAddress: true}));
}

const chooseInSheet = async (street: string) => {
  await tap(screen.getByText('CHANGE'));
  // No time passes after the choice, so the caller goes on while its requests are still on their
  // way.
  await tap(screen.getAllByRole('radio').find(({textContent}) => textContent?.includes(street))!, 0);
};

/** Then the list of addresses does not come either. */
function loseAddressOfCart() {
  let isLost = false;
  network.carry = async (_, sendOn, options) => {
    const body = String(options?.body);
    // The list comes as usual until the first address for the cart is lost. From then on it takes
    // thirty seconds, so it cannot help to repair the loss at once.
    if (isLost && body.includes('customerAddresses')) await pause(30_000);
    if (!body.includes('cartDeliveryAddresses')) return sendOn();
    isLost = true;
    throw new TypeError('offline');
  };
}

test.each([
  ['saved, and does not reach the cart', loseAddressOfCart, saveForCart],
  ['saved, and is not in the list', () => shop.answer('customerAddresses', {status: 500}, 2), saveForCart],
  ['chosen, and does not reach the cart', loseAddressOfCart, () => chooseInSheet('Janpath')],
])('an address that is %s is offered again and ordered to, not the earlier one', async (_, spoil, give) => {
  selectMethod('UPI');
  await showBarAndAddress();
  spoil();
  await give();
  const {defaultAddressId} = ashaAtShop();
  // While "RETRY" stands in its place the button is absent, and the round passes without a press
  // and without time. The list of gateway openings must stay empty over all twenty.
  for (let second = 1; second <= 20; second++) if (screen.queryByTestId('place-order-button')) await placeOrder();
  expect(gatewayOpenings()).toEqual([]);
  network.carry = (_url, sendOn) => sendOn();
  await tap(screen.getByText('RETRY'), 8000);
  await placeOrder();
  expect(pendingOrder()?.cart.shippingAddress).toMatchObject({address1: '27, Janpath Lane'});
  // Compared with the value right after the change: sending the address again must bring it to the
  // cart without making another one the default of the account.
  expect(ashaAtShop().defaultAddressId).toBe(defaultAddressId);
  await act(() => finish('close'));
});

/**
 * The two ways to fail: a connection that swallows the request, which ends only by a time limit,
 * and one that refuses it at once.
 */
const never = () => new Promise<Response>(() => {});
const offline = () => Promise.reject(new TypeError('offline'));

/** With the address form. */
async function correctInForm(street: string, place = 0, isCartPage = true) {
  // `place` serves both the app's list and the shop's, so the two have to be in the same order for
  // the check below.
  const address = knownAddresses()!.addresses!.edges[place]!.node;
  const {Page, ...props} = pageWith(getCart());
  const {unmount} = render(
    <Page>
      <AddressForm {...(props as object as BlockViewProps)} blockData={{isCartPage, address}} />
    </Page>,
  );
  fireEvent.change(screen.getByPlaceholderText('Address (Road/Area/Colony)*'), {target: {value: street}});
  await tap(screen.getByText('SAVE ADDRESS'), 10_000);
  // The whole list of messages is compared, so the form must be the first to say anything in the
  // test. The second value shows that the correction has reached the shop, whatever the list tells
  // later.
  expect([heard.messages, ashaAtShop().addresses[place]?.address1]).toEqual([['Address Updated'], street]);
  // Otherwise the form's fields and buttons would stay on the screen beside the bar.
  unmount();
}

const loseAddresses = (answer: (sendOn: () => Promise<Response>) => Promise<Response>) => {
  network.carry = (_, sendOn, options) => (String(options?.body).includes('customerAddresses') ? answer(sendOn) : sendOn());
};

/** For the store's list, which can tell of a change late. */
function asAtFirst() {
  let first: Promise<Response> | undefined;
  return async (sendOn: () => Promise<Response>) => {
    first ??= sendOn();
    // A body can be read only once. Each caller gets a copy, and the kept answer stays unread.
    return (await first).clone();
  };
}

const pressFor = async (seconds: number) => {
  // Stops pressing as soon as there is a pending order, since a further press would meet the open
  // gateway. A round in which "RETRY" replaces the button passes without time.
  for (let left = seconds; left > 0; left--) if (screen.queryByTestId('place-order-button') && !orderedTo()) await placeOrder();
};

test.each([
  ['the default one, and the list is refused', 0, offline, async () => {}],
  ['another one, and the list does not come', 2, never, () => chooseInSheet('Janpath')],
  ['another one, and the list comes as it was', 2, asAtFirst(), () => chooseInSheet('Janpath')],
])(
  'a correction from the cart is ordered to at once, though the list of addresses does not tell of it: %s',
  async (_, place, answer, choose) => {
    selectMethod('UPI');
    await showBarAndAddress();
    await choose();
    await wait(6000);
    loseAddresses(answer);
    // Asks for the list before the correction. For `asAtFirst` this fixes the old state as the
    // answer to all later questions; the other two rows only fail once more.
    void reloadAddressBook();
    await correctInForm('15 Banyan Court', place);
    await wait(30_000);
    await pressFor(5);
    expect(orderedTo()).toBe('15 Banyan Court');
    await act(() => finish('close'));
  },
);

test('what another tab of the browser has corrected back stands, also while this one cannot read the list', async () => {
  await showBarAndAddress();
  // The address as it was is kept before the correction, to be given back to the cart further
  // down.
  const {node} = knownAddresses()!.addresses!.edges[0]!;
  await correctInForm('15 Banyan Court');
  await wait(6000);
  expect(getLegacyCart()?.shippingAddress).toMatchObject({address1: '15 Banyan Court'});
  loseAddresses(offline);
  // As the other tab has left the cart.
  await act(() => finished(send('SET_SHIPPING_ADDRESS_V2', {address: formatMailingAddressInput(node)})));
  await wait(10_000);
  screen.getByText('RETRY');
  // The failed list leaves this tab with its own correction as the last thing it knew. It must not
  // send that again over what the cart has got since.
  expect(getLegacyCart()?.shippingAddress).toMatchObject({address1: node.address1});
});

test('a new address for the cart that is not in the list yet outlives the correction of another one', async () => {
  selectMethod('UPI');
  await showBarAndAddress();
  loseAddresses(() => pause(2000).then(offline));
  await saveForCart();
  await wait(10_000);
  await correctInForm('15 Banyan Court');
  await pressFor(30);
  // Half a minute of presses orders nothing: the cart still waits for the saved address, and the
  // correction of another one does not settle that.
  expect(gatewayOpenings()).toEqual([]);
  network.carry = (_url, sendOn) => sendOn();
  await tap(screen.getByText('RETRY'), 8000);
  await placeOrder();
  expect(orderedTo()).toContain('Janpath');
  await act(() => finish('close'));
});

test('a cart that has no address yet gets the default one of its opening, though an earlier one was corrected before', async () => {
  selectMethod('UPI');
  await act(() => finished(reloadAddressBook()));
  // `false` says that the form was not opened from the cart. The correction is thus no choice for
  // the cart, which takes the default address when it opens.
  await correctInForm('15 Banyan Court', 0, false);
  ashaAtShop().defaultAddressId = 5003;
  await act(() => finished(reloadAddressBook()));
  await showBarAndAddress();
  await placeOrder();
  expect(orderedTo()).toContain('Janpath');
  await act(() => finish('close'));
});

test.each([
  ['its correction from the cart', true, 0, '15 Banyan Court'],
  ['its correction among the saved ones', false, 0, '15 Banyan Court'],
  ['no correction of another one', true, 2, '14, Lotus Court, 5th Cross'],
])('where a shop gives each cart the default address, this and the next one follow %s', async (_, isCartPage, place, street) => {
  setShopSettings({advanced: {enable_cart_address_associate: true}});
  onTestFinished(() => setShopSettings({}));
  await act(() => finished(refreshCustomer()));
  // The first round corrects an address with a cart at hand. The second begins with a new cart and
  // checks that this one gets the same street without another correction.
  for (const isCorrected of [false, true]) {
    appStorageApi().setState({shopifyCart: null, checkout: null, addressOnCart: null});
    await add(shop, 'brisko-chicken/3 kg');
    await showBarAndAddress();
    if (!isCorrected) await correctInForm('15 Banyan Court', place, isCartPage);
    screen.getByText('Place Order');
    expect(getLegacyCart()?.shippingAddress).toMatchObject({address1: street});
    // The second round renders the same texts, and a single match would fail with both bars on the
    // screen.
    cleanup();
  }
});

test.each([true, false])('a corrected address that the store refuses (with a cart: %s) holds up no order', async (hasCart) => {
  selectMethod('UPI');
  const {page} = await showBar();
  const cart = hasCart ? page.getState().blockData : null;
  // A refusal is an answer: it comes with errors of the user instead of a failed request. Asking
  // again would not help, so the bar goes back to the earlier address and does not offer "RETRY".
  const userErrors = [{code: 'INVALID', field: ['addresses'], message: 'Unknown town'}];
  shop.answer('cartDeliveryAddressesAdd', {body: {data: {cartDeliveryAddressesAdd: {cart, userErrors}}}}, 9);
  await correctAddress('15 Banyan Court');
  await wait(6000);
  await placeOrder();
  expect(orderedTo()).toContain('14, Lotus Court');
  await act(() => finish('close'));
});

function chooseOnMap() {
  setBrowserOs('android');
  onTestFinished(() => {
    setBrowserOs('web');
    forgetCustomer();
  });
  // Not undone in the clean-up above, because `beforeEach` empties the settings. The system of the
  // browser and the chosen address have no such reset.
  setSettings({useNewAddressFlow: '1', addressFlowAndroidVersion: '>1'});
}

/**
 * Unlike `correctAddress` this does not reload the list. The tab knows nothing until it reads
 * again, for example at `comeBack`.
 */
const corrected = () => void Object.assign(ashaAtShop().addresses[0]!, {address1: '15 Banyan Court'});
const deleted = () => removeAddress(ashaAtShop(), ashaAtShop().addresses[0]!);

test.each([
  ['corrected', 'in a form', () => {}, corrected, '15 Banyan Court'],
  ['deleted', 'in a form', () => {}, deleted, '27, Janpath Lane'],
  ['corrected', 'on the map', chooseOnMap, corrected, '15 Banyan Court'],
  ['deleted', 'on the map', chooseOnMap, deleted, '27, Janpath Lane'],
])('what is ordered after an address was %s elsewhere does not go there: %s', async (_, __, prepare, change, street) => {
  prepare();
  selectMethod('UPI');
  await showBarAndAddress();
  change();
  await comeBack();
  await wait(6000);
  // Queued before the press, so that the gateway pays by itself when it opens and the test needs
  // no `finish`.
  shop.payment.next('pay');
  await placeOrder();
  await wait(20_000);
  expect(newOrders(shop).map(({address}) => address?.address1)).toEqual([street]);
});

test('a press before the addresses have been read again orders nothing to the one that was corrected', async () => {
  selectMethod('UPI');
  await showBarAndAddress();
  corrected();
  // Held before the return, so that the reading which the return sets off hangs. The last look at
  // the gateway comes 4.5 seconds later, within the eight seconds that the next test but one
  // allows for.
  const answer = holdBack('customerAddresses');
  await comeBack();
  await wait(500);
  await placeOrder();
  await wait(3000);
  expect(gatewayOpenings()).toEqual([]);
  answer();
  await wait(6000);
  await placeOrder();
  expect(pendingOrder()?.cart.shippingAddress).toMatchObject({address1: '15 Banyan Court'});
  await act(() => finish('close'));
});

const FLOWS = [
  ['in a form', () => {}],
  ['on the map', chooseOnMap],
] as const;

const isBusy = () => screen.getByTestId('place-order-button').getAttribute('aria-disabled') === 'true';
const orderedTo = () => pendingOrder()?.cart.shippingAddress?.address1;

test.each(FLOWS)(
  'addresses that do not come hold up a press for eight seconds; what they tell later reaches no paid cart: %s',
  async (_, prepare) => {
    prepare();
    selectMethod('UPI');
    await showBarAndAddress();
    corrected();
    const answer = holdBack('customerAddresses');
    await comeBack();
    await wait(7500);
    // At 7.5 seconds the button is still held. Half a second later the wait is given up, and the
    // order goes to the last known address, since a silent service may not stop the shop.
    expect(isBusy()).toBe(true);
    await wait(500);
    await placeOrder();
    expect(orderedTo()).toContain('14, Lotus Court');
    // Counted with the gateway open. The list that arrives now tells of the correction, but a cart
    // that may be paid gets no other address: the bar asks for none while a payment is awaited.
    const sent = shop.requests('cartDeliveryAddressesAdd').length;
    answer();
    await wait(20_000);
    expect(shop.requests('cartDeliveryAddressesAdd')).toHaveLength(sent);
    await act(() => finish('close'));
    await wait(15_000);
    await placeOrder();
    // The correction was put off, not dropped. Once the gateway is closed without payment it
    // reaches the cart, and the next press orders to it.
    expect(orderedTo()).toBe('15 Banyan Court');
    await act(() => finish('close'));
  },
);

test('while the order of a payment is awaited a press asks about it, although its address was corrected since', async () => {
  selectMethod('UPI');
  await showBar();
  shop.payment.next('pay');
  // The three refusals use up the first question for the order, so the payment stays pending
  // although it was made. The later press brings the fourth request, which is answered.
  shop.answer(PAID_ORDER, {status: 503}, 3);
  await placeOrder();
  await wait(20_000);
  await correctAddress('15 Banyan Court');
  await wait(6000);
  await placeOrder();
  await wait(6000);
  // One opening of the gateway: the press did not begin a second payment. "RETRY" for the address
  // must not replace the button here, or the shopper could not ask about the money.
  expect([gatewayOpenings().length, shop.requests(PAID_ORDER).length, pendingOrder()?.order]).toEqual([1, 4, undefined]);
  expect([newOrders(shop).length, getCart()]).toEqual([1, null]);
});

const toAddressOfCart = (answer: (sendOn: () => Promise<Response>) => Promise<Response>) => {
  network.carry = (_, sendOn, options) => (String(options?.body).includes('cartDeliveryAddresses') ? answer(sendOn) : sendOn());
};

test.each([
  ['choice', () => chooseInSheet('Janpath')],
  ['correction', () => correctAddress('15 Banyan Court')],
  [
    'default address in the place of a deleted one',
    () => {
      deleted();
      return act(() => finished(reloadAddressBook()));
    },
  ],
])('a %s that was lost on its way to the cart does not follow the next choice', async (_, give) => {
  selectMethod('UPI');
  await showBarAndAddress();
  toAddressOfCart(offline);
  await give();
  await wait(6000);
  screen.getByText('RETRY');
  // The new choice now takes three seconds to arrive. The return below falls into them and sends
  // failed requests again, which must not put the lost address over the new one.
  toAddressOfCart((sendOn) => pause(3000).then(sendOn));
  await chooseInSheet('Banyan House');
  // Then whatever has failed is sent again.
  await comeBack();
  await wait(30_000);
  await placeOrder();
  expect(orderedTo()).toContain('Banyan House');
  await act(() => finish('close'));
});

test('a cart that the store has forgotten is made again for the chosen address, also where that is not the default one', async () => {
  selectMethod('UPI');
  await showBarAndAddress();
  // The account keeps its old default. The new cart can therefore not get the right address from
  // there, only from what the app remembers of the choice.
  shop.answer('customerDefaultAddressUpdate', {status: 500}, 2);
  await chooseInSheet('Janpath');
  await wait(5000);
  shop.forgetCart(getCart()!.id);
  await act(() => finished(send('MANAGE_CART', {lineItemsToUpdate: [{id: firstLine(), quantity: 2}]})));
  await wait(8000);
  await placeOrder();
  await wait(5000);
  await placeOrder();
  expect(orderedTo()).toContain('Janpath');
  await act(() => finish('close'));
});

test('an address that is chosen while a forgotten cart is made again is that of the new one', async () => {
  selectMethod('UPI');
  await showBarAndAddress();
  shop.forgetCart(getCart()!.id);
  network.carry = (_, sendOn, options) => (String(options?.body).includes('cartCreate') ? pause(5000).then(sendOn) : sendOn());
  void send('MANAGE_CART', {lineItemsToUpdate: [{id: firstLine(), quantity: 2}]});
  await wait(2000);
  // Proves that the choice falls into the gap: the forgotten cart is given up, and the new one
  // needs five seconds, of which two have passed.
  expect(getCart()).toBeNull();
  shop.answer('customerDefaultAddressUpdate', {status: 500}, 2);
  await chooseInSheet('Janpath');
  await wait(15_000);
  await placeOrder();
  await wait(5000);
  await placeOrder();
  expect(orderedTo()).toContain('Janpath');
  await act(() => finish('close'));
});

test('an address whose save ends while the payment is prepared is ordered to at the next press, not passed over', async () => {
  selectMethod('UPI');
  await showBarAndAddress();
  // Each request takes three seconds, so the address is saved well before the preparation ends.
  network.carry = (_url, sendOn) => pause(3000).then(sendOn);
  await placeOrder();
  await saveForCart();
  await wait(20_000);
  expect([gatewayOpenings(), heard.messages]).toEqual([[], [CART_HAS_CHANGED]]);
  await placeOrder();
  await wait(10_000);
  expect(orderedTo()).toContain('Janpath');
  await act(() => finish('close'));
});

test('of two addresses whose saves end while the shopper pays, the cart gets the later one', async () => {
  selectMethod('UPI');
  await showBarAndAddress();
  await placeOrder();
  await saveForCart();
  const asha = ashaAtShop();
  // The second save comes before the gateway is closed, so neither address has been sent yet. Only
  // the later default may go to the cart.
  asha.defaultAddressId = asha.addresses[1]!.id;
  await act(() => finished(reloadAddressBook()));
  await act(() => finish('close'));
  await wait(15_000);
  await placeOrder();
  expect(orderedTo()).toContain('Banyan House');
  await act(() => finish('close'));
});

test('a choice counts more than an address that a page or plugin was giving the cart by then', async () => {
  selectMethod('UPI');
  await showBarAndAddress();
  toAddressOfCart((sendOn) => pause(3000).then(sendOn));
  // Takes three seconds, and the choice follows after half a second. Whichever answer comes last,
  // the shopper's own choice has to stand.
  void send('ADD_CART_DELIVERY_ADDRESS', {address: {...BALLARD_ROAD, provinceCode: 'MH', countryCode: 'IN'}});
  await wait(500);
  await chooseInSheet('Janpath');
  await wait(15_000);
  await placeOrder();
  expect(orderedTo()).toContain('Janpath');
  await act(() => finish('close'));
});

test('a choice ends the wish for an address that was saved for the cart, and is not in the list yet', async () => {
  selectMethod('UPI');
  await showBarAndAddress();
  shop.answer('customerAddresses', {status: 500}, 2);
  await saveForCart();
  // The saved one is still the default when the list comes.
  shop.answer('customerDefaultAddressUpdate', {status: 500}, 9);
  await chooseInSheet('Banyan House');
  await wait(10_000);
  await placeOrder();
  expect(orderedTo()).toContain('Banyan House');
  await act(() => finish('close'));
});

test('a correction waits while an order on delivery is made, and does not reach its cart', async () => {
  await showBarAndAddress();
  await tap(screen.getByTestId('pay-using-button'));
  await tap(screen.getByText('Pay On Delivery'));
  // The countdown has no fixed length here. The flag tells when the request for the order has
  // left, and the correction falls into the fifteen seconds that its answer takes.
  let isAsked = false;
  network.carry = async (url, sendOn) => {
    if (!url.includes('create-cod-order')) return sendOn();
    isAsked = true;
    await pause(15_000);
    return sendOn();
  };
  await placeOrder();
  for (let second = 1; second <= 60 && !isAsked; second++) await wait(1000);
  const sent = shop.requests('cartDeliveryAddressesAdd').length;
  await correctAddress('15 Banyan Court');
  await wait(5000);
  // An address sent now would change a cart whose order is being made. The count stays as it was
  // before the correction.
  expect(shop.requests('cartDeliveryAddressesAdd')).toHaveLength(sent);
  await wait(15_000);
  expect(newOrders(shop).map(({address}) => address?.address1)).toEqual(['14, Lotus Court, 5th Cross']);
});

// Two flows with two faults each make four cases. `as const` keeps each row a tuple, so that the
// parameters keep their own types.
test.each(
  FLOWS.flatMap(([flow, prepare]) => [
    [flow, 'sends its first requests into a dead connection', prepare, 1000, never] as const,
    [flow, 'has no network for three seconds', prepare, 3000, offline] as const,
  ]),
)('nothing is ordered to a corrected address %s by a phone that %s', async (_flow, _, prepare, ms, answer) => {
  prepare();
  selectMethod('UPI');
  await showBarAndAddress();
  corrected();
  const back = Date.now();
  // The fault lasts from the moment of the return. Requests of the first second that get `never`
  // stay dead also when the network works again, so only a new request can bring the address.
  network.carry = (_url, sendOn) => (Date.now() - back < ms ? answer() : sendOn());
  await comeBack();
  await wait(500);
  for (let second = 1; second <= 20; second++) if (!orderedTo()) await placeOrder();
  expect(orderedTo()).toBe('15 Banyan Court');
  await act(() => finish('close'));
});

test.each([
  ['account', 'in a form', () => {}, 'customerAddresses'],
  ['account', 'on the map', chooseOnMap, 'customerAddresses'],
  ['backend', 'on the map', chooseOnMap, 'address-list'],
])('a press in the moment of the return waits until the %s has told the address: %s', async (_, __, prepare, operation) => {
  prepare();
  selectMethod('UPI');
  await showBarAndAddress();
  corrected();
  const answer = holdBack(operation);
  // Both events in one `act`: React renders only at its end, so the click meets a button that does
  // not look busy yet. The press has to find out for itself that the addresses are being read.
  act(() => {
    document.dispatchEvent(new Event('visibilitychange'));
    fireEvent.click(screen.getByTestId('place-order-button'));
  });
  await wait(3500);
  answer();
  await wait(6000);
  expect([gatewayOpenings(), heard.messages]).toEqual([[], [CART_HAS_CHANGED]]);
  await placeOrder();
  expect(orderedTo()).toBe('15 Banyan Court');
  await act(() => finish('close'));
});

test.each([
  ['corrected', corrected, '15 Banyan Court'],
  ['deleted', deleted, '27, Janpath Lane'],
])('while the backend says nothing, an order goes where the account says: the address was %s', async (_, change, street) => {
  chooseOnMap();
  selectMethod('UPI');
  await showBarAndAddress();
  change();
  // Only the backend is silent. The store still answers for the account, and its word decides
  // after the wait.
  holdBack('address-list');
  await comeBack();
  await wait(12_000);
  await placeOrder();
  expect(orderedTo()).toContain(street);
  await act(() => finish('close'));
});

test("a backend's damaged list of addresses holds up no order", async () => {
  chooseOnMap();
  selectMethod('UPI');
  await showBarAndAddress();
  corrected();
  // The request succeeds, but no entry is a record. Such a list has to count like none, and the
  // account's address is used.
  shop.answer('GET /svc/backend/customer/address-list/3001', {body: {response: [null, 'damaged']}}, 9);
  await comeBack();
  await wait(12_000);
  await placeOrder();
  expect(orderedTo()).toContain('15 Banyan Court');
  await act(() => finish('close'));
});

test('one that was chosen while the backend was out of reach is ordered to as the account has it by then', async () => {
  chooseOnMap();
  selectMethod('UPI');
  cutOff('address-list');
  await showBarAndAddress();
  await tap(screen.getByText('Delivering to'));
  await tap(screen.getByText(/Lotus Court/));
  corrected();
  await comeBack();
  await wait(12_000);
  await placeOrder();
  expect(orderedTo()).toContain('15 Banyan Court');
  await act(() => finish('close'));
});

test('an address that was corrected here keeps its place on the map while the backend says nothing', async () => {
  chooseOnMap();
  selectMethod('UPI');
  await showBarAndAddress();
  holdBack('address-list');
  corrected();
  // The spread keeps the place on the map from the chosen record, while the account's list knows
  // only text. The comma tells the two apart below: "15, Banyan Court" is built from the record,
  // "15 Banyan Court" would be the account's line.
  act(() => chooseSaved({...chosenAddress(), house_or_flat_number: '15', building_number: 'Banyan Court', area: ''}));
  await act(() => finished(reloadAddressBook()));
  await wait(12_000);
  await placeOrder();
  expect(pendingOrder()?.cart.shippingAddress).toMatchObject({address1: '15, Banyan Court', LATITUDE: 12.9763});
  await act(() => finish('close'));
});

test.each([
  ['lacks it', 0, 0],
  ['gets lost', 0, 2],
  ['could never be read', 2, 2],
])(
  'a customer can order to the first address that they have just saved on the map while the list %s, until it is deleted',
  async (_, earlierFailures, failures) => {
    chooseOnMap();
    selectMethod('UPI');
    await signInAs(shop, 'new@velmora.example');
    shop.answer('customerAddresses', {status: 500}, earlierFailures);
    await showBarAndAddress();
    screen.getByText(earlierFailures ? 'RETRY' : CHOOSE);
    const answer = holdBack('customerAddresses');
    shop.answer('customerAddresses', {status: 500}, failures);
    act(() => {
      chooseSaved({shopify_address_id: 5999, house_or_flat_number: '14', pincode: '560001'});
      void reloadAddressBook();
    });
    await wait(1000);
    // The list is still held here. An address that was just saved is enough to order to, whatever
    // the list says or fails to say.
    expect(screen.queryByText(CHOOSE)).toBeNull();
    answer();
    await wait(6000);
    await placeOrder();
    expect(orderedTo()).toBe('14');
    await act(() => finish('close'));

    const customer = shop.context().world.customers.find(({email}) => email === 'new@velmora.example')!;
    // First the list contains the new address, then it is empty. Only after it has been listed
    // does its absence mean that it was deleted; before that the list was merely late.
    for (const addresses of [[{...ashaAtShop().addresses[0]!, id: 5999}], []]) {
      customer.addresses = addresses;
      await comeBack();
      await wait(6000);
    }
    screen.getByText(CHOOSE);
  },
);

test('with addresses on the map the cart gets none of the account, even when the page is slow to get its cart', async () => {
  chooseOnMap();
  appStorageApi().setState({addressOnCart: null});
  await showBar(null);
  expect(shop.requests('cartDeliveryAddressesAdd')).toEqual([]);
});

test('with addresses on the map, a press before one is chosen asks for it and orders nothing', async () => {
  chooseOnMap();
  selectMethod('UPI');
  await showBar();
  await placeOrder();
  expect([useAddressStateStore.getState().showAddressModal, gatewayOpenings()]).toEqual([true, []]);
});

test.each([
  ['comes', 0, 'Net Banking'],
  ['does not come', 3, 'ICICI Bank card'],
])('a bank coupon is given up for other methods, whose list %s', async (_, failures, row) => {
  await finished(send('APPLY_COUPON', {coupon: 'ICICI200'}));
  await showBar();
  await tap(screen.getByTestId('pay-using-button'));
  // Six refusals where the list is not to come, none where it is. They are queued after the sheet
  // has opened, so they meet only the question for the list without the coupon.
  shop.answer(METHODS, {status: 500}, failures * 2);
  await tap(screen.getByText('Pay using other methods'), 6000);
  screen.getAllByText(row);
  expect(getCart()!.discountCodes).toEqual([]);
});

test("a bank's coupon is not paid with the method of an earlier visit while its methods are not known", async () => {
  selectMethod('UPI');
  await finished(send('APPLY_COUPON', {coupon: 'ICICI200'}));
  const answer = holdMethods();
  await showBar();
  await placeOrder();
  await wait(20_000);
  answer();
  network.carry = (_url, sendOn) => sendOn();
  screen.getByText('RETRY');
  await wait(4000);
  await placeOrder();
  // The card of the coupon's bank, and not the stored "UPI": the presses while the methods were
  // unknown have opened nothing.
  expect(gatewayOpenings()).toMatchObject([{prefill: {method: 'card', issuer: ['ICIC']}}]);
  await act(() => finish('close'));
});

test('"RETRY" throws no answer away that is on its way: methods that need 25 seconds come after 25 seconds', async () => {
  await finished(send('APPLY_COUPON', {coupon: 'ICICI200'}));
  network.carry = (url, sendOn) => (url.includes('payment-method') ? pause(25_000).then(sendOn) : sendOn());
  await showBar();
  await wait(15_000);
  // Pressed at second 21. The first question is answered at second 25, so the order is possible at
  // second 30. Had the press sent a new question in its place, the answer would have come at
  // second 46.
  await tap(screen.getByText('RETRY'), 9000);
  await placeOrder();
  expect(gatewayOpenings()).toMatchObject([{prefill: {method: 'card', issuer: ['ICIC']}}]);
  await act(() => finish('close'));
});

test('methods of a coupon that could not be read are asked for again at a press; none at all hold up no order', async () => {
  await finished(send('APPLY_COUPON', {coupon: 'FLAT50'}));
  shop.answer(METHODS, {status: 500}, 3);
  await showBar();
  shop.answer(METHODS, {body: {response: {methods: []}}}, 99);
  await tap(screen.getByText('RETRY'), 6000);
  screen.getByText('Place Order');
});

test.each([
  ['payment-method', 'the bar opens'],
  ['cartDeliveryAddresses', 'the address is corrected'],
])('"RETRY" stays while "%s", lost when %s, is sent again by itself, and a press is seen to count', async (part, when) => {
  await finished(send('APPLY_COUPON', {coupon: 'FLAT50'}));
  const spoil = (lose: () => Promise<Response>) => {
    network.carry = (url, sendOn, options) => (`${url} ${options?.body}`.includes(part) ? lose() : sendOn());
  };
  const loseAll = () => spoil(() => Promise.reject(new TypeError('offline')));
  // For the methods the loss has to begin before the bar opens. The address is lost only later,
  // after the bar has been shown as usual.
  if (when === 'the bar opens') loseAll();
  await showBar();
  loseAll();
  await correctAddress('15 Banyan Court');
  await wait(5000);
  screen.getByText('RETRY');
  // The failure now takes five seconds. One second after the return the repeated request is on its
  // way, and "RETRY" still stands; only a press makes it give way to the busy button, until that
  // attempt has failed too.
  spoil(() => pause(5000).then(() => Promise.reject(new TypeError('offline'))));
  await comeBack();
  await wait(1000);
  await tap(screen.getByText('RETRY'), 0);
  expect(screen.queryByText('RETRY')).toBeNull();
  await wait(25_000);
  screen.getByText('RETRY');
});

test('the sheet names a coupon without the ending that only the store may know', async () => {
  // Takes the trailing "200" off the code wherever a title is shown. The cart keeps the full code.
  addFilter('corvana-coupon-title-display', 'test', (code: string) => code.replace(/200$/, ''));
  await finished(send('APPLY_COUPON', {coupon: 'ICICI200'}));
  await showBar();
  await tap(screen.getByTestId('pay-using-button'));
  screen.getByText("Coupon ICICI won't be applicable on other methods");
  expect(screen.getByTestId('payment-methods').textContent).toContain('Coupon Code ICICI Applied');
});

test('an empty list of methods is asked for three times; then the built-in one stays', async () => {
  shop.answer(METHODS, {body: {response: {methods: []}}}, 99);
  await showBar();
  await tap(screen.getByTestId('pay-using-button'));
  screen.getByText(/Get Extra 5%/);
  expect(shop.requests(METHODS)).toHaveLength(3);
});

test.each([
  ['methods', METHODS, 3, {response: {methods: [null, {methodName: 'Barter', code: 'card'}]}}, 'Barter'],
  ['fees', FEES, 6, {response: {PLATFORM_FEE: {fee: 1}}}, '₹800'],
])('%s that could not be read are asked for again when the page is back in front', async (_, route, failures, body, shown) => {
  shop.answer(route, {status: 500}, failures);
  await showBar();
  // Without this look beforehand the test would pass even if the bar had known the methods or fees
  // from the start.
  expect(screen.queryByText(shown)).toBeNull();
  shop.answer(route, {body});
  await comeBack();
  await wait(4000);
  // The goods cost 799, and the answer brings a fee of 1, hence ₹800. In the row of methods the
  // `null` entry has to be passed over for "Barter" to show.
  screen.getByText(shown);
});

test('a guest finds the button busy until the fees have come or failed, not free for a moment first', async () => {
  appStorageApi().setState({user: null});
  shop.answer(FEES, {status: 500}, 99);
  const buttons = () => screen.getAllByRole('button', {name: 'LOG IN'}).map((button) => button.getAttribute('aria-busy'));
  render(pageWith(getCart()).bar);
  render(pageWith(null).bar);
  // Read before any time has passed. The bar with a cart is busy from its first render; the one
  // without a cart has no fees to wait for.
  expect(buttons()).toEqual(['true', 'false']);
  await wait(6000);
  expect(buttons()).toEqual(['false', 'false']);
});

test('the button gets its fees by itself when the network is back', async () => {
  const reconnect = cutOff('order/fees');
  await showBar();
  screen.getByText('₹799');
  reconnect();
  await wait(11_000);
  screen.getByText(`₹${FOOD_TOTAL}`);
});

test('a backend that is down is asked for the fees less and less, and by nobody who does not look', async () => {
  shop.answer(FEES, {status: 500}, 999);
  await showBar();
  const asked = async (ms: number) => {
    const before = shop.requests(FEES).length;
    await wait(ms);
    return shop.requests(FEES).length - before;
  };
  // The pauses between the questions have to grow: a steady question every ten seconds would make
  // about twelve in these two minutes.
  expect(await asked(120_000)).toBeLessThan(8);
  const hidden = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  // Nothing at all in three minutes while hidden. The return then has to ask at once and not sit
  // out the long pause that has built up.
  expect(await asked(180_000)).toBe(0);
  hidden.mockRestore();
  const before = shop.requests(FEES).length;
  await comeBack();
  await wait(2000);
  expect(shop.requests(FEES).length).toBeGreaterThan(before);
});

/**
 * The sheet has other buttons as well. The pattern keeps the rows of methods by how their text
 * begins, in the order in which they stand.
 */
const rows = () =>
  within(screen.getByTestId('payment-methods'))
    .getAllByRole('button')
    .map(({textContent}) => textContent)
    .filter((text) => /^(UPI|Credit|Net Banking|ICICI|Pay using)/.test(text));

test('an answer that comes while the shopper reads the methods moves none of them, and takes away what it lacks', async () => {
  const methods = ['UPI', 'Card'].map((methodName) => ({methodName, code: 'card'}));
  shop.answer(METHODS, {body: {response: {methods, isSinglePayment: true}}});
  const answer = holdMethods();
  await showBar();
  await tap(screen.getByTestId('pay-using-button'));
  const read = rows();
  expect(read).toHaveLength(3);
  answer();
  await wait(1000);
  expect(rows()).toEqual(read);

  await tap(screen.getByText('Net Banking'));
  await placeOrder();
  // "Net Banking" is not in the shop's answer, so the press pays nothing and the list is renewed.
  // Of the two methods answered only "UPI" appears here, because a row that begins with "Card"
  // does not pass the pattern of `rows`.
  expect([gatewayOpenings(), rows()]).toEqual([[], ['UPI']]);
});

test.each(['web', 'android'] as const)('the list without a coupon comes once, when it is known: %s', async (os) => {
  setBrowserOs(os);
  onTestFinished(() => setBrowserOs('web'));
  await finished(send('APPLY_COUPON', {coupon: 'ICICI200'}));
  await showBar();
  await tap(screen.getByTestId('pay-using-button'));
  const answer = holdMethods();
  await tap(screen.getByText('Pay using other methods'), 6000);
  // An empty list while the answer is held: neither the coupon's methods nor the built-in ones are
  // shown in between, so nothing is replaced under the shopper's finger.
  expect(rows()).toEqual([]);
  answer();
  await wait(1000);
  expect(rows()).toContain('Net Banking');
});

test('a sign-in that began at the bar is counted once; a customer without an address is asked for one', async () => {
  await signInAs(shop, 'new@velmora.example');
  appStorageApi().setState({onboardingStartPage: 'Cart'});
  await showBar();
  // A second bar beside the first, as when the page is opened twice. The sign-up must still be
  // counted once, and the text below is found twice, hence the `[0]`.
  await showBar();
  await tap(screen.getAllByText('Choose address at next step')[0]!);
  expect(tracked('sign_up')).toEqual([{source: 'Cart'}]);
  expect(heard.opened).toMatchObject([{pageId: 'addressFields', params: {pageData: {isCartPage: true}}}]);
});
