/*
 * Draws the content blocks and runs the content hooks against one shared test shop, checking what
 * the shopper sees and how many requests it took. The block tests go through the registered names,
 * so they cover registration, templates and queries together. The hook tests call the hooks
 * directly, and the last one settles its lookups by hand to control their order.
 */
import {act, renderHook, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {settle} from '#/corvana-screens/page/test-shop';
import {listed} from '../cart-changes/testing';
import {registerMetaObjectQuery} from '../catalogue/metaobjects';
import {drawBlocks, openListShop, scrollToEnd, testPage} from '../product-lists/testing';
import {usePage} from './hooks';
import {registerContentBlocks} from './register';
import {useDeliveryInfoByPincode} from './use-delivery-info';
import {useSizeChart} from './use-size-chart';

// Vitest hoists this call above the imports, so the blocks already get the test lists when they
// load.
vi.mock('#/platform/lists', () => import('../product-lists/test-lists'));

const shop = await openListShop(registerContentBlocks);
const text = (shown: string) => ({name: 'test/text', attributes: {text: shown}});

test('two blocks with one query share a request, whose lists of variables stay lists', async () => {
  const query = {
    query: 'query some($ids: [ID!]!) {nodes(ids: $ids) {... on Product {title}}}',
    variables: {ids: ['{{blockData.node.id}}']},
  };
  // The two templates differ in path because rootPath picks the first node for the inner blocks,
  // while the other block stores everything under data.data as found.data.
  drawBlocks(
    [
      {
        name: 'corvana/shopify-graphql-query',
        attributes: {...query, rootPath: 'data.data.nodes.0'},
        innerBlocks: [text('In: {{blockItem.title}}')],
      },
      {name: 'shopify/page-meta-graphql-query', attributes: {...query, pageStateName: 'found'}},
      text('Beside: {{pageState.found.data.nodes[0].title}}'),
    ],
    {blockData: listed(shop, 'tug-rope').product},
  );
  await screen.findByText('In: Tug Rope');
  await screen.findByText('Beside: Tug Rope');
  // Counted after both texts have appeared, so both blocks have had their answer by now.
  expect(shop.requests()).toHaveLength(1);
});

test('records of one kind come ten at a time, and end', async () => {
  registerMetaObjectQuery('product_bundle', 'handle');
  // Excluding itemAttributes from parsing keeps {{blockItem.handle}} a template until there is an
  // entry to fill it.
  const attributes = {
    type: 'product_bundle',
    itemBlockName: 'test/text',
    itemAttributes: {text: '{{blockItem.handle}}'},
    ___excludeParsing: ['itemAttributes'],
  };
  drawBlocks([{name: 'shopify/meta-object-list', attributes}]);
  expect(await screen.findAllByText(/^bundle-/)).toHaveLength(10);
  scrollToEnd();
  await screen.findByText('bundle-12');
  scrollToEnd();
  await settle();
  // Twelve records make pages of ten and two. The second scroll finds no further page, and settle
  // leaves time for a wrong third request to show up.
  expect([screen.getAllByText(/^bundle-/).length, shop.requests().length]).toEqual([12, 2]);
});

test('a page is read by its handle; an unknown one has no fields', async () => {
  const {result} = renderHook(() => [usePage({pageHandle: 'nothing'}), usePage({pageHandle: 'about'})], testPage());
  await waitFor(() => expect(result.current[1]?.title).toBe('About Velmora'));
  // toEqual ignores properties that are undefined, so the hook's object of unset fields equals {}.
  expect(result.current[0]).toEqual({});
});

test('without a plugin there is no size chart', async () => {
  const {result} = renderHook(() => useSizeChart({product: {}}));
  expect(result.current.sizeChartUrl).toBe('');
  await waitFor(() => expect(result.current.sizeChartUrl).toBeNull());
});

test('only the newest pincode counts and is remembered; that of a plugin is never remembered', async () => {
  // Keeps each lookup's resolver under its pincode, so the test decides which answer comes first.
  const answers: Record<string, (infos: string[]) => void> = {};
  addFilter('corvana-delivery-checker-initial-pincode', 'test', () => '000000');
  addFilter(
    'delivery-info-checker-function',
    'test',
    () => (pincode: string) =>
      new Promise((resolve) => {
        answers[pincode] = resolve;
      }),
  );
  const remembered = () => appStorageApi().getState().delivery_pincode;
  const {result, rerender} = renderHook((pincode: string) => useDeliveryInfoByPincode({pincode, product: {id: '1'}}), {
    initialProps: '',
  });
  await act(async () => answers['000000']?.(['somewhere']));
  // The empty given pincode falls back to the plugin's 000000, which is looked up without being
  // saved.
  expect([result.current.deliveryInfos, remembered()]).toEqual([['somewhere'], undefined]);

  rerender('111111');
  rerender('222222');
  await act(async () => answers['222222']?.(['new']));
  // The older lookup answers last. Its number is no longer the newest, so "old" is dropped and
  // 222222 stays remembered.
  await act(async () => answers['111111']?.(['old']));
  expect([result.current.deliveryInfos, result.current.isLoading, remembered()]).toEqual([['new'], false, '222222']);
});
