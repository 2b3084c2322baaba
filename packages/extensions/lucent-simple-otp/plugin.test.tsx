import {act, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {heard, openScreen, send} from '#/commerce/cart-changes/testing';
import {onScreen, waysTaken} from '#/commerce/customer/test-account';
import {useAccountDetailUpdateV2} from '#/commerce/sign-in/forms/use-account-details-form';
import {submitDetails} from '#/commerce/sign-in/one-time-code/account-details';
import {getUser} from '#/corvana-core/state/user';
import type {AnyRecord, CoreDispatchAction} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {drawWithActions, openedData, openSignInShop, tapTwice, typeInto} from '#/plugins/sign-in-rules/testing';
import {lucentPlugin} from './plugin';
import {verifyEmail} from './sending';

const shop = await openSignInShop();
lucentPlugin.activate({id: lucentPlugin.id, settings: {shop_name: 'velmora', phone_number_digit_count: 10}});

const SERVICE = 'POST /svc/codes/simplyotplogin/v5/otp';
const patient = {timeout: 20_000};

async function askFor(number: string) {
  drawWithActions([{name: 'corvana/otp-login', clientId: 'card', attributes: {}}]);
  await typeInto('mobile-number', number);
  tapTwice('Receive OTP');
}

test('a double tap sends one code; a wrong one is told, the right one signs in', patient, async () => {
  await askFor('9876543210');
  await typeInto('otp-field', '000000');
  await screen.findByText('Invalid OTP');
  expect(heard.messages).toEqual([]);
  await typeInto('otp-field', '123456');
  await waitFor(() => expect(getUser()?.firstName).toBe('Asha'));
  expect(shop.requests(SERVICE)).toHaveLength(3);
});

test.each([
  ['refused', () => Object.assign(shop.context().world, {refusesNewNumbers: true}), 'No customer found.'],
  ['lost', () => shop.answer(SERVICE, {status: 500}), 'Unable to send otp'],
])('a sending that is %s keeps the number and says so once', patient, async (_, prepare, text) => {
  prepare();
  await askFor('9811111111');
  await waitFor(() => expect(heard.messages).toEqual([text]));
  expect(screen.getByTestId<HTMLInputElement>('mobile-number').value).toBe('9811111111');
});

test('a check that is lost says so in words for the shopper', patient, async () => {
  await askFor('9876543210');
  await screen.findByTestId('otp-field');
  shop.answer(SERVICE, {status: 500});
  await typeInto('otp-field', '123456');
  await screen.findByText('Unable to verify otp!');
});

test(
  "a new number leads to the account form, which answers the service's refusal and then makes the account",
  patient,
  async () => {
    await askFor('9811111111');
    await typeInto('otp-field', '123456');
    await waitFor(() => expect(openedData()).toMatchObject({phone: '+919811111111', phone_disabled: true, email: ''}));
    const submit = (email: string) =>
      submitDetails(
        {firstName: 'Meera', lastName: 'Iyer', phone: '+919811111111', email},
        {onAction: handleAction, blockData: openedData()},
      );

    expect([await submit(''), await submit('asha@velmora.example')]).toEqual([
      'All fields are mandatory',
      'This email belongs to another account',
    ]);
    expect([getUser()?.accessToken, heard.messages]).toEqual([undefined, []]);
    expect(await submit('meera@velmora.example')).toBeUndefined();
    expect(getUser()).toMatchObject({firstName: 'Meera', phone: '+919811111111'});
  },
);

test('an account that is made without a sign-in is not told as a success', patient, async () => {
  await askFor('9811111111');
  await typeInto('otp-field', '123456');
  await waitFor(() => expect(openedData()).toMatchObject({phone: '+919811111111'}));
  const defaultValues = {first_name: 'Meera', last_name: 'Iyer', phone: '+919811111111', email: 'meera@velmora.example'};
  const props = {onAction: handleAction, blockData: openedData()};
  const form = onScreen(() => useAccountDetailUpdateV2({defaultValues, props}));
  shop.answer('customerAccessTokenCreateWithMultipass', {status: 500}, 2);
  await act(() => form.current.handleSubmit());
  expect([getUser()?.accessToken, heard.messages]).toEqual([undefined, ['Something went wrong']]);
});

async function openCodePage(email: string) {
  await send('LUCENT_REQUEST_EMAIL_OTP', {}, openScreen({_formData: {email}}));
  const form: AnyRecord = {};
  const {pageState} = openScreen({blockData: openedData(), _formData: form});
  function coreDispatch(change: CoreDispatchAction) {
    if (change.type === 'SET_VALUE') Object.assign(change.parent ? form : pageState, {[change.name]: change.value});
  }
  const run = (action: string, typed?: AnyRecord) => Object.assign(form, typed) && send(action, {}, {pageState, coreDispatch});
  return {form, run};
}

test('the third wrong mailed code leads back', async () => {
  const {form, run} = await openCodePage('asha@velmora.example');
  const after: unknown[] = [];
  for (const otp of ['1', '2', '3']) {
    await run('LUCENT_VERIFY_EMAIL_OTP', {otp});
    after.push([form.otp, waysTaken()]);
  }
  expect(after).toEqual([
    ['', []],
    ['', []],
    ['', ['GO_BACK']],
  ]);
  expect(heard.messages).toEqual(Array(3).fill('Incorrect OTP please try again'));
});

test('after a resend the account is made with the id that was verified', async () => {
  const {run} = await openCodePage('meera@velmora.example');
  await Promise.all([run('LUCENT_REQUEST_EMAIL_OTP'), run('LUCENT_REQUEST_EMAIL_OTP')]);
  expect(shop.requests(SERVICE)).toHaveLength(2);
  await run('LUCENT_VERIFY_EMAIL_OTP', {otp: '123456'});
  const _formData = {first_name: 'Meera', last_name: 'Iyer', email: 'meera@velmora.example', phone: {formated: '+919811111111'}};
  await send('LUCENT_UPDATE_USER', {}, openScreen({blockData: openedData(), _formData}));
  expect(getUser()).toMatchObject({email: 'meera@velmora.example', phone: '+919811111111'});
});

test.each([
  ['a.b+c@shop.co.in', true],
  ['"a b"@[10.0.0.1]', true],
  ['a..b@shop.in', false],
  ['a@shop.i', false],
  [' a@shop.in', false],
])('%s is an address: %s', (text, expected) => {
  expect(verifyEmail(text)).toBe(expected);
});
