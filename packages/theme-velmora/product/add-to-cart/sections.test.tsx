/*
 * Checks the pieces of the bar by themselves, drawn with plain props, and the pharmacy note on a
 * whole product page, where it depends on the cart.
 */
import {act, render, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {heard, letTimeBeSkipped, listed, send} from '#/commerce/cart-changes/testing';
import {tap} from '../../tile/testing';
import {openBuyingShop, openProduct} from '../test-page';
import {ModalCounterViewCart, Prescription, ViewCart} from './sections';

const shop = await openBuyingShop();

// The second tag blocks buying, so the tap on the plus must not reach the callback.
test.each([
  [['dog'], 1],
  [['Sample_Product'], 0],
])("with the tags %j, a sheet's counter takes %i taps", (tags, taps) => {
  const plusCount = vi.fn();
  render(
    <ModalCounterViewCart
      price={99}
      compareAtPrice={0}
      discount={0}
      count={1}
      tags={tags}
      plusCount={plusCount}
      minusCount={vi.fn()}
    />,
  );
  tap('Increase quantity');
  expect(plusCount).toHaveBeenCalledTimes(taps);
});

test('"View Cart" closes its sheet and opens the cart', async () => {
  const setOpenModal = vi.fn();
  render(<ViewCart setOpenModal={setOpenModal} />);
  tap('View Cart');
  // The sheet is told to close exactly once, and with false.
  await waitFor(() => expect([setOpenModal.mock.calls, heard.opened]).toMatchObject([[[false]], [{pageId: 'cartPageCheckout'}]]));
});

test.each([
  [true, 'Attached'],
  [false, 'Missing'],
])('with a prescription %s, the note says "%s"', async (prescription, text) => {
  render(<Prescription prescription={prescription} prescriptionMsg={{isAdded: 'Attached', isNotAdded: 'Missing'}} />);
  await screen.findByText(text, undefined, {timeout: 4000});
});

test("the vet's call is announced for a while when a diet is in the cart", async () => {
  await send('ADD_TO_CART_V2', listed(shop, 'renal-diet'));
  // Has to come before the page opens, so that the note's timers can be moved forward below.
  letTimeBeSkipped();
  await openProduct('renal-diet', ['corvana/buttons']);
  await screen.findByText('Velmora vet will call you for verification.');
  // The note stands for 4000 ms and fades for 4000 ms; after the sum of both it must be gone, not
  // just transparent.
  await act(() => vi.advanceTimersByTimeAsync(8000));
  expect(screen.queryByText('Velmora vet will call you for verification.')).toBeNull();
});
