/*
 * Tests the account menu, the settings and the invitation page against a test shop that records
 * requests and can hold back or fail its answers. `signInAs` chooses the customer, `drawBlock`
 * draws a block, and the checks then read the screen, the requests and the actions gathered in
 * `ways`. The healthcare request decides whether the "My Consultations" tile appears, so several
 * menu tests control when its answer arrives.
 */
import {act, fireEvent, screen} from '@testing-library/react';
import {beforeEach, describe, expect, test, vi} from 'vitest';
import {signInAs, ways, waysTaken} from '#/commerce/customer/test-account';
import {corvana} from '#/corvana-core/registry/corvana';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {Action} from '#/corvana-core/types';
import {openUrl} from '#/platform/links';
import {showAlert} from '#/platform/overlays';
import {comeBackAfter} from '#/platform/query/testing';
import {sdkCalls} from '#/platform/sdk';
import {drawBlock, openAddressShop, openedPages, see, stored, tap, told, until} from '../addresses/testing';
import {settle, tracked} from '../home/testing';
import {setSettings} from '../settings/settings';
import {InviteFriend} from './invite-friend';
import {MyAccountMenuButtons} from './menu-buttons';
import {MyAccountMenuTile} from './menu-tiles';
import {ProfileCard} from './profile-card';
import {AccountSettings} from './settings';

// Vitest lifts these mocks above the imports, so the blocks import the mocked functions too.
// Spreading the original keeps the rest of each module real.
vi.mock('#/platform/links', async (original) => ({...(await original<object>()), openUrl: vi.fn()}));
vi.mock('#/platform/overlays', async (original) => ({...(await original<object>()), showAlert: vi.fn()}));

const shop = await openAddressShop();
/**
 * Registered in place of real handlers, so an action is noted and not carried out. `void` drops
 * the new length that `push` returns.
 */
const note = (action: Action) => void ways.push(action);
corvana.actions.registerActions({OPEN_WEBVIEW: note, OPEN_LOGIN_PAGE: note, COPY_TO_CLIPBOARD: note});
/**
 * The key by which the shop's requests are listed, held back or given a set answer.
 */
const HEALTHCARE = 'GET /svc/backend/customer/show-healthcare-my-account-page';
const signOut = () => act(() => appStorageApi().setState({user: null}));
/**
 * The five entries that need a customer. Their order matters, because the tests compare the pages
 * opened with a list in the same order.
 */
const forCustomers = ['Orders', 'Addresses', 'My Pets', 'Invite Friends', 'Account Settings'];

// `mockReset` also removes a rejection that an earlier test gave `openUrl`; the plain success is
// then set again.
beforeEach(() => {
  vi.mocked(openUrl).mockReset().mockResolvedValue();
  vi.mocked(showAlert).mockClear();
});

describe('the menu', () => {
  // Gives the place of the Addresses row among its siblings: 1 without the vet's tile, 2 when the
  // tile or its reserved room stands before it.
  const placeOfAddresses = () => {
    const row = screen.getByText('Addresses').closest('[role=button]')!;
    return [...row.parentElement!.children].indexOf(row);
  };

  test('leads a guest to the login, but for the contact page', async () => {
    drawBlock(MyAccountMenuTile);
    for (const title of [...forCustomers, 'FAQ / Contact Us']) await tap(title);
    expect(await tracked('referral_page_viewed')).toHaveLength(1);
    // Five customer entries lead to the login and the sixth tap to the contact page, which is why
    // its address is read from `ways[5]`. The customer id in it is empty, and no healthcare
    // request was made for a guest.
    expect(waysTaken()).toEqual([...Array(5).fill('OPEN_LOGIN_PAGE'), 'OPEN_WEBVIEW']);
    expect([ways[5]?.params?.url, shop.requests(HEALTHCARE)]).toEqual([
      `${shop.address}/pages/contact-us?isMobileApp=true&customerId=`,
      [],
    ]);
  });

  test("leads a customer to their pages; the vet's tile leaves with them", async () => {
    await signInAs('asha');
    drawBlock(MyAccountMenuTile);
    for (const title of [...forCustomers, 'My Consultations']) await tap(title);
    await settle();
    expect(openedPages()).toEqual([
      'OrderList',
      'MyAccountAddress',
      'MyPetsScreen',
      'MyAccountInviteFriend',
      'MyAccountSettings',
      'WebViewPage',
    ]);
    // The menu stays drawn during the sign-out, so this checks that the tile goes without a new
    // drawing.
    signOut();
    expect(screen.queryByText('My Consultations')).toBeNull();
  });

  // With the answer held back, Addresses is already at 2 and stays there once the tile comes. On
  // the second drawing the answer is held again, and `getByText` does not wait, so the tile must
  // come from what was remembered. Another customer must not inherit it.
  test("the vet's tile moves nothing: its room is there before the first answer, and the next start knows it", async () => {
    await signInAs('asha');
    const release = shop.hold(HEALTHCARE);
    const {unmount} = drawBlock(MyAccountMenuTile);
    expect(placeOfAddresses()).toBe(2);
    release();
    await see('My Consultations');
    expect(placeOfAddresses()).toBe(2);
    unmount();
    shop.hold(HEALTHCARE);
    drawBlock(MyAccountMenuTile);
    screen.getByText('My Consultations');
    await signInAs('new');
    expect([screen.queryByText('My Consultations'), placeOfAddresses()]).toEqual([null, 1]);
  });

  test("the vet's tile comes with the first pet: a return asks for it again, and moves nothing until then", async () => {
    const ravi = shop.context().world.customers.find(({firstName}) => firstName === 'Ravi')!;
    // `splice(0)` empties the customer's own array in place and returns the pets. Pushing them
    // back into that same array later lets the shop see the first pet arrive.
    const pets = ravi.pets!.splice(0);
    await signInAs('ravi');
    drawBlock(MyAccountMenuTile);
    await settle();
    expect([screen.queryByText('My Consultations'), placeOfAddresses()]).toEqual([null, 1]);
    ravi.pets!.push(...pets);
    const release = shop.hold(HEALTHCARE);
    await comeBackAfter(0);
    // Waiting for the second request makes sure the check of the place runs while the question is
    // open, and not before it was asked.
    await until(() => expect(shop.requests(HEALTHCARE)).toHaveLength(2));
    expect(placeOfAddresses()).toBe(1);
    release();
    await see('My Consultations');
  });

  test("a return after a failure holds no room for the vet's tile, which may not come", async () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    await signInAs('ravi');
    // The set answer serves one request: the first fails, and the one after the return brings the
    // tile. Between them Addresses stays at 1, unlike on a first start, where room is kept.
    shop.answer(HEALTHCARE, {status: 500});
    drawBlock(MyAccountMenuTile);
    await until(() => expect(placeOfAddresses()).toBe(1));
    const release = shop.hold(HEALTHCARE);
    await comeBackAfter(0);
    await until(() => expect(shop.requests(HEALTHCARE)).toHaveLength(2));
    expect(placeOfAddresses()).toBe(1);
    release();
    await see('My Consultations');
  });

  test('drops an answer about a customer who has left', async () => {
    await signInAs('asha');
    const release = shop.hold(HEALTHCARE);
    drawBlock(MyAccountMenuTile);
    // The request must be under way before the customer changes, or there would be no late answer
    // to drop.
    await until(() => expect(shop.requests(HEALTHCARE)).toHaveLength(1));
    await signInAs('new');
    release();
    await settle();
    expect(screen.queryByText('My Consultations')).toBeNull();
  });

  // Both blocks are drawn before the sign-in, so the card has to follow the customer in and out
  // again while it stays on screen.
  test('signs out of the shop and of the campaigns; the card follows', async () => {
    drawBlock(ProfileCard);
    drawBlock(MyAccountMenuButtons);
    await signInAs('asha');
    await see('Hi Asha');
    await see('Logged in via +919876543210');
    await tap('Log Out');
    await see('Hi Pet Parent');
    expect([sdkCalls('engagement').at(-1)?.method, screen.queryByText('Log Out')]).toEqual(['signOut', null]);
  });
});

describe('the settings', () => {
  beforeEach(() => signInAs('ravi'));

  test('a changed name is saved once', async () => {
    drawBlock(AccountSettings);
    expect(screen.queryByText('Save')).toBeNull();
    await tap('Edit Last Name');
    fireEvent.change(screen.getByLabelText('First Name'), {target: {value: 'Ravindra'}});
    const save = screen.getByText('Save');
    // Both clicks fall in one `act`, before a redraw between them could take the button away. A
    // single `GO_BACK` shows that only one save went through.
    act(() => void [save.click(), save.click()]);
    await told('Profile updated successfully');
    await settle();
    expect([stored().user?.firstName, waysTaken()]).toEqual(['Ravindra', ['GO_BACK']]);
  });

  test('a refused deletion says so and stays; a granted one ends signed out', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    shop.answer('POST /svc/store/*', {status: 500});
    drawBlock(AccountSettings);
    await tap('Delete Account');
    await tap('Yes');
    await told('Something went wrong');
    expect([stored().user?.firstName, waysTaken()]).toEqual(['Ravi', []]);
    // The first dialog has to be gone before the next round, or the second "Yes" could hit the old
    // one.
    await until(() => expect(screen.queryByText('Yes')).toBeNull());
    await tap('Delete Account');
    await tap('Yes');
    // `told` is given the messages of both rounds, the earlier refusal included.
    await told('Something went wrong', 'Account data will be permanently deleted in a week');
    expect([stored().user, waysTaken()]).toEqual([null, ['GO_BACK', 'GO_TO_HOME']]);
  });
});

describe('inviting friends', () => {
  // The `+`, `&` and `#` in the user's data have a meaning of their own in an address. The shop
  // must receive them unchanged in the query.
  test('the link is asked for with the names as they are, copies, and goes to WhatsApp', async () => {
    setSettings({referralDiscount: '10%'});
    appStorageApi().setState({user: {email: 'a+b@x.in', firstName: 'A&B', lastName: '#1'}});
    drawBlock(InviteFriend);
    const link = (await see(/ref=AB/)).textContent;
    expect(shop.requests('GET /svc/other/getRefralLinkMobile').map(({query}) => query)).toEqual([
      {email: 'a+b@x.in', fname: 'A&B', lname: '#1'},
    ]);
    await tap('Copy link');
    await tap('WhatsApp');
    // One entry in `ways` is right after two taps: copying is an action, while WhatsApp goes
    // through `openUrl`.
    await until(() => expect(ways).toMatchObject([{text: link, title: 'Referral Link Copied'}]));
    // `searchParams` decodes the text, so the message can be compared as plain words.
    const message = new URL(vi.mocked(openUrl).mock.calls[0]![0]).searchParams.get('text');
    expect(message).toContain(`get flat 10% off on your first order. 💸 ${link}`);
  });

  // Each row gives the network, whether the link opens, and the alerts expected. LinkedIn is
  // silent on success and Instagram on failure.
  test.each([
    ['Facebook', true, ['Facebook Opened']],
    ['Facebook', false, ['Something went wrong']],
    ['LinkedIn', true, []],
    ['Twitter', false, ['Something went wrong']],
    ['Instagram', false, []],
  ])('%s, opened: %s', async (network, opens, alerts) => {
    for (const level of ['warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {});
    if (!opens) vi.mocked(openUrl).mockRejectedValue(new Error('No browser'));
    drawBlock(InviteFriend);
    await tap(network);
    await settle();
    // One call to `openUrl` is expected even when it is rejected, so a failure must not lead to a
    // second try.
    expect([vi.mocked(openUrl).mock.calls.length, vi.mocked(showAlert).mock.calls.flat()]).toEqual([1, alerts]);
  });
});
