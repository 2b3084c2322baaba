/** One customer in several tabs of the browser. */
import {waitFor} from '@testing-library/react';
import {beforeAll, expect, test, vi} from 'vitest';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser} from '#/corvana-core/state/user';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {allWritten} from '#/platform/storage';
import {aloneAmongTabs} from '#/platform/tabs';
import {changeAddresses} from '../addresses/changes';
import {addCartDeliveryAddress} from '../cart/buyer';
import {changeCart} from '../cart/change';
import {manageShopifyCartMutation} from '../cart/queue';
import {getCart} from '../cart/stored-cart';
import {adding, contents, variantId} from '../cart/testing';
import {heard, letTimeBeSkipped, quietMoment, send} from '../cart-changes/testing';
import {savePassword, saveProfile} from '../customer/profile/update-customer';
import {refreshCustomer} from '../customer/refresh-customer';
import {openAccountShop, signInAs} from '../customer/test-account';
import {askShop} from '../data-source/ask';
import type {DeliveryAddress} from '../types';
import {renewOrAddToken} from './renewal';

/**
 * Both tabs live in this one process: the other is played by writing to the storage or by calling
 * past this tab's own queue and memory.
 */
const shop = await openAccountShop();

beforeAll(() => {
  let last: Promise<unknown> = Promise.resolve();
  // Runs tasks strictly one after another, whatever the lock's name. A task that waited for a
  // second lock inside its own would therefore never end.
  const request = (_name: string, _options: object, task: () => Promise<unknown>) => {
    const turn = last.then(task);
    // The queue goes on after a failed task, while the caller still gets the failure through
    // `turn`.
    last = turn.catch(() => {});
    return turn;
  };
  // What the browser has and jsdom lacks.
  Object.assign(navigator, {locks: {request}});
});

/** Browsers tell the others of it a little later. */
async function writeInOtherTab(members: object): Promise<void> {
  // This tab's own writes must be finished first, or the record read next would be old and a late
  // write would cover the change.
  await allWritten();
  const record = JSON.parse(localStorage.getItem('app-Storage')!);
  localStorage.setItem('app-Storage', JSON.stringify({...record, state: {...record.state, ...members}}));
}

async function changeInOtherTab(members: object): Promise<void> {
  await writeInOtherTab(members);
  // Browsers send this event to the other tabs and not to the one that wrote, so here it has to be
  // sent by hand.
  window.dispatchEvent(new Event('storage'));
}

test('a renewal that takes another tab long signs nobody out', async () => {
  await signInAs('asha');
  letTimeBeSkipped();
  const kept = getUser()!;
  const release = shop.hold('customerAccessTokenRenew');
  // Takes the lock directly and so bypasses `underWay`, which knows the renewals of one tab alone.
  const theirs = aloneAmongTabs('renewal', async () => {
    type Answer = {customerAccessTokenRenew: {customerAccessToken: {accessToken: string}}};
    const answer = await askShop<Answer>('customerAccessTokenRenew', kept);
    appStorageApi().setState({user: {...kept, ...answer!.customerAccessTokenRenew.customerAccessToken}});
  });
  const checked = send('CHECK_LOGIN_EXPIRED');
  await quietMoment();
  // Longer than the 3000 that `renew` waits after a refusal. This tab must still be waiting for
  // the lock: had it asked with the same token, the refusal would by now count as final.
  await vi.advanceTimersByTimeAsync(10_000);
  release();
  await Promise.all([theirs, checked]);
  // Once it gets the lock, `renew` finds another token stored than the one it was called with and
  // returns without asking the shop.
  expect([getUser()?.firstName, getUser()?.accessToken === kept.accessToken]).toEqual(['Asha', false]);
});

test('a renewal in another tab waits for a new password, which ends the token too', async () => {
  await signInAs('asha');
  const release = shop.hold('customerUpdate');
  const saved = savePassword('new-collar', 'new-collar', handleAction);
  const renewal = vi.fn(async () => {});
  // Asks for the lock a moment later, so that the password change holds it first.
  const theirs = quietMoment().then(() => aloneAmongTabs('renewal', renewal));
  await quietMoment();
  // The first moment lets the other tab ask for the lock, the second shows that it is kept
  // waiting.
  await quietMoment();
  expect(renewal).not.toHaveBeenCalled();
  release();
  await Promise.all([saved, theirs]);
  expect(renewal).toHaveBeenCalled();
});

test('where another tab hears that the shop has ended the sign-in, this one tells it to whoever misses the customer', async () => {
  await signInAs('asha');
  // `signInRefusedAt` marks an end that came from the shop. The plain sign-out further down lacks
  // it and adds no message, so the count stays at one.
  await changeInOtherTab({user: null, signInRefusedAt: 1});
  expect(await changeAddresses('customerAddressCreate', {address: {}})).toBe('outdated');
  expect(heard.messages).toEqual(['Your sign-in has ended. Please sign in again.']);
  await signInAs('asha');
  await changeInOtherTab({user: null});
  await changeAddresses('customerAddressCreate', {address: {}});
  expect(heard.messages).toHaveLength(1);
});

const ravi = {id: 'gid://shopify/Customer/3002', firstName: 'Ravi', accessToken: 'his'};

test.each<[what: string, operation: string, begin: () => Promise<unknown>]>([
  ['A renewed token', 'customerAccessTokenRenew', () => renewOrAddToken({accessToken: getUser()!.accessToken!})],
  ['What the shop knows of the customer', 'customer', refreshCustomer],
  ['A changed profile', 'customerUpdate', () => saveProfile({firstName: 'Aasha'}, handleAction)],
])('%s never reaches who has just signed in in another tab, and brings nobody back', async (_, operation, begin) => {
  // Somebody else signing in and nobody being signed in are separate cases: an answer merged into
  // null would bring back a customer who has left.
  for (const next of [ravi, null]) {
    await signInAs('asha');
    const release = shop.hold(operation);
    // Counted anew in each round, since signing in and the round before may have sent the same
    // operation.
    const asked = shop.requests(operation).length;
    const begun = begin();
    // The change must fall between request and answer; made earlier, it could stop the request
    // from being sent at all.
    await waitFor(() => expect(shop.requests(operation)).toHaveLength(asked + 1));
    // No event is sent, so this tab has to look at the stored record itself before it uses the
    // answer.
    await writeInOtherTab({user: next});
    release();
    await begun;
    expect(getUser()).toEqual(next);
  }
});

test('a cart that is being made when the customer signs out in another tab is not left to the next shopper', async () => {
  await signInAs('asha');
  const release = shop.hold('CartCreate');
  const added = manageShopifyCartMutation(adding(variantId(shop, 'tug-rope')));
  await waitFor(() => expect(shop.requests('CartCreate')).toHaveLength(1));
  // Here the event is sent too, so this tab learns of the sign-out while its new cart is still on
  // the way. The answer must then be dropped, or the cart would be there for whoever comes next.
  await changeInOtherTab({user: null});
  release();
  await added;
  expect(getCart()).toBeNull();
});

test('an answer that another tab has overtaken takes nothing out of the cart', async () => {
  await signInAs('asha');
  await manageShopifyCartMutation(adding(variantId(shop, 'tug-rope')));
  const release = shop.hold('cartDeliveryAddressesAdd');
  const addressed = addCartDeliveryAddress(getUser()!.defaultAddress as DeliveryAddress);
  await waitFor(() => expect(shop.requests('cartDeliveryAddressesAdd')).toHaveLength(1));
  // Puts the two changes at different times on the shop's clock.
  shop.clock.advance(2000);
  // Past this tab's queue.
  await changeCart(adding(variantId(shop, 'brisko-lamb')), {collectionsFirst: 0});
  // The held answer arrives after that of the later change. Stored as it is, it could take out the
  // brisko-lamb; the cart must end with both lines and the one address.
  release();
  await addressed;
  expect([contents(getCart()), getCart()?.delivery?.addresses?.length]).toEqual([{'tug-rope': 1, 'brisko-lamb': 1}, 1]);
});
