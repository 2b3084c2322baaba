/** While a return of order 1009 is filled in, the shopper opens order 1006, here or in another tab of the browser. */
import {act, cleanup, render, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {heard} from '#/commerce/cart-changes/testing';
import {testPage} from '#/commerce/product-lists/testing';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {BlockViewProps} from '#/corvana-core/types';
import {createStackNavigator, NavigationContainer, navigationRef, push} from '#/platform/navigation';
import {QueryClientProvider, queryClient} from '#/platform/query';
import {createStore} from '#/platform/state';
import {allWritten} from '#/platform/storage';
import {drawPage, drawShipment, pageText, RAVI} from '../orders/testing';
import {setSettings} from '../settings/settings';
import {PetDetailsRootComponent} from '../shell/pet-details-root';
import {ReturnOrderFlow} from './classic/steps-page';
import {forgetStoredOrder} from './stored-order';
import {addPhoto, followTo, opened, openReturnShop, startReturn, tap, type} from './testing';

const {shop, orderOf, sent} = await openReturnShop();
const Stack = createStackNavigator();

const KEY = 'app-Storage';
/**
 * A second store on the same storage key stands for the other tab: it shares what is stored but
 * not the memory of the app's own store.
 */
const otherTab = createStore<Record<string, unknown>>({user: {}}, {key: KEY});

async function storeInOtherTab(members: object): Promise<void> {
  // The order matters: this tab's pending writes land first and the other store reads them, so
  // that it adds `members` to the current state instead of writing back an older one.
  await allWritten();
  otherTab.catchUp();
  otherTab.setState(members);
  await allWritten();
  // A browser sends this event only to the other documents, never to the one that wrote. Both
  // stores live in one window here, so it is sent by hand.
  window.dispatchEvent(new StorageEvent('storage', {key: KEY}));
  expect(appStorageApi().getState()).toMatchObject(members);
}

const order1006 = {orderId: '8006', awbNumber: 'VELX10061', userAddress: '9, Mint Road', priceMap: {}};
/**
 * Leftovers of another return. No reason chosen in these tests has the id 99, so a 99 in a request
 * would betray a mix-up.
 */
const itsReturn = {returnable: false, skus: {}, clickpostReasonId: 99, returnReasonId: 99};

/** As a message or a link does, above the page of the return. */
async function openHere(): Promise<void> {
  const {unmount} = await drawShipment(1006);
  // The order page stores its order some time after it is drawn; unmounting sooner could leave the
  // old order in place and make the test prove nothing.
  await waitFor(() => expect(appStorageApi().getState()).toMatchObject({orderId: '8006', awbNumber: 'VELX10061'}));
  unmount();
}

/**
 * Stands for the shopper's return to the page, on which a return puts its own order back into the
 * storage.
 */
const comeBack = () => act(async () => void document.dispatchEvent(new Event('visibilitychange')));

/** The same, where a return of it is begun before the shopper goes back. */
async function returnHere(): Promise<void> {
  const {length} = heard.opened;
  const {unmount} = await drawShipment(1006);
  await tap('Try again');
  await waitFor(() => expect(heard.opened).toHaveLength(length + 1));
  // The page opened for order 1006 is taken off the record, so that the steps after this find the
  // pages of the return of 1009.
  heard.opened.pop();
  unmount();
  await comeBack();
}

/**
 * Each entry is the end of a test's title and the way the other order gets into the storage.
 */
const places: [string, () => Promise<void>][] = [
  ['another tab', () => storeInOtherTab({...order1006, ...itsReturn})],
  ['this tab', openHere],
  ['this tab and returned, too', returnHere],
];

/** Opens the other order before the press, and again before the next page has come. */
async function goOn(pageId: string, openOther: () => Promise<void>): Promise<void> {
  // The first switch hits the page on show, which must still pass on its own order. The second
  // comes before the next page is drawn, so that page cannot rely on what is stored by then.
  await openOther();
  await tap('CONTINUE');
  await opened(pageId);
  await openOther();
  await followTo(pageId);
}

test.each(places)(
  'a return names the order and the parcel of its goods, though another order is opened in %s',
  async (_, openOther) => {
    const {title, variantId} = orderOf(1009).lines[1]!;
    await startReturn(1009, 'ReturnOrderV2');
    await tap(title);
    await goOn('ReturnOrderFlowV2', openOther);
    await tap('My pet does not like it');
    await addPhoto('ball.png');
    await goOn('ReturnReviewV2', openOther);
    expect(pageText()).toContain('Lotus Court');
    await tap(/I confirm/);
    await tap('CONTINUE');
    const path = 'self-serve/initiate/v2';
    await waitFor(() => expect(sent(path)).toHaveLength(1));
    // Order, tracking id and variant must all be of order 1009, though 1006 was the last order
    // stored before each page was drawn.
    expect(sent(path)).toMatchObject([{orderId: '8009', trackingId: 'VELX10091', items: [{variantId}]}]);
    await opened('ReturnDoneV2');
  },
);

test.each(places)('so does a classic one, with its own reason, though another order is opened in %s', async (_, openOther) => {
  const {title, variantId, price} = orderOf(1009).lines[0]!;
  // Leads the return through the classic pages, whose names lack the V2.
  setSettings({showNewReturnsUI: '0'});
  // Of an earlier return.
  appStorageApi().setState(itsReturn);
  // Stored before the return starts, so that old reason ids and `returnable: false` would show up
  // in the request if the pages did not replace them.
  await startReturn(1009, 'ReturnOrder');
  await tap(title, 1);
  await goOn('ReturnOrderFlow', openOther);
  await tap('The item is damaged');
  await tap('A part is missing');
  await addPhoto('harness.png');
  type('Please describe the issue', 'No buckle');
  await goOn('ConfirmReturn', openOther);
  await tap(/I confirm/);
  await tap('CONFIRM');
  const path = 'self-serve/initiate';
  await waitFor(() => expect(sent(path)).toHaveLength(1));
  // The classic request carries numbers and flags as strings and names the parcel `awb`. The
  // reason and both ids come from the two taps above, not from the stored 99s.
  expect(sent(path)).toMatchObject([
    {
      ...{orderId: '8009', awb: 'VELX10091', variantId: String(variantId), refundAmount: String(price), sku: 'VEL-1010-1'},
      ...{returnReason: 'The item is damaged', clickpostReasonId: '2', returnReasonId: '202', returnable: 'true'},
    },
  ]);
  await opened('ReturnRequestSubmitted');
});

test('who signs in in another tab finds nothing here of the return before, and goes on with their own', async () => {
  await startReturn(1009, 'ReturnOrderV2');
  // Drawn beside the return so that the app's root is there to notice the change of customer.
  render(
    <QueryClientProvider client={queryClient}>
      <PetDetailsRootComponent />
    </QueryClientProvider>,
  );
  await storeInOtherTab({user: {id: `gid://shopify/Customer/${RAVI}`}});
  await comeBack();
  cleanup();
  drawPage('return-review');
  // The heading must be there and no old address after it; checking only that the address is
  // missing would also pass on an empty page.
  expect(pageText()).toMatch(/Pickup address(?!.*Lotus Court)/);
  cleanup();
  await storeInOtherTab(order1006);
  drawPage('return-review');
  expect(pageText()).toContain('9, Mint Road');
});

test('after a reload, too, a return keeps its order while another one is begun above it', async () => {
  appStorageApi().setState({localPinCode: '110001'});
  await startReturn(1009, 'ReturnOrderV2');
  // Only what the browser has stored stays.
  const stored = {...appStorageApi().getState()};
  forgetStoredOrder();
  appStorageApi().setState(stored);
  await followTo('ReturnOrderV2');
  // Changed after the return began. Putting back a whole earlier state would bring 110001 again,
  // so this shows that only the members of the return are restored.
  appStorageApi().setState({localPinCode: '400001'});
  await returnHere();
  // What is not of the return stays as it is by now.
  expect(appStorageApi().getState()).toMatchObject({orderId: '8009', awbNumber: 'VELX10091', localPinCode: '400001'});
});

test("after a new sign-in a return goes on with its order, which the order's page beneath it stores late", async () => {
  await startReturn(1009, 'ReturnOrderV2');
  // The page of the return is drawn again with no order to hold on to; the order page stores it
  // only afterwards. Coming back must keep that late order, not replace it with nothing.
  forgetStoredOrder();
  await followTo('ReturnOrderV2');
  const {unmount} = await drawShipment(1009);
  const order = {orderId: '8009', awbNumber: 'VELX10091'};
  await waitFor(() => expect(appStorageApi().getState()).toMatchObject(order));
  unmount();
  await comeBack();
  expect(appStorageApi().getState()).toMatchObject(order);
});

test('whether an item can go back is kept for its own return, though the answer comes beneath another one', async () => {
  setSettings({showNewReturnsUI: '0'});
  await startReturn(1009, 'ReturnOrder');
  await tap(orderOf(1009).lines[0]!.title, 1);
  await tap('CONTINUE');
  const params = await opened('ReturnOrderFlow');
  // The page is drawn again inside a real navigator, because it has to stay mounted beneath
  // another page while the answer is on its way.
  cleanup();
  // Held before the page is drawn, so that its question stays open until `answer()` is called,
  // after the return of 1006 has begun.
  const answer = shop.hold('GET */metafields.json');
  render(
    <NavigationContainer>
      <Stack.Navigator screenOptions={{animation: 'none'}}>
        <Stack.Screen name="Return">{() => <ReturnOrderFlow {...({currentAction: {params}} as BlockViewProps)} />}</Stack.Screen>
        <Stack.Screen name="Order">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
    {wrapper: testPage().wrapper},
  );
  await act(async () => push('Order'));
  await returnHere();
  answer();
  await screen.findByText(/^Eligible/);
  await act(async () => navigationRef.goBack());
  // The late answer must be stored with order 1009 once its page is on top again.
  expect(appStorageApi().getState()).toMatchObject({orderId: '8009', returnable: true});
});
