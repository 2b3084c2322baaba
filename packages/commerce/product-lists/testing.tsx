/** For the tests: blocks on a page of their own, at the local shop, with tiles that only name their product. */
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {fireEvent, render, screen} from '@testing-library/react';
import type {ReactNode} from 'react';
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {beforeEach} from 'vitest';
import type {Shop} from '#/../local-shop/shop';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {setSettings} from '#/corvana-core/settings/build-config';
import {createPageStateStore, PageStateProvider} from '#/corvana-core/state/page-state';
import type {Action, AnyRecord, Block, BlockViewProps} from '#/corvana-core/types';
import {AnimatedValueProvider, BlocksView} from '#/corvana-screens/blocks/blocks-view';
import {haveLaterViews} from '#/corvana-screens/blocks/later-views';
import {registerCoreBlocks} from '#/corvana-screens/core-blocks/register';
import {setLayoutBlocksView} from '#/corvana-screens/layout/layout';
import {QueryClientProvider, queryClient} from '#/platform/query';
import {SafeAreaProvider} from '#/platform/safe-area';
import {Text} from '#/platform/views';
import {openTestShop} from '../cart-changes/testing';
import {registerResponseFilters} from '../catalogue/response-filters';
import {registerTemplateHelpers} from '../template-helpers/helpers';
import {PRODUCT_TILE} from './tile-attributes';
import type {ProductEdge} from './use-products';

/** What each tile was last told, by its product's handle. */
export const told: Record<string, AnyRecord> = {};
/** What the blocks have dispatched. */
export const dispatched: Action[] = [];

/**
 * Draws nothing but the handle and notes the evaluated attributes, so that a test can read
 * `told['tug-rope']`. The `beforeEach` below does not empty `told`, so an entry may stem from an
 * earlier test.
 */
function Tile({attributes, blockData}: BlockViewProps) {
  const {handle = ''} = (blockData as ProductEdge).node;
  told[handle] = attributes;
  return <Text testID="tile">{handle}</Text>;
}

const TextBlock = ({attributes}: BlockViewProps) => <Text>{String(attributes.text)}</Text>;

/**
 * The handles in the order in which they are drawn; an empty list, not an error, where there is no
 * tile.
 */
export const tiles = () => screen.queryAllByTestId('tile').map(({textContent}) => textContent);
/**
 * Throws unless exactly one list on the page has an end to reach: the test list draws this button
 * only when it is given `onEndReached`.
 */
export const scrollToEnd = () => fireEvent.click(screen.getByLabelText('End'));

/**
 * Awaited once at the top of a test file, outside any test, because it also sets up a `beforeEach`
 * for the whole file.
 */
export async function openListShop(...registrations: (() => void)[]): Promise<Shop> {
  const shop = await openTestShop();
  setSettings({project_id: '1001', ...shop.settings});
  queryClient.setDefaultOptions({queries: {retry: false}});
  setLayoutBlocksView(BlocksView);
  for (const register of [registerCoreBlocks, registerTemplateHelpers, registerResponseFilters, ...registrations]) register();
  registerBlockTypes([
    {name: PRODUCT_TILE, View: Tile},
    {name: 'test/text', View: TextBlock},
  ]);
  syncBlockStore();
  // Awaited before a test can draw, since some tests look at the page right after `drawBlocks`.
  await haveLaterViews();
  beforeEach(() => {
    queryClient.clear();
    // Emptied in place, because `onAction` and the tests share this one array.
    dispatched.length = 0;
    // Puts plugin settings back to none, so that a switch set by one test does not reach the next.
    appPluginStoreApi().setPlugins({shopify: {id: 'shopify', settings: {}}});
  });
  return shop;
}

/** The variables of the requests with this operation. */
export const asked = (shop: Shop, operation: string | RegExp) =>
  shop.requests().flatMap((request) => (request.operation?.match(operation) ? [request.variables ?? {}] : []));

const metrics = {frame: {x: 0, y: 0, width: 390, height: 844}, insets: {top: 0, bottom: 0, left: 0, right: 0}};

/**
 * The store is made outside the wrapper, so the test holds the same one that the blocks read, and
 * the state is already there at the first drawing.
 */
export function testPage(state: AnyRecord = {}) {
  const page = createPageStateStore({})();
  page.setState(state);
  const wrapper = ({children}: {children: ReactNode}) => (
    <SafeAreaProvider initialMetrics={metrics}>
      <QueryClientProvider client={queryClient}>
        <AnimatedValueProvider>
          <PageStateProvider createStore={() => page}>{children}</PageStateProvider>
        </AnimatedValueProvider>
      </QueryClientProvider>
    </SafeAreaProvider>
  );
  return {page, wrapper};
}

/**
 * Only records: no action is carried out, and a missing one is dropped.
 */
const onAction = async (action?: Action | null) => void (action && dispatched.push(action));

/** Answers the page's state. */
export function drawBlocks(blocks: Block[], state: AnyRecord = {}) {
  const {page, wrapper} = testPage(state);
  const inAppPage = {blocks, attributes: {renderType: 'normal'}};
  // `currentAction` is read once, here. A test that needs one gives it in `state`; a later change
  // to the page does not reach this prop.
  render(<BlocksView inAppPage={inAppPage} onAction={onAction} currentAction={page.getState().currentAction} />, {wrapper});
  return page;
}
