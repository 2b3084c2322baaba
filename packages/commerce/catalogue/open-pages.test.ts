/*
 * Sends open actions through `handleAction` and compares the page that was opened last with the
 * one expected, then waits for the analytics event that goes with it. The filter and the listener
 * set up once at the start work through `swipes` and `viewed`, which are put back before each test
 * together with the plugins. What `heard` has collected is not cleared there, so a test that waits
 * twice for the same event has to empty the list in between.
 */
import {beforeAll, beforeEach, expect, test, vi} from 'vitest';
import {onEvent} from '#/corvana-core/hooks/events';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import type {Action, AnyRecord} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {heard, listed, openScreen, openTestShop} from '../cart-changes/testing';

const shop = await openTestShop();
let swipes = false;
const viewed: unknown[] = [];
beforeAll(() => {
  // The callback reads `swipes` when it is called, so a test switches the navigation by assigning
  // the variable, without another filter.
  addFilter('open-product-in-swipe-navigation', 'test', () => swipes);
  onEvent('view_product', ({pageId, product}: AnyRecord) => viewed.push([pageId, (product as AnyRecord).handle]));
});
beforeEach(() => {
  viewed.length = 0;
  swipes = false;
  appPluginStoreApi().setPlugins({});
});

async function opened(action: Action, screen?: ReturnType<typeof openScreen>) {
  await handleAction(action, screen);
  return heard.opened.at(-1);
}
/**
 * A report may come after the action is done, hence the waiting. `find` takes the oldest record of
 * that name.
 */
const tracked = (event: string) => vi.waitUntil(() => heard.tracked.find((one) => one.event === event));
const loading = {loadDataSource: true, showLoadingTillData: true, runDataSourceByDefault: true};

test('a product opens by id or handle and loads itself; its view is reported all the same', async () => {
  const byHandle = {action: 'OPEN_PRODUCT', params: {productHandle: 'tug-rope', replacePage: '1'}};
  const page = {action: 'OPEN_INAPP_PAGE', pageId: 'productDetail'};
  expect(await opened(byHandle)).toEqual({...page, params: {...loading, productHandle: 'tug-rope', replacePage: true}});
  expect((await tracked('product_viewed')).params).toMatchObject({item_name: 'Tug Rope'});

  // Otherwise the next wait would end at once with the record of the Tug Rope.
  heard.tracked.length = 0;
  const {node} = listed(shop, 'plain-bowl').product;
  // `productId` wins over `params.id`, which still travels on as it is. `pageData` serves the
  // report and is missing from the page's params.
  const known = {action: 'OPEN_PRODUCT', productId: node.id, params: {id: 'other', pageData: {node}, surface: 'search'}};
  const params = {...loading, productId: node.id, id: 'other', surface: 'search'};
  expect(await opened(known, openScreen({pageId: 'home'}))).toEqual({...page, params});
  // Both openings were tracked, but `view_product` is expected only for the one that brought its
  // record along.
  expect(viewed).toEqual([['home', 'plain-bowl']]);
  expect((await tracked('product_viewed')).context).toMatchObject({pageId: {pageId: 'home'}, surface: 'search'});

  await expect(handleAction({action: 'OPEN_PRODUCT'})).rejects.toThrow();
});

test('where products are swiped through, the product is the first of the row', async () => {
  swipes = true;
  const {params, ...page} = (await opened({action: 'OPEN_PRODUCT', productId: 'p', variantId: 'v'}))!;
  expect(page).toEqual({action: 'OPEN_SWIPE_NAVIGATOR', pageId: 'product-swipe-navigator'});
  // A partial match, because the data source also carries a function, `dataExtractor`.
  expect(params).toMatchObject({
    variantId: 'v',
    initialItemQuery: {productId: 'p', variantId: 'v'},
    initialItemIndex: 0,
    listDataSource: {source: 'shopify', methodName: 'products', params: {ids: ['p']}},
  });
});

test('a collection opens with its filters as a list, named as older menus do, or within the tab', async () => {
  const id = 'gid://shopify/Collection/42';
  const [dry, wet] = [
    {type: 'tag', value: 'dry'},
    {type: 'tag', value: 'wet'},
  ];
  const seen: unknown[] = [];
  // Wrapping the filters in `chosen` shows that the callback's result reaches the page, while
  // `seen` shows what it was given and that it ran once.
  addFilter('shopify-collection-filter-params', 'test', (filters) => {
    seen.push(filters);
    return {chosen: filters};
  });
  appPluginStoreApi().setPlugins({shopify: {id: 'shopify', settings: {open_collection_in_tab: true}}});
  const menu = {OPEN_COLLECTION_ID: {id, label: 'Dogs'}, params: {sort: 'PRICE', filters: {a: dry, b: wet}}};
  expect(await opened({action: 'OPEN_COLLECTION', ...menu})).toEqual({
    action: 'OPEN_INAPP_PAGE',
    pageId: 'productList',
    params: {
      ...{title: 'Dogs', sort: 'PRICE', collectionId: id, collectionIdNew: id},
      ...{filters: {chosen: [dry, wet]}, isNavigateInTab: true},
    },
  });
  expect(seen).toEqual([[dry, wet]]);
  // The report has the short id, 42, where the page's params keep the full one.
  expect((await tracked('collection_view')).params).toMatchObject({collectionId: '42', title: 'Dogs'});
});
