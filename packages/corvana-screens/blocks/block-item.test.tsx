/*
 * Draws single blocks and small pages with simple registered views, and checks what reaches the
 * screen, which attributes a view gets and which blocks are drawn again after a change. Views note
 * their drawings in one shared list, which a test empties by reading it. That list and the page
 * state are new for each test, while the app state, the app storage and the registered views and
 * filters last for the whole file. Tests change the stores from outside and then look at the page.
 */
import {act, render, screen} from '@testing-library/react';
import {Component} from 'react';
import {beforeEach, expect, test, vi} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {AppStateProvider, createAppStateStore} from '#/corvana-core/state/app-state';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {createPageStateStore, PageStateProvider} from '#/corvana-core/state/page-state';
import type {Block, BlockItemProps, BlockViewProps} from '#/corvana-core/types';
import {Text} from '#/platform/views';
import {BlockItem} from './block-item';
import {BlocksView} from './blocks-view';

/** The names of the blocks that were drawn since the test last looked. */
let drawn: string[] = [];
/**
 * Reading also empties the list, so a test can call this just to forget earlier drawings. Sorting
 * makes the result independent of the order in which React draws.
 */
const drawnBlocks = () => drawn.splice(0).sort();

/**
 * Notes itself while it is drawn, so each run of the view counts. A missing text shows up as the
 * word "undefined" instead of nothing.
 */
function TextBlock({attributes, clientId = ''}: BlockViewProps<{text?: unknown}>) {
  drawn.push(clientId);
  return <Text>{String(attributes.text)}</Text>;
}
/**
 * Attributes travel through the page as JSON, which leaves out members that are undefined.
 */
function AttributesBlock({attributes}: BlockViewProps) {
  return <Text testID="attributes">{JSON.stringify(attributes)}</Text>;
}
/**
 * Reads the amount without a check, so a price that is null or undefined throws during drawing.
 */
function BrokenBlock({attributes}: BlockViewProps<{price?: {amount: string}}>) {
  return <Text>{attributes.price!.amount}</Text>;
}
const BedBlock = () => <Text>Bed</Text>;
/** Compares its item with the last one only when it has been drawn again. */
class ComparingBlock extends Component<BlockViewProps> {
  override componentDidUpdate({blockData}: BlockViewProps) {
    if (blockData !== this.props.blockData) drawn.push((this.props.blockData as {title: string}).title);
  }
  override render() {
    return null;
  }
}
/** A view that hands its products to a tile of its own. */
function TilesBlock({innerBlocks, BlockItemRender}: BlockViewProps) {
  // Both tiles share one inner block, but each passes its product's title as clientId, so the list
  // of drawings says "Bed" and "Bowl" and not the block's own "tile".
  return [{title: 'Bed'}, {title: 'Bowl'}].map((product) => (
    <BlockItemRender key={product.title} block={innerBlocks![0]!} blockData={product} clientId={product.title} />
  ));
}

registerBlockTypes([
  {name: 'test/text', View: TextBlock},
  {name: 'test/attributes', View: AttributesBlock},
  {name: 'test/broken', View: BrokenBlock},
  {name: 'test/tiles', View: TilesBlock},
  {name: 'test/comparing', View: ComparingBlock},
]);
// Has to follow the registration and precede the first drawing, since blockTypeOf finds views by
// their name in the block store.
syncBlockStore();

const appState = createAppStateStore()();
/**
 * Can be replaced, since the provider's factory reads the variable when it is called: a test that
 * needs a pageId puts in its own store before it draws.
 */
let pageState = createPageStateStore({})();
beforeEach(() => {
  drawn = [];
  pageState = createPageStateStore({})();
});

const inScreen = (view: React.ReactNode) => (
  <AppStateProvider createStore={() => appState}>
    <PageStateProvider createStore={() => pageState}>{view}</PageStateProvider>
  </AppStateProvider>
);
/**
 * With the render type "normal" the page is drawn without a scrolling list, so all its blocks are
 * there at once.
 */
const drawBlocks = (blocks: unknown[]) =>
  render(inScreen(<BlocksView inAppPage={{attributes: {renderType: 'normal'}, blocks: blocks as Block[]}} />));
const drawBlock = (props: BlockItemProps) => render(inScreen(<BlockItem {...props} />));
const text = (clientId: string, shown = clientId): Block => ({name: 'test/text', clientId, attributes: {text: shown}});

/**
 * Unmounts before it returns, so that a second call in the same test finds one element with this
 * test id and not two.
 */
const attributesOf = (attributes: Block['attributes'], props: Partial<BlockItemProps> = {}) => {
  const {unmount} = drawBlock({block: {name: 'test/attributes', attributes}, ...props});
  const shown = JSON.parse(screen.getByTestId('attributes').textContent!);
  unmount();
  return shown;
};

test('a block that cannot be drawn takes no space, and the page around it stands', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  // Each entry between the first and the last fails in its own way. The name "constructor" is
  // there because every plain object inherits a member of that name; only the store's own members
  // count as block types.
  drawBlocks([
    text('first'),
    null,
    {},
    {name: 'test/unknown'},
    {name: 'constructor'},
    {name: 'test/text', attributes: 'large'},
    {name: 'test/tiles'},
    {name: 'test/broken', attributes: {price: '{{blockItem.price.amount}}'}},
    text('last', '{{missing.name}}last'),
    text('throws', '{{blockData.a.b.c}}'),
    text('end'),
  ]);
  // A failed text leaves nothing behind, neither the word "undefined" nor its literal part: "last"
  // is missing although only the template before it fails.
  expect(document.body.textContent).toBe('firstend');
  expect(log).toHaveBeenCalled();
  log.mockRestore();
});

test('a misspelt block or first name is told once, with its place; what may only be absent is not', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  pageState = createPageStateStore({pageId: 'sale'})();
  // The first two have a wrong name, of a block and of a variable. The third reads known names
  // that merely have no value here, and must stay silent.
  const blocks = [
    {name: 'test/txt'},
    text('price', 'Only {{blokItem.price}}'),
    text('absent', '{{blockItem.node.title}}{{currentAction.params.title}}'),
  ];
  // Every block is there twice, yet each fault is expected once.
  drawBlocks([...blocks, ...blocks]);
  expect(warn.mock.calls).toEqual([
    ['Fault on the page "sale": no package has a block "test/txt".'],
    ['Fault on the page "sale": blokItem is not defined, for "test/text" in Only {{blokItem.price}}'],
  ]);
  warn.mockRestore();
});

test('a block that failed is drawn as soon as its data is there', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const price = (blockData?: unknown) =>
    inScreen(<BlockItem block={{name: 'test/broken', attributes: {price: '{{blockItem.price}}'}}} blockData={blockData} />);
  const {rerender} = render(price());
  // The new props clear the failure, the view is tried again and throws again. That second failure
  // comes with unchanged props, so componentDidUpdate does not clear it and no endless loop
  // begins.
  rerender(price({price: null}));
  expect(document.body.textContent).toBe('');
  // A text that is nothing but one template keeps the type of its value, so the view gets the
  // price as an object and can read its amount.
  rerender(price({price: {amount: '349'}}));
  expect(document.body.textContent).toBe('349');
  log.mockRestore();
});

test('a change draws only the blocks that follow the changed member', () => {
  drawBlocks([
    text('still'),
    text('country', '{{appStorageState.country}}'),
    text('colour', '{{pageState.colour}}'),
    text('page data', '{{blockData.title}}'),
    {...text('menu', '{{appState.menu}}'), dependencies: {appState: ['menu']}},
    {name: 'test/tiles', innerBlocks: [text('tile', '{{blockItem.title}}')]},
    {name: 'test/tiles', innerBlocks: [text('tile', '{{blockItem.title}} {{pageState.currency}}')]},
  ]);
  // Five blocks of text and two rows of two tiles each: 5 + 2 * 2 = 9.
  expect(drawnBlocks()).toHaveLength(9);

  // These three changes touch each store in a member that no block here reads, so nothing may be
  // drawn.
  act(() => appStorageApi().setState({shopifyCart: {}}));
  act(() => pageState.getState().setPageState({searchKey: 'b'}));
  act(() => appState.getState().setAppState({showCustomTopBar: true}));
  expect(drawnBlocks()).toEqual([]);

  act(() => appStorageApi().setState({country: 'AE'}));
  expect(drawnBlocks()).toEqual(['country']);
  act(() => pageState.getState().setPageState({colour: 'red'}));
  expect(drawnBlocks()).toEqual(['colour']);
  // This block also names its dependency itself, which must not lead to a second drawing.
  act(() => appState.getState().setAppState({menu: 'open'}));
  expect(drawnBlocks()).toEqual(['menu']);
  // Only the second row reads the currency. Two names and not four show that the tiles of the
  // first row stayed at rest.
  act(() => pageState.getState().setPageState({currency: 'AED'}));
  expect(drawnBlocks()).toEqual(['Bed', 'Bowl']);
  expect(document.body.textContent).toBe('stillAEredundefinedopenBedBowlBed AEDBowl AED');
});

// This block has no texts at all, so nothing in its definition says that it follows the page's
// data. It must still be drawn with it, or componentDidUpdate would never run.
test('a class that compares its data after each drawing hears of new data', () => {
  pageState.getState().setBlockData({title: 'Sale 0'});
  drawBlocks([{name: 'test/comparing'}]);
  act(() => pageState.getState().setBlockData({title: 'Sale 1'}));
  expect(drawnBlocks()).toEqual(['Sale 1']);
});

test('new data of the page draws no tile that has an item of its own, unless its texts read the page', () => {
  const tiles = (shown: string) => ({name: 'test/tiles', innerBlocks: [text('tile', shown)]});
  const page = {attributes: {renderType: 'normal'}, blocks: [tiles('{{blockItem.title}}'), tiles('{{blockData.title}}')]};
  // The data handed in stays the same object, so the page's new data can reach the tiles only
  // through texts that read blockData.
  render(inScreen(<BlocksView inAppPage={page} customBlockData={page} />));
  drawnBlocks();
  act(() => pageState.getState().setBlockData({title: 'Sale'}));
  // One pair of names: in a tile blockItem is its own product and blockData the page's data, so
  // only the second row has changed.
  expect(drawnBlocks()).toEqual(['Bed', 'Bowl']);
  expect(document.body.textContent).toBe('BedBowlSaleSale');
});

// The type matters: the text "0" hides a block, the number 0 does not. A template is evaluated
// first, so 1 > 2 hides as false does. Other values, also an empty text, leave the block shown.
test.each([
  [false, false],
  ['false', false],
  ['0', false],
  ['{{1 > 2}}', false],
  [0, true],
  ['no', true],
  ['', true],
  [undefined, true],
])('a block with __display %j is shown: %s', (__display, isShown) => {
  drawBlock({block: {name: 'test/text', attributes: {text: 'Sale', __display}}});
  expect(Boolean(screen.queryByText('Sale'))).toBe(isShown);
});

test('the view gets evaluated attributes, but no text of an item, a literal block or an excluded member is evaluated', () => {
  // A product's title may look like a template. It has to reach the view as it is written.
  const product = {title: '{{1+1}}', __corvanaCustomStyles: '{{1+1}}'};
  const blockItem = product;
  expect(attributesOf(undefined)).toEqual({__corvanaCustomStyles: {}});
  // A list comes out as an object with its places as keys, here 0 and 1. The definition's own
  // blockItem and custom styles are dropped before evaluation.
  expect(attributesOf({sum: '{{1+1}}', blockItem: '{{1+1}}', __corvanaCustomStyles: {a: 1}, list: ['{{1+1}}', 'a']})).toEqual({
    sum: 2,
    list: {0: 2, 1: 'a'},
    __corvanaCustomStyles: {},
  });
  // The title is evaluated once, to the product's text "{{1+1}}", and that result is not evaluated
  // again. The html stays as written because it is named as excluded.
  const attributes = {blockItem, title: '{{blockItem.title}}', html: '{{1+1}}', ___excludeParsing: ['html']};
  expect(attributesOf(attributes, {blockData: product})).toMatchObject({blockItem, title: '{{1+1}}', html: '{{1+1}}'});
  const literal = {title: '{{1+1}}', list: ['{{1+1}}']};
  expect(attributesOf({...literal, __experimentalDisableListItemParser: true})).toMatchObject(literal);
  // Only the boolean true makes a block literal; with the text "true" its title is evaluated to 2.
  expect(attributesOf({...literal, __experimentalDisableListItemParser: 'true' as never})).toMatchObject({title: 2});
});

test('a block in the header sees nothing of the page', () => {
  pageState.getState().setBlockData({title: 'Sale'});
  const seen = {a: '{{blockData.title}}', b: '{{blockItem.title}}', c: '{{pageState.pageId}}'};
  // Without an item of its own a block finds the page's data under blockItem too.
  expect(attributesOf(seen)).toMatchObject({a: 'Sale', b: 'Sale'});
  expect(attributesOf(seen, {skipPageState: true})).toEqual({__corvanaCustomStyles: {}});
});

test('plugins change the attributes of a block by its name', () => {
  let badge = 'New';
  // The filter stays for the rest of the file, so it leaves every block but "badge" as it is. Its
  // text still holds a template, which is evaluated after the filter has run.
  addFilter('block-attributes', 'test', (attributes, block: Block) =>
    block.clientId === 'badge' ? {...attributes, badge: `${badge} {{blockItem.title}}`} : attributes,
  );
  const block = {name: 'test/attributes', clientId: 'badge', attributes: {}};
  const tile = (blockData: unknown) => inScreen(<BlockItem block={block} blockData={blockData} />);
  const {rerender} = render(tile({title: 'Bed'}));
  screen.getByText(/"New Bed"/);
  badge = 'Hot';
  // The definition is the same object as before, but the filter now gives another text. A plan
  // remembered for the definition alone would still show "New"; planOf also compares the filtered
  // values.
  rerender(tile({title: 'Bowl'}));
  screen.getByText(/"Hot Bowl"/);
});

test.each([
  [true, 'Advert'],
  ['true', 'Bed'],
])('an item can bring a block of its own, if it is enabled: %j', (enabled, shown) => {
  const own = {enabled, block: {name: 'test/text', attributes: {text: 'Advert'}}};
  // Three views compete: the item's own block comes first, then the Block handed in, then the
  // block's name. The text "true" does not enable the first, so "Bed" is drawn and never "tile".
  drawBlock({block: text('tile'), Block: {View: BedBlock}, blockData: {___corvanacustomblock: own}});
  expect(document.body.textContent).toBe(shown);
});
