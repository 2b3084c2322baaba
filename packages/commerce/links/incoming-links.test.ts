/*
 * Tests how links reach the dispatcher: the one that started the app, those that arrive while it
 * runs, and those handed over by an action. Two replaced platform modules let a test set the
 * launch address, call the registered listeners itself and hold back the moment when system pages
 * are gone. The cart cases load all modules anew. The other tests share one copy of the links
 * module, which follows a launch link once only, so the first test has to stay first.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import {appConfig} from '#/corvana-core/configuration/app-config';
import {onEvent} from '#/corvana-core/hooks/events';
import {addFilter} from '#/corvana-core/hooks/hooks';
import type {Action} from '#/corvana-core/types';
import {pause} from '#/platform/time';
import {followLink, followLinks} from './incoming-links';

/**
 * Hoisted because vi.mock is moved above the imports and its factory reads this object. It
 * outlives vi.resetModules, so freshly loaded modules see the same launch address and listeners.
 */
const system = vi.hoisted(() => ({listeners: new Set<(url: string) => void>(), launch: ''}));
vi.mock('#/platform/links', async (original) => ({
  ...(await original<object>()),
  launchUrl: async () => system.launch,
  onIncomingUrl(listener: (url: string) => void) {
    system.listeners.add(listener);
    return () => system.listeners.delete(listener);
  },
}));

const picker = vi.hoisted(() => ({gone: Promise.resolve()}));
vi.mock('#/platform/overlays/system-page', () => ({systemPagesGone: () => picker.gone}));

const SHOP = 'https://shop.example';
appConfig.set({datasources: {shopify: {config: {baseUrl: SHOP}}}});

const recorded: unknown[] = [];
// Resolving a link also reports campaign_details under this event, so the name is checked before
// anything is recorded.
onEvent(
  'analytics-system-event',
  (name: string, parameters: unknown) => name === 'deep_link_handle' && recorded.push(parameters),
);
const handleAction = vi.fn(async (_action?: Action | null): Promise<unknown> => 'done');
const start = (params = {}) => followLinks({params}, {handleAction});
const settled = () => pause(40);
/** Also that nothing more has come. A busy machine needs longer than that moment. */
const expectSoon = async (read: () => unknown, expected: unknown) => {
  await settled();
  await vi.waitFor(() => expect(read()).toEqual(expected));
};
/**
 * A web view is told by its address, another action by its name: /pages/offers has no screen in
 * the app and shows up as its URL, the shop's bare address as NO_ACTION.
 */
const opened = () => handleAction.mock.calls.map(([action]) => action!.url ?? action!.action);

beforeEach(() => {
  recorded.length = 0;
  handleAction.mockClear();
});

test('the link that started the app is followed once in a run, later ones each time and once each', async () => {
  system.launch = `${SHOP}/pages/offers`;
  await start();
  await start();
  await expectSoon(opened, [system.launch]);
  for (const listener of system.listeners) listener(`${SHOP}/pages/vet`);
  await expectSoon(opened, [system.launch, `${SHOP}/pages/vet`]);
  const toldOnce = [
    {url: system.launch, type: 'intial_url'},
    {url: `${SHOP}/pages/vet`, type: 'listen'},
  ];
  await expectSoon(() => recorded, toldOnce);
});

test('a link leads nowhere before the picker above the app has gone', async () => {
  await start();
  let leave = () => {};
  picker.gone = new Promise((resolve) => {
    leave = resolve;
  });
  for (const listener of system.listeners) listener(`${SHOP}/pages/vet`);
  await settled();
  expect(opened()).toEqual([]);
  leave();
  await expectSoon(opened, [`${SHOP}/pages/vet`]);
});

const rope = {variantId: 'gid://shopify/ProductVariant/41', quantity: 2};
const chain = {
  action: 'MULTIPLE_ACTIONS',
  params: {actions: [{action: 'MANAGE_CART', params: {lineItemsToAdd: [rope]}}, {action: 'OPEN_CART'}]},
};
const later = {action: 'HANDLE_DEEPLINK_URL', params: {url: `${SHOP}/cart/41:2`}};

/** A page that starts: all files anew, with the app's own dispatcher. */
async function startAnew(claimed: Action | false): Promise<string[]> {
  // Without new modules the flag for the launch link would still be set, and the second and third
  // start would follow nothing.
  vi.resetModules();
  const [{corvana}, {navigationRef}, hooks, dispatcher, {openCart}, links] = await Promise.all([
    import('#/corvana-core/registry/corvana'),
    import('#/platform/navigation'),
    import('#/corvana-core/hooks/hooks'),
    import('#/corvana-screens/actions/handle-action'),
    import('../cart-changes/open-cart'),
    import('./incoming-links'),
  ]);
  const done: string[] = [];
  navigationRef.current = {} as never;
  corvana.actions.registerActions({
    HANDLE_DEEPLINK_URL: links.followLink,
    OPEN_CART: openCart,
    MANAGE_CART: ({params}) => void done.push(`adds ${params.lineItemsToAdd[0].quantity}`),
    OPEN_INAPP_PAGE: ({pageId}) => void done.push(pageId),
  });
  // False sends an address on to the shop's rules. The case with HANDLE_DEEPLINK_URL needs that:
  // /sale becomes /cart/41:2, which passes this filter again and must not be claimed a second
  // time.
  hooks.addFilter('deeplink-url-custom-action', 'test', (_: unknown, {url}) => url.endsWith('/sale') && claimed);
  await links.followLinks({params: {}}, {handleAction: dispatcher.handleAction});
  // followLinks does not wait for the launch link. The cart page comes last, so an addition has
  // been noted by then.
  await vi.waitFor(() => expect(done).toContain('cartPageCheckout'));
  return done;
}

test.each<[string, string, Action | false]>([
  ['that names its lines', '/cart/41:2', false],
  ['that stands for a chain of actions', '/sale', chain],
  ['that stands for another one', '/sale', later],
])('a link %s fills the cart once per opening, and after a reload only opens it', async (_, path, claimed) => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  history.replaceState(null, '');
  system.launch = SHOP + path;
  const first = await startAnew(claimed);
  const reloaded = await startAnew(claimed);
  // With the history state cleared, the third start counts as a new opening; the second kept that
  // state and counts as a reload.
  history.replaceState(null, '');
  const openedAnew = await startAnew(claimed);
  // Each fresh module added a listener and could not remove its predecessor's. Left here, they
  // would be called by the tests below.
  system.listeners.clear();
  const fills = ['adds 2', 'cartPageCheckout'];
  expect([first, reloaded, openedAnew]).toEqual([fills, ['cartPageCheckout'], fills]);
});

// The reset links are cut by report, with plain or encoded slashes alike; the asterisks in the
// other rows come from redactAction.
test.each([
  [`${SHOP}/account/reset/7/a1b2`, `${SHOP}/account/reset/`],
  [`${SHOP}/account/activate/7/a1b2`, `${SHOP}/account/activate/***`],
  [`${SHOP}/a?next=%2Faccount%2Freset%2F7%2Fa1b2`, `${SHOP}/a?next=%2Faccount%2Freset%2F`],
  [`${SHOP}/a?access_token=a1b2`, `${SHOP}/a?access_token=***`],
])('%s is recorded without its secret', async (url, shown) => {
  await start();
  for (const listener of system.listeners) listener(url);
  await expectSoon(() => recorded, [{url: shown, type: 'listen'}]);
});

test('a plugin may claim a link; the shop itself asks for nothing', async () => {
  addFilter('deeplink-url-handle', 'test', (_: unknown, {url}) => url.includes('/claimed'));
  await start({url: SHOP});
  for (const listener of system.listeners) listener(`${SHOP}/claimed`);
  // The claimed link leaves no trace here: the filter answers true, and follow stops before it
  // resolves the address.
  await expectSoon(opened, ['NO_ACTION']);
  expect(await followLink({params: {}}, {handleAction})).toBeUndefined();
  expect(await followLink({params: {url: `${SHOP}/products/ball?variant=1`}}, {handleAction})).toBe('done');
  expect(handleAction).toHaveBeenLastCalledWith(
    expect.objectContaining({action: 'OPEN_PRODUCT', params: expect.objectContaining({productHandle: 'ball'})}),
  );
});
