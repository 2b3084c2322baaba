/*
 * Checks home page sections against one shop that is opened for all the tests here. The customer
 * rules are first run as a table straight through meetsRules, then through drawn sections that
 * react to a sign-in or a new order. The quick pick and the offer menu are clicked as a shopper
 * would, and the page's text is compared along with what was tracked or opened.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {heard, letTimeBeSkipped} from '#/commerce/cart-changes/testing';
import {signInAs} from '#/commerce/customer/test-account';
import {followOrders} from '#/commerce/orders/after-order';
import {emitEvent} from '#/corvana-core/hooks/events';
import {getUser} from '#/corvana-core/state/user';
import {draw, labelled, openHomeShop, settle, text, tracked} from '../testing';
import {type CustomerRules, meetsRules} from './customer-rules';

const shop = await openHomeShop();
followOrders();

const customer = {email: 'asha@velmora.example', firstName: 'asha', tags: ['vip', 'dogs'], numberOfOrders: '0'};

// The guest has neither customer nor selected tab, so rules on tab, email, first name and tag fail
// for him, while those on excluded tags and orders pass. Tab and email are compared with their
// case, the first name without. The customer has the tag vip but not cats: 'cats,vip' shuts her
// out by one match, yet no longer when isAndForExcludeTag asks for both.
test.each<[CustomerRules, boolean, boolean]>([
  [{}, true, true],
  [{isLoggedin: false}, false, true],
  [{isLoggedin: 'true'}, false, false],
  [{selectedTab: 'Dogs'}, true, false],
  [{selectedTab: 'dogs'}, false, false],
  [{email: 'Asha@velmora.example'}, false, false],
  [{firstName: 'ASHA'}, true, false],
  [{tag: 'cats , dogs'}, true, false],
  [{tag: 'cats,dogs', isAndForTag: '0'}, false, false],
  [{excludetag: 'cats,vip'}, false, true],
  [{excludetag: 'cats,vip', isAndForExcludeTag: true}, true, true],
  [{numberOfOrders: '>0'}, false, true],
  [{numberOfOrders: '12'}, true, true],
  [{numberOfOrders: '<=5'}, false, true],
])('%j: for the customer %s, for a guest %s', (rules, ofCustomer, ofGuest) => {
  const met = [meetsRules(rules, {isLoggedin: true, selectedTab: 'Dogs', customer}), meetsRules(rules, {isLoggedin: false})];
  expect(met).toEqual([ofCustomer, ofGuest]);
});

test('a section for one customer comes with her sign-in', async () => {
  // A guest passes an order rule by itself, as the table shows, so it is the first name that hides
  // the section until the sign-in.
  await draw('theme-velmora/user-conditional-block', {firstName: 'Asha', numberOfOrders: '>10'}, [text('Hello')]);
  expect(screen.queryByText('Hello')).toBeNull();
  await signInAs('asha');
  await screen.findByText('Hello');
});

test.each([
  ['new', 'First'],
  ['ravi', 'Again'],
])('by the orders of %s only "%s" shows', async (name, shown) => {
  await draw('theme-velmora/condition-order', {}, [{attributes: {no_order: true}, innerBlocks: [text('First')]}]);
  await draw('theme-velmora/condition-order', {}, [{innerBlocks: [text('Again')]}]);
  // Until someone signs in neither section shows, and drawing them sends the shop no request.
  expect([document.body.textContent, shop.requests()]).toEqual(['', []]);
  await signInAs(name);
  await waitFor(() => expect(document.body.textContent).toBe(shown));
});

test('three seconds after her first order a customer is no new one any more', async () => {
  await draw('theme-velmora/condition-order', {}, [{attributes: {no_order: true}, innerBlocks: [text('First')]}]);
  await draw('theme-velmora/user-conditional-block', {numberOfOrders: '>0'}, [text('One')]);
  await signInAs('new');
  await screen.findByText('First');
  const {placeOrder, world} = shop.context();
  // The order must be at the shop before the event goes out, so that reading the customer again
  // can find it.
  placeOrder({...world.orders[0]!, customerId: 3003}, true);
  // Comes before the event, so that the wait it starts runs on the clock that is moved by 3000
  // below.
  letTimeBeSkipped();
  emitEvent('orderComplete', {});
  await act(() => vi.advanceTimersByTimeAsync(3000));
  await waitFor(() => expect([document.body.textContent, getUser()?.numberOfOrders]).toEqual(['One', '1']));
});

test("a quick pick's tab changes the content and opens nothing", async () => {
  // The tab has an action of its own, so the test would notice if a press opened it. Its title is
  // expected back as collection_name.
  const corvanaAction = {action: 'OPEN_INAPP_PAGE', title: 'All toys'};
  await draw('theme-velmora/quick-pick', {}, [
    {attributes: labelled('Treats'), innerBlocks: [text('Biscuit')]},
    {attributes: labelled('Toys', {corvanaAction}), innerBlocks: [text('Ball')]},
  ]);
  fireEvent.click(screen.getByText('Toys'));
  expect(await tracked('select_promotion')).toMatchObject([{promotion_id: 'Toys', collection_name: 'All toys'}]);
  // Both labels stay in the text, and Ball has taken the place of Biscuit.
  expect([document.body.textContent, heard.opened]).toEqual(['TreatsToysBall', []]);
});

test('an offer menu opens and closes, and tells both', async () => {
  await draw('theme-velmora/offer-menu', {label: 'Dogs'}, [text('Food')]);
  fireEvent.click(screen.getByText('Dogs'));
  screen.getByText('Food');
  fireEvent.click(screen.getByText('Dogs'));
  await settle();
  expect(screen.queryByText('Food')).toBeNull();
  expect(heard.tracked).toMatchObject(
    ['dropdown_open', 'dropdown_close'].map((event) => ({event, params: {category_name: 'Dogs'}})),
  );
});
