/*
 * Draws pages through BlocksView and checks when they get a scrolling list, how that list grows
 * and how blocks learn what is seen and scroll to each other. The real list is replaced by a plain
 * section whose buttons call the handlers it was given, so a test acts as the screen by pressing
 * "End", "Look" or "Fail". The spy for scrolling and the page state are shared by all tests, and
 * what one leaves there is still there for the next.
 */
import {act, fireEvent, render, screen} from '@testing-library/react';
import {useContext} from 'react';
import {expect, test, vi} from 'vitest';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {createPageStateStore, PageStateProvider} from '#/corvana-core/state/page-state';
import type {Block, BlockViewProps, InAppPageDefinition} from '#/corvana-core/types';
import type {ListProps} from '#/platform/lists';
import {Text} from '#/platform/views';
import {AnimatedValueProvider, BlocksView, type BlocksViewInputs, useScrollToBlock, ViewableItemContext} from './blocks-view';
import {useTopAfterChoice} from './viewable-blocks';

const scrollToIndex = vi.fn();

/** Lists measure themselves on the screen; here buttons tell them what happens there. */
vi.mock('#/platform/lists', async () => {
  // Vitest lifts this mock above the imports, so the hooks are fetched in here, and scrollToIndex
  // is read only once a drawn list attaches its ref.
  const {useImperativeHandle, useState} = await import('react');
  return {
    TrackedList({ref, data, renderItem, ...props}: ListProps<Block> & {ref?: React.Ref<unknown>}) {
      useImperativeHandle(ref, () => ({scrollToIndex}));
      const blocks = [...(data as Block[])];
      // Whatever the page holds, "Look" reports its first block as the only one seen.
      const first = [{item: blocks[0], index: 0}];
      // State keeps its first value, so the label tells the columns that the list was built with.
      // A list that was only updated would still show the old number.
      const [builtWith] = useState(props.numColumns);
      // A section with a label has the role "region"; the tests look for that role to learn
      // whether a list was drawn.
      return (
        <section aria-label={`${builtWith} columns, asks ${props.onEndReachedThreshold} lengths before its end`}>
          {blocks.map((item, index) => (
            <div key={props.keyExtractor?.(item, index)}>{renderItem?.({item, index} as never)}</div>
          ))}
          <button type="button" aria-label="End" onClick={() => props.onEndReached?.({distanceFromEnd: 0})} />
          <button
            type="button"
            aria-label="Look"
            onClick={() => props.onViewableItemsChanged?.({viewableItems: first} as never)}
          />
          <button type="button" aria-label="Fail" onClick={() => props.onScrollToIndexFailed?.({index: 2} as never)} />
        </section>
      );
    },
  };
});

const TextBlock = ({attributes}: BlockViewProps<{text?: string}>) => <Text>{attributes.text}</Text>;
/** Tells which blocks can be seen, and leads to the last one. */
function Guide() {
  const seen = useContext(ViewableItemContext);
  const scrollTo = useScrollToBlock();
  return (
    <button
      type="button"
      aria-label={`Sees ${Object.values(seen).map(({item}) => item.clientId)}`}
      onClick={() => scrollTo('c')}
    />
  );
}
/** Begins at the page's top after another choice, as lists of products do. */
const List = vi.fn(() => {
  // Ties this view to the list around it, so it would show if news about seen blocks also drew
  // those that only want to scroll.
  useTopAfterChoice('all');
  return null;
});
registerBlockTypes([
  {name: 'test/text', View: TextBlock},
  {name: 'test/still', View: TextBlock, isStill: true},
  {name: 'test/list', View: List},
  {name: 'test/guide', View: Guide},
  {name: 'corvana/page-break', View: () => null},
]);
syncBlockStore();

/**
 * The text is the clientId as well, so blocks with different texts keep different keys wherever
 * they stand.
 */
const block = (text: string): Block => ({name: 'test/text', clientId: text, attributes: {text}});
const pageBreak = (scrollThreshold?: number): Block => ({name: 'corvana/page-break', attributes: {scrollThreshold}});

const pageState = createPageStateStore({})();
const view = (inAppPage: InAppPageDefinition, more: BlocksViewInputs = {}) => (
  <AnimatedValueProvider>
    <PageStateProvider createStore={() => pageState}>
      <BlocksView inAppPage={inAppPage} {...more} />
    </PageStateProvider>
  </AnimatedValueProvider>
);

const texts = () => document.body.textContent;
const press = (name: string) => fireEvent.click(screen.getByLabelText(name));

test('a long page is built in steps, and begins anew when it has changed', () => {
  const [a, b, c, d, e] = [...'abcde'].map(block) as [Block, Block, Block, Block, Block];
  const {rerender} = render(view({blocks: [a, b, pageBreak(2), c, d, pageBreak(), e]}));
  screen.getByLabelText(/asks 2 lengths/);
  const shown = [texts()];
  // Two steps reach the end of the page; the third shows that asking for more there changes
  // nothing.
  for (let step = 0; step < 3; step++) {
    press('End');
    shown.push(texts());
  }
  expect(shown).toEqual(['ab', 'abcd', 'abcde', 'abcde']);
  // A break at the very beginning makes no empty step, so "ed" is shown at once. "c" waits behind
  // the second break, although the page before was shown to its end. A break without a threshold
  // asks 1 length ahead.
  rerender(view({blocks: [pageBreak(), e, d, pageBreak(), c]}));
  screen.getByLabelText(/asks 1 lengths/);
  expect(texts()).toBe('ed');
});

test.each([undefined, 'normal'])(
  'a page that has changed above a block leaves that as it is, and reaches as far as before, drawn as %s',
  (renderType) => {
    const blocks = [block('a'), pageBreak(), block('b'), pageBreak(), block('c')];
    const page = (blocks: Block[]) => view({blocks, attributes: {renderType}});
    const {rerender} = render(page(blocks));
    // Only the list builds in steps and has this button; drawn as "normal", the page shows all
    // blocks across its breaks.
    if (!renderType) press('End');
    const before = screen.getByText('b');
    rerender(page([block('news'), ...blocks]));
    expect(texts()).toBe(renderType ? 'newsabc' : 'newsab');
    // The very same element, although the block has moved from place 2 to 3: its key is its
    // clientId. With the place as key it would be built anew and lose what is open in it.
    expect(screen.getByText('b')).toBe(before);
  },
);

test.each<[string, InAppPageDefinition, boolean]>([
  ['several blocks', {blocks: [block('a'), block('b')]}, true],
  ['one block', {blocks: [block('a')]}, false],
  ['one block that is to scroll', {blocks: [block('a')], attributes: {ignoreScrollView: true}}, true],
  ['a page that scrolls elsewhere', {blocks: [block('a'), block('b')], attributes: {renderType: 'normal'}}, false],
])('%s: a list is needed: %s', (_, page, isList) => {
  render(view(page));
  expect(Boolean(screen.queryByRole('region'))).toBe(isList);
});

const still = (attributes = {}): Block => ({name: 'test/still', attributes: {text: 'a', ...attributes}});
/**
 * A header height, even 0, is what sets the page itself apart from blocks nested in another one.
 */
const ofPage = {headerHeight: 0};

// Only a block whose type is marked as still gets a list when it is alone. With a repeatable data
// source needsScroll answers false, since that block is drawn as a list of its own.
test.each<[string, Block, BlocksViewInputs, boolean]>([
  ['what scrolls nothing, alone on a page', still(), ofPage, true],
  ['the same inside a block', still(), {}, false],
  ['a list that draws it for each item', still({dataSource: {repeatable: 'Yes'}}), ofPage, false],
  ['what may scroll, alone on a page', block('a'), ofPage, false],
])('%s: the page scrolls: %s', (_, alone, more, isList) => {
  render(view({blocks: [alone]}, more));
  expect(Boolean(screen.queryByRole('region'))).toBe(isList);
});

test('what fills a page and scrolls there ends with the screen, whatever else the page sets', () => {
  const page = {clientId: 'page', blocks: [block('a')], attributes: {title: 'Sale'}};
  const {rerender} = render(view(page, ofPage));
  // Both the page's view and the one in it must be able to shrink. If either kept the height of
  // its content, the end of what scrolls there would lie below the screen.
  const shrinks = () => {
    const root = screen.getByTestId('page');
    return [root, root.firstElementChild!].map((part) => getComputedStyle(part).flexShrink);
  };
  expect(shrinks()).toEqual(['1', '1']);
  rerender(view(page));
  expect(shrinks()).toEqual(['0', '0']);
});

test('another number of columns builds a new list, which cannot change its columns', () => {
  const page = (numColumns: number) => view({inAppPageId: 'sale', blocks: [block('a'), block('b')], attributes: {numColumns}});
  const {rerender} = render(page(1));
  // The number of columns is part of the list's key, which goes from "flatlist-1-sale" to
  // "flatlist-2-sale", so React builds another list.
  rerender(page(2));
  screen.getByLabelText(/^2 columns/);
});

test('a block alone on a page of several columns has its whole width', () => {
  // BlocksList counts columns only for more than one block, so the 2 becomes 1. The still block
  // and the header height are needed to get a list at all.
  render(view({blocks: [still()], attributes: {numColumns: 2}}, ofPage));
  screen.getByLabelText(/^1 columns/);
});

test('blocks stay above and below the list; the one footer of older pages takes the place of newer ones', () => {
  const page = {blocks: [block('a'), block('b')], stickyHeader: {blocks: [block('top')]}, stickyFooter: {blocks: [block('end')]}};
  const {rerender} = render(view(page));
  expect(texts()).toBe('topabend');
  // The older footer is a single block and not a group; "end" disappears and is not drawn next to
  // it.
  rerender(view({...page, fixedFooter: block('old')}));
  expect(texts()).toBe('topabold');
});

test('blocks learn what can be seen, and scroll to each other; one that is not laid out yet is tried again a few times', () => {
  // The retry waits 500 milliseconds, which the test moves forward by hand.
  vi.useFakeTimers();
  render(view({blocks: [{name: 'test/guide', clientId: 'guide'}, block('b'), block('c')]}));
  press('Look');
  press('Sees guide');
  // The guide asks for the clientId "c", which stands at index 2 after the guide and "b".
  expect(scrollToIndex).toHaveBeenCalledExactlyOnceWith({index: 2, animated: true});
  for (let attempt = 0; attempt < 9; attempt++) {
    const before = scrollToIndex.mock.calls.length;
    press('Fail');
    act(() => vi.advanceTimersByTime(500));
    // The fourth failure scrolls no more but sets the count back to 0, so going on would start
    // another three tries. The loop has to stop there.
    if (scrollToIndex.mock.calls.length === before) break;
  }
  // One scroll that was asked for and three retries.
  expect(scrollToIndex).toHaveBeenCalledTimes(4);
  vi.useRealTimers();
});

test('the lists on a page rest while it scrolls', () => {
  render(view({blocks: [block('a'), {name: 'test/list', clientId: 'list'}, {name: 'test/guide', clientId: 'guide'}]}));
  // Forgets the first drawing, so that only what "Look" causes is counted.
  List.mockClear();
  press('Look');
  // Proves that the news did reach the blocks that listen; without it the next check would also
  // pass if nothing had happened.
  screen.getByLabelText('Sees a');
  expect(List).not.toHaveBeenCalled();
});

test('blocks are drawn with the data that their container hands them, else with that of the page', () => {
  const page = {blocks: [block('{{blockItem.title}}')]};
  act(() => pageState.getState().setBlockData({title: 'Page'}));
  const {rerender} = render(view(page));
  expect(texts()).toBe('Page');
  // The page state still holds "Page"; the data handed in goes before it.
  rerender(view(page, {customBlockData: {title: 'Tile'}}));
  expect(texts()).toBe('Tile');
});
