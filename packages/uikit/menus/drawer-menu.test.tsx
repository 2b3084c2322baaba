/*
 * Drives the side menu by taps and compares two outputs: the actions handed to `onAction` and the
 * events sent to analytics. Both collectors are shared by the whole module and emptied before each
 * test. A table at the end checks how single actions are named in the reports.
 */
import {render, screen, waitFor} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {onEvent} from '#/corvana-core/hooks/events';
import type {Action} from '#/corvana-core/types';
import {tap} from '#/corvana-ui/fields/test-form';
import {pause} from '#/platform/time';
import {DrawerMenu, getAnalyticsContentType} from './drawer-menu';

const reports: unknown[][] = [];
// Subscribed once for all the tests; a report that arrives late would land in the list of the test
// then running.
onEvent('analytics-event-v2', (...report) => reports.push(report));
const onAction = vi.fn(async (_?: Action | null) => {});
beforeEach(() => {
  reports.length = 0;
  onAction.mockClear();
});

const treats = {
  title: 'Treats',
  badge: true,
  action: {type: 'OPEN_COLLECTION', params: {collectionHandle: 'treats', token: 'secret'}},
};
/**
 * Dogs has a child and opens a level titled by its action, All Dogs; Start is a leaf.
 */
const items = [
  {title: 'Dogs', action: {type: 'NO_ACTION', params: {title: 'All Dogs'}}, nodes: [treats]},
  {title: 'Start', action: {type: 'OPEN_IN_APP_PAGE', params: {id: 'home'}}},
];

test('a leaf is reported, opened, and leaves the menu at its first level', async () => {
  render(<DrawerMenu attributes={{items: {blocks: [{data: items}]}}} onAction={onAction} />);
  await tap('Dogs');
  screen.getByText('All Dogs');
  screen.getByText('Badge');
  await tap('Treats');
  // The opened action carries the entry's title twice, as `title` and as `label`, beside its own
  // params.
  const params = {...treats.action.params, title: 'Treats', label: 'Treats'};
  expect(onAction.mock.calls).toEqual([[{type: 'OPEN_COLLECTION', params}], [{action: 'TOGGLE_DRAWER'}]]);
  // Start belongs to the first level, so seeing it again proves that the menu went back.
  screen.getByText('Start');
  // Reports arrive after the tap has finished, hence the wait.
  await waitFor(() => expect(reports.map(([name]) => name)).toEqual(['drawerCategoryClick', 'select_menu_content']));
  // The token is masked in the report, while the action that was run above still carries it in
  // full.
  expect(reports[1]?.slice(1)).toMatchObject([
    {content_type: 'collection', content_id: 'treats', title: 'Treats'},
    {action: {params: {token: '***'}}},
  ]);
});

test('the way home replaces the page and is not reported', async () => {
  render(<DrawerMenu attributes={{items}} onAction={onAction} />);
  await tap('Start');
  // Gives a late report time to arrive; without the pause the empty list would prove nothing.
  await pause(50);
  // The entry's `OPEN_IN_APP_PAGE` was swapped for an action without a `type`, and that mismatch
  // is what keeps it out of the reports.
  expect([onAction.mock.calls[0], reports]).toEqual([[{action: 'OPEN_HOME', params: {replacePage: true}}], []]);
});

test.each<[Action, object]>([
  [
    {type: 'OPEN_COLLECTION', collectionId: '7', params: {collectionHandle: 'toys'}},
    {content_type: 'collection', content_id: '7'},
  ],
  [
    {type: 'OPEN_PRODUCT', params: {productId: '8'}},
    {content_type: 'product', content_id: '8'},
  ],
  [
    {type: 'OPEN_INAPP_PAGE', params: {id: 'home'}},
    {content_type: 'page', content_id: 'home'},
  ],
  [
    {type: 'OPEN_IN_WEBVIEW', params: {title: 'Blog'}},
    {content_type: 'webview', content_id: 'Blog'},
  ],
  [{action: 'OPEN_PRODUCT', productId: '8'}, {content_type: 'page'}],
])('%j is reported as %j', (action, content) => {
  // Strict equality also tells a missing key from an undefined one, so the last row must have no
  // `content_id` at all.
  expect(getAnalyticsContentType(action)).toStrictEqual(content);
});
