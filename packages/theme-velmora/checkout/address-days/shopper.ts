/** For the tests: the shopper's hand on the cart's page, and on the one for a new address. */
import {act, fireEvent, screen} from '@testing-library/react';
import {pick, type Random} from '#/commerce/cart/random-changes/random';
import {useStandIn} from '#/platform/payment/stand-in';
import {useAttempt} from '../attempt/state';
import {selectMethod} from '../methods';
import {pass} from '../testing';
import type {Judge} from './judge';
import {goBack, pageInFront, placeOnCard, SAVE, STREET} from './pages';
import {placeIn} from './places';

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

  /** Payment on delivery is chosen anew at each visit. */
  const chooseMethod = () => act(() => selectMethod(method));

  function leavePage() {
    judge.note('goes back');
    goBack();
  }

  async function openSheet(): Promise<boolean> {
    const opener = firstOf('Delivering to', 'CHANGE', 'CHOOSE');
    if (!opener) return false;
    fireEvent.click(opener);
    await wait(750);
    return !isPaying() && !isCovered();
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

    press() {
      const button = screen.queryByTestId('place-order-button');
      const isFree = button?.getAttribute('aria-disabled') !== 'true' && !useAttempt.getState().isRunning;
      if (!button || !isFree || pageInFront() !== 'Cart') return;
      if (firstOf('Select payment method')) return chooseMethod();
      judge.press(placeOnCard());
      fireEvent.click(button);
    },

    async choose() {
      const isOpen = await openSheet();
      const rows = screen.queryAllByRole('radio').filter(({textContent}) => placeIn(textContent));
      const row = pick(random, rows);
      if (!isOpen || !row) return;
      judge.choose(placeIn(row.textContent));
      fireEvent.click(row);
    },

    async openNewAddress() {
      const row = (await openSheet()) && firstOf('+ Add address', 'Add a new address');
      if (!row) return;
      fireEvent.click(row);
      await wait(1000);
    },

    /** Does not always wait for its end. */
    async saveAddress() {
      const button = firstOf(SAVE);
      const name = button && newNames.shift();
      if (!name) return;
      const fields = {[STREET]: `${name} v0`, 'Pincode*': '781001', 'First Name*': 'Asha', 'Last Name*': 'Rao'};
      for (const [label, value] of Object.entries(fields)) {
        const field = screen.queryByPlaceholderText(label);
        if (field) fireEvent.change(field, {target: {value}});
      }
      judge.startSave(name);
      fireEvent.click(button);
      if (random(3) === 0) return;
      await wait(pick(random, [0, 250, 500, 1000]));
      if (pageInFront() === 'NewAddress') leavePage();
    },

    leavePage,
  };
}
