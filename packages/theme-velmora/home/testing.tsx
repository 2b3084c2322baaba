/** For the tests: the blocks of home pages at the local shop, with actions that reach the real cart. */
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {act, render} from '@testing-library/react';
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {beforeEach} from 'vitest';
import {heard, quietMoment} from '#/commerce/cart-changes/testing';
import {openListShop, testPage} from '#/commerce/product-lists/testing';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import type {AnyRecord, Block, BlockViewProps} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';
import {resetSdks} from '#/platform/sdk';
import {deviceStore} from '#/platform/storage';
import {Text} from '#/platform/views';
import {setSettings} from '../settings/settings';
import {forgetCustomer} from '../stores/stores';
import {homeBlocks} from './blocks';

/**
 * Takes the place of an embedded page and writes only its id, so a test can tell which page a
 * block asked for.
 */
const PageName = ({attributes}: BlockViewProps) => <Text>{`Page ${attributes.pageId}`}</Text>;

/**
 * Call it once at the top level of a test file and await it there, because it also registers a
 * `beforeEach` for that file's tests.
 */
export async function openHomeShop() {
  const shop = await openListShop();
  registerBlockTypes([...homeBlocks, {name: 'corvana/in-app-page', View: PageName}]);
  syncBlockStore();
  // Settings, SDKs, customer and three stored keys are reset before each test. A test that needs a
  // setting has to make it in its own body or in a `beforeEach` registered after this one.
  beforeEach(async () => {
    setSettings({});
    resetSdks();
    forgetCustomer();
    for (const key of ['selected_tab', 'is_category_selected', 'storyIds']) await deviceStore.remove(key);
  });
  return shop;
}

export const text = (words: string): Block => ({name: 'test/text', attributes: {text: words}});

/**
 * `more` is spread last and wins: `labelled('A', {label: 'B'})` has the label B but still the
 * resource name A.
 */
export const labelled = (label: string, more: AnyRecord = {}) => ({
  label,
  __corvana_analytics: {blockLabel: 'Block', resourceName: label},
  ...more,
});

export const settle = () => act(quietMoment);

/**
 * The block's name doubles as its `clientId`, and `params` reach the block as those of the current
 * action. The first effects have had a quiet moment to run when this returns.
 */
export async function draw(name: string, attributes: AnyRecord = {}, innerBlocks: Partial<Block>[] = [], params?: AnyRecord) {
  const {page, wrapper} = testPage();
  const blocks = [{name, attributes, innerBlocks, clientId: name} as Block];
  const view = render(<BlocksView inAppPage={{blocks}} onAction={handleAction} currentAction={{params}} />, {wrapper});
  await settle();
  return {...view, page};
}

/**
 * Waits first, so events sent a little late are counted too. Without a match the answer is an
 * empty list.
 */
export async function tracked(name: string) {
  await settle();
  return heard.tracked.filter(({event}) => event === name).map(({params}) => params);
}
