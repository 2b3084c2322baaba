/** For the tests: what happens on a day, by the shopper's hand, on their other devices and to the line. */
import {act, fireEvent, screen} from '@testing-library/react';
import {onTestFinished, vi} from 'vitest';
import type {Shop} from '#/../local-shop/shop';
import {removeAddress} from '#/../local-shop/storefront/address-book';
import {pick, type Random} from '#/commerce/cart/random-changes/random';
import {getCart} from '#/commerce/cart/stored-cart';
import {finish} from '#/platform/payment/stand-in';
import {isMapFlow} from '../../addresses/flow';
import {useAttempt} from '../attempt/state';
import {add, FOOD} from '../testing';
import type {Line} from './bad-line';
import type {Judge} from './judge';
import {goHome, openApp, openCart, pageInFront, placeOnCard} from './pages';
import {correctionOf, placeIn} from './places';
import {isCovered, isPaying, openShopper, wait} from './shopper';

interface Day {
  shop: Shop;
  random: Random;
  line: Line;
  judge: Judge;
  /** To pay. */
  method: string;
}

export function openDay({shop, random, line, judge, method}: Day) {
  const {note} = judge;
  const shopper = openShopper(random, judge, method);
  const visibility = vi.spyOn(document, 'visibilityState', 'get');
  onTestFinished(() => visibility.mockRestore());
  const customer = shop.context().world.customers.find(({email}) => email === 'asha@velmora.example')!;
  for (const [place, name] of ['Home', 'Office', 'Delhi'].entries()) {
    Object.assign(customer.addresses[place]!, {address1: `${name} v0`, address2: undefined});
  }
  const first = [...customer.addresses];
  openApp(judge.hear);

  async function fillCart() {
    line.mend();
    goHome();
    await add(shop, FOOD);
    openCart();
    await wait(1000);
    shopper.chooseMethod();
    await wait(5000);
  }

  function correct() {
    const address = pick(random, customer.addresses);
    const corrected = correctionOf(address.address1);
    note(`elsewhere ${address.address1} becomes ${corrected}`);
    address.address1 = corrected;
  }

  function remove() {
    const address = pick(random, customer.addresses);
    // On the map an address that was just saved stays until a list has held it: a new one can be listed late.
    if (customer.addresses.length < 2 || (isMapFlow() && !first.includes(address))) return;
    removeAddress(customer, address);
    judge.delete(address.address1);
  }

  function show(state: DocumentVisibilityState) {
    visibility.mockReturnValue(state);
    document.dispatchEvent(new Event('visibilitychange'));
  }

  async function leaveApp() {
    note('leaves the app');
    act(() => show('hidden'));
    await wait(pick(random, [0, 1000, 10_000]));
    if (random(2) === 0) correct();
    note('comes back');
    const isInHaste = random(3) === 0;
    act(() => {
      show('visible');
      if (isInHaste) shopper.press();
    });
  }

  async function endPayment(outcome = pick(random, ['close', 'close', 'pay'] as const)) {
    judge.lookAtCart();
    note(`payment: ${outcome}`);
    await act(async () => void finish(outcome));
    await wait(10_000);
  }

  const spoilLine = () => note(line.spoil());
  const elsewhere = [leaveApp, correct, spoilLine];
  const {press, choose, openNewAddress, openSavedAddress, saveAddress, leavePage} = shopper;
  const open = [openNewAddress, openNewAddress, openSavedAddress, openSavedAddress];
  const onCart = [...elsewhere, spoilLine, choose, choose, ...open, press, press, press];
  function possible() {
    if (isPaying()) return [...elsewhere, endPayment, endPayment];
    if (isCovered()) return elsewhere;
    return pageInFront() === 'Address' ? [spoilLine, saveAddress, saveAddress, saveAddress, leavePage] : onCart;
  }

  return {
    fillCart,

    async step() {
      if (!getCart() && !useAttempt.getState().isRunning) {
        judge.startCart();
        await fillCart();
      }
      await shopper.readMessages();
      await (random(25) === 0 ? remove : pick(random, possible()))();
      await wait(pick(random, [0, 250, 500, 1000, 2000, 4000, 8000, 12_000]));
    },

    /** When all is well again it must be possible to order, to the address as the account has it. */
    async orderAtLast() {
      note('all is well');
      line.mend();
      if (isPaying()) await endPayment('close');
      act(() => show('visible'));
      // By then a request without an answer has been given up.
      await wait(60_000);
      if (isPaying()) await endPayment('close');
      const before = judge.ordered.length;
      const isOrdered = () => !getCart() || judge.ordered.length > before;
      for (let tries = 0; tries < 6 && !isOrdered(); tries++) {
        await shopper.readMessages();
        // It can have opened late.
        if (pageInFront() === 'Address') leavePage();
        const retry = screen.queryByText('RETRY');
        if (retry) fireEvent.click(retry);
        else if (placeOnCard()) press();
        else await choose();
        await wait(12_000);
      }
      judge.hold(isOrdered(), `nothing can be ordered: ${document.body.textContent}`);
      const present = customer.addresses.map(({address1}) => placeIn(address1));
      const [to = present[0]] = judge.ordered.slice(before);
      judge.hold(present.includes(to), `ordered to ${to}, the account has ${present.join(', ')}`);
      if (isPaying()) await endPayment('close');
    },
  };
}
