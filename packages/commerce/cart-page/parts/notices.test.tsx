/*
 * Renders the header notice, the gift notice and the coupon bar inside testPage and checks the
 * text and actions a shopper would meet. The reading direction, the answer with the gifts and
 * onAction are replaced, while the components run with their own hooks.
 */
import {act, fireEvent, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {testPage} from '#/commerce/product-lists/testing';
import {corvanaFunctions} from '#/corvana-core/remote-code/functions';
import {CartCouponBar} from './coupon-bar';
import {CartFreeGiftNotice} from './free-gift-notice';
import {HeaderNotice} from './header-notice';

/**
 * vi.mock is moved above the imports, so the object its factory uses has to be hoisted too. isRtl
 * reads it at call time, which lets each case set the direction before it renders.
 */
const direction = vi.hoisted(() => ({isRtl: false}));
vi.mock('#/platform/device', async (real) => ({...(await real<object>()), isRtl: () => direction.isRtl}));

const money = (amount: string) => ({amount, currencyCode: 'INR'});

test.each([
  [true, ['You saved', '₹50', 'on this order.']],
  [false, ['You saved ₹50 on this order.']],
])('from right to left: %s, the savings read %j', (isRtl, texts) => {
  direction.isRtl = isRtl;
  render(<HeaderNotice testId="saved" attributes={{text: 'You saved ₹50 on this order.', totalSaved: '₹50'}} />, testPage());
  expect(screen.getAllByTestId('saved').map(({textContent}) => textContent)).toEqual(texts);
});

/**
 * Without a title the gift still has a message and a price, which shows that the title alone
 * decides whether the notice appears.
 */
const giftOf = (title?: string) => {
  const range = {minVariantPrice: money('149'), maxVariantPrice: money('149')};
  const variant = {id: 'variant', price: money('149'), compareAtPrice: money('149')};
  const node = {id: 'gift', title, priceRange: range, compareAtPriceRange: range, variants: {edges: [{node: variant}]}};
  return {message: 'Add ₹200 more', product: {node}};
};

// The anchors prove that Ball, the second gift, is left out. \D* admits any currency sign and
// [.0]* any zero decimals after 149.
test.each([
  [[giftOf('Rope'), giftOf('Ball')], /^Add ₹200 moreRope\D*149[.0]*FREE$/],
  [[giftOf()], /^$/],
  [undefined, /^$/],
])('the next gift, case %#', async (nextFreeGifts, shown) => {
  vi.spyOn(corvanaFunctions, 'runCorvanaFunction').mockResolvedValueOnce({nextFreeGifts});
  // The async act waits for the mocked answer to arrive and be drawn.
  await act(async () => void render(<CartFreeGiftNotice />, testPage()));
  expect(document.body.textContent).toMatch(shown);
});

test('the bar names the coupon of the cart, and offers to remove it again after a failure', async () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  const cost = {totalAmount: money('90'), subtotalAmount: money('100')};
  const blockData = {
    id: 'cart',
    lines: {nodes: []},
    cost,
    estimatedCost: cost,
    discountCodes: [{code: 'PAWS10', applicable: true}],
    discountAllocations: [{__typename: 'CartCodeDiscountAllocation', code: 'PAWS10', discountedAmount: money('10')}],
  };
  // Rejects on every call, so both removals fail.
  const onAction = vi.fn(() => Promise.reject(new Error('offline')));
  render(<CartCouponBar attributes={{}} onAction={onAction} />, testPage({blockData}));
  screen.getByText('PAWS10');
  // Awaiting act lets the rejection settle. The second click reaches onAction only if the button
  // has been enabled again, which the count of two confirms.
  const remove = () => act(async () => void fireEvent.click(screen.getByLabelText('Remove')));
  await remove();
  await remove();
  expect(onAction).toHaveBeenCalledTimes(2);
  expect(onAction).toHaveBeenCalledWith({action: 'REMOVE_COUPON', params: {}});
  expect(logged).toHaveBeenCalledWith('The coupon was not removed:', expect.any(Error));
});
