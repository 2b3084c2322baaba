/*
 * Opens pages with a recording dispatcher and checks what they set going, and when. Fake timers
 * stand in for the second of delay, and the actions of all pages land in one list together with
 * the analytics events. The code under test keeps its newest dispatcher and its "launch notice
 * handled" flag in module variables, which last from test to test, so the order of the tests
 * matters.
 */
import {cleanup, renderHook} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {emitEvent, onEvent} from '#/corvana-core/hooks/events';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import type {Action} from '#/corvana-core/types';
import {setBrowserOs} from '#/platform/device';
import {connectPush} from '#/platform/push';
import {useInitialAction} from './start-actions';

/**
 * Holds actions as objects and analytics events as strings. The listener below is registered once
 * for the whole file, so the list is emptied in place between tests, not replaced.
 */
const sent: (Action | string)[] = [];
onEvent('analytics-system-event', (name: string) => sent.push(name));

function openPage(pageId: string, name = '') {
  const handleAction = vi.fn(async (action?: Action | null): Promise<unknown> => {
    // Recorded before the throw below, so failed actions are in the list too. A name goes in as
    // the title and tells which page's dispatcher was used.
    sent.push(name ? {...action, title: name} : action!);
    // In an async function this is a rejected promise, which the sender has to catch for the later
    // actions to go out.
    if (action?.action === 'SUBSCRIBE_TO_PUSH_TOPIC') throw new Error('no push here');
    return undefined;
  });
  renderHook(() => useInitialAction({pageId, handleAction}));
  return handleAction;
}

beforeEach(() => {
  setBrowserOs('android');
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  sent.length = 0;
  // Without shop settings "home" is the home page.
  appPluginStoreApi().setPlugins({});
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('a second after the home page is drawn everything is asked for, in order, whatever fails', async () => {
  const handleAction = openPage('home');
  await vi.advanceTimersByTimeAsync(999);
  expect(sent).toEqual([]);
  await vi.advanceTimersByTimeAsync(1);
  // Read from the mock's calls, since the shared list may hold analytics events as well.
  expect(handleAction.mock.calls.map(([action]) => [action!.action, action!.params])).toEqual([
    ['SUBSCRIBE_TO_PUSH_TOPIC', {value: 'PushAction', topic: 'general'}],
    ['SUBSCRIBE_TO_PUSH_TOPIC', {value: 'PushAction', topic: 'platform-android'}],
    ['OPEN_PUSH_NOTIFICATION_ACTION', {value: 'PushAction'}],
    ['DEEPLINK_ACTION', {}],
    ['DYNAMIC_LINKS_ACTION', {}],
    ['CHECK_LOGIN_STATUS', {}],
  ]);
  await vi.advanceTimersByTimeAsync(1000);
  expect(sent).toContain('initial_action');
});

// The switch counts only as "1" or true; "0" is a truthy string, so a plain truth test would take
// it for on. An empty id falls back to "home". With "pets" in force "home" itself starts nothing,
// while "Playground" does so under any settings.
test.each([
  [{show_custom_home_page: '0', custom_home_page_id: 'pets'}, ['home', 'Playground']],
  [{show_custom_home_page: '1', custom_home_page_id: 'pets'}, ['pets', 'Playground']],
  [{show_custom_home_page: true, custom_home_page_id: ''}, ['home', 'Playground']],
])('with %j only the pages %j do so', async (settings, expected) => {
  appPluginStoreApi().setPlugins({shopify: {id: 'shopify', settings}});
  const pages = ['home', 'pets', 'cart', 'Playground'];
  const dispatchers = pages.map((pageId) => openPage(pageId));
  await vi.advanceTimersByTimeAsync(1000);
  expect(pages.filter((_, index) => dispatchers[index]!.mock.calls.length > 0)).toEqual(expected);
});

// The listener is added once and looks up the newest dispatcher at each event, so the closed first
// page gets nothing. The empty address is dropped. The clock is not moved on, so the delayed start
// actions stay out of the list.
test('a link from the bus is followed once, by the newest home page', () => {
  openPage('home', 'first');
  cleanup();
  openPage('home', 'second');
  emitEvent('handle_deeplink_url', '');
  emitEvent('handle_deeplink_url', 'https://shop.example/a');
  expect(sent).toEqual([{action: 'HANDLE_DEEPLINK_URL', params: {url: 'https://shop.example/a'}, title: 'second'}]);
});

// Needs the flag still unset: the tests before it run as Android, where the code returns before
// setting it. The first page here sets it, and the second one returns early.
test('on iOS the notification that started the app runs once in a run, and only as a link', async () => {
  setBrowserOs('ios');
  connectPush(() => ({initialMessage: async () => ({data: {link: 'https://shop.example/a'}})}));
  addFilter('push-ios-notification-data', 'test', ({data}) => ({type: 'DEEPLINK_ACTION', params: {url: data.link}}));
  for (let time = 0; time < 2; time++) {
    openPage('home');
    await vi.advanceTimersByTimeAsync(1000);
  }
  // The ordinary start actions include a DEEPLINK_ACTION too, but carry it under "action"; only
  // what the filter found has it under "type".
  const links = sent.filter((action) => typeof action === 'object' && action.type === 'DEEPLINK_ACTION');
  expect(links).toEqual([{type: 'DEEPLINK_ACTION', params: {url: 'https://shop.example/a'}}]);
});
