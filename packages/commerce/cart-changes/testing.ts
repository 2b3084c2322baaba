/** For the tests: actions run as in the app, and what the shopper and analytics learn meanwhile is written down. */
import {afterAll, beforeEach, onTestFinished, vi} from 'vitest';
import {type Shop, startShop} from '#/../local-shop/shop';
import {onEvent} from '#/corvana-core/hooks/events';
import {corvana} from '#/corvana-core/registry/corvana';
import type {Action, ActionContext, AnyRecord, CoreDispatchAction} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {afterInteractions} from '#/platform/app';
import {navigationRef} from '#/platform/navigation';
import {pause} from '#/platform/time';
import {registerCommerceActions} from '../actions/register';
import {forgetShopper, leadAppTo, variantId} from '../cart/testing';
import {followSignOuts} from '../customer/sign-out';
import {registerShopifyDataSource} from '../data-source/register';
import type {CartActionResult} from '../types';

export const heard = {
  messages: [] as unknown[],
  opened: [] as Action[],
  tracked: [] as {event: string; params: AnyRecord; context: AnyRecord}[],
};

export function forgetHeard(): void {
  for (const list of Object.values(heard)) list.length = 0;
}

export const trackedEvents = () => heard.tracked.map(({event}) => event);

/** Analytics wait until nothing else is going on. */
export async function quietMoment(): Promise<void> {
  await pause(40);
  await new Promise<void>((resolve) => afterInteractions(resolve));
}

/** For the rest of the test time passes as ever, and `vi.advanceTimersByTimeAsync` skips some. */
export function letTimeBeSkipped(): void {
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true});
  onTestFinished(async () => {
    await quietMoment();
    vi.useRealTimers();
  });
}

function registerTestApp(): void {
  registerShopifyDataSource();
  registerCommerceActions();
  followSignOuts();
  const open = (action: Action) => void heard.opened.push(action);
  corvana.actions.registerActions({
    SHOW_MESSAGE: ({params}) => void heard.messages.push(params.title),
    ...{OPEN_LOGIN_PAGE: open, OPEN_INAPP_PAGE: open, OPEN_SWIPE_NAVIGATOR: open, OPEN_THANK_YOU_PAGE: open, SHARE_ITEM: open},
  });
  onEvent('analytics-event-v2', (event: string, params: AnyRecord, context: AnyRecord) =>
    heard.tracked.push({event, params, context}),
  );
  // Actions wait until there is a navigator. No screen opens here.
  navigationRef.current = {isReady: () => false, getRootState: () => ({routes: [{key: `page-${pagesLeft}`}]})} as never;
}

let pagesLeft = 0;

/** The shopper goes on to another page, as far as those can see who wait for an answer. */
export const leavePage = (): void => void pagesLeft++;

/** A shop for the tests of a file, with the app led to it. Each test finds both as on the first day. */
export async function openTestShop(): Promise<Shop> {
  const shop = await startShop();
  leadAppTo(shop);
  registerTestApp();
  for (const method of ['warn', 'error', 'log'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  beforeEach(async () => {
    await quietMoment();
    shop.reset();
    forgetShopper();
    forgetHeard();
  });
  afterAll(() => shop.close());
  return shop;
}

export function send(
  action: string,
  params?: AnyRecord,
  context?: Partial<ActionContext>,
): Promise<CartActionResult | undefined> {
  return handleAction({action, params}, context) as Promise<CartActionResult | undefined>;
}

/** A product as lists know it: the edge with its first variant, or the one that is named. */
export function listed(shop: Shop, name: string) {
  const handle = name.split('/')[0]!;
  const product = shop.context().world.products.find((one) => one.handle === handle)!;
  const money = {amount: '100.0', currencyCode: 'INR'};
  const variant = {node: {id: variantId(shop, name), title: 'Standard', price: money}};
  const priceRange = {minVariantPrice: money, maxVariantPrice: money};
  const node = {
    id: `gid://shopify/Product/${product.id}`,
    title: product.title,
    handle,
    priceRange,
    variants: {edges: [variant]},
  };
  return {product: {node}, variant};
}

/** A screen as far as actions see it. */
export function openScreen(pageState: AnyRecord = {}) {
  const screen = {
    pageState: {blockDataSourceLoading: false, blockData: {}, blockDataError: null, ...pageState},
    coreDispatch(change: CoreDispatchAction) {
      if (change.type === 'SET_BLOCK_DATA') screen.pageState.blockData = change.blockData as AnyRecord;
      if (change.type === 'SET_PAGE_VAR') Object.assign(screen.pageState, {[change.name]: change.value});
    },
  };
  return screen;
}
