/*
 * Checks which pincode the strip ends up with when a guess, a default address, a typed pincode and
 * one saved elsewhere compete. The shop's answers are held back, delayed or made to fail, which
 * forces the order in which they arrive. Results are read both from the drawn text and from the
 * stored state. The later tests cover the map flow and a strip that lies behind another page.
 */
import {act} from '@testing-library/react';
import {beforeEach, expect, onTestFinished, test} from 'vitest';
import {heard, quietMoment, trackedEvents} from '#/commerce/cart-changes/testing';
import {signInAs} from '#/commerce/customer/test-account';
import {setBrowserOs} from '#/platform/device';
import {createStackNavigator, NavigationContainer} from '#/platform/navigation';
import {sdkCalls} from '#/platform/sdk';
import {pause} from '#/platform/time';
import {Text} from '#/platform/views';
import {setSettings} from '../../settings/settings';
import {useFromHomeStore} from '../map-flow/stores';
import {chosenAddress} from '../records/chosen';
import {drawBlock, openAddressShop, openedPages, see, stored, tap, type, until} from '../testing';
import {Pincode} from './strip';

const shop = await openAddressShop();
const LOOKUP = '/svc/promise/GetPincodeDetails';
const IP = '/svc/ip/';
// Without this setting the strip makes no guess at all; one test below empties it for that reason.
beforeEach(() => setSettings({enableAutoDetectZip: '1'}));

/**
 * Expects the pincode form to be open already.
 */
async function enter(pincode: string) {
  await type('Enter Pin', pincode);
  await tap('Save');
}

test('a guess is made and looked up once for all strips, and gives way to the default address', async () => {
  drawBlock(Pincode);
  const second = drawBlock(Pincode);
  await until(() => expect(second.container.textContent).toBe('Bengaluru, 560001'));
  second.unmount();
  // The second strip sees that a guess is under way and asks nothing. The accepted place is put
  // into the shared query cache, so showing the city needs no second lookup.
  expect([shop.requests(IP).length, shop.requests(LOOKUP).length, stored().isAutoPincodeFetched]).toEqual([1, 1, true]);
  await until(() => expect(trackedEvents()).toContain('edd_auto_fetched'));

  // The stored pincode is marked as guessed, so the default address may replace it: 560001 becomes
  // 400001 and the mark turns false.
  await signInAs('ravi');
  await see('Mumbai, 400001');
  expect(stored().isAutoPincodeFetched).toBe(false);
  expect(sdkCalls('clevertap').at(-1)?.args).toEqual([{city: 'Mumbai', pincode: '400001'}]);
});

test.each([
  ['the place could not be asked for', LOOKUP, {drop: 'request'}, undefined],
  ['the address in the network could not be asked for', IP, {status: 503}, undefined],
  ['the place is unknown', LOOKUP, {body: []}, true],
] as const)('when %s, a guess counts as made only if that was an answer', async (_, route, answer, isAutoPincodeFetched) => {
  shop.answer(route, answer);
  const first = drawBlock(Pincode);
  await until(() => expect(shop.requests(route)).toHaveLength(1));
  await act(quietMoment);
  expect(stored()).toMatchObject({localPinCode: undefined, isAutoPincodeFetched});
  first.unmount();
  // A new strip guesses again after a failure and this time succeeds. After an unknown place it
  // does not, and keeps its prompt.
  drawBlock(Pincode);
  await see(isAutoPincodeFetched ? 'delivery date' : 'Bengaluru, 560001');
  await act(quietMoment);
  // A failed guess throws before it is tracked, so each row ends with one event: from the second
  // strip after a failure, from the first for the unknown place.
  expect(trackedEvents().filter((event) => event === 'edd_auto_fetched')).toHaveLength(1);
});

test.each([
  ['is being typed', false],
  ['is being checked', true],
])('a guess that comes late leaves the pincode alone that %s', async (_, isSaved) => {
  // Holding the first service back makes the guess arrive after the shopper has begun.
  const release = shop.hold(IP);
  drawBlock(Pincode);
  await tap('delivery date');
  await tap('Enter pin code');
  // The 600 ms keep the check of 110001 waiting while the guess comes in.
  shop.answer(LOOKUP, {delay: isSaved ? 600 : 0});
  await type('Enter Pin', '110001');
  if (isSaved) await tap('Save');
  release();
  // The guess is stored, yet it neither clears the typed text nor counts as a newer check, so
  // 110001 can still replace it.
  await until(() => expect(stored().localPinCode).toBe('560001'));
  if (!isSaved) await tap('Save');
  await see('New Delhi, 110001');
});

test('only a known pincode of six characters is kept; a guess that comes later does not replace it', async () => {
  const release = shop.hold(IP);
  drawBlock(Pincode);
  await tap('delivery date');
  await tap('Enter pin code');
  // Five characters fail the check of the form, so no lookup is sent.
  await enter('11000');
  await see('Please enter a valid pincode');
  expect(shop.requests(LOOKUP)).toEqual([]);

  // Well formed, so it is looked up once, but its place is unknown and nothing is stored.
  await enter('999999');
  await see('Save');
  await until(() => expect(shop.requests(LOOKUP)).toHaveLength(1));
  expect(stored().localPinCode).toBeUndefined();

  await enter('110001');
  await see('New Delhi, 110001');
  release();
  await act(() => pause(100));
  // The guess stops as soon as it finds a stored pincode, before it would set its mark, which is
  // why the mark is still undefined.
  expect([stored().localPinCode, stored().isAutoPincodeFetched]).toEqual(['110001', undefined]);
});

test('of two pincodes the one entered last counts, also when the first is answered later', async () => {
  // With guessing off, the lookups counted below come from typed pincodes alone.
  setSettings({});
  drawBlock(Pincode);
  const enterAnew = async (pincode: string) => {
    await tap('delivery date');
    await tap('Enter pin code');
    await enter(pincode);
  };
  shop.answer(LOOKUP, {delay: 3000});
  await enterAnew('110001');
  await until(() => expect(shop.requests(LOOKUP)).toHaveLength(1));
  // The whole heading closes the form. The pattern is anchored at the end because the text starts
  // with spaces.
  await tap(/Enter Pincode$/);
  await act(() => pause(100));
  await enterAnew('400001');
  await see('Mumbai, 400001');
  // Waits past the 3000 ms of the first answer. That check is number 1 while the counter stands at
  // 2, so its result is dropped.
  await act(() => pause(3100));
  expect(stored().localPinCode).toBe('400001');
});

test('a guess that is still being looked up does not replace a pincode saved elsewhere', async () => {
  const release = shop.hold(LOOKUP);
  drawBlock(Pincode);
  await until(() => expect(shop.requests(LOOKUP)).toHaveLength(1));
  // The guess has passed its first look at the store by now; the second look, after the lookup,
  // has to catch this pincode.
  act(() => stored().setkeyValue('localPinCode', '110001'));
  release();
  await see('New Delhi, 110001');
  await act(quietMoment);
  expect(stored().localPinCode).toBe('110001');
});

test('a saved address becomes the default, and its pincode that of the deliveries', async () => {
  await signInAs('asha');
  drawBlock(Pincode);
  await tap('Bengaluru, 560001');
  await tap('Vikram Rao');
  // Checks both sides: the default held by the shop and the pincode kept in the app.
  await until(() => expect(shop.context().world.customers[0]?.defaultAddressId).toBe(5003));
  expect(stored().localPinCode).toBe('110001');
});

function turnMapFlowOn() {
  setBrowserOs('android');
  // Puts the system back so that later tests get the form flow; the settings are set anew before
  // each test.
  onTestFinished(() => setBrowserOs('web'));
  setSettings({useNewAddressFlow: '1', addressFlowAndroidVersion: '>1'});
}

test('in the map flow a tile chooses the address of the order, and an edit is to end on the home page', async () => {
  turnMapFlowOn();
  await signInAs('asha');
  drawBlock(Pincode);
  await tap('Bengaluru, 560001');
  await tap('New Delhi 110001', 5003);
  await see('New Delhi, 110001');
  expect(chosenAddress().shopify_address_id).toBe(5003);

  await tap('Edit address', 5003);
  await until(() => expect(openedPages()).toEqual(['AddressPage']));
  // The flag is set by the edit itself, before the page opens.
  expect(useFromHomeStore.getState().fromHome).toBe(true);
});

test('a guest of the map flow signs in without a redirect', async () => {
  turnMapFlowOn();
  drawBlock(Pincode);
  await tap('delivery date');
  await tap('Login to see your addresses');
  // The whole action is compared, so an added redirect would fail here.
  expect(heard.opened).toEqual([{action: 'OPEN_LOGIN_PAGE'}]);
});

const Stack = createStackNavigator();
/**
 * Index 1 puts the product on top, so the strip on the home page is mounted without focus.
 */
const atProduct = {index: 1, routes: [{name: 'Home'}, {name: 'Product'}]};

/** The home page comes only once the shopper has gone on to a product. */
const BehindProduct: typeof Pincode = (props) => (
  <NavigationContainer initialState={atProduct}>
    <Stack.Navigator>
      <Stack.Screen name="Home">{() => <Pincode {...props} />}</Stack.Screen>
      <Stack.Screen name="Product">{() => <Text>Glow Ball</Text>}</Stack.Screen>
    </Stack.Navigator>
  </NavigationContainer>
);

test('behind another page a missing pincode is guessed, but a known one is left alone', async () => {
  drawBlock(BehindProduct);
  await until(() => expect(stored().localPinCode).toBe('560001'));
  // The pincode is still marked as guessed, and a focused strip would move to 400001 as in the
  // first test. Without focus, a known pincode keeps the effect from deciding anew.
  await signInAs('ravi');
  await act(quietMoment);
  expect(stored().localPinCode).toBe('560001');
});
