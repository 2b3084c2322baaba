/*
 * Checks saving a profile or password against a test store, at awkward moments: during a token
 * renewal, after a sign-out, on failure and after leaving the form. Outcomes are read from the
 * signed-in user, the messages heard and the navigation actions taken.
 */
import {act, renderHook} from '@testing-library/react';
import {expect, test} from 'vitest';
import {getUser} from '#/corvana-core/state/user';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {heard, leavePage, quietMoment, send} from '../../cart-changes/testing';
import {onScreen, openAccountShop, signInAs, waysTaken} from '../test-account';
import {savePassword, saveProfile} from './update-customer';
import {useUserProfile} from './use-user-profile';

const shop = await openAccountShop();

test('name and password are changed while the token is being renewed, and she stays signed in', async () => {
  await signInAs('asha');
  const profile = onScreen(() => useUserProfile({onAction: handleAction}));
  act(() => profile.current.setNewFirstName('Aasha'));
  // Both start together, so the update may hold a token that the renewal is just ending.
  await act(() => Promise.all([send('CHECK_LOGIN_EXPIRED'), profile.current.updateProfile()]));
  // The name was saved before this, and `profile.current` is read anew after each `act`, so
  // `changePassword` sees the entries just set.
  act(() => {
    profile.current.setNewPassword('new-collar');
    profile.current.setConfirmPassword('new-collar');
  });
  await act(() => profile.current.changePassword());
  // Asks for the sign-in status after the password change, which would show a lost token.
  await send('CHECK_LOGIN_STATUS');
  expect(heard.messages).toEqual(['Profile updated successfully', 'Password Changed Successfully']);
  expect([getUser()?.firstName, waysTaken()]).toEqual(['Aasha', ['GO_BACK', 'GO_BACK']]);
});

test('an answer that comes after the sign-out does not sign her in again', async () => {
  await signInAs('asha');
  // Holds back the store's answer so that the sign-out can come before it.
  const release = shop.hold('customerUpdate');
  const saved = saveProfile({firstName: 'Aasha'}, handleAction);
  // Gives the request time to go out first; the sign-out should meet one already under way.
  await quietMoment();
  await send('LOGOUT');
  release();
  await saved;
  // The one navigation is that of the sign-out. A late answer adds no GO_BACK and restores no
  // user.
  expect([getUser(), waysTaken()]).toEqual([null, ['GO_TO_HOME']]);
});

test('a change that fails says why and leaves the screen open', async () => {
  await signInAs('asha');
  await saveProfile({email: 'ravi@velmora.example'}, handleAction);
  // The confirmation differs from the password, which gives the second message below.
  await savePassword('new-collar', '', handleAction);
  // Set after the first save, which needs the store's real refusal of a taken email.
  shop.answer('customerUpdate', {status: 500});
  expect(await saveProfile({firstName: 'Aasha'}, handleAction)).toMatchObject({status: 'fail', data: {status: 500}});
  expect(heard.messages).toEqual([
    expect.stringMatching(/taken/),
    'Passwords do not match please try again',
    'Something went wrong, please try again.',
  ]);
  expect([getUser()?.firstName, waysTaken()]).toEqual(['Asha', []]);
});

test('an answer that comes after she has left the form takes no other screen away', async () => {
  await signInAs('asha');
  const {result} = renderHook(() => useUserProfile({onAction: handleAction}));
  const saved = result.current.updateProfile();
  // She leaves while the save is still waiting, so its GO_BACK would close another screen. The
  // message is still shown.
  leavePage();
  await saved;
  expect([heard.messages, waysTaken()]).toEqual([['Profile updated successfully'], []]);
});
