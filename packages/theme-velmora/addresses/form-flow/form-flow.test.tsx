/*
 * Drives the address form, the address list and the card on the cart against the shop that
 * `openAddressShop` gives. Tests sign in, draw a view, type and press, and then compare what the
 * shop holds, what the app has stored and which pages were opened. `hold` keeps an answer back
 * until its release is called and `answer` replaces one, so that a test decides in which order
 * saves, reads and the shopper's own steps meet. The shop and the app's stores are shared by the
 * whole file.
 */
import {act, fireEvent, screen} from '@testing-library/react';
import {expect, onTestFinished, test, vi} from 'vitest';
import {localSettings} from '#/../settings/local';
import {knownAddresses, readSavedAddress, reloadAddressBook} from '#/commerce/addresses/book/address-book';
import {untilAddressesRead} from '#/commerce/addresses/book/awaited';
import {variantId} from '#/commerce/cart/testing';
import {heard, leavePage, quietMoment, send} from '#/commerce/cart-changes/testing';
import {signInAs, waysTaken} from '#/commerce/customer/test-account';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {isCovered} from '#/platform/overlays/testing';
import {pause} from '#/platform/time';
import {CheckoutButton} from '../../checkout/bar/checkout-button';
import {CartAddressSummary} from '../cart-card/form-flow-card';
import {drawBlock, field, openAddressShop, openedPages, see, stored, tap, told, type, until} from '../testing';
import AddressForm from './address-form.later';
import {MyAddress} from './my-address';

const shop = await openAddressShop();
/**
 * Looks the customer up in the shop's own records at each call, so a check sees what was really
 * stored and not what the app believes.
 */
const customer = (id: number) => shop.context().world.customers.find((one) => one.id === id)!;
const ADD = 'POST /svc/backend/customer/add-address';
const STORE_PET_NAME = 'GET /svc/backend/customer/set-pet-name';
const STREET = 'Address (Road/Area/Colony)*';

/**
 * Leaves the city to the look-up and returns once it is there, so that a press on save straight
 * afterwards has nothing left to wait for. The pincode is typed with a space on purpose: "781 001"
 * must still find Guwahati.
 */
async function typeAddress(street = '9, Riverside Road') {
  await type(STREET, street);
  await type('Pincode*', '781 001');
  await until(() => expect(field('City/ Town*').value).toBe('Guwahati'));
}

/** The answer comes when the returned function is called. */
async function saveOnSlowLine(street = '9, Riverside Road') {
  await typeAddress(street);
  // The hold has to stand before the press, or the answer could slip through. The wait below
  // compares the street because the last request could otherwise be that of an earlier save, and
  // the caller would go on before its own had left.
  const release = shop.hold(ADD);
  await tap('SAVE ADDRESS');
  await until(() => expect(shop.requests(ADD).at(-1)?.body).toMatchObject({address: {address1: street}}));
  return release;
}

test('an address typed for the cart is saved once, and the cart then goes there', async () => {
  await signInAs('ravi');
  await act(() => send('MANAGE_CART', {lineItemsToAdd: [{variantId: variantId(shop, 'tug-rope'), quantity: 1}]}));
  const form = drawBlock(AddressForm, {blockData: {isCartPage: true}});
  await type("Pet's name", 'Bruno');
  await typeAddress();
  // The cart finds the new default address in the list, so it waits for that.
  const listRead = shop.requests('customerAddresses').length;
  const release = shop.hold('customerAddresses');
  // The second press comes while the first save is still running and must not start another one.
  await Promise.all([tap('SAVE ADDRESS'), tap('SAVE ADDRESS')]);
  await until(() => expect(shop.requests('customerAddresses').length).toBeGreaterThan(listRead));
  await act(quietMoment);
  // The new address is stored by now, but the list that would show it is still held back, so no
  // page may have opened.
  expect(waysTaken()).toEqual([]);
  release();
  await until(() => expect(waysTaken()).toEqual(['GO_TO_HOME', 'OPEN_CART']));
  // `{}` matches any address, yet the length of the array counts: the old address and one new one,
  // so the double press has stored nothing twice.
  expect(customer(3002)).toMatchObject({petName: 'Bruno', addresses: [{}, {provinceCode: 'AS', phone: '+919123456789'}]});

  form.unmount();
  // The card is drawn after the form is gone, as when the shopper arrives at the cart. It takes
  // the saved address over and lowers `setCartAddress`, which would otherwise have it take the
  // address again.
  drawBlock(CartAddressSummary, {blockData: stored().shopifyCart!});
  await until(() => expect(stored().localPinCode).toBe('781001'));
  await see('9, Riverside Road Guwahati');
  await until(() => expect(stored().setCartAddress).toBe(false));
});

test('an address that is saved after the shopper has left waits for the cart, and opens nothing', async () => {
  await signInAs('asha');
  drawBlock(AddressForm, {blockData: {isCartPage: true}});
  const release = await saveOnSlowLine();
  // Leaving comes before the release, so the save ends when its page is no longer in front. It may
  // then raise the flag for the cart and give its message, but must not move the shopper
  // elsewhere.
  leavePage();
  release();
  await until(() => expect(stored().setCartAddress).toBe(true));
  await act(quietMoment);
  expect([heard.messages, waysTaken()]).toEqual([['Address Updated'], []]);
});

test('the cart goes to the address saved for it, also when the shopper went back there before that was known', async () => {
  await signInAs('asha');
  await act(() => send('MANAGE_CART', {lineItemsToAdd: [{variantId: variantId(shop, 'tug-rope'), quantity: 1}]}));
  // This card stays drawn beneath the form for the whole test, so it has to notice the new address
  // by itself, without being drawn afresh.
  drawBlock(CartAddressSummary, {blockData: stored().shopifyCart!});
  await see(/Lotus Court/);
  const form = drawBlock(AddressForm, {blockData: {isCartPage: true}});
  await typeAddress();
  const release = shop.hold('customerAddresses');
  const listsRead = shop.requests('customerAddresses').length;
  await tap('SAVE ADDRESS');
  await until(() => expect(shop.requests('customerAddresses').length).toBeGreaterThan(listsRead));
  leavePage();
  form.unmount();
  // As each page does that comes to the front.
  void reloadAddressBook();
  // For half a second the card is in front again while the list is still held back; what it does
  // in that time must not use up the claim of the new address.
  await act(() => pause(500));
  release();
  await until(() => expect(stored().checkout).toMatchObject({shippingAddress: {address1: '9, Riverside Road'}}));
  // A new address is put at the end of the account's list, so the last one is the one just saved.
  // The default has to follow the cart to it.
  const account = customer(3001);
  await until(() => expect(account.defaultAddressId).toBe(account.addresses.at(-1)!.id));
});

test('an address that is saved for the cart gets it, though the store lists it late, and orders wait for that', async () => {
  await signInAs('asha');
  await act(() => send('MANAGE_CART', {lineItemsToAdd: [{variantId: variantId(shop, 'tug-rope'), quantity: 1}]}));
  await act(reloadAddressBook);
  const form = drawBlock(AddressForm, {blockData: {isCartPage: true}});
  await typeAddress();
  // The next two reads get the list as it was before the save, so the new address can turn up in a
  // later read at the earliest. Taking the first list after the save as complete would lose it.
  shop.answer('customerAddresses', {body: {data: {customer: knownAddresses()}}}, 2);
  const release = shop.hold(ADD);
  await tap('SAVE ADDRESS');
  await until(() => expect(shop.requests(ADD)).toHaveLength(1));
  // Asked for while the save is still held. Asha begins with three addresses, so a count of 4
  // proves that the wait did not end with one of the old lists.
  const known = untilAddressesRead().then(() => knownAddresses()?.addresses?.edges.length);
  release();
  await until(() => expect(waysTaken()).toContain('OPEN_CART'));
  expect(await known).toBe(4);
  form.unmount();
  drawBlock(CartAddressSummary, {blockData: stored().shopifyCart!});
  await until(() => expect(stored().checkout).toMatchObject({shippingAddress: {address1: '9, Riverside Road'}}));
});

// The two values after the title's ending are the number of list reads that fail once the save is
// sent, and whether `setCartAddress` is already up for an earlier address when the form is drawn.
test.each([
  ['', 0, false],
  [', also when the list cannot be read', 2, false],
  [', also while an earlier one waits for the card', 0, true],
])(
  'an address that is saved late takes the place of none that was chosen after it, on the cart or as the default%s',
  async (_, failures, waits) => {
    await signInAs('asha');
    appStorageApi().setState({addressOnCart: null, setCartAddress: waits});
    await act(() => send('MANAGE_CART', {lineItemsToAdd: [{variantId: variantId(shop, 'tug-rope'), quantity: 1}]}));
    drawBlock(AddressForm, {blockData: {isCartPage: true}});
    const release = await saveOnSlowLine();
    leavePage();
    // 5003 is chosen after the save was sent but before it is answered. The order of the shopper's
    // steps decides, not that of the answers, so this choice has to outlast the save.
    const chosen = await act(() => readSavedAddress(5003));
    await act(() => send('SET_SHIPPING_ADDRESS_V2', {address: chosen, setDefault: true}));
    await act(reloadAddressBook);
    shop.answer('customerAddresses', {status: 500}, failures);
    // On a slow line the store comes to the save last.
    customer(3001).defaultAddressId = customer(3001).addresses.at(-1)!.id;
    release();
    await until(() => expect(customer(3001).addresses).toHaveLength(4));
    // The shop's default was just moved to the late address, so it can be 5003 again only if the
    // app has set it once more.
    await until(() => expect(customer(3001).defaultAddressId).toBe(5003));
    await act(quietMoment);
    expect([stored().setCartAddress, stored().addressOnCart]).toEqual([false, expect.objectContaining({address: 5003})]);
  },
);

test('an order waits for the address that is being saved for it, until that is known', async () => {
  await signInAs('asha');
  drawBlock(AddressForm, {blockData: {isCartPage: true}});
  const release = await saveOnSlowLine();
  const known = untilAddressesRead().then(() => knownAddresses()?.addresses?.edges.length);
  // The race shows that `known` is still pending: the quiet moment ends first and gives undefined,
  // where an early end of the wait would have given a number of addresses.
  expect(await Promise.race([known, act(quietMoment)])).toBeUndefined();
  release();
  expect(await act(() => known)).toBe(4);
});

test('a save that ends late still counts where a second one has failed meanwhile', async () => {
  await signInAs('asha');
  const form = drawBlock(AddressForm, {blockData: {isCartPage: true}});
  const release = await saveOnSlowLine();
  leavePage();
  form.unmount();
  drawBlock(AddressForm, {blockData: {isCartPage: true}});
  // The new form has no street yet, so this save is refused. Its failure must not withdraw the
  // claim that the first save, still on its way, has on the cart.
  await tap('SAVE ADDRESS');
  await told('Invalid address1');
  release();
  await until(() => expect(stored().setCartAddress).toBe(true));
});

test.each([
  ['the default one', 5001, '14, Lotus Court, 5th Cross'],
  ['another one', 5003, '27, Janpath Lane'],
])('a correction from the cart leaves it at the chosen address, and the account at its default: %s', async (_, id, street) => {
  await signInAs('asha');
  await act(() => send('MANAGE_CART', {lineItemsToAdd: [{variantId: variantId(shop, 'tug-rope'), quantity: 1}]}));
  drawBlock(CheckoutButton, {blockData: stored().shopifyCart!});
  drawBlock(CartAddressSummary, {blockData: stored().shopifyCart!});
  const address = await act(() => readSavedAddress(id));
  // Sent without `setDefault`, so in the second row the cart goes to 5003 while the account keeps
  // 5001 as its default. The correction has to preserve that difference.
  await act(() => send('SET_SHIPPING_ADDRESS_V2', {address}));
  drawBlock(AddressForm, {blockData: {isCartPage: true, address}});
  await type('House/Building/Flat No. (optional)', '4B');
  await tap('SAVE ADDRESS');
  await until(() => expect(stored().checkout).toMatchObject({shippingAddress: {address1: street, address2: '4B'}}));
  await act(quietMoment);
  expect(customer(3001).defaultAddressId).toBe(5001);
  // The card takes the default one again.
  if (id !== 5001) expect(shop.requests('customerDefaultAddressUpdate')).toEqual([]);
});

test('of two addresses that were saved for the cart, it gets the later one, also where the store came to that first', async () => {
  await signInAs('asha');
  await act(() => send('MANAGE_CART', {lineItemsToAdd: [{variantId: variantId(shop, 'tug-rope'), quantity: 1}]}));
  drawBlock(CartAddressSummary, {blockData: stored().shopifyCart!});
  drawBlock(AddressForm, {blockData: {isCartPage: true}});
  const release = await saveOnSlowLine();
  // Plays the part of another save that made its own address the default while this one was held.
  // When the held one ends, both the cart and the account have to move on to it.
  customer(3001).defaultAddressId = 5002;
  release();
  await until(() => expect(stored().checkout).toMatchObject({shippingAddress: {address1: '9, Riverside Road'}}));
  expect(customer(3001).defaultAddressId).toBe(customer(3001).addresses.at(-1)!.id);
});

test('of two addresses that were saved for the cart, it gets the later one, also where the earlier save ends last', async () => {
  await signInAs('ravi');
  await act(() => send('MANAGE_CART', {lineItemsToAdd: [{variantId: variantId(shop, 'tug-rope'), quantity: 1}]}));
  const earlier = drawBlock(AddressForm, {blockData: {isCartPage: true}});
  // It is stored before the address is sent.
  await type("Pet's name", 'Bruno');
  await typeAddress('8, Hill Road');
  // With the pet's name held, "8, Hill Road" cannot be sent until "9, Riverside Road" is stored.
  // The store thus sees the two in the opposite order to the shopper's.
  const release = shop.hold(STORE_PET_NAME);
  await tap('SAVE ADDRESS');
  await until(() => expect(shop.requests(STORE_PET_NAME)).toHaveLength(1));
  leavePage();
  earlier.unmount();

  const later = drawBlock(AddressForm, {blockData: {isCartPage: true}});
  await typeAddress();
  await tap('SAVE ADDRESS');
  await until(() => expect(stored().setCartAddress).toBe(true));
  leavePage();
  later.unmount();
  release();
  const streets = () => customer(3002).addresses.map(({address1}) => address1);
  await until(() => expect(streets()).toEqual([expect.anything(), '9, Riverside Road', '8, Hill Road']));
  // The address in the middle was asked for last, although the list ends with the other one. Going
  // by the place in the list would pick the wrong default here.
  await until(() => expect(customer(3002).defaultAddressId).toBe(customer(3002).addresses[1]!.id));
  drawBlock(CartAddressSummary, {blockData: stored().shopifyCart!});
  await until(() => expect(stored().checkout).toMatchObject({shippingAddress: {address1: '9, Riverside Road'}}));
});

test('an address whose save is under way reaches the cart, also where that takes one that was saved earlier meanwhile', async () => {
  await signInAs('asha');
  await act(() => send('MANAGE_CART', {lineItemsToAdd: [{variantId: variantId(shop, 'tug-rope'), quantity: 1}]}));
  drawBlock(CartAddressSummary, {blockData: stored().shopifyCart!});
  // Both saves are sent before either is answered, and each keeps its own release, so they can be
  // ended one at a time.
  const saves: [string, () => void][] = [];
  for (const street of ['8, Hill Road', '9, Riverside Road']) {
    const form = drawBlock(AddressForm, {blockData: {isCartPage: true}});
    saves.push([street, await saveOnSlowLine(street)]);
    leavePage();
    form.unmount();
  }
  // Released in the order they were sent: the cart first goes to Hill Road, and taking that
  // address must not make it forget the save that is still running, which then brings Riverside
  // Road.
  for (const [street, release] of saves) {
    release();
    await until(() => expect(stored().checkout).toMatchObject({shippingAddress: {address1: street}}));
  }
});

test('a refused address stays in the form, which says so', async () => {
  await signInAs('asha');
  drawBlock(AddressForm, {blockData: {isCartPage: true}});
  await typeAddress();
  shop.answer(ADD, {status: 503});
  await tap('SAVE ADDRESS');
  await told('Something went wrong');
  // A refusal changes nothing: the street is still there to be sent again, no page has opened, and
  // the cart has not been told to expect an address.
  expect([field(STREET).value, waysTaken(), stored().setCartAddress]).toEqual(['9, Riverside Road', [], false]);
  expect(screen.queryByPlaceholderText("Pet's name")).toBeNull();
});

test("the pet's name can be kept by a service of its own", async () => {
  const settings = localSettings(shop.address);
  adoptBuildConfig({...settings, petNameBaseUrl: `${shop.address}/svc/pets`});
  // The build config is shared by the tests of this file, so it is put back at the end, also when
  // an expectation fails before that.
  onTestFinished(() => adoptBuildConfig(settings));
  await signInAs('ravi');
  drawBlock(AddressForm);
  await until(() => expect(shop.requests('GET /svc/pets/customer/get-pet-name')).toHaveLength(1));
});

test('an edit that the store refuses stays too; mended, it is saved', async () => {
  await signInAs('ravi');
  const lines = {
    address1: '8, Marine View',
    city: 'Mumbai',
    zip: '400001',
    provinceCode: 'MH',
    countryCodeV2: 'IN',
    formatted: [],
  };
  drawBlock(AddressForm, {
    blockData: {isCartPage: true, address: {id: 'gid://shopify/MailingAddress/5004?customer_access_token=key', ...lines}},
  });
  // The store, not the form, refuses this pincode, which is why the message is in the store's
  // words. The form stays open with the address in it, ready for the second try.
  await type('Pincode*', '012345');
  await tap('SAVE ADDRESS');
  await told('Zip is not valid for India');
  expect(waysTaken()).toEqual([]);

  await type('Pincode*', '400002');
  await tap('SAVE ADDRESS');
  await until(() => expect(waysTaken()).toContain('OPEN_CART'));
  expect(customer(3002).addresses).toMatchObject([{zip: '400002'}]);
  // `find` gives the first such event, so its pincode is the refused one. It carries the changed
  // field and the id, cut from the long form with its query down to the number 5004.
  expect(heard.tracked.find(({event}) => event === 'address_edited')?.params).toEqual({zip: '012345', address_id: 5004});
});

test("an address edited for a vet's visit leads back to the booking, and is no new one", async () => {
  await signInAs('ravi');
  const address = await act(() => readSavedAddress(5004));
  const onSuccess = vi.fn();
  drawBlock(AddressForm, {blockData: {address}, params: {isWeb: true, isEdit: true, addressId: 5004, onSuccess}});
  await type('House/Building/Flat No. (optional)', '4B');
  await tap('SAVE ADDRESS');
  await until(() => expect(onSuccess).toHaveBeenCalledOnce());
  // The callback takes the place of the usual pages, so no way is taken. One address with the same
  // id shows that it was changed where it stood and not stored as a second one.
  expect([waysTaken(), customer(3002).addresses]).toMatchObject([[], [{id: 5004, address2: '4B'}]]);
});

test('the late place of an earlier pincode does not replace that of the newer one', async () => {
  await signInAs('asha');
  drawBlock(AddressForm);
  shop.answer('/svc/promise/GetPincodeDetails', {delay: 200});
  await type('Pincode*', '400001');
  await until(() => expect(shop.requests('/svc/promise/GetPincodeDetails')).toHaveLength(1));
  await typeAddress();
  // Outlasts the delay of 200 ms, so the place of 400001, which is Mumbai, has had time to arrive
  // and be ignored.
  await act(() => pause(300));
  expect(field('City/ Town*').value).toBe('Guwahati');
});

test('a city that is typed while its pincode is looked up stays as it is typed', async () => {
  await signInAs('asha');
  drawBlock(AddressForm);
  const release = shop.hold('/svc/promise/GetPincodeDetails');
  await type('Pincode*', '781001');
  await type('City/ Town*', 'Dis');
  // No state is shown yet, which proves that the city was typed before the look-up came back. When
  // it does, it fills in the state, which nobody has touched, and leaves "Dis" alone.
  expect(screen.queryByText('Assam')).toBeNull();
  release();
  await see('Assam');
  expect(field('City/ Town*').value).toBe('Dis');
  // What was typed is protected against the look-up under way, not against later ones: a new
  // pincode brings its own city.
  await type('Pincode*', '400001');
  await until(() => expect(field('City/ Town*').value).toBe('Mumbai'));
});

test('an address is saved with the city of its new pincode, also by a quick press', async () => {
  await signInAs('ravi');
  const address = await act(() => readSavedAddress(5004));
  drawBlock(AddressForm, {blockData: {address}, params: {isWeb: true, onSuccess: vi.fn()}});
  const release = shop.hold('/svc/promise/GetPincodeDetails');
  await type('Pincode*', '781001');
  await tap('SAVE ADDRESS');
  // Time enough for a save that did not wait to go out with the new pincode beside the old city.
  // The address is checked after the release, when both have to fit together.
  await act(quietMoment);
  release();
  await until(() => expect(customer(3002).addresses).toMatchObject([{zip: '781001', city: 'Guwahati', provinceCode: 'AS'}]));
});

const PLACE = '/svc/promise/GetPincodeDetails';

test('a pincode that is corrected while its address waits to be saved brings its own city', async () => {
  await signInAs('ravi');
  const address = await act(() => readSavedAddress(5004));
  drawBlock(AddressForm, {blockData: {address}, params: {isWeb: true, onSuccess: vi.fn()}});
  const answerFirst = shop.hold(PLACE);
  await type('Pincode*', '400002');
  await tap('SAVE ADDRESS');
  await until(() => expect(shop.requests(PLACE)).toHaveLength(1));
  // A second hold catches the second look-up, so that the two answers can be let go separately.
  const answerSecond = shop.hold(PLACE);
  await type('Pincode*', '781001');
  await until(() => expect(shop.requests(PLACE)).toHaveLength(2));
  // The save waits, but not for this answer: the field no longer says 400002. The pause gives a
  // save that took the first answer for the right one time to go out with the wrong city.
  answerFirst();
  await act(() => pause(200));
  answerSecond();
  await until(() => expect(customer(3002).addresses).toMatchObject([{zip: '781001', city: 'Guwahati', provinceCode: 'AS'}]));
});

test('a pincode whose look-up was lost is looked up once more for the save; what was typed meanwhile stays', async () => {
  await signInAs('ravi');
  const address = await act(() => readSavedAddress(5004));
  drawBlock(AddressForm, {blockData: {address}, params: {isWeb: true, onSuccess: vi.fn()}});
  shop.answer(PLACE, {status: 500});
  await type('Pincode*', '781001');
  await until(() => expect(shop.requests(PLACE)).toHaveLength(1));
  await act(quietMoment);
  await type('City/ Town*', 'Dispur');
  await tap('SAVE ADDRESS');
  // The address began in Maharashtra and its first look-up failed, so `AS` must come from a
  // further one. That one also names Guwahati, but the city typed in the meantime is kept.
  await until(() => expect(customer(3002).addresses).toMatchObject([{zip: '781001', city: 'Dispur', provinceCode: 'AS'}]));
});

test('a save waits fifteen seconds for the place of a pincode, and no longer', async () => {
  await signInAs('asha');
  drawBlock(AddressForm);
  await type(STREET, '9, Riverside Road');
  // `hold` gives the function that releases the answer, and it is called when the test ends, so
  // the look-up stays open throughout.
  onTestFinished(shop.hold(PLACE));
  // The two timer functions are the ones replaced, and from here on time moves through `pass`.
  // That is why the pincode is changed by a plain event below and not by `type`.
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout']});
  onTestFinished(() => void vi.useRealTimers());
  const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  const change = (value: string) => fireEvent.change(field('Pincode*'), {target: {value}});
  change('781001');
  fireEvent.click(screen.getByText('SAVE ADDRESS'));
  await pass(14_000);
  expect(heard.messages).toEqual([]);
  // 14,000 and 1,100 make 15,100 ms, just beyond the limit. The save then goes ahead without a
  // city and is refused for that.
  await pass(1100);
  expect(heard.messages).toEqual(['Invalid city']);

  // Nor without end for those of a shopper who goes on typing.
  fireEvent.click(screen.getByText('SAVE ADDRESS'));
  // Four changes, each followed by 7 seconds, take 28 seconds in all, and the last is 7 seconds
  // old at the end. A limit counted anew from each change would not have run out, so the second
  // message shows that it counts from the press.
  for (const value of ['400001', '400002', '400003', '400004']) {
    change(value);
    await pass(7000);
  }
  expect(heard.messages).toEqual(['Invalid city', 'Invalid city']);
});

test('a state that the list lacks takes the place of the earlier one, and is asked for', async () => {
  await signInAs('ravi');
  const address = await act(() => readSavedAddress(5004));
  drawBlock(AddressForm, {blockData: {address}});
  await see('Maharashtra');
  shop.answer(PLACE, {body: [{city: 'Puri', stateFullName: 'Orissa'}]});
  await type('Pincode*', '752001');
  await until(() => expect(field('City/ Town*').value).toBe('Puri'));
  // Keeping the old state would pair Puri with Maharashtra. The field is emptied instead, and the
  // save asks for a state before it sends anything on.
  expect(screen.queryByText('Maharashtra')).toBeNull();
  await tap('SAVE ADDRESS');
  await told('Select State');
});

test('the list opens anew only after an address has really been deleted', async () => {
  await signInAs('asha');
  // Takes one of the three addresses away, so that a deletion leaves 5001 alone.
  customer(3001).addresses.pop();
  drawBlock(MyAddress);
  shop.answer('POST /svc/backend/customer/delete-address', {status: 500});
  await tap('Delete address');
  await tap('Yes');
  await told('Something went wrong');
  // Opening the list here would suggest that the address is gone. The view stays as it was, and
  // the same two presses work for the second try.
  expect(heard.opened).toEqual([]);

  await tap('Delete address');
  await tap('Yes');
  await until(() => expect(openedPages()).toEqual(['MyAccountAddress']));
  expect(customer(3001).addresses.map(({id}) => id)).toEqual([5001]);
});

test('an address book that cannot be read does not look empty, and is asked for again', async () => {
  await signInAs('asha');
  // Two reads fail, so the list can come with a later one at the earliest, and the view has to
  // offer a way to ask for it.
  shop.answer('customerAddresses', {status: 500}, 2);
  drawBlock(MyAddress);
  await tap('RETRY');
  await see(/Lotus Court/);
  expect(screen.queryByText('RETRY')).toBeNull();
});

test('an address that the cart has not got is not marked, nor made the default', async () => {
  await signInAs('asha');
  appStorageApi().setState({addressOnCart: null});
  await act(() => send('MANAGE_CART', {lineItemsToAdd: [{variantId: variantId(shop, 'tug-rope'), quantity: 1}]}));
  drawBlock(MyAddress);
  const cards = () => screen.getAllByRole('radio');
  // Gives the places of the marked cards, so `[0]` means that the first one is marked and no
  // other.
  const marked = () => cards().flatMap((card, place) => (card.getAttribute('aria-checked') === 'true' ? place : []));
  await until(() => expect([cards().length > 1, marked()]).toEqual([true, [0]]));
  shop.answer('cartDeliveryAddressesAdd', {status: 500}, 2);
  fireEvent.click(cards()[1]!);
  // The mark moves with the press, before the cart has answered. When the cart refuses the
  // address, the mark has to go back, and the account must not be asked for a new default.
  expect(marked()).toEqual([1]);
  await told('Something went wrong');
  await until(() => expect(marked()).toEqual([0]));
  expect(shop.requests('customerDefaultAddressUpdate')).toEqual([]);
});

test('a chosen address becomes the default one, for the next cart, also where the account has to be told twice', async () => {
  await signInAs('asha');
  const address = await act(() => readSavedAddress(5003));
  // The failure meets the first call, so 5003 can become the default only through a second one.
  shop.answer('customerDefaultAddressUpdate', {status: 500});
  await act(() => send('SET_SHIPPING_ADDRESS_V2', {address, setDefault: true}));
  expect(customer(3001).defaultAddressId).toBe(5003);
});

test('the address that has moved to the place of the chosen one takes no second quick tap, which would choose it instead', async () => {
  await signInAs('asha');
  drawBlock(MyAddress);
  const covered = () => screen.queryAllByRole('radio').map(isCovered);
  await until(() => expect(covered()).toEqual([false, false, false]));
  const [, , last] = screen.getAllByRole('radio');
  fireEvent.click(last!);
  // The chosen card moves to the top as the same element, which puts another card where the finger
  // still is. A second tap would hit that one, so all the cards are covered for now.
  await until(() => expect(screen.getAllByRole('radio')[0]).toBe(last));
  expect(covered()).toEqual([true, true, true]);
});

test('the card of a cart without saved addresses shows the pincode and opens no drawer', async () => {
  await signInAs('new');
  // Without a saved address there is none to take a pincode from, so it is put into the store by
  // hand. Pressing it gives a message, since there is no address to choose from.
  stored().setkeyValue('localPinCode', '400001');
  drawBlock(CartAddressSummary);
  await tap('400001');
  await told('Please add a delivery address');
});
