/*
 * Opens pages in a running app and checks what the shopper sees, how often pages and data are
 * loaded, and which blocks are drawn again. Pages come from definitions registered by the test or
 * from a local shop that answers over HTTP. Data reads stay open until the test answers them, so
 * the state in between can be looked at. The lists of open reads, drawn texts and page loads are
 * shared by the whole module; a test that counts reads or draws empties the list first.
 */
import {act, fireEvent, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {onEvent} from '#/corvana-core/hooks/events';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {Action, BlockViewProps, DataSourceInstance, InAppPageDefinition} from '#/corvana-core/types';
import {laterViews} from '#/corvana-screens/blocks/later-views';
import {navigate} from '#/platform/navigation';
import {comeBackAfter} from '#/platform/query/testing';
import {pause} from '#/platform/time';
import {startShop} from '../../../local-shop/shop';
import {localSettings} from '../../../settings/local';
import {pageIdHelper} from './page-id';
import {goBack, open, openShop, registerPage, settle, textBlock} from './test-shop';

/** Answers its parameters as soon as the test lets it. */
const answers: ((data: unknown) => void)[] = [];
/**
 * Each read leaves a promise open and puts its resolver in the shared list. The length of that
 * list is therefore the number of reads since it was last emptied, and its last entry belongs to
 * the newest read.
 */
class ShopSource implements DataSourceInstance {
  type = 'async';
  read() {
    return new Promise((resolve) => answers.push(resolve));
  }
}
corvana.dataStore.registerDataSourceClass('ShopSource', ShopSource);
corvana.dataSourceConfig.registerDataSource('shop', {source: 'ShopSource'});
const dataSource = {source: 'shop', attributes: {methodName: 'read'}};
/**
 * Answers only the newest read, so the page must have asked before this is called; older reads
 * stay open.
 */
const answer = async (title: string) => {
  answers.at(-1)!({title});
  await settle();
};

/** The texts of the blocks that were drawn. */
const drawn: unknown[] = [];
/**
 * Notes its text at every render and puts nothing on the screen, so a needless redraw shows up as
 * an extra entry.
 */
const CountedBlock = ({attributes}: BlockViewProps<{text?: unknown}>) => {
  drawn.push(attributes.text);
  return null;
};
registerBlockTypes([{name: 'test/counted', View: CountedBlock}]);
syncBlockStore();

const loads = vi.fn();
// The filter sees a page each time one has been loaded, which makes it the place to count. It has
// to hand the page back, since the result of a filter takes the place of what went in.
addFilter('inapp-page-data-response', 'test', (page: InAppPageDefinition, {pageId}) => {
  loads(pageId);
  return page;
});
const loadsOf = (pageId: string) => loads.mock.calls.filter(([loaded]) => loaded === pageId).length;

// Both actions only set a variable of the page they are run on. The first changes what blocks
// show; the second makes the page load again.
corvana.actions.registerActions({
  PICK_RED: (_, {coreDispatch}) => coreDispatch?.({type: 'SET_PAGE_VAR', name: 'colour', value: 'red'}),
  RELOAD_PAGE: (_, {coreDispatch}) => coreDispatch?.({type: 'SET_PAGE_VAR', name: 'refreshInAppPage', value: 'now'}),
});

const openPage: Action = {action: 'OPEN_INAPP_PAGE', params: {value: 'cart'}};

// The rows go from the strongest source of the id to the weakest. A page id in the params beats
// one on the action itself, so "search" wins over "top", and that one wins over the value "cart".
// The value counts only for OPEN_INAPP_PAGE: with OPEN_URL the same "cart" is passed over and the
// page is "home".
test.each([
  [{urlPageId: 'cart', action: {params: {pageId: 'search'}}}, 'cart'],
  [{_pageId: 'fixed', action: {params: {pageId: 'search'}}}, 'fixed'],
  [{action: {pageId: 'top', params: {pageId: 'search'}}}, 'search'],
  [{action: {...openPage, pageId: 'top'}}, 'top'],
  [{action: openPage}, 'cart'],
  [{action: {...openPage, action: 'OPEN_URL'}}, 'home'],
  [{drawerContent: true}, 'DrawerMenu'],
  [{}, 'home'],
])('%j opens page "%s"', (opening, pageId) => {
  expect(pageIdHelper(opening)).toBe(pageId);
});

// Page and data source each ask for their own reload on focus. On return "orders" therefore goes
// from one load to two and from one read to two, while "order", which asks for nothing, stays at
// one.
test('opening a page loads it and its data once; coming back loads again what asks for it', async () => {
  registerPage('orders', '{{blockData.title}}', {
    attributes: {reloadOnFocus: true},
    dataSource: {...dataSource, attributes: {...dataSource.attributes, reloadOnFocus: true}},
  });
  registerPage('order', 'One order');
  answers.length = 0;
  await openShop({pageId: 'orders'});
  await answer('Two orders');
  screen.getByText('Two orders');
  expect([loadsOf('orders'), answers.length]).toEqual([1, 1]);

  await open({pageId: 'order'});
  await goBack();
  expect([loadsOf('orders'), loadsOf('order'), answers.length]).toEqual([2, 1, 2]);
  // The second read is still open here: the old data has to stay in place until the new data
  // comes.
  screen.getByText('Two orders');
  await answer('Three orders');
  screen.getByText('Three orders');
});

// "empty" has a block in its sticky footer but none of its own, and must still count as a page
// without content. "news" never leaves its screen; there the return is that of the whole app.
test.each([
  ['brands', 'page'],
  ['empty', 'page'],
  ['news', 'app'],
])(
  'the page "%s" without content says so, and is asked for again when the shopper comes back to it from another %s',
  async (pageId, from) => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    // Plugins have put their bars at its foot.
    registerPage('empty', '', {blocks: [], stickyFooter: {blocks: [textBlock('')]}});
    await openShop({pageId});
    await screen.findByText('This page could not be loaded');
    if (from === 'page') await open({pageId: 'order'});
    // The content has to be there before the shopper returns, since it is the return that asks for
    // it.
    registerPage(pageId, 'All brands');
    // A change of visibility is what the browser reports when the app comes to the front again.
    if (from === 'page') await goBack();
    else document.dispatchEvent(new Event('visibilitychange'));
    await screen.findByText('All brands');
  },
);

test('a page whose header comes with its block has a way back until then', async () => {
  // This promise never settles, so the block keeps waiting for its view throughout the test.
  const later = laterViews(() => new Promise<{Orders: typeof CountedBlock}>(() => {}));
  registerBlockTypes([{name: 'test/orders', View: later('Orders')()}]);
  syncBlockStore();
  // The page turns its own header off, so the button found below can only come from what is shown
  // while the block is awaited.
  registerPage('orders', '', {attributes: {headerShown: false}, blocks: [{name: 'test/orders', attributes: {}}]});
  await openShop({pageId: 'order'});
  await open({pageId: 'orders'});
  screen.getByLabelText('Loading');
  fireEvent.click(screen.getByRole('button', {name: 'Go back'}));
  await settle();
  expect(screen.queryByLabelText('Loading')).toBeNull();
});

test('a page is loaded again when it is pulled down at its beginning', async () => {
  const blocks = [textBlock('Bed'), textBlock('Bowl')];
  registerPage('deals', '', {blocks, attributes: {enablePullRefresh: true}});
  await openShop({pageId: 'deals'});
  // Takes the finger's distances from its starting height of 300: 20 and 60 become moves to 320
  // and 360. The result is the number of loads so far, not of this pull alone.
  const pull = async (...way: number[]) => {
    const touch = (clientY: number) => {
      const touches = [{identifier: 1, clientX: 100, clientY}];
      return {touches, changedTouches: touches};
    };
    const block = screen.getByText('Bed');
    fireEvent.touchStart(block, touch(300));
    for (const down of way) fireEvent.touchMove(block, touch(300 + down));
    // A lifted finger is no longer among the touches, only among the changed ones. It is reported
    // at its starting height, so the moves alone tell how far it was pulled.
    fireEvent.touchEnd(block, {changedTouches: touch(300).touches});
    await settle();
    return loadsOf('deals');
  };
  // The first pull is too short. The second goes far enough but sets out upwards, which makes it a
  // scroll. Only the third, downwards from the start and long enough, adds a load to the first
  // one.
  expect(await pull(20, 60)).toBe(1);
  expect(await pull(-20, 200)).toBe(1);
  expect(await pull(20, 200)).toBe(2);
  screen.getByText('Bowl');
});

// Whether a returning list shows that it loads depends on what it held before: old items stay
// visible during the new read, but an empty list has nothing to keep.
test('a list that is loaded again on return shows each of its items once, and loads where it was empty', async () => {
  const list = {source: 'shop', repeatable: true, attributes: {methodName: 'read', reloadOnFocus: true}};
  registerPage('wishlist', '', {blocks: [textBlock('{{blockItem.title}}', {dataSource: list})]});
  registerPage('product', 'One product');
  answers.length = 0;
  await openShop({pageId: 'wishlist'});
  const answerItems = async (...titles: string[]) => {
    answers.at(-1)!(titles.map((title) => ({title})));
    await settle();
  };
  const isLoading = () => Boolean(screen.queryByRole('progressbar'));
  const comeBack = async () => {
    await open({pageId: 'product'});
    await goBack();
  };
  await answerItems('Bed', 'Bowl');
  await comeBack();
  expect([answers.length, isLoading()]).toEqual([2, false]);
  await answerItems('Bowl', 'Bed', 'Ball');
  // The second answer moves "Bowl" to the front and adds "Ball". Finding exactly three texts in
  // that order shows that the old items were replaced and not added to.
  expect(screen.getAllByText(/^B/).map((item) => item.textContent)).toEqual(['Bowl', 'Bed', 'Ball']);

  // An empty answer ends the loading like any other; only the next return, with nothing to show
  // meanwhile, brings it back.
  await comeBack();
  await answerItems();
  expect(isLoading()).toBe(false);
  await comeBack();
  expect(isLoading()).toBe(true);
});

test('a list over the data of its page loads until that has come', async () => {
  const list = {source: 'variables', repeatable: true, attributes: {params: '{{blockData.items}}'}};
  registerPage('order', '', {dataSource, blocks: [textBlock('{{blockItem.title}}', {dataSource: list})]});
  // The page opens with data that has a title but no items. The list must take that as not yet
  // known, rather than as empty.
  await openShop({action: {pageId: 'order', params: {pageData: {title: 'Order 7'}}}});
  screen.getByRole('progressbar');
  answers.at(-1)!({items: [{title: 'Bed'}]});
  await settle();
  screen.getByText('Bed');
});

// The page asks to show loading until it has data, yet what the action brought along already
// counts as data. The answer of the source then replaces it.
test('a page shows the data it was opened with until its source answers', async () => {
  registerPage('product', '{{blockData.title}}', {dataSource, attributes: {showLoadingTillData: true}});
  await openShop({action: {pageId: 'product', params: {pageData: {title: 'Dog food'}}}});
  screen.getByText('Dog food');
  await answer('Dog food, 3 kg');
  screen.getByText('Dog food, 3 kg');
});

// Loading is shown only if a source is really going to run. A source with runByDefault off is
// started by the action's param, but just by the boolean true: the text "true" leaves it alone,
// and the page shows at once.
test.each<[string, InAppPageDefinition, Action, boolean]>([
  ['waits for its source', {dataSource}, {}, true],
  ['has nothing to wait for', {}, {}, false],
  [
    'leaves its source to the action',
    {dataSource: {...dataSource, runByDefault: false}},
    {params: {runDataSourceByDefault: 'true'}},
    false,
  ],
  [
    'runs its source for the action',
    {dataSource: {...dataSource, runByDefault: false}},
    {params: {runDataSourceByDefault: true}},
    true,
  ],
])('a page that shows nothing without data and %s', async (_, definition, action, isLoading) => {
  registerPage('request', 'Your e-mail', {...definition, attributes: {showLoadingTillData: true}});
  await openShop({action: {pageId: 'request', ...action}});
  expect(Boolean(screen.queryByRole('progressbar'))).toBe(isLoading);
  expect(Boolean(screen.queryByText('Your e-mail'))).toBe(!isLoading);
});

// Two screens of the same page are open, one above the other. Were their state shared, the second
// would read "Colour: red" and the exact match on "Colour:" would fail. Going back shows that the
// first has kept its choice.
test('what a shopper chose on one screen is unknown to the next one of the same page', async () => {
  const chosen = '{{pageState.colour}}';
  const corvanaAction = {action: 'PICK_RED'};
  registerPage('filter', '', {blocks: [textBlock(`Colour: ${chosen}`), textBlock('Pick red', {corvanaAction})]});
  await openShop({pageId: 'filter'});
  fireEvent.click(screen.getByText('Pick red'));
  await settle();
  screen.getByText('Colour: red');
  await open({pageId: 'filter'});
  screen.getByText('Colour:');
  await goBack();
  screen.getByText('Colour: red');
});

test('a screen that stays begins anew for another product or action, not when the same one is read again', async () => {
  const pickRed = textBlock('Pick red', {corvanaAction: {action: 'PICK_RED'}});
  registerPage('sizes', '', {blocks: [textBlock('{{currentAction.title}}: {{pageState.colour}}'), pickRed]});
  // Every call makes a new action object, even for the same title. With a key that must not
  // matter; without one it is what starts the screen anew.
  const show = async (title: string, blockListKey?: string) => {
    act(() => navigate('BlockScreen', {action: {pageId: 'sizes', title}, blockListKey}));
    await settle();
    return screen.getByText(new RegExp(`^${title}:`)).textContent;
  };
  const pick = async () => {
    fireEvent.click(screen.getByText('Pick red'));
    await settle();
  };
  registerPage('start', 'Start');
  await openShop({pageId: 'start'});
  await show('Ball', '1');
  await pick();
  // "Ball" keeps its colour because key "1" is unchanged, and "Rope" loses it with key "2". The
  // calls run from left to right, so "Ball" is read again before "Rope" takes its place.
  expect([await show('Ball', '1'), await show('Rope', '2')]).toEqual(['Ball: red', 'Rope: ']);
  // No keys from here on: "Toys" and "Beds" differ by their actions alone, and the colour picked
  // for the first is gone for the second.
  await show('Toys');
  await pick();
  expect([await show('Beds')]).toEqual(['Beds: ']);
});

test('what changes while a screen is shown draws only the blocks that follow it', async () => {
  const counted = (text: string, more = {}) => ({name: 'test/counted', attributes: {text, ...more}});
  const list = {source: 'shop', repeatable: true, attributes: {methodName: 'read'}};
  const blocks = [
    counted('Still'),
    counted('Colour: {{pageState.colour}}'),
    counted('Country: {{appStorageState.country}}'),
    counted('{{blockItem.title}}', {dataSource: list, hasPages: true}),
    textBlock('Pick red', {corvanaAction: {action: 'PICK_RED'}}),
  ];
  registerPage('colours', '', {blocks, dataSource});
  answers.length = 0;
  await openShop({pageId: 'colours'});
  // Both the page and the list have a read open, and both get the same answer; only the list makes
  // a block of it.
  for (const answerNow of answers) answerNow([{title: 'Bed'}]);
  await settle();
  // Empties the list before the change, so the first drawing does not count. It returns the shared
  // list itself, so a result has to be compared before the next call.
  const changed = async (change: () => void) => {
    drawn.length = 0;
    act(change);
    await settle();
    return drawn;
  };
  // No block refers to the cart, so nothing may be drawn. The colour and the country then each
  // draw the one block that names them, while "Still" and the list's item stay untouched.
  expect(await changed(() => appStorageApi().setState({shopifyCart: {id: 'cart'}}))).toEqual([]);
  expect(await changed(() => fireEvent.click(screen.getByText('Pick red')))).toEqual(['Colour: red']);
  expect(await changed(() => appStorageApi().setState({country: 'AE'}))).toEqual(['Country: AE']);
});

test('a page that cannot be loaded says so and can be tried again; one that cannot be loaded again stays', async () => {
  const shop = await startShop();
  adoptBuildConfig(localSettings(shop.address));
  const service = 'GET /svc/project/v2/in-app-pages/:id';
  const reload = textBlock('Reload', {corvanaAction: {action: 'RELOAD_PAGE'}});
  shop.answer(service, {status: 500, body: {message: 'Out of order'}});
  // "sale" is not registered, so it has to come from the service, which fails at first.
  await openShop({pageId: 'sale'});
  await screen.findByText('This page could not be loaded');

  shop.answer(service, {body: {blocks: [reload, textBlock('Sale')]}});
  // The page has not arrived yet, so this "Reload" belongs to the failure notice. The one clicked
  // further down is the page's own block.
  fireEvent.click(screen.getByText('Reload'));
  await screen.findByText('Sale');
  shop.answer(service, {status: 500, body: {message: 'Out of order'}});
  const before = shop.requests().length;
  fireEvent.click(screen.getByText('Reload'));
  // "Sale" is on the screen all along. Without waiting for the new request, the last check would
  // pass before the failing load had even begun.
  await vi.waitFor(() => expect(shop.requests().length).toBeGreaterThan(before));
  await settle();
  screen.getByText('Sale');
  await shop.close();
});

test('a framed page closes by its cross and by a tap beside it', async () => {
  registerPage('list', 'List');
  registerPage('sizes', 'Sizes');
  await openShop({pageId: 'list'});
  // The page is opened anew for each way out, since the first has already closed it.
  for (const place of ['modal-close', 'modal-backdrop']) {
    await open({pageId: 'sizes'}, 'BlockScreenModal');
    screen.getByText('Sizes');
    fireEvent.click(screen.getByTestId(place));
    await settle();
    expect(screen.queryByText('Sizes')).toBeNull();
  }
  await open({pageId: 'sizes', closeButton: false}, 'BlockScreenModal');
  expect(screen.queryByTestId('modal-close')).toBeNull();
});

test('a page view is reported once, under the name that analytics knows', async () => {
  const viewed = vi.fn();
  onEvent('pageId', viewed);
  registerPage('cart', 'Empty');
  await openShop({pageId: 'cart'});
  expect(viewed).toHaveBeenCalledExactlyOnceWith({pageId: 'cart'});
});

// The first return brings the same content under new ids, the second a new banner. In neither may
// the unchanged block be drawn again, nor the page view or the start of the app be reported again.
test('home that is read again after a night draws only its news, and starts and visits nothing twice', async () => {
  const shop = await startShop();
  adoptBuildConfig(localSettings(shop.address));
  const service = 'GET /svc/project/v2/in-app-pages/:id';
  const happened: unknown[] = [];
  onEvent('pageId', ({pageId}: {pageId: string}) => happened.push(pageId));
  onEvent('analytics-system-event', (name: string) => name === 'initial_action' && happened.push(name));
  let served = 0;
  // The ids count on through the test: the first answer uses block-1 to block-3, the next block-4
  // to block-6. A block can thus be recognised as unchanged only by its content.
  const serve = (banner: string) => {
    // The service numbers its blocks anew each time.
    const clientId = () => `block-${++served}`;
    const counted = {name: 'test/counted', clientId: clientId(), attributes: {text: 'Still'}};
    shop.answer(service, {body: {clientId: clientId(), blocks: [{...textBlock(banner), clientId: clientId()}, counted]}});
  };
  serve('Summer sale');
  await openShop({pageId: 'home'});
  // Both reports have to be in before the drawings are cleared, or late work from the opening
  // would be taken for work of the return.
  await vi.waitFor(() => expect(happened).toEqual(['home', 'initial_action']), {timeout: 3000});
  drawn.length = 0;
  for (const banner of ['Summer sale', 'Monsoon sale']) {
    serve(banner);
    await comeBackAfter(10);
    // The first banner is already on the screen when it is served again, so only the number of
    // requests shows that the page was really read.
    await vi.waitFor(() => expect(shop.requests(service).length).toBe(banner === 'Summer sale' ? 2 : 3));
    await screen.findByText(banner);
  }
  // Leaves time for a second report that comes late; checked at once, the lists could look right
  // too early.
  await act(() => pause(1100));
  expect([drawn, happened]).toEqual([[], ['home', 'initial_action']]);
  await shop.close();
});
