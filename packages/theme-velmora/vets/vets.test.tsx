/*
 * Draws the blocks of the vet care page against a mock shop backend and checks the cards, badges,
 * links and clinic sheet, along with the small helpers for location and closing time. The shop,
 * the block registry and the query client are set up once and shared by the tests, while the
 * shopper's location is put back before each. A test arranges a failing or held answer on the shop
 * before the request that is to meet it, then waits for a visible or logged effect before it
 * checks the result.
 */
import {act, screen} from '@testing-library/react';
import {beforeEach, expect, onTestFinished, test, vi} from 'vitest';
import {consultAVetPage} from '#/../local-shop/project/pages/velmora/vet-care';
import {heard} from '#/commerce/cart-changes/testing';
import {signInAs} from '#/commerce/customer/test-account';
import {drawBlocks} from '#/commerce/product-lists/testing';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {Block} from '#/corvana-core/types';
import {isCovered} from '#/platform/overlays/testing';
import {queryClient} from '#/platform/query';
import {openAddressShop, see, tap, until} from '../addresses/testing';
import {settle} from '../home/testing';
import {vetBlocks} from './blocks';
import {closingTime} from './clinic-list';
import {addLatLonPincodeToUrl, getLatLonPincode} from './location';

const shop = await openAddressShop();
const BADGE = 'POST /svc/backend/Healthcare/clinic/services/short-description';
// The three plain block types draw nothing, so the texts the tests look for come from the vet
// blocks.
registerBlockTypes([
  ...vetBlocks,
  ...['heading', 'spacer', 'banner'].map((name) => ({name: `corvana/${name}`, View: () => null})),
]);
syncBlockStore();
// Switches off the query library's own retries, whose growing delays would outlast the waits in
// these tests.
queryClient.setDefaultOptions({queries: {retry: false}});

const drawPage = () => drawBlocks(consultAVetPage.blocks as Block[]);
const cards = () => ['At a clinic', 'At home', 'Online'].filter((title) => screen.queryByText(title));

// Tests that need another pincode, or no position, must set it themselves before they draw the
// page.
beforeEach(() => appStorageApi().setState({localPinCode: '560001', latitude: 12.9, longitude: 77.6}));

// A parameter already in the link is replaced where it stands and a missing one is added at the
// end. In the first row `pincode=1` becomes 7 in place and the empty `b=` is dropped. In the last,
// the `&` and `=` within the pincode are escaped, so its text cannot add a parameter of its own.
test.each([
  ['page?a=1&pincode=1&b=', 12.9, 7, 'page?a=1&pincode=7&latitude=12.9&longitude=4'],
  ['x?latitude=2&a=%20', 3, 5, 'x?latitude=3&a=%20&pincode=5&longitude=4'],
  ['x', undefined, '1&admin=1', 'x?pincode=1%26admin%3D1&latitude=&longitude=4'],
])('%s learns the location', (link, latitude, pincode, located) => {
  expect(addLatLonPincodeToUrl(link, latitude, 4, pincode)).toBe(located);
});

// An empty zip or a latitude of 0 in the cart still counts as given; only absent values fall back,
// first to the stored pincode and then to the default triple.
test.each([
  ['560001', {shippingAddress: {zip: '', latitude: 0}}, {latitude: '0', longitude: '2', postalCode: ''}],
  ['560001', {shippingAddress: {}}, {latitude: '1', longitude: '2', postalCode: '560001'}],
  [undefined, null, {latitude: '1', longitude: '2', postalCode: '110001'}],
])('the location with the pincode %s and the cart %j', (pincode, cart, triple) => {
  expect(getLatLonPincode(pincode, cart, {latitude: 1, longitude: 2, postalCode: '110001'})).toEqual(triple);
});

// An hour past the end of the day gives undefined, as a missing time does, rather than a wrong
// text.
test.each([
  ['09:05:00', '9:05am'],
  ['00:00:00', '12:00am'],
  ['25:00:00', undefined],
  [undefined, undefined],
])('a clinic that closes at %s', (time, text) => expect(closingTime(time)).toBe(text));

test('the cards follow the pincode, and their badges wait for a position', async () => {
  appStorageApi().setState({latitude: undefined, longitude: undefined});
  drawPage();
  await see('Slots free today');
  expect(cards()).toHaveLength(3);
  // JSON leaves out undefined values, so finding `lat` and `long` among the keys proves that the
  // first badge request had a position. A guest's request also carries no address keys.
  expect(Object.keys(shop.requests(BADGE)[0]?.body ?? {})).toEqual(['identifier', 'lat', 'long', 'pincode']);
  act(() => appStorageApi().setState({localPinCode: '400001'}));
  await until(() => expect(cards()).toEqual(['Online']));
});

test('clinics that are never told hold up the rest of the page for three seconds', async () => {
  // Only the timeouts are faked, and they still move with real time, so the polling of the
  // `findBy` queries does not hang.
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true});
  onTestFinished(() => void vi.useRealTimers());
  appStorageApi().setState({localPinCode: '110001'});
  shop.hold('GET /svc/backend/Healthcare/clinic/all');
  drawPage();
  await screen.findByTestId('vet-care-skeleton');
  expect(screen.queryByLabelText('Consult a vet')).toBeNull();
  act(() => void vi.advanceTimersByTime(3000));
  await screen.findByLabelText('Consult a vet');
});

test('cards that a short gap in the network has kept away come by themselves, and take no quick tap', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.useFakeTimers({toFake: ['setInterval', 'clearInterval']});
  onTestFinished(() => {
    log.mockRestore();
    vi.useRealTimers();
  });
  // The 503 is given twice because `useCachedAnswer` asks through `tryTwice`; a single one could
  // be hidden by the repeat.
  shop.answer('GET /svc/backend/Healthcare/clinic/all', {status: 503}, 2);
  drawPage();
  await screen.findByLabelText('Consult a vet');
  await settle();
  expect(cards()).toEqual([]);
  act(() => void vi.advanceTimersByTime(8000));
  // A card that has just appeared is still covered, so a tap meant for what was there before does
  // not open it.
  expect(isCovered(await screen.findByText('At a clinic'))).toBe(true);
  expect(cards()).toHaveLength(3);
});

test('cards stay when they cannot be read again at the return to the app', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  onTestFinished(() => log.mockRestore());
  drawPage();
  await see('Slots free today');
  shop.answer('GET /svc/backend/Healthcare/clinic/all', {status: 503}, 2);
  // The event has to bubble, or a listener on the window would not hear of one sent to the
  // document.
  act(() => void document.dispatchEvent(new Event('visibilitychange', {bubbles: true})));
  // Waiting for the logged error makes sure the second reading has failed; otherwise the cards
  // could be counted before it did.
  await until(() => expect(log).toHaveBeenCalled());
  expect(cards()).toHaveLength(3);
});

test('a tile and a button open their page once, with its own query and the location', async () => {
  drawPage();
  await tap('Dental');
  await tap('Dental');
  act(() => screen.getAllByText('Book now')[0]?.click());
  const address = (service: string) =>
    `{shop}/pages/consult-a-vet?service=${service}&pincode=560001&latitude=12.9&longitude=77.6`;
  // Gives a surplus opening time to show up in the list that follows.
  await settle();
  expect(heard.opened.map(({params}) => params?.pageData ?? params?.url)).toEqual([
    address('dental'),
    address('dental'),
    address('home'),
  ]);
});

test.each([
  ['asha', 3],
  ['new', 0],
])('%s gets %i badges, asked for with the address book', async (name, count) => {
  await signInAs(name);
  drawPage();
  // The new customer gets no badge, so the title of a card is the only sign that the page is
  // drawn.
  await see(count ? 'Slots free today' : 'Online');
  await settle();
  const book = {
    addressList: expect.arrayContaining([expect.objectContaining({node: expect.anything()})]),
    defaultAddressId: expect.stringContaining('5001'),
  };
  // Matching arrays compares their lengths too, so the empty array for the new customer proves
  // that no badge was asked for.
  expect(shop.requests(BADGE).map(({body}) => body)).toMatchObject(Array(count).fill(book));
});

test('with the backend down the drawers are left', async () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  shop.answer('GET /svc/backend/Healthcare/*', {status: 500}, 9);
  drawPage();
  await tap('Find a clinic');
  // The first argument to `console.error` starts with the name from the query key, which is what
  // the pattern looks for.
  await until(() => expect(logged.mock.calls.filter(([words]) => /CLINICS/.test(words))).toHaveLength(2));
  expect([cards(), screen.getByRole('button', {name: 'Continue'}).getAttribute('aria-disabled')]).toEqual([[], 'true']);
});

test('a picked clinic is still picked when the sheet opens again', async () => {
  drawPage();
  await tap('Find a clinic');
  await tap('Velmora Clinic Richmond Town');
  await tap('Close');
  // The sheet must be gone before it is opened again, or the checked radio could be the one from
  // the first opening.
  await until(() => expect(screen.queryByText('Continue')).toBeNull());
  await tap('Find a clinic');
  expect((await screen.findByRole('radio', {checked: true})).textContent).toMatch(/Richmond Town2 km.*Closed•Closes 6:00pm/);
  expect(screen.getByRole('button', {name: 'Continue'}).getAttribute('aria-disabled')).toBeNull();
});
