/*
 * Checks the price block by the text it draws, and the price per 100 g as a bare number. The shop
 * is opened once before the tests, and each drawn case puts its own variant into the page state.
 */
import {act} from '@testing-library/react';
import {expect, onTestFinished, test, vi} from 'vitest';
import {weightInGrams} from '#/commerce/product/weight';
import {pricePer100g} from '../../tile/prices';
import {drawBlock, openTileShop} from '../../tile/testing';

await openTileShop();

const money = (amount: number) => ({amount: String(amount), currencyCode: 'INR'});

function drawPrice(more: object, tags: string[] = []) {
  const variant = {node: {id: 'gid://shopify/ProductVariant/100101', price: money(850), ...more}};
  return drawBlock('corvana/product-price', [{node: {tags}}], {}, {variant}).container;
}

// 850 against 1000 saves 15 %, and 2 kg at 850 is 42.5 per 100 g, shown as 42. A compare-at price
// equal to or below the price counts as none.
test.each([
  [{compareAtPrice: money(1000), weight: 2, weightUnit: 'KILOGRAMS'}, '₹850MRP ₹1000   SAVE 15 %(₹42/100g)'],
  [{compareAtPrice: money(850)}, 'MRP₹850'],
  [{compareAtPrice: money(700)}, 'MRP₹850'],
  [{}, 'MRP₹850'],
])('the prices of %j', (variant, text) => {
  expect(drawPrice(variant).textContent).toBe(`${text}(Incl. of all taxes)`);
});

test.each([
  [{weight: 1200}, 499, 41],
  [{weight: 1.1, weightUnit: 'KILOGRAMS'}, 550, 50],
  [{weight: 1, weightUnit: 'POUNDS'}, 454, 100],
  [{weight: '1200'}, 499, 0],
])('%j at %d costs %d per 100 g', (variant, price, expected) => {
  expect(pricePer100g(weightInGrams(variant), price)).toBe(expected);
});

// The clock moves on one second after drawing, because the timer shows zeros until its first tick.
test.each([
  [[11, 59, 0], undefined],
  [[12, 0, 0], '11h59m59s'],
  [[23, 59, 59], '00h00m00s'],
] as const)('a second after %j the lightning deal ends in %s', ([hour, minute, second], left) => {
  vi.useFakeTimers({toFake: ['Date', 'setInterval', 'clearInterval'], now: new Date(2026, 0, 14, hour, minute, second)});
  onTestFinished(() => void vi.useRealTimers());
  const block = drawPrice({}, ['LD']);
  act(() => vi.advanceTimersByTime(1000));
  expect(/^Lightning DealEnds in(.*?s)/.exec(block.textContent ?? '')?.[1]).toBe(left);
});
