/*
 * Draws lists of blocks through BlocksView and compares what is shown with what was asked of the
 * data source. The blocks name the source shelf, whose class answers from the variables below, so
 * a test sets products, a price, a failure or a hold, then scrolls or changes the state and lets
 * the work settle. Questions for products are noted in requests as they are asked, before an
 * answer is held back or fails. The beforeEach fills the shelf and makes the page store that
 * drawList hands to its provider. It does not put back the app storage, so tests choose a country
 * or customer that differs from the one before.
 */
import {act, cleanup, fireEvent, render, screen} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import {AppStateProvider, createAppStateStore} from '#/corvana-core/state/app-state';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {createPageStateStore, PageStateProvider} from '#/corvana-core/state/page-state';
import {literalBlock} from '#/corvana-core/templates/values';
import type {Action, Block, BlockViewProps, DataSourceContext, DataSourceInstance} from '#/corvana-core/types';
import type {ListProps} from '#/platform/lists';
import {isCovered} from '#/platform/overlays/testing';
import {comeBackAfter} from '#/platform/query/testing';
import {pause} from '#/platform/time';
import {Text} from '#/platform/views';
import {BlocksView, PageListContext} from '../blocks/blocks-view';
import {setLayoutBlocksView} from '../layout/layout';

interface Product {
  node: {id: string; price?: string};
}

/** Lists measure themselves on the screen; here a press tells them that their end is near. */
vi.mock('#/platform/lists', () => {
  const List = ({data, renderItem, keyExtractor, onEndReached, ListFooterComponent, numColumns}: ListProps<Product>) => (
    <section aria-label={`${numColumns} columns`}>
      {[...(data as Product[])].map((item, index) => (
        <div key={keyExtractor?.(item, index)}>{renderItem?.({item, index} as never)}</div>
      ))}
      <button type="button" aria-label="End" onClick={() => onEndReached?.({distanceFromEnd: 0})} />
      {ListFooterComponent as React.ReactElement}
    </section>
  );
  return {List, RecyclingList: List};
});

/**
 * With pages of 20, the 45 products come as 20, 20 and 5. The short third page does not end a
 * list; the empty fourth one does.
 */
const COUNT = 45;
const PAGE_SIZE = 20;
let shelf: string[] = [];
/** What was asked for: page, filters, and whether an earlier answer came along. */
let requests: [page: number | undefined, filters: unknown, hasPrevious: boolean][] = [];
/** Holds answers back until the test lets them go. */
let hold: Promise<void> | undefined;
let failure: Error | undefined;
let price: string | undefined;
/**
 * The answer is wrapped in an array so that a chosen undefined can be told from no choice at all.
 */
let answerOfNothing: [undefined | null] | undefined;
let isRefused = false;

class Shelf implements DataSourceInstance {
  type = 'async';
  async products(_: unknown, {page = 1, filterParams, prevRawResponse}: DataSourceContext): Promise<Product[]> {
    // Noted before anything is awaited, so a question that is held back or fails counts too.
    requests.push([page, filterParams, Boolean(prevRawResponse)]);
    const colour = filterParams?.colour ?? '';
    // Page 3 is slice(40, 60), which gives the last 5 products. The slice is taken before the
    // wait, so a held answer keeps the shelf and price of the moment when it was asked.
    const products = shelf.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE).map((id) => ({node: {id: `${colour}${id}`, price}}));
    // Each call waits for the promise that it finds here. Setting hold to undefined later lets new
    // questions through while the earlier ones go on waiting.
    await hold;
    if (failure) throw failure;
    return answerOfNothing ? (answerOfNothing[0] as never) : products;
  }
  /**
   * A refusal comes as an ordinary answer with errors in it, not as a thrown error. It does not
   * call products, so it leaves no entry in requests.
   */
  async refusable(params: unknown, context: DataSourceContext) {
    return {data: isRefused ? {errors: [{message: 'Throttled'}]} : {data: {products: await this.products(params, context)}}};
  }
  sizes = async (): Promise<Product[]> => [{node: {id: 'small'}}, {node: {id: 'large'}}];
}
corvana.dataStore.registerDataSourceClass('Shelf', Shelf);
corvana.dataSourceConfig.registerDataSource('shelf', {source: 'Shelf'});

/**
 * The label carries the client id and the columns, the text what the tile was given: a whole array
 * under viewSingle, otherwise one product.
 */
const Tile = ({attributes, blockData, clientId}: BlockViewProps<{numColumns?: number}>) => (
  <Text testID="tile" accessibilityLabel={`${clientId} of ${attributes.numColumns}`}>
    {Array.isArray(blockData)
      ? `${blockData.length} products`
      : `${(blockData as Product).node.id}${(blockData as Product).node.price ?? ''}`}
  </Text>
);
/**
 * Writes its attributes out as JSON so that a test can find a message by its text. A press on that
 * text asks again.
 */
const Failure = ({attributes}: BlockViewProps<{onErrorRetry?(): void}>) => (
  <Text onPress={attributes.onErrorRetry}>{JSON.stringify(attributes)}</Text>
);
/** A tile with a list of its own inside. */
const Shop = ({innerBlocks, blockData, BlockItemRender}: BlockViewProps) => (
  <section aria-label={(blockData as Product).node.id}>
    {innerBlocks?.map((block) => (
      <BlockItemRender key={block.clientId} block={block} blockData={blockData} />
    ))}
  </section>
);
registerBlockTypes([
  {name: 'test/tile', View: Tile},
  {name: 'test/shop', View: Shop},
  {name: 'corvana/error-block', View: Failure},
]);
syncBlockStore();
setLayoutBlocksView(BlocksView);

let pageState = createPageStateStore({})();
beforeEach(() => {
  shelf = Array.from({length: COUNT}, (_, number) => `p${number}`);
  requests = [];
  hold = undefined;
  failure = undefined;
  answerOfNothing = undefined;
  price = undefined;
  pageState = createPageStateStore({})();
});

const settle = (time = 0) => act(() => pause(time));
const dataSource = {source: 'shelf', repeatable: true, attributes: {methodName: 'products'}};

/**
 * Attributes given here win over the defaults, and more can replace even the name of the block.
 * The block is returned so that a test can see whether drawing has changed it.
 */
async function drawList(attributes: object = {}, currentAction?: Action, more: Partial<Block> = {}) {
  const block = {name: 'test/tile', clientId: 'tiles', attributes: {dataSource, hasPages: true, ...attributes}, ...more};
  render(
    <AppStateProvider createStore={createAppStateStore()}>
      <PageStateProvider createStore={() => pageState}>
        <BlocksView inAppPage={{blocks: [block]}} currentAction={currentAction} />
      </PageStateProvider>
    </AppStateProvider>,
  );
  await settle();
  return block;
}

const shown = () => screen.queryAllByTestId('tile').map((tile) => tile.textContent);
const reachEnd = () => fireEvent.click(screen.getByLabelText('End'));
/**
 * The end is reported twice in a row, and the second report must not lead to a second question.
 * Ten turns of 15 ms make at least 150 ms, longer than the 100 ms that useNextPage waits before it
 * asks.
 */
async function loadNext() {
  reachEnd();
  reachEnd();
  // In turns: on a busy machine one long wait ends before the work that it waits for.
  for (let turn = 0; turn < 10; turn++) await settle(15);
}

// After the move, page 2 runs from p19 to p39 without p30. The list has p19 already, so 19
// products are added to the first 20, and page 3 adds 5 more: 44. The missing one is p30, now on
// the first page, which is not read again. The empty page 4 ends the list, so the last scroll asks
// for nothing.
test('a long list is loaded page by page to its end, each product once', async () => {
  await drawList();
  expect(shown()).toHaveLength(PAGE_SIZE);
  // A product that a customer has just bought moves to the top: the page before it ends with one that comes again.
  shelf = ['p30', ...shelf.filter((id) => id !== 'p30')];
  await loadNext();
  await loadNext();
  await loadNext();
  await loadNext();
  expect(requests).toEqual([
    [1, undefined, false],
    [2, undefined, true],
    [3, undefined, true],
    [4, undefined, true],
  ]);
  expect(new Set(shown()).size).toBe(shown().length);
  expect(shown()).toHaveLength(COUNT - 1);
});

// The cart is no part of what an answer depends on, but the country is. After the change of
// country the list asks for page 1 without an earlier answer, and its 45 products give way to 20.
test('a change of the cart neither asks for products again nor starts the list anew; another country does', async () => {
  await drawList();
  await loadNext();
  act(() => appStorageApi().setState({shopifyCart: {id: 'cart'}}));
  await settle();
  await loadNext();
  expect(requests.map(([page]) => page)).toEqual([1, 2, 3]);
  expect(shown()).toHaveLength(COUNT);
  act(() => appStorageApi().setState({country: 'AE'}));
  act(() => pageState.getState().setBlockData({title: 'Toys'}));
  await settle();
  expect(requests.at(-1)).toEqual([1, undefined, false]);
  expect(shown()).toHaveLength(PAGE_SIZE);
  await loadNext();
  expect(requests.at(-1)).toEqual([2, undefined, true]);
});

// Either side can switch paging off: canLoadNextPage wants hasPages on the block and no false in
// the pageData of the action.
test.each<[string, object, Action | undefined]>([
  ['the block has no pages', {hasPages: false}, undefined],
  ['the screen was opened without pages', {}, {params: {pageData: {hasPages: false}}}],
])('no further page is asked for when %s', async (_, attributes, action) => {
  await drawList(attributes, action);
  await loadNext();
  expect(requests).toHaveLength(1);
});

// The question for red waits on the promise, while blue is asked after hold is cleared and is
// answered at once. When red is let go at last, the list must still show blue. The member
// unrelated is not named in filterVars, so it does not appear among the filters asked with.
test('new filters ask once for their first page, and the slow answer to the earlier ones is dropped', async () => {
  const filtered = {
    ...dataSource,
    attributes: {...dataSource.attributes, allowFilters: true, filterVars: {pageState: ['colour']}},
  };
  await drawList({dataSource: filtered});
  await loadNext();
  let release = () => {};
  hold = new Promise((resolve) => {
    release = resolve;
  });
  requests = [];
  act(() => pageState.getState().setPageState({colour: 'red', unrelated: 1}));
  await settle();
  // The products of the earlier filters are gone before the new answer is there.
  expect(shown()).toEqual([]);
  hold = undefined;
  act(() => pageState.getState().setPageState({colour: 'blue'}));
  await settle();
  release();
  await settle();
  expect(requests).toEqual([
    [1, {colour: 'red'}, false],
    [1, {colour: 'blue'}, false],
  ]);
  expect(shown()).toHaveLength(PAGE_SIZE);
  expect(shown()[0]).toBe('bluep0');
});

// The page state comes first, then numColumnsDefault, here even as a string, and numColumns gives
// way to both. The label queries throw when nothing matches, so they are checks in themselves.
test('the shopper chooses the columns; tiles learn of them, and the page definition stays as it is', async () => {
  const block = await drawList({numColumns: 1, numColumnsPageStateKey: 'columns', numColumnsDefault: '2'});
  screen.getByLabelText('tiles-item-0 of 2');
  act(() => pageState.getState().setPageState({columns: 3}));
  screen.getByLabelText('3 columns');
  screen.getByLabelText('tiles-item-19 of 3');
  expect(block.attributes).toMatchObject({numColumns: 1});
});

test('a view that wants all items gets them at once', async () => {
  await drawList({viewSingle: true});
  expect(shown()).toEqual([`${PAGE_SIZE} products`]);
});

// Two shops with two sizes each make four tiles. If the inner lists wrote into the state of the
// outer one, its two products would be replaced by sizes.
test('a list inside the items of another one leaves those as they are', async () => {
  shelf = ['p0', 'p1'];
  const inner = {
    name: 'test/tile',
    clientId: 'inner',
    attributes: {dataSource: {...dataSource, attributes: {methodName: 'sizes'}}},
  };
  await drawList({}, undefined, {name: 'test/shop', innerBlocks: [inner]});
  await settle();
  expect(screen.getAllByRole('region', {name: /^p/})).toHaveLength(2);
  expect(shown()).toEqual(['small', 'large', 'small', 'large']);
});

// The text for a failure is a template and is filled in before it is shown. The change of country
// makes the empty list ask again, this time with a failure.
test('an empty list says so, and a failed one says what the page has written for it', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const texts = {emptyViewAttribute: {message: 'No toys'}, errorViewAttribute: {message: 'No {{"connection"}}'}};
  shelf = [];
  await drawList({__corvanaAttributes: texts});
  screen.getByText(/No toys/);
  failure = new Error('{{1+1}}');
  act(() => appStorageApi().setState({country: 'IN'}));
  await settle();
  screen.getByText(/No connection/);
  log.mockRestore();
});

// The promise never resolves, so both checks see the list while it is loading. A change of other
// asks again with the same params, and the notice of the empty list stays; a change of ids alters
// the params, and the notice goes.
test('a list that was empty loads when it is asked something else, and stays empty when it is asked the same', async () => {
  shelf = [];
  const attributes = {methodName: 'products', params: '{{pageState.ids}}'};
  await drawList({dataSource: {...dataSource, attributes, dependencies: {pageState: ['ids', 'other']}}, hasPages: false});
  hold = new Promise(() => {});
  act(() => pageState.getState().setPageState({other: 1}));
  await settle();
  expect([requests.length, screen.queryByText(/No items/)]).toEqual([2, expect.anything()]);
  act(() => pageState.getState().setPageState({ids: ['p1']}));
  await settle();
  expect([requests.length, screen.queryByText(/No items/)]).toEqual([3, null]);
});

test.each([undefined, null])(
  'a list takes an answer of %s for an empty one, and as a further page for its end',
  async (nothing) => {
    await drawList();
    answerOfNothing = [nothing];
    await loadNext();
    await loadNext();
    expect([shown().length, requests.length]).toEqual([PAGE_SIZE, 2]);
    // Without this the products of the first list would still be on the screen beside the second
    // one.
    cleanup();
    await drawList({__corvanaAttributes: {emptyViewAttribute: {message: 'No toys'}}});
    screen.getByText(/No toys/);
  },
);

// The refused question is not in requests, so the one entry is the retry, for page 1 and without
// an earlier answer.
test('a store that answers with its reasons has failed, and is asked again for the same page', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const attributes = {...dataSource.attributes, methodName: 'refusable', mapping: {items: 'data.data.products'}};
  isRefused = true;
  await drawList({dataSource: {...dataSource, attributes}});
  isRefused = false;
  fireEvent.click(screen.getByText(/Something went wrong/));
  await settle();
  expect([shown().length, requests]).toEqual([PAGE_SIZE, [[1, undefined, false]]]);
  log.mockRestore();
});

// The filter changes within the 100 ms that a next page waits. That withdraws the wish, and the
// 200 ms at the end are long enough for a page 2 to show up if it were still asked for.
test('a filter that is changed while the next page waits its turn asks only for its first page', async () => {
  const attributes = {...dataSource.attributes, allowFilters: true, filterVars: {pageState: ['colour']}};
  await drawList({dataSource: {...dataSource, attributes}});
  requests = [];
  reachEnd();
  act(() => pageState.getState().setPageState({colour: 'red'}));
  await settle();
  await settle(200);
  expect(requests.map(([page]) => page)).toEqual([1]);
});

// The shelf holds p0 to p19 twice. Page 2 brings 20 known products and adds none, yet page 3 is
// asked for and adds p20 to p39, which makes 40.
test('a page of products that the list has already does not end it', async () => {
  shelf = [...shelf.slice(0, PAGE_SIZE), ...shelf];
  await drawList();
  await loadNext();
  await loadNext();
  expect(shown()).toHaveLength(2 * PAGE_SIZE);
});

test('a list starts anew for another customer, not for a new token of the same', async () => {
  act(() => appStorageApi().setState({user: {id: 'asha', accessToken: 'first'}}));
  await drawList();
  await loadNext();
  // The new token for asha lets the list go on with page 3, while ravi brings it back to page 1.
  // The slice leaves out what is loaded for ravi after that.
  for (const id of ['asha', 'ravi']) {
    act(() => appStorageApi().setState({user: {id, accessToken: `new for ${id}`}}));
    await loadNext();
  }
  expect(requests.map(([page]) => page).slice(0, 4)).toEqual([1, 2, 3, 1]);
});

// The spy still runs the real method. It can stand on the prototype because products is a method
// there, not a field of the instance.
test('the data source of a block made of finished values is no template', async () => {
  const products = vi.spyOn(Shelf.prototype, 'products');
  const attributes = {methodName: 'products', params: {text: '{{1 + 1}}'}};
  await drawList(literalBlock('', {dataSource: {...dataSource, attributes}}).attributes);
  expect(products.mock.lastCall?.[0]).toEqual({text: '{{1 + 1}}'});
});

// The second scroll after the failure asks for nothing, since a list in error waits for the
// shopper. The press asks for page 2 again, and the 20 products become 40.
test('a page that fails costs nothing that is shown; it is asked for again at the foot of the list, and only there', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  await drawList();
  failure = new Error('no network');
  await loadNext();
  await loadNext();
  expect(shown()).toHaveLength(PAGE_SIZE);
  expect(requests.map(([page]) => page)).toEqual([1, 2]);
  failure = undefined;
  fireEvent.click(screen.getByText(/Something went wrong/));
  await settle();
  expect(shown()).toHaveLength(2 * PAGE_SIZE);
  expect(screen.queryByText(/Something went wrong/)).toBeNull();
  log.mockRestore();
});

// Unlike a failed further page, this failure answers a question for someone else, so the 40
// products of the first customer must go. The retry begins with page 1 and no earlier answer.
test('a list that fails for another customer shows nothing of the first one, and begins anew when it is asked again', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  await drawList();
  await loadNext();
  failure = new Error('no network');
  act(() => appStorageApi().setState({user: {id: 'meera'}}));
  act(() => pageState.getState().setBlockData({title: 'Toys'}));
  await settle();
  expect(shown()).toEqual([]);
  failure = undefined;
  fireEvent.click(screen.getByText(/Something went wrong/));
  await settle();
  expect(requests.at(-1)).toEqual([1, undefined, false]);
  expect(shown()).toHaveLength(PAGE_SIZE);
  log.mockRestore();
});

test('another filter leads back to the beginning of the page, whose own list does the scrolling', async () => {
  const scrollToOffset = vi.fn();
  const attributes = {...dataSource.attributes, allowFilters: true, filterVars: {pageState: ['colour']}};
  const block = {name: 'test/tile', clientId: 'tiles', attributes: {dataSource: {...dataSource, attributes}}};
  render(
    <PageStateProvider createStore={() => pageState}>
      <PageListContext value={{flatListRef: {current: {scrollToOffset, scrollToIndex() {}}}}}>
        <BlocksView inAppPage={{blocks: [block]}} />
      </PageListContext>
    </PageStateProvider>,
  );
  await settle();
  // The first drawing must not scroll, for nobody has chosen a filter yet.
  expect(scrollToOffset).not.toHaveBeenCalled();
  act(() => pageState.getState().setPageState({colour: 'red'}));
  expect(scrollToOffset).toHaveBeenCalledExactlyOnceWith({offset: 0, animated: false});
});

/**
 * Empties requests in place while reading it, so each call tells what was asked since the last
 * one.
 */
const pagesAsked = () => requests.splice(0).map(([page]) => page);

// An absence of 0.4 asks for nothing, one of 10 reads the three pages again. With p7 gone, the
// tile at index 9 changes from p9 to p10, which is why it is covered for a moment.
test('after a night a list of three pages has the new prices on all of them, and goes on where it stood', async () => {
  await drawList();
  await loadNext();
  await loadNext();
  expect([shown().length, pagesAsked()]).toEqual([COUNT, [1, 2, 3]]);
  // One is no longer sold.
  shelf = shelf.filter((id) => id !== 'p7');
  shelf.push('new');
  price = ' ₹900';
  await comeBackAfter(0.4);
  await settle();
  expect(pagesAsked()).toEqual([]);
  await comeBackAfter(10);
  await settle();
  expect(pagesAsked()).toEqual([1, 2, 3]);
  expect(shown()).toEqual(shelf.map((id) => `${id} ₹900`));
  // A tap must not reach the product that has just moved under the finger.
  expect(isCovered(screen.getAllByTestId('tile')[9]!)).toBe(true);
  await loadNext();
  expect([shown().length, pagesAsked()]).toEqual([COUNT, [4]]);
  // The empty page at the end is none.
  await comeBackAfter(10);
  await settle();
  expect(pagesAsked()).toEqual([1, 2, 3]);
});

// Both lists are on the screen and share a page store, so the first tile is the bar and the second
// is p0. The stored response must remain the very same object, or those who follow it would be
// told of a change.
test('after a night neither a bar above a list is read again, nor do the filters that follow the list hear of it', async () => {
  await drawList({viewSingle: true});
  await drawList({dataSource: {...dataSource, attributes: {...dataSource.attributes, pageStateName: 'shelf'}}});
  const {dataSourceResponse} = pageState.getState();
  expect(dataSourceResponse).toHaveProperty('shelf');
  expect(pagesAsked()).toEqual([1, 1]);
  price = ' ₹900';
  await comeBackAfter(10);
  await settle();
  expect([shown()[1], pagesAsked()]).toEqual(['p0 ₹900', [1]]);
  expect(pageState.getState().dataSourceResponse).toBe(dataSourceResponse);
});

// The cases are functions because the beforeEach would undo anything set earlier. Page 1 is read
// again, and when it fails or is empty, page 2 is not asked for.
test.each([
  ['a failure', () => (failure = new Error('No network'))],
  ['an empty answer', () => (shelf = [])],
])('after a night %s changes nothing in what is shown', async (_, happens) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  await drawList();
  await loadNext();
  const before = shown();
  happens();
  await comeBackAfter(10);
  await settle();
  expect([shown(), screen.queryByText(/went wrong|No items/)]).toEqual([before, null]);
  expect(pagesAsked()).toEqual([1, 2, 1]);
});

// The renewal of page 1 is held while page 2 loads, so p0 has its old text until the release.
// Afterwards all 40 products have the new price, and as none has moved, no tile is covered.
test('who scrolls on while a list is read again gets both, and who filters it only what was chosen', async () => {
  const attributes = {...dataSource.attributes, allowFilters: true, filterVars: {pageState: ['colour']}};
  await drawList({dataSource: {...dataSource, attributes}});
  price = ' ₹900';
  let release = () => {};
  const wait = () => {
    hold = new Promise((resolve) => {
      release = resolve;
    });
  };
  wait();
  await comeBackAfter(10);
  hold = undefined;
  await loadNext();
  expect(shown()[0]).toBe('p0');
  release();
  await settle();
  expect(shown()).toEqual(shelf.slice(0, 2 * PAGE_SIZE).map((id) => `${id} ₹900`));
  expect(isCovered(screen.getAllByTestId('tile')[9]!)).toBe(false);

  // Now a filter is chosen while the renewal is held. Its late answer, for products without a
  // colour, must not replace the red ones.
  wait();
  await comeBackAfter(10);
  hold = undefined;
  act(() => pageState.getState().setPageState({colour: 'red'}));
  await settle();
  release();
  await settle();
  expect([shown().length, shown()[0]]).toEqual([PAGE_SIZE, 'redp0 ₹900']);
});
