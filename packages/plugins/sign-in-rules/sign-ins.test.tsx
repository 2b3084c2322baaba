/*
 * Plays the sign-ins by phone, Google and Facebook from the first tap or action to the stored
 * user. One shop is opened for the whole file, and the plugins are started together, so the tests
 * also show how they get along. Phone tests draw the page and type into it; social tests send the
 * action and answer the account chooser. The outcome is read from the user state, the messages
 * heard, the requests the shop received and the calls made to the SDKs, which are reset before
 * each test.
 */
import {act, screen, waitFor} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {getCart} from '#/commerce/cart/stored-cart';
import {heard, openScreen, quietMoment, send} from '#/commerce/cart-changes/testing';
import {fill} from '#/commerce/checkout/testing';
import {waysTaken} from '#/commerce/customer/test-account';
import {getUser} from '#/corvana-core/state/user';
import {identity} from '#/platform/identity';
import {verifyPhone} from '#/platform/identity/stand-in';
import {testPeople} from '#/platform/identity/test-people';
import * as permissions from '#/platform/permissions';
import {resetSdks, sdkCalls} from '#/platform/sdk';
import {choose, facebookStandIn, useChooser} from '#/platform/social-login/stand-in';
import {CustomOTPLogin} from '../custom-otp-login/phone-page';
import {blocksWithIds, edited, idsOf, startPlugins} from '../testing';
import {drawWithActions, openedData, openSignInShop, tapTwice, typeInto} from './testing';

const shop = await openSignInShop();
/**
 * shopify_multipass stands before growave. Both take social sign-ins, and the Facebook test
 * expects the first of them to win.
 */
const ids = ['firebase-otp-login', 'custom-otp-login', 'google-login', 'facebook-login', 'shopify_multipass', 'growave'];
await startPlugins(Object.fromEntries(ids.map((id) => [id, {}])));
beforeEach(resetSdks);

const SERVICE = 'POST /svc/codes/v2/project/:project/otp-login';
const patient = {timeout: 20_000};
const [asha, meera] = testPeople;
const {blocks} = CustomOTPLogin;
/**
 * Draws what lies inside the second block and everything after it; the first block is left out.
 */
const openPhonePage = () => drawWithActions([...blocks[1]!.innerBlocks!, ...blocks.slice(2)]);

/**
 * Ends when the code field is there. The button is tapped twice, so each test that uses this also
 * covers an impatient shopper.
 */
async function askFor(number: string) {
  openPhonePage();
  await typeInto('mobile-number', number);
  tapTwice('Send OTP');
  await screen.findByTestId('otp-field');
}

test('each way to sign in has one row, the phone first', () => {
  const page = edited('LoginOptions', {
    blocks: [{name: 'corvana/layout', clientId: 'login-layout', innerBlocks: blocksWithIds('email')}],
  });
  // The ids were started in the order phone, Google, Facebook, but the rows stand by the place
  // each plugin asks for.
  expect(idsOf({blocks: page.blocks?.[0]?.innerBlocks})).toEqual([
    'custom-otp-login',
    'corvana-facebook-Login',
    'corvana-google-Login',
    'email',
  ]);
});

test('whoever is left from an earlier attempt needs a code too, and a typed code is concluded once', patient, async () => {
  // Another number is verified before the page opens. It must not count for the number typed next.
  verifyPhone('+919123456789');
  await askFor('9876543210');
  await typeInto('otp-field', '000000');
  await waitFor(() => expect(heard.messages).toEqual(['Please enter correct OTP']));
  // The wrong code is cleared from the field, so the next one starts afresh.
  await waitFor(() => expect(screen.getByTestId<HTMLInputElement>('otp-field').value).toBe(''));
  // Seven digits arrive at once, one more than in the wrong code before, and still lead to a
  // single sign-in.
  await typeInto('otp-field', '1234567');
  await waitFor(() => expect(getUser()?.firstName).toBe('Asha'));
  // Gives a second conclusion time to show itself; counting at once could miss it.
  await act(quietMoment);
  // Covers the whole test, so the wrong code caused no request to the service either.
  expect(shop.requests(SERVICE)).toHaveLength(1);
  expect(sdkCalls('identity').filter(({method}) => method === 'signInWithPhone')).toHaveLength(1);
});

test('a code that was not sent is told, and the number stays for another try', patient, async () => {
  // Only the first call fails. If the second of the two taps got through, it would succeed and the
  // code field would appear.
  vi.spyOn(identity, 'signInWithPhone').mockRejectedValueOnce(new Error('Too many requests'));
  openPhonePage();
  await typeInto('mobile-number', '9876543210');
  tapTwice('Send OTP');
  await waitFor(() => expect(heard.messages).toEqual(['Unable to send otp']));
  await screen.findByText('Send OTP');
  expect(screen.queryByTestId('otp-field')).toBeNull();
  // The number is not typed again, so this works only if the field has kept it.
  tapTwice('Send OTP');
  await screen.findByTestId('otp-field');
});

test('a new number that the phone verifies by itself becomes a customer', patient, async () => {
  await askFor('9811111111');
  // No code is typed in this test; the verification comes from the phone alone.
  verifyPhone('+919811111111');
  await waitFor(() => expect(openedData()).toMatchObject({type: 'create-new-account'}));
  // What the opened page was given goes back with the form, so that the number stays tied to the
  // names and address typed.
  const _formData = {...openedData(), email: 'meera@velmora.example', first_name: 'Meera', last_name: 'Iyer'};
  await send('OTP_CREATE_USER', {}, openScreen({_formData}));
  // The form asks for no password, so an account gets one of eight word characters made for it.
  expect(shop.context().world.customers.at(-1)).toMatchObject({
    phone: '+919811111111',
    password: expect.stringMatching(/^\w{8}$/),
  });
  expect(getUser()?.firstName).toBe('Meera');
});

test("a number is not linked to another customer's e-mail address", async () => {
  // The phone number comes only with the token; the form adds the address that the account is to
  // be linked to.
  const link = (email: string) =>
    send(
      'OTP_CREATE_USER',
      {},
      openScreen({blockData: {firebase_token: 'local.+919000000002.1'}, _formData: {type: 'link-account', email}}),
    );
  await link('asha@velmora.example');
  // The refusal leaves nobody signed in, so the second attempt starts from the same state.
  expect([heard.messages, getUser()?.accessToken]).toEqual([['This email belongs to another account'], undefined]);
  await link('nila@velmora.example');
  expect(getUser()?.phone).toBe('+919000000002');
});

/**
 * Without a person the chooser is cancelled. Returns the page's state, in which the loading flag
 * can be read.
 */
async function signInWith(provider: string, person?: (typeof testPeople)[number]) {
  const page = openScreen();
  // Not awaited yet: the action ends only after the chooser is answered, so waiting here would
  // block for good.
  const signingIn = send(`LOGIN_USER_VIA_${provider}`, {}, page);
  await waitFor(() => expect(useChooser.getState().asking).toBeDefined());
  choose(person);
  await signingIn;
  return page.pageState;
}

test('Google gives a new customer her names', async () => {
  await signInWith('GOOGLE', meera);
  expect(getUser()).toMatchObject({email: 'meera@velmora.example', firstName: 'Meera', lastName: 'Iyer'});
});

test("after Facebook the cart is the customer's, and of two consumers only the first signs in", async () => {
  // The cart is filled before the sign-in, as a guest's, so its buyer can only come from the
  // sign-in.
  await fill(shop, 'tug-rope');
  await signInWith('FACEBOOK', asha);
  expect([getUser()?.firstName, getCart()?.buyerIdentity?.email]).toEqual(['Asha', 'asha@velmora.example']);
  // This address belongs to the second consumer, and no request means that it was passed over.
  expect(shop.requests('POST /apps/ssw/lite2/auth/glogin')).toEqual([]);
  expect(sdkCalls('firebase').map(({args}) => args[0])).toContain('user_logged_in');
});

test.each([
  ['GOOGLE', 'googleLoginLoading', undefined, []],
  ['FACEBOOK', 'facebookLoginLoading', asha, ['Something went wrong']],
])('a sign-in with %s that is cancelled or fails ends its spinner and goes nowhere', async (provider, flag, person, messages) => {
  // Both cases have a failing helper service. The cancelled one shows no message, since it stops
  // before asking for a token.
  shop.answer('POST /svc/helper/v2/:project/shopify/multipass', {status: 500});
  expect(await signInWith(provider, person)).toMatchObject({[flag]: false});
  expect([heard.messages, waysTaken(), getUser()?.accessToken]).toEqual([messages, [], undefined]);
});

test('an iPhone asks about tracking before Facebook opens, and whoever gets no token reads so', async () => {
  // Tracking is refused, so the shopper gets a hint and the Facebook SDK is not called at all.
  const answer = vi.spyOn(permissions, 'requestPermissions').mockResolvedValueOnce({tracking: 'blocked'});
  await send('LOGIN_USER_VIA_FACEBOOK', {}, openScreen());
  expect(heard.messages).toEqual(['To sign in with Facebook, allow tracking in the settings of your phone']);
  expect(sdkCalls('facebook-login')).toEqual([]);

  answer.mockResolvedValueOnce({tracking: 'granted'});
  // The dialog is completed but yields no token, which has to end in a message and not in silence.
  vi.spyOn(facebookStandIn, 'accessToken').mockResolvedValueOnce(null);
  await signInWith('FACEBOOK', asha);
  expect(sdkCalls('facebook-login')[0]?.args.at(-1)).toBe(true);
  // The hint from the first attempt is still in the list, so only the last message counts.
  expect([heard.messages.at(-1), getUser()?.accessToken]).toEqual(['Something went wrong', undefined]);
});
