/*
 * Drives the login, registration, reset and profile forms as a user would, by placeholders, button
 * names and visible words, against one test shop opened before the tests run. The checks look at
 * what comes out: messages at the fields, messages in `heard`, the user in the state and the
 * requests that the shop has received.
 */
import {fireEvent, render, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {heard} from '#/commerce/cart-changes/testing';
import {openAccountShop, Screen, signInAs} from '#/commerce/customer/test-account';
import {asha} from '#/commerce/customer/testing';
import {getUser} from '#/corvana-core/state/user';
import type {BlockViewProps} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import MyAccountEdit from '../account/profile-edit.later';
import Login from './login.later';
import Register from './register.later';
import ResetPassword from './reset-password.later';

const shop = await openAccountShop();
/**
 * `getByRole` throws unless exactly one button bears the name, so a press also proves that the
 * button shows its words at that moment.
 */
const press = (name: string) => fireEvent.click(screen.getByRole('button', {name}));
/**
 * Replaces the whole value of each named field and leaves the others alone. The later steps of the
 * registration test rely on that and fill in only what changes.
 */
function fill(fields: Record<string, string>) {
  for (const [field, value] of Object.entries(fields)) fireEvent.change(screen.getByPlaceholderText(field), {target: {value}});
}

test('the sign-in asks for what is missing, and takes an address with blanks around it', async () => {
  render(<Login />, {wrapper: Screen});
  press('Login');
  await screen.findByText('Please enter your email address');
  // The blanks are the point here: signing in has to work in spite of them.
  fill({Email: ` ${asha.email} `, Password: asha.password});
  press('Login');
  await waitFor(() => expect(getUser()?.firstName).toBe('Asha'));
});

test('the registration marks a taken e-mail address at its field, and a short password not', async () => {
  render(<Register />, {wrapper: Screen});
  fill({'First Name': 'Max', 'Last Name': 'Rao', Email: 'max@velmora.example', Password: 'a', 'Confirm Password': 'b'});
  press('Register');
  await screen.findByText('Please agree to the Terms of Service');
  // The passwords "a" and "b" differ already, yet this message comes only after the terms have
  // been agreed to.
  expect(screen.queryByText('Passwords do not match')).toBeNull();
  fireEvent.click(screen.getByText('I agree to the Terms of Service'));
  press('Register');
  await screen.findByText('Passwords do not match');
  // Both refusals so far came from the form itself, so the shop has seen no request.
  expect(shop.requests()).toEqual([]);

  fill({'Confirm Password': 'a'});
  press('Register');
  // With equal passwords the form lets the request go. The complaint about the length is then
  // heard as a general message and marks no field.
  await waitFor(() => expect(heard.messages).toEqual([expect.stringMatching(/short/)]));
  await screen.findByText('Register');
  expect(screen.queryByText('This email is already registered')).toBeNull();

  fill({Email: asha.email, Password: 'long-leash', 'Confirm Password': 'long-leash'});
  press('Register');
  await screen.findByText('This email is already registered');
});

test('"Reset Link Sent" shows only when the shop has taken the request', async () => {
  render(<ResetPassword />, {wrapper: Screen});
  shop.answer('customerRecover', {body: {errors: [{message: 'Throttled'}]}});
  fill({Email: asha.email});
  // Keeps the answer back until `release` is called, so the busy state can be looked at without a
  // race.
  const release = shop.hold('customerRecover');
  press('Reset Password');
  // The button has lost its words while it is busy, and takes no press.
  await waitFor(() => expect(screen.getAllByText('Reset Password')).toHaveLength(1));
  release();
  // The words stand twice when the form is idle, as heading and on the button, and once while it
  // is busy. Comparing both values in one wait makes sure that the message has come and the button
  // is back.
  await waitFor(() => expect([heard.messages, screen.getAllByText('Reset Password').length]).toEqual([['Throttled'], 2]));
  // The prepared error served the first request only, so the same address now goes through without
  // being typed again.
  press('Reset Password');
  await screen.findByText('Reset Link Sent');
});

test('the profile form checks its fields, and sends no phone number', async () => {
  await signInAs('asha');
  render(<MyAccountEdit {...({onAction: handleAction} as BlockViewProps)} />, {wrapper: Screen});
  fill({'Last Name': ''});
  press('Update account');
  await screen.findByText('Last name is required');
  fill({'Last Name': 'Menon'});
  press('Update account');
  await waitFor(() => expect(getUser()?.lastName).toBe('Menon'));
  // The list must hold exactly one update: the first press stopped at the empty last name and sent
  // nothing.
  expect(shop.requests('customerUpdate').map(({variables}) => variables?.customer)).toEqual([
    {firstName: 'Asha', lastName: 'Menon', email: asha.email},
  ]);
});
