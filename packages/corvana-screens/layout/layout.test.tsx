/*
 * Checks which one of its views `Layout` draws for a set of props, what it hands to the blocks
 * view on a failure, and how the loading view follows the shop's branding. A mock stands in for
 * the blocks view, so the tests see the attributes it was given.
 */
import {act, render, screen} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import type {BlocksViewProps} from '#/corvana-core/types';
import {Text} from '#/platform/views';
import {Layout, type LayoutProps, setLayoutBlocksView} from './layout';

const BlocksView = vi.fn((_: BlocksViewProps) => <Text>problem</Text>);

beforeEach(() => {
  BlocksView.mockClear();
  setLayoutBlocksView(BlocksView);
});

// The first row sets `loading` and `error` together, because `Layout` looks at `loading` first.
test.each<[string, LayoutProps, string]>([
  ['loading, even after a failure', {loading: true, error: true}, 'loading'],
  ['its own loading view', {loading: true, loadingComponent: () => <Text>patience</Text>}, 'patience'],
  ['failure', {error: new Error('no network')}, 'problem'],
  ['nothing found', {empty: true}, 'problem'],
  ['blank', {blank: true, message: 'Soon'}, 'problem'],
  ['content', {}, 'content'],
])('%s', (_, props, shown) => {
  render(
    <Layout {...props}>
      <Text>content</Text>
    </Layout>,
  );
  // Gathers everything on screen, so the comparison also fails when two views are drawn at once.
  const texts = ['patience', 'problem', 'content'].filter((text) => screen.queryByText(text));
  if (screen.queryByRole('progressbar')) texts.push('loading');
  expect(texts).toEqual([shown]);
});

test('a server that words its failure as a template is not evaluated', () => {
  const error = {message: '{{appStorageStateApi.user.accessToken}}'};
  render(<Layout error={error} />);
  const attributes = BlocksView.mock.lastCall?.[0].inAppPage?.blocks?.[0]?.attributes;
  expect(attributes).toMatchObject({error, errorText: 'Something went wrong', ___excludeParsing: ['error']});
});

test('the shop can have a spinner in place of skeletons', () => {
  render(<Layout loading testID="list" />);
  // Throws when nothing is found. Only the skeleton carries the `testID`, so its absence later
  // proves the switch.
  screen.getByTestId('list');
  act(() => appPluginStoreApi().setPlugins({'app-branding': {id: 'app-branding', settings: {defaultLoadingStyle: true}}}));
  expect(screen.queryByTestId('list')).toBeNull();
  screen.getByRole('progressbar');
});
