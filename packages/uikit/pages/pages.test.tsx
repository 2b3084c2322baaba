/*
 * Draws the kit's screens by their public names and works them as a shopper would: fill fields by
 * placeholder, tap buttons by caption, then compare callbacks, sent actions or the text on the
 * screen. Several sign-in screens share one table of callbacks.
 */
import {screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {CorvanaText} from '../primitives/corvana-text';
import {draw, fill, openKitPages, type Placed, shownText, tap} from '../test-page';
import * as kit from './components';

await openKitPages();

// Each row gives the screen, its plain props, then two maps from the name of a callback to a text:
// the placeholder of the field or the caption of the button that should set it off.
test.each<[Placed['View'], object, Record<string, string>, Record<string, string>]>([
  [
    kit.Login,
    {},
    {onChangeUsername: 'Username or Email', onChangePassword: 'Password'},
    {onLogin: 'Login', onForgetPassword: 'Forget Password?', onCreateAccount: 'SIGN UP'},
  ],
  [
    kit.SignUp,
    {},
    {
      onChangeUsername: 'Username*',
      onChangeEmail: 'Email*',
      onChangePassword: 'Password*',
      onChangeRePassword: 'Repeat Password*',
    },
    {onRegister: 'Register', onLogin: 'SIGN IN'},
  ],
  [kit.ForgotPassword, {isSuccessSubmit: false}, {onEmailChange: 'Email Id'}, {onEmailSubmit: 'Submit'}],
  [kit.ForgotPassword, {}, {}, {onLogin: 'Login'}],
  [kit.InitialScreen, {}, {}, {skipAction: 'SKIP', loginAction: 'Login', createAccountAction: 'Create Account'}],
  [kit.Account, {signedIn: true}, {}, {logoutAction: 'Logout'}],
])('each control of form %# calls its own callback', async (View, props, fields, buttons) => {
  const called: string[] = [];
  // Fields come before buttons here, as in the two loops below. The comparison at the end
  // therefore also proves that a control calls its callback once and no other one.
  const names = [...Object.keys(fields), ...Object.keys(buttons)];
  await draw(View, {}, {...props, ...Object.fromEntries(names.map((name) => [name, () => called.push(name)]))});
  for (const placeholder of Object.values(fields)) fill(placeholder, 'x');
  for (const label of Object.values(buttons)) await tap(label);
  expect(called).toEqual(names);
});

test('the code step does not inherit the typed number', async () => {
  await draw(kit.OtpLogin);
  fill('Mobile Number', '98');
  await tap('Send OTP');
  expect(screen.getByPlaceholderText<HTMLInputElement>('Enter OTP').value).toBe('');
  // Login ends the code step, and the screen is back at the number.
  await tap('Login');
  expect(shownText()).toContain('Send OTP');
});

test('the welcome skips and signs in; the details show an initial and send nothing typed', async () => {
  const welcome = await draw(kit.Onboarding, {skipAction: {action: 'LATER'}, corvanaAction: {action: 'NOW'}});
  for (const words of ['Skip', 'Login']) await tap(words);
  expect(welcome.sent).toEqual([{action: 'LATER'}, {action: 'NOW'}]);
  const details = await draw(kit.BasicDetails, {corvanaAction: {action: 'SAVE'}});
  fill('Full Name', 'eva');
  await tap('Save & Continue');
  // The typed 'eva' yields the initial E, while the action goes out without any params.
  expect([screen.getByText('E').textContent, details.sent]).toEqual(['E', [{action: 'SAVE'}]]);
});

test("an order's head tracks its first parcel at the address that plugins give, above their footers", async () => {
  // Appends the order's name, so `?of=A` shows that the filter was handed the `node` and not the
  // `blockData` around it.
  addFilter('shopify-order-track-url', 'test', (url: string, {order}: {order: {name: string}}) => `${url}?of=${order.name}`);
  addFilter('corvana-order-detail-footer', 'test', () => [() => <CorvanaText>Need help?</CorvanaText>]);
  const orderFulfillment = [{trackingInfo: [{url: 'https://parcels.example/', number: 123}]}];
  const onAction = vi.fn();
  await draw(kit.OrderDetailHeader, {orderId: 7, numberOfItems: 2, orderFulfillment}, {onAction, blockData: {node: {name: 'A'}}});
  await tap('Track order - #123');
  expect(onAction).toHaveBeenCalledExactlyOnceWith({
    type: 'TRACK_ORDER',
    params: {url: 'https://parcels.example/?of=A', orderId: 7},
  });
  // The pattern also checks the order: the footer's text comes after the line with the count.
  expect(shownText()).toMatch(/Order Id: #7 \(2 Items\).*Need help\?/);
});

test('an order shows the buttons of its status, and each address under its title', async () => {
  // An address with a city alone must add nothing else: the title, the city and the next title
  // follow each other directly in the pattern.
  await draw(kit.OrderDetail, {status: 'Pending payment', ShippingAddress: {city: 'Pune'}, billingAddress: {city: 'Goa'}});
  expect(shownText()).toMatch(/PENDING PAYMENT.*Complete OrderCancel Order.*Shipping AddressPuneBilling AddressGoa/);
});

test('the demonstration cart lists its products, and unfolds its totals', async () => {
  await draw(kit.WooCommerceCart, {products: [{title: 'Rope'}], totalAmount: '₹9'});
  // The totals stay out of the shown text until the line with the sum is tapped.
  expect(shownText()).not.toContain('Amount Payable');
  await tap('Total: ₹9');
  expect(shownText()).toMatch(/Rope.*Amount Payable/);
});
