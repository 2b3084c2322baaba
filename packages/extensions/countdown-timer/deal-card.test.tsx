/*
 * Draws the deal card on a test page and claims the deal through its button, with a shop that is
 * opened once for all cases. drawDeal starts the plugin before it draws, because the card reads
 * the plugin's settings while drawing. What the shopper is told is read from heard.messages, and
 * what was bought from the cart.
 */
import {act, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {heard, listed, send} from '#/commerce/cart-changes/testing';
import {productNamed} from '#/commerce/product/testing';
import {openListShop} from '#/commerce/product-lists/testing';
import type {LegacyCart} from '#/commerce/types';
import type {AnyRecord} from '#/corvana-core/types';
import {cartWithAttributes, drawLivePage, tap, tapTwice} from '#/plugins/test-page';
import {startPlugins} from '#/plugins/testing';
import {checkForDiscountCode} from './claim';

const shop = await openListShop();
const HOUR = 3_600_000;

/**
 * 51 hours and 245.9 seconds make 2 days, 3 hours, 4 minutes and 5.9 seconds. The few seconds to
 * spare let the page draw before the minute changes, and the first test accepts any single digit
 * for them.
 */
async function drawDeal(settings: AnyRecord = {}, msLeft = 51 * HOUR + 245_900) {
  const blockData = await productNamed('glow-ball');
  const deal = {productTag: 'LD', appCoupon: 'FLAT50', offerPercentage: 10, countdownTimer: Date.now() + msLeft};
  // The case's settings come last, so an explicit undefined also removes a default, such as the
  // end of the deal.
  await startPlugins({'countdown-timer': {...deal, ...settings}});
  drawLivePage([{name: 'extension-countdown-timer/countdown-timer'}], {blockData});
}

test('a claim with a double tap adds the product once and applies the code; without the code it can be claimed again', async () => {
  await drawDeal();
  for (const text of ['Save 10%', '₹179.10', /^2d : 3h : 4m : \ds$/]) screen.getByText(text);
  await tapTwice('Claim');
  await screen.findByText('Claimed');
  expect([heard.messages, cartWithAttributes()]).toEqual([['Added to cart', 'Successfully offer claimed'], [['1 × Glow Ball']]]);
  // Takes the code away but leaves the product, which shows that the claimed state hangs on the
  // code.
  await act(() => send('MANAGE_CART', {removeDiscountCode: true}));
  screen.getByText('Claim');
});

test('a refused add is told, applies no code, and can be tried again', async () => {
  await send('ADD_TO_CART_V2', listed(shop, 'tug-rope'));
  await drawDeal();
  const ball = shop.context().world.products.find(({handle}) => handle === 'glow-ball')!.variants[0]!;
  // Emptied after the draw, so the card still shows and it is the add that gets refused.
  ball.stock = 0;
  await tap('Claim');
  await waitFor(() => expect(heard.messages).toHaveLength(1));
  // The wording of the refusal is left open; the test only rules out both messages of success.
  expect(['Added to cart', 'Successfully offer claimed']).not.toContain(heard.messages[0]);
  ball.stock = 5;
  await tap('Claim');
  await screen.findByText('Claimed');
});

test('a code that the cart refuses is not claimed', async () => {
  await drawDeal({appCoupon: 'SAVE10'});
  await tap('Claim');
  await screen.findByText('Claim');
  expect(heard.messages).toEqual(['Added to cart', 'Coupon is not valid for this cart']);
  // The cart lists the code but marks it as not applicable, so finding the name alone must not
  // count as claimed.
  const cart = {discountApplications: {edges: [{node: {code: 'SAVE10', applicable: false}}]}} as LegacyCart;
  expect(checkForDiscountCode(cart, {appCoupon: 'SAVE10'})).toBe(false);
});

// "L" is only a part of the product's tag "LD" and must not match. A missing end and a past one
// both count as over from the start.
test.each([[{productTag: 'L'}], [{countdownTimer: undefined}], [{countdownTimer: '2020-01-01T00:00:00Z'}]])(
  'no card with %j',
  async (settings) => {
    await drawDeal(settings);
    expect(screen.queryByText('Deal price')).toBeNull();
  },
);

test('the card goes when its time is up', async () => {
  // 1900 ms is more than the second that the card needs to appear, and runs out well within the
  // 3000 ms allowed for the wait.
  await drawDeal({}, 1900);
  screen.getByText('Deal price');
  await waitFor(() => expect(screen.queryByText('Deal price')).toBeNull(), {timeout: 3000});
});
