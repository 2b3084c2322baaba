/*
 * Renders the coupon line and the coupon list together on one cart page and follows taps through
 * to the stored cart and the requests sent to a test shop. Both blocks share a page store and an
 * action handler, as openCartPage and Blocks set them up. The coupons come from a filter that
 * calls `offered`, which a test may replace before it opens the page. Filters and views are
 * registered once, while the cart, the offered list and the rendered page are renewed for each
 * test.
 */
import {act, cleanup, fireEvent, render, screen, waitFor} from '@testing-library/react';
import {beforeAll, beforeEach, expect, test, vi} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {blockStore, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {useCoreDispatch} from '#/corvana-core/state/core-dispatch';
import {createPageStateStore, PageStateProvider} from '#/corvana-core/state/page-state';
import type {Action} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {haveLaterViews} from '#/corvana-screens/blocks/later-views';
import {OverlayRoot} from '#/platform/overlays';
import {manageShopifyCartMutation} from '../cart/queue';
import {getCart} from '../cart/stored-cart';
import {adding, variantId} from '../cart/testing';
import {heard, openTestShop} from '../cart-changes/testing';
import type {CouponListItem} from '../types';
import {registerCouponBlocks} from './register';

const shop = await openTestShop();
/**
 * Looked up when the filter runs, so a test can swap the answer without registering a second
 * filter, which would stay for the tests after it.
 */
let offered: (list: CouponListItem[]) => unknown;
const listed = vi.fn((list: CouponListItem[]) => offered(list));
beforeAll(async () => {
  await haveLaterViews();
  registerCouponBlocks();
  syncBlockStore();
  addFilter('shopify-coupons-list', 'test', listed);
  // BIG is refused whatever the cart holds; other coupons keep the verdict handed in, which starts
  // out as valid.
  addFilter('app-coupon-is-valid', 'test', (verdict, {coupon}) =>
    coupon.coupon === 'BIG' ? {valid: false, message: 'Add ₹500 for this discount'} : verdict,
  );
  // Makes the title 23 characters long, enough to show where the applied line cuts it and the
  // success message does not.
  addFilter('corvana-coupon-title-display', 'test', (code: string) => code.replace('FLAT50', 'FLAT50-FOR-ALL-OF-US-21'));
});
beforeEach(async () => {
  // Takes the former test's page away before the cart changes, so none of its blocks is still
  // rendered during the setup.
  cleanup();
  listed.mockClear();
  // The load hands in an empty list, so FLAT50 becomes coupon-item-0 and BIG coupon-item-1.
  offered = (list) => [
    ...list,
    {coupon: 'FLAT50', badge: '₹50 off', description: 'On everything', value: '50', value_type: 'fixed'},
    {coupon: 'BIG', badge: '₹500 off', description: 'On large carts', value: '500', value_type: 'fixed'},
  ];
  await manageShopifyCartMutation(adding(variantId(shop, 'cedar-bed')));
});

/**
 * Both views get the same onAction. It carries the core dispatch, through which an action can
 * write the changed cart back to the page.
 */
function Blocks() {
  const coreDispatch = useCoreDispatch();
  const onAction = (action?: Action | null) => handleAction(action, {coreDispatch});
  return ['shopify/apply-coupon', 'shopify/apply-coupon-modal'].map((name) => {
    const View = blockStore[name]!.View!;
    return <View key={name} onAction={onAction} />;
  });
}

/**
 * The store is made outside the tree so that a test can read and change the very state the blocks
 * use. The cart goes in before the first render; otherwise the coupons would first be loaded for a
 * page without one. The empty act at the end lets promises that are already settled reach the
 * blocks.
 */
async function openCartPage() {
  const page = createPageStateStore({pageId: 'cart'})();
  page.getState().setBlockData(getCart());
  render(
    <OverlayRoot>
      <PageStateProvider createStore={() => page}>
        <Blocks />
      </PageStateProvider>
    </OverlayRoot>,
  );
  await act(async () => {});
  return page;
}
/**
 * The async act also waits for the promise work that a click starts; void drops the boolean that
 * fireEvent returns.
 */
const tap = (id: string) => act(async () => void fireEvent.click(screen.getByTestId(id)));
const openList = async () => {
  await tap('apply-coupon-button');
  await screen.findByTestId('coupon-input');
};

test('a coupon is chosen from the list, shown, and removed; both blocks share one list', async () => {
  const page = await openCartPage();
  await openList();
  // Two blocks call useDiscount, yet the filter ran once, because offeredCoupons keeps one load
  // for each page store.
  expect(listed).toHaveBeenCalledTimes(1);
  expect(screen.getByTestId('coupon-item-0').textContent).toMatch(/₹50 off.*FLAT50.*Save .*50 on this order!.*On everything/);
  expect(screen.getByTestId('coupon-item-1').textContent).toContain('Add ₹500 for this discount');
  // The button of a refused coupon is disabled, so this tap must leave the cart without a code.
  await tap('coupon-item-1-apply');
  expect(getCart()?.discountCodes).toEqual([]);

  await tap('coupon-item-0-apply');
  expect((await screen.findByTestId('coupon-success-subtitle')).textContent).toBe('FLAT50-FOR-ALL-OF-US-21');
  // The applied line keeps the first 20 of the 23 characters and adds dots.
  expect(screen.getByTestId('coupon-applied-text').textContent).toBe('FLAT50-FOR-ALL-OF-US... Applied');
  expect(page.getState()).toMatchObject({applyCouponModalVisible: false, canShowSuccessMessage: true});
  await tap('coupon-success-ok-button');
  expect(page.getState().canShowSuccessMessage).toBe(false);

  await tap('coupon-remove-button');
  await screen.findByTestId('apply-coupon-button');
  expect(getCart()?.discountCodes).toEqual([]);
});

test('a code is typed; every refusal is told and leaves the list open', async () => {
  const page = await openCartPage();
  await openList();
  // Nothing has been typed, so the code is undefined and trimming it throws inside the hook. That
  // gives the message below before any request is made.
  await tap('submit-coupon');
  expect(screen.getByText('Something went wrong!')).toBeTruthy();
  expect(shop.requests('CartManage')).toEqual([]);

  // The spaces are trimmed before sending. A refusal comes back as a result with an error instead
  // of being thrown, so the earlier failure text disappears and the reason is heard as a message.
  fireEvent.change(screen.getByTestId('coupon-input'), {target: {value: ' NOSUCH '}});
  await tap('submit-coupon');
  await waitFor(() => expect(heard.messages).toEqual(['Coupon is not valid for this cart']));
  expect(screen.queryByText('Something went wrong!')).toBeNull();
  expect(page.getState()).toMatchObject({applyCouponModalVisible: true});
  expect(shop.requests('CartManage').at(-1)?.variables).toMatchObject({discountCodes: ['NOSUCH']});
});

test('a typed code is still there when the list is opened again', async () => {
  await openCartPage();
  await openList();
  fireEvent.change(screen.getByTestId('coupon-input'), {target: {value: 'SAVE10'}});
  await tap('close-coupon');
  await waitFor(() => expect(screen.queryByTestId('coupon-input')).toBeNull());
  await openList();
  expect(screen.getByTestId<HTMLInputElement>('coupon-input').value).toBe('SAVE10');
});

test('a coupon that cannot be removed stays, and the shopper is told', async () => {
  // Applied before the page opens, so that the page's block data already holds the code.
  await manageShopifyCartMutation({applyDiscountCode: 'FLAT50'});
  await openCartPage();
  // Set only after the setup has made its own cart changes, so the request that gets lost is the
  // one for the removal.
  shop.answer('CartManage', {drop: 'request'});
  await tap('coupon-remove-button');
  await waitFor(() => expect(heard.messages).toEqual(['Something went wrong']));
  expect(screen.getByTestId('coupon-applied-text')).toBeTruthy();
});

test('verdicts about an earlier cart do not replace those about the present one', async () => {
  const answers: ((list: CouponListItem[]) => void)[] = [];
  // Each load waits until the test resolves it: answers[0] belongs to the first cart and
  // answers[1] to the one with the rope.
  offered = () => new Promise((resolve) => answers.push(resolve));
  const page = await openCartPage();
  await manageShopifyCartMutation(adding(variantId(shop, 'tug-rope')));
  await act(async () => page.getState().setBlockData(getCart()));
  expect(listed).toHaveBeenCalledTimes(2);
  // The newer load is answered first, so the older answer arrives last and would win if arrival
  // order decided.
  await act(async () => answers[1]!([{coupon: 'NEW'}]));
  await act(async () => answers[0]!([{coupon: 'OLD'}]));
  await openList();
  expect(screen.getByTestId('coupon-item-0-coupon').textContent).toBe('NEW');
});

test('without coupons the list says so', async () => {
  offered = () => {
    throw new Error('no coupons');
  };
  await openCartPage();
  await openList();
  expect(screen.getByText('No coupons available at the moment')).toBeTruthy();
});
