/*
 * Checks nextStep as a table: each row changes a few fields of a cart that is ready to order and
 * names the step expected. Rows with several troubles at once pin down which of them wins.
 */
import {expect, test} from 'vitest';
import {nextStep} from './next-step';

/**
 * Taken from the function's parameter, since next-step does not export this type.
 */
type CartState = Parameters<typeof nextStep>[0];

const fit: CartState = {
  isPaidAtStore: false,
  isChanging: false,
  isBeingOrdered: false,
  customer: 'known',
  addresses: 'known',
  address: 'known',
  methods: 'known',
};

/**
 * Without an argument waitsFor is undefined, which toEqual treats like an absent key; the row for
 * the store's checkout leaves it out altogether.
 */
const order = (waitsFor?: string) => ({shows: 'order', waitsFor});
const logIn = (waitsFor?: string) => ({shows: 'log in', waitsFor});
const retry = (question: string) => ({shows: 'retry', question});

test.each<[string, Partial<CartState>, object]>([
  ['all is known', {}, order()],
  ['the fees are being asked for', {isChanging: true}, order('cart')],
  ['the order is being placed', {isBeingOrdered: true}, order('order')],
  ['the cart changes while it is ordered', {isBeingOrdered: true, isChanging: true}, order('cart')],

  ['a guest has come', {customer: 'none', addresses: 'awaited', address: 'none'}, logIn()],
  ['a guest changes the cart', {customer: 'none', isChanging: true}, logIn('cart')],
  ['a sign-in is on its way to the cart', {customer: 'awaited'}, logIn('customer')],
  ['a sign-in has not reached the cart', {customer: 'missing', addresses: 'missing'}, retry('customer')],

  ['the addresses did not come', {addresses: 'missing', address: 'none'}, retry('addresses')],
  ['the addresses are awaited', {addresses: 'awaited', address: 'none'}, order('addresses')],
  ['there is no address', {address: 'none', methods: 'missing'}, {shows: 'choose address'}],
  ['an address is on its way to the cart', {address: 'awaited'}, order('address')],
  ['the cart still has the earlier address', {address: 'missing', methods: 'missing'}, retry('address')],

  ["a coupon's methods are awaited", {methods: 'awaited'}, order('methods')],
  ["a coupon's methods did not come", {methods: 'missing', address: 'awaited'}, retry('methods')],

  ['the store takes the payment', {isPaidAtStore: true, customer: 'missing'}, {shows: 'store checkout'}],
])('when %s', (_, state, step) => {
  // The row's fields overwrite those of the ready cart. With methods "missing" and address
  // "awaited", the retry for the methods is expected, as a missing answer comes before any wait.
  expect(nextStep({...fit, ...state})).toEqual(step);
});
