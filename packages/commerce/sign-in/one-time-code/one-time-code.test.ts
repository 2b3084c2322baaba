/*
 * Runs the sign-ins by code and the account details form against a local shop and a fake code
 * provider. The provider is a record of handlers that a test fills in; filters registered once
 * pass the requests on to it. The hooks are rendered and driven through act, then checked by their
 * state, by the messages the shopper heard and by the ways taken afterwards.
 */
import {act, waitFor} from '@testing-library/react';
import {beforeEach, expect, test} from 'vitest';
import {giveMultipassToken} from '#/../local-shop/storefront/tokens';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {getUser} from '#/corvana-core/state/user';
import type {AnyRecord} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {HttpError} from '#/platform/http';
import {heard} from '../../cart-changes/testing';
import {onScreen, openAccountShop, waysTaken} from '../../customer/test-account';
import {asha} from '../../customer/testing';
import {useAccountDetailUpdateV2} from '../forms/use-account-details-form';
import {useEmailOtpLogin} from './use-email-otp-login';
import {useOtpLogin} from './use-otp-login';

const shop = await openAccountShop();
let provider: Record<string, ((request: AnyRecord) => unknown) | undefined> = {};
beforeEach(() => {
  provider = {};
});
/**
 * The handler is looked up at the time of the request, so replacing provider in a test takes
 * effect without a new filter. Without a handler the very same request object goes back, which
 * submitDetails recognises by identity as "no provider".
 */
const ask = (name: string) => (request: AnyRecord) => (provider[name] ? provider[name](request) : request);
// Three requests over two channels make six filters. Phone and email share a handler, so "send" in
// a test serves both.
for (const request of ['send', 're-send', 'verify'])
  for (const channel of ['phone', 'email']) addFilter(`corvana-${request}-${channel}-otp`, 'test', ask(request));
addFilter('corvana-submit-account-details', 'test', ask('details'));
/**
 * Makes a fresh token for Asha's address at each call, in the shape of a provider's successful
 * answer.
 */
const pass = () => ({multipassToken: giveMultipassToken(shop.context(), asha.email)});

test('by phone: wrong codes are counted, the right one of the latest sending signs in, and the number entry comes back', async () => {
  provider = {
    send: async () => ({data: 'first'}),
    're-send': async () => ({data: 'second'}),
    // The match needs the number, the answer of the latest sending and the code together. Before
    // the resend, "1234" is joined with "first" and fails; after it, with "second", it passes.
    // "0000" gets an error without a message.
    verify: async ({phone, otpCode, otpResponse}) =>
      `${phone} ${otpResponse} ${otpCode}` === '+919876543210 second 1234'
        ? pass()
        : {error: otpCode === '0000' ? {} : {message: 'Wrong'}},
  };
  const login = onScreen(() => useOtpLogin({handleAction, redirectAction: {action: 'TEST_REDIRECT'}}));
  // An empty number is refused with the one message expected below.
  await act(() => login.current.sendCode(''));
  await act(() => login.current.sendCode('+919876543210'));
  for (const code of ['0000', '1234']) await act(() => login.current.verifyCode(code));
  expect(login.current).toMatchObject({currentStep: 'verify', verifyStatus: 'error', failedAttemptCount: 2, otpCode: ''});
  expect(login.current.verifyErrorMessage).toEqual({message: 'Wrong'});
  expect(heard.messages, 'what the card says').toEqual(['Please enter valid mobile number']);

  await act(() => login.current.resendCode('+919876543210'));
  await act(() => login.current.verifyCode('1234'));
  expect(login.current).toMatchObject({currentStep: 'done', failedAttemptCount: 0, resendCount: 1});
  expect([getUser()?.email, waysTaken()]).toEqual([asha.email, ['TEST_REDIRECT']]);
  // The step goes from "done" back to "send" by itself a little later, so this has to wait.
  await waitFor(() => expect(login.current).toMatchObject({currentStep: 'send', resendCount: 0, canResend: true}));
});

test('by phone: a new code is sent also while the last one is being checked, and each of the two only once', async () => {
  const asked: string[] = [];
  // Holds the resolver of the latest request. The resend is asked after the check, so answering
  // settles the resend and leaves the check pending.
  let answer = (_: AnyRecord) => {};
  const answerOf = (request: string) => () => {
    asked.push(request);
    return new Promise((resolve) => (answer = resolve));
  };
  provider = {verify: answerOf('verify'), 're-send': answerOf('re-send')};
  const login = onScreen(() => useOtpLogin({handleAction}));
  await act(() => login.current.sendCode('+919876543210'));
  // Both rounds start a check and a resend while the first pair is still open. The second pair
  // must be dropped, so asked ends with one entry of each kind.
  for (const _ of ['first', 'second']) {
    act(() => void login.current.verifyCode('1234'));
    act(() => void login.current.resendCode('+919876543210'));
  }
  await act(async () => answer({data: 'next'}));
  expect([asked, login.current.resendStatus]).toEqual([['verify', 're-send'], 'success']);
});

test('by phone: one wrong code too many takes away the card that would say so, and is told', async () => {
  provider = {verify: () => ({error: {message: 'Wrong'}})};
  const login = onScreen(() => useOtpLogin({handleAction}));
  await act(() => login.current.sendCode('+919876543210'));
  for (const code of ['1', '2']) await act(() => login.current.verifyCode(code));
  // Two wrong codes are left to the card. The third is told as a message.
  expect(heard.messages).toEqual([]);
  await act(() => login.current.verifyCode('3'));
  expect(heard.messages).toEqual(['Wrong']);
});

test('a code service that fails is not read out with its address', async () => {
  // The error's own message contains the service's address, which must not show up in what the
  // shopper reads.
  const failure = new HttpError('POST https://codes.example/verify: 500', 500, 'Internal error');
  provider = {send: () => Promise.reject(failure), verify: () => Promise.reject(failure)};
  const byMail = onScreen(() => useEmailOtpLogin({handleAction}));
  await act(() => byMail.current.sendCode(asha.email));
  // The same failure as an answer instead of a rejection, since the two take different roads
  // through the hook.
  provider.send = () => ({error: failure});
  await act(() => byMail.current.sendCode(asha.email));
  expect(heard.messages).toEqual(['Something went wrong', 'Something went wrong']);
  const byPhone = onScreen(() => useOtpLogin({handleAction}));
  await act(() => byPhone.current.verifyCode('1234'));
  expect(byPhone.current.verifyErrorMessage).toMatchObject({message: 'Something went wrong'});
});

// The columns are the case, the provider's answer, the status after sending, the messages and the
// ways taken. An error object without a message is told as JSON, here {"code":7}. Where the answer
// leads on to another screen, the status stays "loading".
test.each<[string, () => unknown, string, string[], string[]]>([
  ['a code', () => ({data: {id: 1}}), 'success', [], []],
  ['an error', () => ({error: {code: 7}}), 'error', ['{"code":7}'], []],
  ['an exception', () => Promise.reject(new Error('No line')), 'error', ['No line'], []],
  ['a token', () => ({data: pass()}), 'loading', [], ['GO_TO_HOME', 'OPEN_HOME']],
  [
    'an action',
    () => ({data: {nextStep: 'custom_action', customAction: {action: 'TEST_REDIRECT'}}}),
    'loading',
    [],
    ['TEST_REDIRECT'],
  ],
])('by e-mail: the provider answers the sending with %s', async (_, send, sendStatus, messages, ways) => {
  provider = {send};
  const login = onScreen(() => useEmailOtpLogin({handleAction}));
  await act(() => login.current.sendCode(asha.email));
  expect([login.current.sendStatus, heard.messages, waysTaken()]).toEqual([sendStatus, messages, ways]);
});

// The second case answers "Lost" unless otpId 7 from the block data arrives in extraData. The last
// one checks that the thrown "No line" is not shown.
test.each<[string, (typeof provider)[string], string]>([
  ['no provider', undefined, 'Something went wrong'],
  [
    'a provider that takes them',
    ({extraData}) => ((extraData as AnyRecord).otpId === 7 ? undefined : {error: 'Lost'}),
    'User has been registered successfully',
  ],
  ['a provider that refuses them', () => ({error: 'Phone is taken'}), 'Phone is taken'],
  ['a provider that throws', () => Promise.reject(new Error('No line')), 'Something went wrong'],
])('account details for %s', async (_, details, message) => {
  provider = {details};
  const defaultValues = {email: asha.email, first_name: 'Asha', last_name: 'Rao', phone: '+919876543210'};
  const form = onScreen(() => useAccountDetailUpdateV2({defaultValues, props: {onAction: handleAction, blockData: {otpId: 7}}}));
  await act(() => form.current.handleSubmit());
  expect(heard.messages).toEqual([message]);
});
