// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {render} from '@testing-library/react';
import type {ReactNode} from 'react';
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {beforeEach} from 'vitest';
import {openTestShop} from '#/commerce/cart-changes/testing';
import {askShop} from '#/commerce/data-source/ask';
import type {ProductEdge} from '#/commerce/product-lists/use-products';
import {shopConfig} from '#/commerce/shop/shop-config';
import {wishlistStoreApi} from '#/commerce/wishlist/store';
import {createPageStateStore, PageStateProvider} from '#/corvana-core/state/page-state';
import {SafeAreaProvider} from '#/platform/safe-area';

/** For the tests: the kit's product views on a page, with products of the local shop. */

export async function openKitShop() {
  const shop = await openTestShop();
  // Registered when this function is called, so a test file has to call it while its tests are
  // being collected, not inside a test. Each test then starts with the same money format and an
  // empty wishlist, whatever the one before it saved.
  beforeEach(() => {
    shopConfig.set({shop: {moneyFormat: '₹{{amount}}'}});
    wishlistStoreApi().getState().clearWishlist();
  });
  return shop;
}

export async function productEdge(productHandle: string): Promise<ProductEdge> {
  // A product that the shop does not know fails right here with a TypeError if the answer is null.
  return {node: (await askShop<ProductEdge>('product', {productHandle}))!.node};
}

/**
 * A fixed screen of 390 by 844 without insets, so that the provider need not wait for a
 * measurement.
 */
const metrics = {frame: {x: 0, y: 0, width: 390, height: 844}, insets: {top: 0, bottom: 0, left: 0, right: 0}};

const createStore = createPageStateStore({});

export const OnPage = ({children}: {children: ReactNode}) => (
  <SafeAreaProvider initialMetrics={metrics}>
    <PageStateProvider createStore={createStore}>{children}</PageStateProvider>
  </SafeAreaProvider>
);

/**
 * As a wrapper, the page is also put around the view when a test renders it again.
 */
export const drawOnPage = (view: ReactNode) => render(view, {wrapper: OnPage});

/**
 * Reads the whole body, so text drawn outside the rendered container counts too.
 */
export const shownText = () => document.body.textContent;
