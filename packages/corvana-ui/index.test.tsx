/*
 * Draws components taken from the library's index, as a plugin would import them, and checks what
 * a shopper sees and what the callbacks receive. Each test renders its own component, most of them
 * with the page that `testPage` supplies.
 */
import {fireEvent, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {testPage} from '#/commerce/product-lists/testing';
import * as library from './index';

const {BasicDetails, CartCouponBar, OfferCarousal, PopupLogin, Select} = library;
/**
 * `findByText` waits for the text, so a tap can follow one that has just opened something.
 */
const tap = async (text: string | RegExp) => fireEvent.click(await screen.findByText(text));

test('outside plugins find all 79 names', () => {
  // Types leave no value at run time and are not counted; an export that is undefined is dropped
  // by the filter and lowers the number.
  expect(Object.values(library).filter(Boolean)).toHaveLength(79);
});

test('the strip of offers shows its three cards', () => {
  render(<OfferCarousal />);
  expect(screen.getAllByText(/^EXTRA/)).toHaveLength(3);
});

test('the bar of a cart without a coupon opens the list of them', async () => {
  const onAction = vi.fn(async () => {});
  render(<CartCouponBar attributes={{}} onAction={onAction} />, testPage());
  await tap('Apply Coupon');
  expect(onAction).toHaveBeenCalledWith({action: 'OPEN_CART_COUPON_LIST'});
});

test('the login prompt tells which way the shopper goes', async () => {
  const attributes = {onLogin: vi.fn(), onGuest: vi.fn()};
  render(<PopupLogin attributes={attributes} />, testPage());
  await tap('LOGIN POPUP');
  await tap('Continue as Guest');
  // The order is login, then guest, so a call of the wrong one gives `[1, 0]`.
  expect([attributes.onLogin.mock.calls.length, attributes.onGuest.mock.calls.length]).toEqual([0, 1]);
});

test('a dropdown tells the value of the chosen option', async () => {
  const onChange = vi.fn();
  render(<Select placeholder="Pet" options={[{label: 'Dog', value: 'dog'}]} onChange={onChange} />, testPage());
  await tap('Select Pet');
  await tap('Dog');
  // Each call is listed with its arguments, so this also rules out a second call or the whole
  // option being passed.
  expect(onChange.mock.calls).toEqual([['dog']]);
});

test('the avatar follows the name that is typed', () => {
  render(<BasicDetails attributes={{}} />, testPage());
  // Throws unless the sign is there before a name is typed.
  screen.getByText('#');
  // The small accented letter shows that capitals are made beyond plain a to z.
  fireEvent.change(screen.getByLabelText('Full Name'), {target: {value: 'émile'}});
  expect(screen.queryByText('É')).not.toBeNull();
});
