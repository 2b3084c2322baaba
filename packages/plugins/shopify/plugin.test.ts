/*
 * Checks which stored carts are ended when the plugin starts. Each case puts a cart and its
 * creation time into the app's state, activates the plugin and looks at whether the cart is still
 * there.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {pause} from '#/platform/time';
import {shopifyBasePlugin} from './plugin';

const now = new Date('2026-03-10T12:00:00');
// Only the date is faked. Timers stay real, since the pause below would otherwise not end.
beforeEach(() => void vi.useFakeTimers({now, toFake: ['Date']}));
afterEach(() => void vi.useRealTimers());

const byAge = {can_cart_expire: true, cart_expire_days: '7'};
const byDate = {clear_cart_by_date: '1', cart_expire_date: '2026-03-05'};

// With the clock at noon on 10 March, a cart from noon on 3 March is exactly seven days old and
// ends; one made an hour later stays.
test.each<[string, object, string | undefined, boolean]>([
  ['seven days old', byAge, '2026-03-03T12:00:00', true],
  ['almost seven days old', byAge, '2026-03-03T13:00:00', false],
  ['old, where the days are no number', {...byAge, cart_expire_days: 'seven'}, '2025-01-01', false],
  ['old, where carts do not end', {...byAge, can_cart_expire: false}, '2025-01-01', false],
  ['made before the date', byDate, '2026-03-04T23:59:00', true],
  ['made on the date', byDate, '2026-03-05T00:00:00', false],
  ['of unknown age', byDate, undefined, false],
  ['of unknown age, where these end too', {...byDate, should_clear_cart_if_no_created_at: true}, undefined, true],
])('at the start of the app, a cart %s with %j', async (_, settings, createdAt, isEnded) => {
  const id = 'gid://shopify/Cart/1';
  appStorageApi().setState({shopifyCart: {id}, checkout: {id, createdAt}});
  shopifyBasePlugin.activate?.({id: 'shopify', settings} as never);
  // The cart is looked at only after the stored state has loaded, so activation returns before
  // anything is cleared.
  await pause(0);
  expect(appStorageApi().getState().shopifyCart).toEqual(isEnded ? null : {id});
});
