/*
 * Runs the product swipe page inside SwipeView against a test shop, with a small button block as
 * the whole content of the product detail page. The shop, the block and the page are set up once,
 * before the first test, and shared by all tests. open() builds the route and a new swipe store,
 * and the tests then read the screen, the tracked events and the shop's requests.
 */
import {fireEvent, render, screen} from '@testing-library/react';
import {expect, test} from 'vitest';
import {heard, listed, quietMoment} from '#/commerce/cart-changes/testing';
import {ShopifyDataSourceConfig} from '#/commerce/product-lists/queries';
import {openListShop, testPage} from '#/commerce/product-lists/testing';
import {registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import {AppStateProvider, createAppStateStore} from '#/corvana-core/state/app-state';
import type {AnyRecord, BlockViewProps} from '#/corvana-core/types';
import {SwipeView} from '#/corvana-screens/navigation/swipe';
import {
  createSwipeNavigationStore,
  SwipeNavigationProvider,
  useSwipeNavigationActions,
} from '#/corvana-screens/navigation/swipe-store';
import {ProductNavigatorPage} from './page';

/**
 * The label carries the list length, so a test can wait for the list by looking for "of 3" before
 * it clicks; the text shows whether isForeign has come through.
 */
function Product({attributes, currentAction}: BlockViewProps<{handle: string}>) {
  const {loadNext, totalLength} = useSwipeNavigationActions();
  return (
    <button type="button" aria-label={`of ${totalLength}`} onClick={loadNext}>
      {currentAction?.isForeign ? `foreign ${attributes.handle}` : attributes.handle}
    </button>
  );
}

const shop = await openListShop(() => registerBlockTypes([{name: 'test/product', View: Product}]));
corvana.pages.registerPage('productDetail', {
  blocks: [{name: 'test/product', attributes: {handle: '{{blockData.node.handle}}'}}],
});

/**
 * The mark is spread beside params, not into them, because ProductScreen reads isForeign from the
 * action itself.
 */
function open(params: AnyRecord, mark = {}) {
  const route = {key: 'swipe', name: 'swipe', params: {action: {params, ...mark}}};
  render(
    <AppStateProvider createStore={createAppStateStore()}>
      <SwipeNavigationProvider
        createStore={createSwipeNavigationStore({currentIndex: ProductNavigatorPage.getInitialItemIndex({route})})}
      >
        <SwipeView page={ProductNavigatorPage} route={route} />
      </SwipeNavigationProvider>
    </AppStateProvider>,
    testPage(),
  );
}

// Opened at index 1 of three handles, one loadNext leads to index 2, which is plush-duck.
test('the tapped product needs no request; a swipe shows the next of its list and is reported', async () => {
  const listDataSource = ShopifyDataSourceConfig.ProductsByHandles({handles: ['plain-bowl', 'tug-rope', 'plush-duck']});
  open({initialItem: listed(shop, 'tug-rope').product, initialItemIndex: 1, listDataSource});
  await screen.findByText('tug-rope');
  fireEvent.click(await screen.findByLabelText('of 3', {}, {timeout: 3000}));
  await screen.findByText('plush-duck');
  await quietMoment();
  expect(heard.tracked.filter(({event}) => event === 'product_swiped')).toMatchObject([
    {params: {item_name: 'Plush Duck'}, context: {direction: 'left', index: 2}},
  ]);
  // The list is the one request expected: reading the tapped product again would add a second
  // operation and fail here.
  expect(shop.requests().map(({operation}) => operation)).toEqual(['getProductsByHandles']);
});

test('a product that is only named is read first', async () => {
  open({initialItemQuery: {productHandle: 'tug-rope'}});
  await screen.findByText('tug-rope');
});

test('a product that another site has brought stays known as such', async () => {
  open({initialItem: listed(shop, 'tug-rope').product}, {isForeign: true});
  await screen.findByText('foreign tug-rope');
});
