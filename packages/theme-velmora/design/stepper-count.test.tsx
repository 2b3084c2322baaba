/*
 * Listens to what a screen reader would say while a stepper's number changes: first with the count
 * alone, driven by its props, then in the cart and in the sheet after an add. The list from
 * `listen` fills as words are said, so the tests start it late, or empty it, to leave out what
 * came before.
 */
import {render, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {productNamed} from '#/commerce/product/testing';
import {listen} from '#/platform/reader/testing';
import {drawCart, fillCart, openCartShop, settle} from '../cart/testing';
import {drawTiles, GRID, tap} from '../tile/testing';
import {StepperCount} from './stepper-count';

/**
 * Opened once for the file, before its tests run; the cart test fills this shop.
 */
const shop = await openCartShop();

// Steps of one stepper in a row, each building on the state that the last one left.
test('a number is read out once its change is over, and not when it changes elsewhere', async () => {
  const said = listen();
  const draw = (count: number, isBusy: boolean) => <StepperCount count={count} isBusy={isBusy} spinner="…" />;
  const {container, rerender} = render(draw(9, false));
  // With 10 and busy the old 9 stays under the spinner; once busy ends, 10 is shown and said. The
  // 12 arrives while nothing is under way, so it is silent, and it stays so when a busy spell ends
  // without a new number.
  const heard: [count: number, isBusy: boolean, shown: string, said: string[]][] = [
    [9, true, '9…', []],
    [10, true, '9…', []],
    [10, false, '10', ['10']],
    [11, true, '10…', []],
    [11, false, '11', ['11']],
    [12, false, '12', []],
    [12, true, '12…', []],
    [12, false, '12', []],
    [13, false, '13', []],
  ];
  for (const [count, isBusy, shown, words] of heard) {
    rerender(draw(count, isBusy));
    await settle(0);
    // `splice(0)` also empties the list, so each step sees its own words alone.
    expect([container.textContent, said.splice(0)]).toEqual([shown, words]);
  }
  // Without this role some readers would say only the figure that differs.
  expect(screen.getByRole('status').textContent).toBe('');
});

// Without `isBusy` each new number counts as the answer to a press.
test('a number that only presses change is heard with each of them', async () => {
  const {rerender} = render(<StepperCount count={1} />);
  // Starts after the first drawing, as only changes are of interest.
  const said = listen();
  for (const count of [2, 3]) {
    rerender(<StepperCount count={count} />);
    await settle(0);
  }
  expect(said).toEqual(['2', '3']);
});

test('one more is heard once in the cart', async () => {
  await fillCart(shop, {'brisko-chicken': 1});
  drawCart('shopify/cart-line-items');
  const said = listen();
  tap('One more of Brisko Chicken Kibble');
  // The first wait ends with the first words; the pause after it leaves time for a second,
  // unwanted reading to show up.
  await waitFor(() => expect(said).not.toEqual([]));
  await settle(100);
  expect(said).toEqual(['2']);
});

// Two steppers show the same product here, and only the pressed one may speak.
test('one more is heard once in the sheet after an add, though the tile below it changes, too', async () => {
  drawTiles([await productNamed('brisko-chicken')], GRID);
  tap('Add to cart');
  const sheet = await screen.findByTestId('added-sheet');
  const said = listen();
  tap('Increase quantity', sheet);
  // Both tile quantities must have reached 2 before the list is checked, or a late reading from
  // them would be missed.
  await waitFor(() => expect(screen.getAllByTestId('tile-quantity').map(({textContent}) => textContent)).toEqual(['2', '2']));
  tap('Close', sheet);
  await waitFor(() => expect(screen.queryByTestId('added-sheet')).toBeNull());
  expect(said).toEqual(['2']);
  // With the sheet gone the press lands on the tile, which was silent until now and has to speak
  // this time.
  tap('Increase quantity');
  await waitFor(() => expect(said).toEqual(['2', '3']));
});
