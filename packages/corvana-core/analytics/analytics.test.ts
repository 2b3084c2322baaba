/*
 * Checks the order in which analytics calls reach their listeners, and that the filters for
 * provider ids add up.
 */
import {expect, test, vi} from 'vitest';
import {addFilter} from '../hooks/hooks';
import {analytics, analyticsProviders} from './analytics';

test('events wait in order for the end of interactions, the identity does not', async () => {
  const heard: unknown[][] = [];
  analytics.onTrack((...message) => heard.push(message), 'test');
  analytics.onPageTrack((...message) => heard.push(message), 'test');
  analytics.onIdentify((...message) => heard.push(message), 'test');
  analytics.track('cart_add', {sku: 'VEL-1'}, {cart: 1});
  analytics.page('home', 'Home', {pageId: 'home'});
  analytics.identify('7', {name: 'Asha'});
  // Identify was called last but is heard first, and it is the only one heard before the test
  // waits.
  expect(heard).toEqual([['7', {name: 'Asha'}, undefined]]);
  await vi.waitFor(() => expect(heard).toHaveLength(3));
  // The context arrives with the parameters added as eventParams.
  expect(heard.slice(1)).toEqual([
    ['cart_add', {sku: 'VEL-1'}, {cart: 1, eventParams: {sku: 'VEL-1'}}],
    ['home', 'Home', {pageId: 'home'}],
  ]);
});

test('each provider adds the id of this install, also later', async () => {
  // A filter may receive the promise of the one before it, so it awaits the ids before spreading
  // them; otherwise the earlier ids would be lost.
  addFilter('corvana-analytics-providers', 'a', async (ids) => ({...(await ids), a: {id: 1}}));
  addFilter('corvana-analytics-providers', 'b', async (ids) => ({...(await ids), b: {id: 2}}));
  await expect(analyticsProviders()).resolves.toEqual({a: {id: 1}, b: {id: 2}});
});
