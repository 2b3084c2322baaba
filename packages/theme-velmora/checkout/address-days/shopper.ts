/** For the tests: what happens on a day, to the shopper's addresses and by their hand. */
import {act, cleanup, fireEvent, screen} from '@testing-library/react';
import {onTestFinished, vi} from 'vitest';
import type {Shop} from '#/../local-shop/shop';
import {removeAddress} from '#/../local-shop/storefront/address-book';
import {pick, type Random} from '#/commerce/cart/random-changes/random';
import {getCart} from '#/commerce/cart/stored-cart';
import {finish, useStandIn} from '#/platform/payment/stand-in';
import {useAttempt} from '../attempt/state';
import {selectMethod} from '../methods';
import {add, FOOD, pass} from '../testing';
import type {openLine} from './bad-line';
import {openCart, placeOnCard} from './cart-page';
import {type Judge, nameOf, placeIn} from './judge';

/** A countdown sets each of its timers when the last step is drawn. */
const stepNow = () => (screen.queryByText('PLACING YOUR ORDER') ? 15 : 250);

/** Views are drawn as time passes, not at its end as within `act`. */
export async function wait(ms: number): Promise<void> {
  Object.assign(globalThis, {IS_REACT_ACT_ENVIRONMENT: false});
  const end = Date.now() + ms;
  while (Date.now() < end) await pass(Math.min(end - Date.now(), stepNow()));
}

interface Day {
  shop: Shop;
  random: Random;
  line: ReturnType<typeof openLine>;
  judge: Judge;
  method: string;
}

export function openDay({shop, random, line, judge, method}: Day) {
  const {note} = judge;
  const customer = shop.context().world.customers.find(({email}) => email === 'asha@velmora.example')!;
  let page: ReturnType<typeof openCart>;
  const visibility = vi.spyOn(document, 'visibilityState', 'get');
  onTestFinished(() => visibility.mockRestore());
  const isPaying = () => useStandIn.getState().opening !== undefined;
  /** By the countdown of an order on delivery, or the screen that says how an order gets on. */
  const isCovered = () => page.getState().isCodDrawerVisible || useAttempt.getState().status !== 'hidden';

  for (const [place, name] of ['Home', 'Office', 'Delhi'].entries()) {
    Object.assign(customer.addresses[place]!, {address1: `${name} v0`, address2: undefined});
  }
  judge.choose('Home');

  /** Payment on delivery is chosen anew at each visit. */
  const chooseMethod = () => act(() => selectMethod(method));

  /** Messages lie above all else. */
  async function readMessages() {
    for (let ok = screen.queryByText('OK'); ok; ok = screen.queryByText('OK')) {
      fireEvent.click(ok);
      await wait(500);
    }
  }

  async function fillCart() {
    cleanup();
    line.mend();
    await add(shop, FOOD);
    page = openCart();
    await wait(1000);
    chooseMethod();
    await wait(5000);
  }

  function press() {
    const button = screen.queryByTestId('place-order-button');
    if (!button || button.getAttribute('aria-disabled') === 'true' || useAttempt.getState().isRunning) return;
    if (screen.queryByText('Select payment method')) return chooseMethod();
    judge.press(placeOnCard());
    fireEvent.click(button);
  }

  function correct() {
    const address = pick(random, customer.addresses);
    const place = placeIn(address.address1)!;
    address.address1 = `${nameOf(place)} v${Number(place.split(' v')[1]) + 1}`;
    note(`elsewhere ${place} becomes ${address.address1}`);
  }

  function remove() {
    if (customer.addresses.length < 2) return;
    const address = pick(random, customer.addresses);
    removeAddress(customer, address);
    note(`elsewhere ${address.address1} is deleted`);
    if (judge.chosen() === nameOf(placeIn(address.address1))) judge.choose(undefined);
  }

  async function choose() {
    const opener = ['Delivering to', 'CHANGE', 'CHOOSE'].map((words) => screen.queryByText(words)).find(Boolean);
    if (!opener) return;
    fireEvent.click(opener);
    await wait(750);
    const rows = screen.queryAllByRole('radio').filter((row) => placeIn(row.textContent));
    const row = pick(random, rows);
    if (!row || isPaying() || isCovered()) return;
    const place = placeIn(row.textContent)!;
    note(`chooses ${place}`);
    const isThere = customer.addresses.some(({address1}) => nameOf(placeIn(address1)) === nameOf(place));
    judge.choose(isThere ? nameOf(place) : undefined);
    fireEvent.click(row);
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
      if (isInHaste) press();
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
  const onCart = [...elsewhere, spoilLine, choose, choose, press, press, press];

  return {
    fillCart,
    async step() {
      if (!getCart() && !useAttempt.getState().isRunning) {
        note('fills the next cart');
        await fillCart();
        judge.choose(undefined);
      }
      await readMessages();
      const possible = isPaying() ? [...elsewhere, endPayment] : isCovered() ? elsewhere : onCart;
      await (random(25) === 0 ? remove : pick(random, possible))();
      await wait(pick(random, [0, 250, 500, 1000, 2000, 4000, 8000, 12_000]));
    },
    /** When all is well again it must be possible to order, to the address as the account has it. */
    async orderAtLast() {
      line.mend();
      note('all is well');
      if (isPaying()) await endPayment('close');
      act(() => show('visible'));
      await wait(45_000);
      const before = judge.ordered.length;
      const isOrdered = () => !getCart() || judge.ordered.length > before;
      for (let tries = 0; tries < 6 && !isOrdered(); tries++) {
        await readMessages();
        const retry = screen.queryByText('RETRY');
        if (retry) fireEvent.click(retry);
        else press();
        await wait(12_000);
      }
      judge.hold(isOrdered(), `nothing can be ordered: ${document.body.textContent}`);
      const present = customer.addresses.map(({address1}) => placeIn(address1));
      for (const to of judge.ordered.slice(before))
        judge.hold(present.includes(to), `ordered to ${to}, the account has ${present}`);
      if (isPaying()) await endPayment('close');
    },
  };
}
