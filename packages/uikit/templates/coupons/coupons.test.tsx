/*
 * Tests the coupon and points boxes against a test shop, partly on a full sample page and partly
 * as single blocks drawn with chosen attributes. The tests that need a cart fill it first, act as
 * a shopper would, and then check the visible text, the messages heard, the actions sent and the
 * stored cart. The shop and the registry are set up once and shared, so their order at the top
 * matters: the shop is opened before blocks are synced and the page is registered.
 */
import {screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {templateSamples} from '#/../local-shop/project/samples/templates';
import {manageShopifyCartMutation} from '#/commerce/cart/queue';
import {getCart} from '#/commerce/cart/stored-cart';
import {adding, variantId} from '#/commerce/cart/testing';
import {syncBlockStore} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import type {InAppPageDefinition} from '#/corvana-core/types';
import {open, openShop} from '#/corvana-screens/page/test-shop';
import {isCovered} from '#/platform/overlays/testing';
import {draw, fill, heard, lastOf, openKitPages, shownText, tap} from '../../test-page';
import {CartCoupon} from './cart-coupon';
import {CartRedeem} from './cart-redeem';

const shop = await openKitPages();
syncBlockStore();
corvana.pages.registerPage('sample-coupons', templateSamples.pages![0] as InAppPageDefinition);

const fillCart = () => manageShopifyCartMutation(adding(variantId(shop, 'cedar-bed')));
/**
 * Reads the codes from the stored cart, so a test can tell the cart's real state from what the box
 * displays.
 */
const codes = () => getCart()?.discountCodes?.map(({code}) => code);
const FAILURE = 'Something went wrong, please try again';

test('a code is refused once, another is applied, and its removal tells when it fails', async () => {
  await fillCart();
  await openShop({pageId: 'sample-coupons'});
  await tap('Apply Coupon');
  fill('Enter Coupon Code', 'NOPE');
  screen.getByLabelText('Apply').click();
  await waitFor(() => expect(heard.messages).toEqual(['Coupon is not valid for this cart']));
  expect(shownText()).not.toContain('Coupon applied');

  // The same box takes a second code after the refusal, and the message count stays at 1: success
  // is silent.
  await tap('Apply SAVE10');
  await screen.findByText('Coupon applied SAVE10');
  expect(heard.messages).toHaveLength(1);

  // The button is found before the shop is told to fail, so the application has finished and only
  // the removal meets the failure.
  const remove = await screen.findByText('Remove');
  shop.answer('CartManage', {drop: 'request'}, 9);
  remove.click();
  await waitFor(() => expect(heard.messages).toContain(FAILURE), {timeout: 5000});
  // A failed removal leaves the code in the cart.
  expect(codes()).toEqual(['SAVE10']);
});

test('a removed code leaves the box ready for another', async () => {
  await fillCart();
  await openShop({pageId: 'sample-coupons'});
  await tap('Apply FLAT50');
  await screen.findByText('Coupon applied FLAT50');
  // An impatient second tap on "Apply" would take it back.
  expect(isCovered(screen.getByText('Remove'))).toBe(true);
  await tap('Remove');
  await screen.findByText('Got a coupon?');
  expect([codes(), heard.messages]).toEqual([[], []]);
});

// Each row gives a code and whether it ends up applied; the second value also decides whether
// `GO_BACK` is expected.
test.each([
  ['FLAT50', true],
  ['NOPE', false],
])('the box applies %s by itself, and counts it as applied: %s', async (autoApplyCoupon, isApplied) => {
  await fillCart();
  // The switch and the count are given as text on purpose: 'true' and '0' have to work like true
  // and 0.
  const box = {
    autoApplyCoupon,
    enableAutoApplyCoupon: 'true',
    couponDiscountedLength: '0',
    defaultEditMode: true,
    gobackAfterApply: true,
  };
  const {sent, state} = await draw(CartCoupon, box);
  // Waiting for the answer first gives the refused case meaning; otherwise the missing "Coupon
  // applied" would pass before anything had happened.
  await waitFor(() => expect(state().cartResponse).toBeDefined());
  await waitFor(() => expect(shownText()?.includes('Coupon applied')).toBe(isApplied));
  expect(sent.map(({action}) => action)).toEqual(isApplied ? ['APPLY_COUPON', 'GO_BACK'] : ['APPLY_COUPON']);
});

test('a late answer does not close the page that the shopper has gone on to', async () => {
  await fillCart();
  const {sent, state} = await draw(CartCoupon, {defaultEditMode: true, gobackAfterApply: true});
  // The answer is held back before the tap, so that another page can open while the request is
  // still under way.
  const release = shop.hold('CartManage');
  fill('Enter Coupon Code', 'FLAT50');
  await tap('Apply');
  await open({action: 'OPEN_INAPP_PAGE', pageId: 'sample-coupons'});
  release();
  // The late answer must have landed before the absence of `GO_BACK` proves anything. It is still
  // stored; only the step back is left out.
  await waitFor(() => expect(state().cartResponse).toHaveProperty('cart'));
  expect(lastOf(sent, 'GO_BACK')).toBeUndefined();
});

test('without a count of codes the box applies nothing by itself', async () => {
  // The missing count becomes the text "undefined", which parses to NaN, and NaN is not below 1.
  const {sent} = await draw(CartCoupon, {autoApplyCoupon: 'FLAT50', enableAutoApplyCoupon: true});
  expect(sent).toEqual([]);
});

test('points are redeemed only where a plugin answers', async () => {
  const {sent, state} = await draw(CartRedeem, {redeem_block: {message: '120 points'}});
  await tap('Redeem Points');
  fill('Enter Coupon Code', '100');
  await tap('Apply');
  expect([lastOf(sent, 'APPLY_REDEEM')?.params, heard.messages]).toEqual([{redeem: '100'}, [FAILURE]]);
  // The first try had no handler and ended in the failure message. With one registered, its record
  // is stored, and the message count stays at 1.
  corvana.actions.registerActions({APPLY_REDEEM: vi.fn(() => ({points: 20}))});
  await tap('Apply');
  expect([state().cartResponse, heard.messages.length]).toEqual([{points: 20}, 1]);
});
