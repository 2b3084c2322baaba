/*
 * Drives page lookups, the `useInAppPage` hook and `ConfigLoader` against a local shop, or against
 * a mocked `fetch` where timing or addresses matter. A test mostly sets the answers first,
 * renders, then releases a held answer or comes back to the app, and waits for what is drawn. The
 * query cache, the shop's answers and the two page stores are shared and emptied between tests.
 * Registered pages and filters are not taken back here, which is why each filter looks at the page
 * id before it changes something.
 */
import {act, renderHook, waitFor} from '@testing-library/react';
import {afterAll, afterEach, beforeAll, beforeEach, expect, onTestFinished, test, vi} from 'vitest';
import {appConfig} from '#/corvana-core/configuration/app-config';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {corvana} from '#/corvana-core/registry/corvana';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import type {InAppPageDefinition} from '#/corvana-core/types';
import {queryClient} from '#/platform/query';
import {comeBackAfter} from '#/platform/query/testing';
import {pause} from '#/platform/time';
import {type Shop, startShop} from '../../../local-shop/shop';
import {localSettings} from '../../../settings/local';
import {ConfigLoader} from './config-loader';
import {inAppPageById} from './lookup';
import {reusableBlockStoreApi, templateStoreApi} from './stored-pages';
import {useInAppPage} from './use-in-app-page';

const PAGE = 'GET /svc/project/v2/in-app-pages/:id';
const LIST = 'GET /svc/project/v2/in-app-pages';
const page = (title: string): InAppPageDefinition => ({title, blocks: [{name: 'corvana/heading'}]});

let shop: Shop;
beforeAll(async () => {
  shop = await startShop();
  adoptBuildConfig(localSettings(shop.address));
});
afterAll(() => shop.close());
beforeEach(() => {
  // The lists are reused for a minute, so without this a test could be given what an earlier one
  // has read.
  queryClient.clear();
  shop.reset();
});
afterEach(() => {
  vi.restoreAllMocks();
  // Both stores outlive a test, and a page left in them would be found before the service is
  // asked.
  templateStoreApi().getState().setTemplatePages({});
  reusableBlockStoreApi().getState().setReusableBlocks({});
});

test('a page is taken from the device before the service is asked', async () => {
  shop.answer(PAGE, {body: page('service')});
  const titleNow = async () => (await inAppPageById('a/b'))?.title;
  expect(await titleNow()).toBe('service');
  // The slash in the id has to be encoded, or it would split the path and miss the route with its
  // single `:id`.
  expect(shop.requests()).toMatchObject([
    {path: '/svc/project/v2/in-app-pages/a%2Fb', query: {language: 'en', app_version_code: '4000'}},
  ]);
  // From here on each new source outranks the one before: registered, then reusable, then
  // template. The service comes last, so the count of requests stays at one.
  corvana.pages.registerPage('a/b', page('registered'));
  expect(await titleNow()).toBe('registered');
  reusableBlockStoreApi().getState().addReusableBlock('a/b', page('reusable'));
  expect(await titleNow()).toBe('reusable');
  templateStoreApi()
    .getState()
    .setTemplatePages({'a/b': page('template')});
  expect(await titleNow()).toBe('template');
  expect(shop.requests()).toHaveLength(1);
});

test('a start whose pages come late opens with those of the last run, and shows the new ones when they are there', async () => {
  templateStoreApi()
    .getState()
    .setTemplatePages({sale: page('Yesterday')});
  // Templates and reusable blocks are read from the same route, so the answer has to serve two
  // requests.
  shop.answer(LIST, {body: {inAppPages: [{...page('Today'), inAppPageId: 'sale'}]}}, 2);
  const release = shop.hold(LIST);
  renderHook(ConfigLoader);
  const {result} = renderHook(() => useInAppPage({pageId: 'sale'})[0].inAppPage?.title);
  // Lets effects and settled promises run, so that the next line looks at a page that had its
  // chance to change.
  await act(async () => {});
  expect(result.current).toBe('Yesterday');
  release();
  await waitFor(() => expect(result.current).toBe('Today'));
  // One request for each list. Whoever else wants a list meanwhile shares the running request
  // through its key in `askOnce`.
  expect(shop.requests(LIST)).toHaveLength(2);
});

test('a page that is opened from the device while the return still reads it is the one of today a moment later', async () => {
  const send = (title: string) => shop.answer(LIST, {body: {inAppPages: [{...page(title), inAppPageId: 'sale'}]}}, 2);
  send('Yesterday');
  renderHook(ConfigLoader);
  await waitFor(() => expect(templateStoreApi().getState().templatePages).toHaveProperty('sale'));
  send('Today');
  const release = shop.hold(LIST);
  await comeBackAfter(10);
  const {result} = renderHook(() => useInAppPage({pageId: 'sale'})[0].inAppPage?.title);
  await act(async () => {});
  expect(result.current).toBe('Yesterday');
  release();
  await waitFor(() => expect(result.current).toBe('Today'));
  // Two at the start and two on the return, which lies beyond the minute of reuse. The page that
  // opens meanwhile adds none.
  expect(shop.requests(LIST)).toHaveLength(4);
});

test('a page whose load the phone has cut off behind another app is asked for again when the shopper is back', async () => {
  const visibility = vi.spyOn(document, 'visibilityState', 'get');
  shop.answer(PAGE, {drop: 'request'});
  const breakOff = shop.hold(PAGE);
  const asked = inAppPageById('offers');
  for (const state of ['hidden', 'visible'] as const) {
    // The state has to change before the event goes out, since a listener that reads it would
    // otherwise still see the old one.
    visibility.mockReturnValue(state);
    document.dispatchEvent(new Event('visibilitychange'));
  }
  // The good answer must be in place before the held request is let go, because the next attempt
  // can follow at once.
  shop.answer(PAGE, {body: page('Offers')});
  breakOff();
  expect((await asked)?.title).toBe('Offers');
});

test('a page on the device is there for the first draw, unless a plugin takes its time', async () => {
  corvana.pages.registerPage('near', page('Near'));
  const draws: (string | undefined)[] = [];
  const {unmount} = renderHook(() => draws.push(useInAppPage({pageId: 'near'})[0].inAppPage?.title));
  await act(async () => {});
  // Exactly one draw, with the title in it: `lookUpPage` answers without a promise here. An async
  // filter answers with a promise even for pages it leaves alone, so one added before this test
  // would cost the page its first draw.
  expect(draws).toEqual(['Near']);
  unmount();

  addFilter('inapp-page-data-response', 'slow', (near: InAppPageDefinition, {pageId}) =>
    pageId === 'near' ? Promise.resolve({...near, title: 'Changed'}) : near,
  );
  renderHook(() => draws.push(useInAppPage({pageId: 'near'})[0].inAppPage?.title));
  await act(async () => {});
  // The entry skipped is the draw from above. A promise from the filter leaves the first draw
  // without a page, and the changed one follows.
  expect(draws.slice(1)).toEqual([undefined, 'Changed']);
});

test('plugins change a copy of a registered page, and one that fails changes nothing', async () => {
  const onScroll = () => {};
  const icon = {name: 'corvana/icon'};
  const registered = {...page('Shop'), events: {onScroll}, toolBarItems: [icon]};
  corvana.pages.registerPage('shop', registered);
  let fail = false;
  addFilter('inapp-page-data-response', 'test', async (definition: InAppPageDefinition, {pageId}) => {
    if (pageId !== 'shop') return definition;
    // Changes what it was handed in place, both the list and a block inside it, so a copy of the
    // list alone would not protect the registered page.
    definition.blocks!.push({name: 'corvana/banner'});
    definition.blocks![0]!.name = 'corvana/changed';
    if (fail) throw new Error('A plugin fails');
    return definition;
  });
  // The result is not used. Had this run touched the registered page, the second would end with
  // three blocks, two of them banners.
  await inAppPageById('shop');
  const changed = await inAppPageById('shop');
  expect(changed?.blocks?.map(({name}) => name)).toEqual(['corvana/changed', 'corvana/banner']);
  // Handlers and tool bar items are handed on as the same objects; only the blocks need to be
  // separate here.
  expect(changed?.events?.onScroll).toBe(onScroll);
  expect(changed?.toolBarItems?.[0]).toBe(icon);

  fail = true;
  const error = vi.spyOn(console, 'error').mockReturnValue();
  // The filter throws after it has added a banner and renamed a block. `completed` therefore drops
  // that half-changed copy and makes a new one from the page.
  expect(await inAppPageById('shop')).toEqual({...page('Shop'), events: {onScroll}, toolBarItems: [icon]});
  expect(error).toHaveBeenCalledOnce();
});

test('an id from a link finds no inherited member, but asks the service', async () => {
  shop.answer(PAGE, {body: page('service')});
  // A plain `pages['constructor']` would give the inherited function, which is truthy, and the
  // service would not be asked.
  expect((await inAppPageById('constructor'))?.title).toBe('service');
});

test('a page on screen stays when its reload fails, and keeps what did not change', async () => {
  // The service numbers its blocks anew each time.
  const sale = (title: string) => ({title, blocks: [{name: 'corvana/heading', clientId: title}], stickyFooter: {blocks: []}});
  shop.answer(PAGE, {body: sale('Sale')});
  const {result} = renderHook(() => useInAppPage({pageId: 'sale'}));
  // Taken from the first draw and used after later ones, so it has to go on working for the same
  // page.
  const [, refetch] = result.current;
  await waitFor(() => expect(result.current[0]).toMatchObject({loading: false, inAppPage: {title: 'Sale'}}));
  const shown = result.current[0].inAppPage;

  // Three ways to fail: an error status, an answer that is no JSON, and a connection that breaks.
  // Each has to end as an `Error` while the page stays the very same object.
  for (const answer of [{status: 500, body: {message: 'Down'}}, {body: '<html>'}, {drop: 'request'} as const]) {
    shop.answer(PAGE, answer);
    await act(refetch);
    expect(result.current[0]).toMatchObject({loading: false, error: expect.any(Error)});
    expect(result.current[0].inAppPage).toBe(shown);
  }

  shop.answer(PAGE, {body: sale('New sale')});
  await act(refetch);
  expect(result.current[0]).toMatchObject({error: null, inAppPage: {title: 'New sale'}});
  // The blocks of the two answers differ only in `clientId`, "Sale" against "New sale". That is
  // not taken as a change, so the earlier array is kept although the title is new.
  expect(result.current[0].inAppPage?.blocks).toBe(shown?.blocks);
});

test.each([
  ['no answer came', () => Promise.reject(new TypeError('Failed to fetch'))],
  ['the service was down', async () => Response.json({message: 'Service Unavailable'}, {status: 503})],
  ['the service had too much to do', async () => Response.json({message: 'Too Many Requests'}, {status: 429})],
])('where %s, a page is looked for again behind what stands in its place', async (_, fail) => {
  vi.useFakeTimers();
  // Runs after a failed expectation too; otherwise the tests that follow would wait on a clock
  // that stands still.
  onTestFinished(() => void vi.useRealTimers());
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json(page('Offers')));
  // Only the first call fails. The later ones fall back to the page set in the line above.
  vi.mocked(fetch).mockImplementationOnce(fail);
  const draws: unknown[] = [];
  renderHook(() => {
    const [{loading, inAppPage}] = useInAppPage({pageId: 'offers'});
    draws.push(loading ? 'loading' : inAppPage?.title);
  });
  // The step of 0 lets the first failure settle; 7999 more stops one millisecond short of the next
  // attempt at 8 seconds.
  for (const milliseconds of [0, 7999]) await act(() => vi.advanceTimersByTimeAsync(milliseconds));
  expect(draws).toEqual(['loading', undefined]);
  await act(() => vi.advanceTimersByTimeAsync(1));
  // The new attempt causes a draw of its own, still without a page but not as "loading", so what
  // stands in the page's place is not swapped for a loading state.
  expect(draws.slice(2)).toEqual([undefined, 'Offers']);
});

test('a first load takes whatever the service says', async () => {
  shop.answer(PAGE, {status: 404, body: {message: 'Page not found'}});
  const {result} = renderHook(() => useInAppPage({pageId: 'nowhere'}));
  await waitFor(() => expect(result.current[0].loading).toBe(false));
  // With nothing on screen to protect, the body of the 404 itself becomes the page, and no error
  // is reported. A reload of a shown page rejects instead.
  expect(result.current[0]).toMatchObject({error: null, inAppPage: {message: 'Page not found'}});
});

test('the late answer about an earlier page is dropped', async () => {
  shop.answer('GET /svc/project/v2/in-app-pages/old', {body: page('Old')});
  shop.answer('GET /svc/project/v2/in-app-pages/new', {body: page('New')});
  const release = shop.hold('GET /svc/project/v2/in-app-pages/old');
  const {result, rerender} = renderHook(({pageId}) => useInAppPage({pageId}), {initialProps: {pageId: 'old'}});
  // The request for the old page has to be on its way before the id changes, or there would be no
  // late answer to drop.
  await waitFor(() => expect(shop.requests()).toHaveLength(1));
  rerender({pageId: 'new'});
  await waitFor(() => expect(result.current[0].inAppPage?.title).toBe('New'));
  release();
  // A dropped answer leaves no sign to wait for, so it gets a moment in which it could do harm.
  await pause(50);
  expect(result.current[0].inAppPage?.title).toBe('New');
});

test('a page that the action carries is shown without a lookup', async () => {
  const inAppPage = page('Carried');
  const {result} = renderHook(() => useInAppPage({pageId: 'sale', action: {inAppPage}}));
  await waitFor(() => expect(result.current[0]).toMatchObject({loading: false}));
  expect(result.current[0].inAppPage).toBe(inAppPage);
  expect(shop.requests()).toHaveLength(0);
});

test('the start brings the stored pages up to date; a failed list stays as it was', async () => {
  templateStoreApi()
    .getState()
    .setTemplatePages({old: page('Old')});
  reusableBlockStoreApi().getState().addReusableBlock('footer', page('Footer'));
  const error = vi.spyOn(console, 'error').mockReturnValue();
  shop.answer(LIST, {status: 503, body: {}}, 2);
  renderHook(ConfigLoader);
  // One error for each list. The stores are written only after an answer has been read, so the old
  // template is still there.
  await waitFor(() => expect(error).toHaveBeenCalledTimes(2));
  expect(templateStoreApi().getState().templatePages).toHaveProperty('old');

  shop.answer(LIST, {body: {inAppPages: [{...page('New'), inAppPageId: 'new'}]}}, 2);
  // This asks again although the minute is not over: a failure is not kept for reuse.
  renderHook(ConfigLoader);
  await waitFor(() => expect(templateStoreApi().getState().templatePages).toHaveProperty('new'));
  // Both lists get the same answer but are stored differently: reusable blocks are added to, so
  // `footer` stays, while the templates are replaced as a whole, so `old` goes.
  await waitFor(() => expect(Object.keys(reusableBlockStoreApi().getState().reusableBlocks)).toEqual(['footer', 'new']));
  expect(templateStoreApi().getState().templatePages).not.toHaveProperty('old');
});

test.each([
  ['of the service', PAGE, 1],
  ['that the device keeps', LIST, 2],
])(
  'after a night a page %s is read again: only news is drawn, with the edits of plugins and as no further visit',
  async (_, route, times) => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const visits: unknown[] = [];
    addFilter('inapp-page-data-response', 'night', async (given: InAppPageDefinition, {pageId, isRenewal}) => {
      // An async filter that ran before hands on a promise, whatever the type says, so the value
      // has to be awaited.
      const definition = await given;
      if (pageId !== 'sale') return definition;
      if (!isRenewal) visits.push(definition.title);
      return {...definition, blocks: [...definition.blocks!, {name: 'corvana/banner'}]};
    });
    let sent = 0;
    const send = (title: string) => {
      // The service numbers its blocks anew each time.
      const sale = {title, inAppPageId: 'sale', blocks: [{name: 'corvana/heading', clientId: `block-${++sent}`}]};
      shop.answer(route, {body: route === LIST ? {inAppPages: [sale]} : sale}, times);
      return sale;
    };
    const atStart = send('Today');
    if (route === LIST) {
      renderHook(ConfigLoader);
      // The list must be stored before the page is opened, or the lookup would go past the device
      // to the page service.
      await waitFor(() => expect(templateStoreApi().getState().templatePages).toEqual({sale: atStart}));
    }
    const {result} = renderHook(() => useInAppPage({pageId: 'sale'})[0].inAppPage);
    await waitFor(() => expect(result.current?.title).toBe('Today'));
    const {current: shown} = result;

    async function night() {
      const before = shop.requests().length;
      await comeBackAfter(10);
      // Two in both cases: the page and the reusable blocks for a page of the service, or the two
      // lists for a page on the device.
      await waitFor(() => expect(shop.requests()).toHaveLength(before + 2));
      await act(() => pause(50));
    }
    send('Today');
    await night();
    shop.answer(route, {status: 500, body: {message: 'Down'}}, times);
    await night();
    // Covers both nights. The first brought the same title with `block-2` in place of `block-1`,
    // which is no news, and the second brought an error.
    expect(result.current).toBe(shown);
    send('Tomorrow');
    await night();
    // The filter ran on the renewals too, but `isRenewal` kept them out of `visits`, so the one
    // opening is all that was counted.
    expect([result.current?.title, visits]).toEqual(['Tomorrow', ['Today']]);
    // Only the title is new. `block-3` against `block-1` is a mere renumbering, so the array on
    // screen is kept, with the plugin's banner in it.
    expect(result.current?.blocks).toBe(shown?.blocks);
    expect(shown?.blocks).toContainEqual({name: 'corvana/banner'});
  },
);

test.each([
  ['template', templateStoreApi().getState().setTemplatePages],
  ['reusable-blocks', reusableBlockStoreApi().getState().setReusableBlocks],
])('after a night a page of the list "%s" is the one of today, also where the other list fails', async (type, keep) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  let isDown = false;
  // Only the list under test is up; the other one fails throughout.
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address) =>
    String(address).includes(`type=${type}`) && !isDown
      ? Response.json({inAppPages: [{...page('Today'), inAppPageId: 'sale'}]})
      : Response.json({message: 'Down'}, {status: 500}),
  );
  keep({sale: page('Yesterday')});
  const {result} = renderHook(() => useInAppPage({pageId: 'sale'})[0].inAppPage?.title);
  await waitFor(() => expect(result.current).toBe('Yesterday'));
  await comeBackAfter(10);
  await waitFor(() => expect(result.current).toBe('Today'));
  // For a template the reusable blocks fail, but `renewedPage` catches that and goes on with the
  // earlier ones. For a reusable block the templates are not asked for at all.
  expect(console.warn).not.toHaveBeenCalled();

  isDown = true;
  await comeBackAfter(10);
  // Now the page's own list fails, which does reject the renewal: one warning, and the page of
  // today stays.
  await waitFor(() => expect(console.warn).toHaveBeenCalledOnce());
  expect(result.current).toBe('Today');
});

test.each([
  ['template', {autumn: page('Yesterday')}],
  ['page of the service', {}],
])('after a night a %s gets the reusable blocks of today from a plugin, also where they come last', async (_, templates) => {
  addFilter('inapp-page-data-response', 'inject', async (given: InAppPageDefinition, {pageId}) => {
    const definition = await given;
    // Read from the store at the moment the filter runs, so the page gets today's note only if the
    // reusable blocks were stored before its lookup.
    const {note} = reusableBlockStoreApi().getState().reusableBlocks;
    return pageId === 'autumn' ? {...definition, note: note?.title} : definition;
  });
  let day = 'Yesterday';
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
    const isBlocks = String(address).includes('type=reusable-blocks');
    // Makes the reusable blocks the last to arrive. A renewal that did not wait for them would
    // pair today's title with yesterday's note.
    if (isBlocks) await pause(50);
    // One body for both routes: read as a page it has a title and blocks, read as a list it has
    // `inAppPages`.
    return Response.json({...page(day), inAppPages: [{...page(day), inAppPageId: isBlocks ? 'note' : 'autumn'}]});
  });
  templateStoreApi().getState().setTemplatePages(templates);
  reusableBlockStoreApi().getState().addReusableBlock('note', page(day));
  const {result} = renderHook(() => useInAppPage({pageId: 'autumn'})[0].inAppPage);
  await waitFor(() => expect(result.current).toMatchObject({title: day, note: day}));
  day = 'Today';
  await comeBackAfter(10);
  await waitFor(() => expect(result.current).toMatchObject({title: day, note: day}));
});

test.each([
  ["the shop's error page", {status: 404, body: page('Gone')}],
  ['a message without an error', {body: {message: 'Too many requests'}}],
])('after a night %s does not take the place of what is shown', async (_, answer) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  shop.answer(PAGE, {body: page('Sale')});
  const {result} = renderHook(() => useInAppPage({pageId: 'spring'})[0].inAppPage);
  await waitFor(() => expect(result.current?.title).toBe('Sale'));
  // The first answer looks like a page but has an error status; the second has no such status but
  // holds no page. Either would be taken on a first load, yet neither may replace a page on
  // screen.
  shop.answer(PAGE, answer);
  await comeBackAfter(10);
  // The warning tells that the renewal has ended, so the comparison below does not come too early.
  await waitFor(() => expect(console.warn).toHaveBeenCalledOnce());
  expect(result.current).toEqual(page('Sale'));
});

test('a list that has failed is asked for again once the configuration has come, and only that one', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const lists = () => shop.requests(LIST).map(({query}) => query.type);
  // Serves a single request, so one of the two lists fails and the other is read.
  shop.answer(LIST, {drop: 'request'});
  // Only intervals are faked, which leaves the timeouts behind `pause` and other waits real.
  vi.useFakeTimers({toFake: ['setInterval', 'clearInterval'], shouldAdvanceTime: true});
  onTestFinished(() => void vi.useRealTimers());
  renderHook(ConfigLoader);
  await waitFor(() => expect(console.error).toHaveBeenCalledOnce());
  await waitFor(() => expect(lists()).toHaveLength(2));
  // This ends the timer that would ask for it anyway, some seconds later.
  vi.useRealTimers();
  // A configuration without `plugins` does not count as having come, so this must not cause a
  // request. An empty list of plugins does count.
  act(() => appConfig.set({status: 'loading'}));
  act(() => appConfig.set({plugins: []}));
  await waitFor(() => expect(lists()).toHaveLength(3));
  await pause(50);
  // `isConfigured` was true already, so the effect does not run again and the count stays at
  // three: two at the start and one for the failed list.
  act(() => appConfig.set({plugins: []}));
  await pause(50);
  expect(lists()).toHaveLength(3);
});
