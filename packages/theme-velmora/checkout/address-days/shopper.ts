/** For the tests: the shopper's hand on the cart's page, and on the one for an address. */
import {act, fireEvent, screen} from '@testing-library/react';
import {pick, type Random} from '#/commerce/cart/random-changes/random';
import {useStandIn} from '#/platform/payment/stand-in';
import {isMapFlow} from '../../addresses/flow';
import {useAttempt} from '../attempt/state';
import {selectMethod} from '../methods';
import {pass} from '../testing';
import type {Judge} from './judge';
import {goBack, pageInFront, placeOnCard, placeToCorrect, SAVE, STREET} from './pages';
import {nameOf, placeIn} from './places';

/** To an order on delivery. */
const isCountingDown = () => screen.queryByText('PLACING YOUR ORDER') !== null;

/** The countdown, or the screen that says how an order gets on, lies above the pages. */
export const isCovered = () => isCountingDown() || useAttempt.getState().status !== 'hidden';
export const isPaying = () => useStandIn.getState().opening !== undefined;

/** Views are drawn as time passes, not at its end as within `act`. */
export async function wait(ms: number): Promise<void> {
  Object.assign(globalThis, {IS_REACT_ACT_ENVIRONMENT: false});
  const end = Date.now() + ms;
  // The countdown sets each of its timers when the last step is drawn.
  while (Date.now() < end) await pass(Math.min(end - Date.now(), isCountingDown() ? 15 : 500));
}

const firstOf = (...words: string[]) => words.map((text) => screen.queryByText(text)).find(Boolean);

export function openShopper(random: Random, judge: Judge, method: string) {
  const newNames = ['Farm', 'Cabin', 'Villa', 'Lodge', 'Barn', 'Tower'];
  let corrections = 0;

  /** Payment on delivery is chosen anew at each visit. */
  const chooseMethod = () => act(() => selectMethod(method));

  function leavePage() {
    judge.note('goes back');
    goBack();
  }

  async function openSheet(): Promise<boolean> {
    const opener = firstOf('Delivering to', 'CHANGE', 'CHOOSE', 'Add Delivery Address');
    if (!opener) return false;
    fireEvent.click(opener);
    await wait(750);
    return !isPaying() && !isCovered();
  }

  async function openForm(findRow: () => HTMLElement | null | undefined) {
    const row = (await openSheet()) && findRow();
    if (!row) return;
    fireEvent.click(row);
    await wait(1000);
  }

  function press() {
    const button = screen.queryByTestId('place-order-button');
    const isFree = button?.getAttribute('aria-disabled') !== 'true' && !useAttempt.getState().isRunning;
    if (!button || !isFree || pageInFront() !== 'Cart') return;
    if (firstOf('Select payment method')) return chooseMethod();
    judge.press(placeOnCard());
    fireEvent.click(button);
  }

  return {
    chooseMethod,

    /** They lie above all else. */
    async readMessages() {
      for (let ok = firstOf('OK'); ok; ok = firstOf('OK')) {
        fireEvent.click(ok);
        await wait(500);
      }
    },

    press,

    async choose() {
      const isOpen = await openSheet();
      const rows = screen.queryAllByRole('radio').filter(({textContent}) => placeIn(textContent));
      const row = pick(random, rows);
      if (!isOpen || !row) return;
      judge.choose(placeIn(row.textContent));
      fireEvent.click(row);
    },

    openNewAddress: () => openForm(() => firstOf('+ Add address', 'Add a new address')),

    /** Half the time the default one, where the cart mostly goes: it is the first. */
    openSavedAddress: () =>
      openForm(() => {
        const rows = [...screen.queryAllByText('Edit'), ...screen.queryAllByLabelText('Edit address')];
        return rows[random(2) * random(rows.length)];
      }),

    /** Does not always wait for its end. */
    async saveAddress() {
      const button = firstOf(SAVE);
      const saved = placeToCorrect();
      const name = button && (nameOf(saved) ?? newNames.shift());
      if (!name) return;
      // What is corrected elsewhere counts in ones, and is never taken for a later word than this.
      const street = `${name} v${saved ? 100 * ++corrections : 0}`;
      const fields = {[STREET]: street, 'Pincode*': '781001', 'First Name*': 'Asha', 'Last Name*': 'Rao'};
      for (const [label, value] of Object.entries(fields)) {
        const field = screen.queryByPlaceholderText(label);
        if (field) fireEvent.change(field, {target: {value}});
      }
      judge.startSave(street, !saved || isMapFlow());
      fireEvent.click(button);
      if (random(3) === 0) return;
      await wait(pick(random, [0, 250, 500, 1000]));
      if (pageInFront() === 'Address') leavePage();
      // It was wanted for an order.
      await wait(1000);
      chooseMethod();
      await wait(pick(random, [1000, 3000, 7000]));
      press();
    },

    leavePage,
  };
}
