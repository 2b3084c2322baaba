/** For the tests: a registered page, drawn with the dispatcher and the state that a screen gives it. */
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {fireEvent, render, screen} from '@testing-library/react';
import {localAddresses} from '#/../settings/local';
import {heard} from '#/commerce/cart-changes/testing';
import {openAccountShop} from '#/commerce/customer/test-account';
import {testPage} from '#/commerce/product-lists/testing';
import {setProjectId} from '#/corvana-core/configuration/addresses';
import {syncBlockStore} from '#/corvana-core/plugins/blocks';
import {setSettings} from '#/corvana-core/settings/build-config';
import type {AnyRecord, Block} from '#/corvana-core/types';
import {useAction} from '#/corvana-screens/actions/use-action';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';

/**
 * The settings need the address of the running shop, so the shop has to be opened first.
 */
export async function openSignInShop() {
  const shop = await openAccountShop();
  setSettings(localAddresses(shop.address));
  setProjectId('velmora');
  return shop;
}

/**
 * A component of its own, because useAction is a hook and can be called only while something is
 * being drawn.
 */
function Page({blocks, blockData}: {blocks?: Block[]; blockData: AnyRecord}) {
  return <BlocksView inAppPage={{blocks, attributes: {renderType: 'normal'}}} blockData={blockData} onAction={useAction()} />;
}

/**
 * The block data goes to both the page and the wrapper around it, so that blocks and page state
 * start from the same values.
 */
export function drawWithActions(blocks: Block[] | undefined, blockData: AnyRecord = {}) {
  syncBlockStore();
  return render(<Page blocks={blocks} blockData={blockData} />, {wrapper: testPage({blockData}).wrapper});
}

/** Of the page that was opened last. */
export const openedData = () => heard.opened.at(-1)?.params?.pageData as AnyRecord;

/**
 * Waits up to ten seconds for the field to appear, then sets the whole value in a single change,
 * not key by key.
 */
export async function typeInto(testID: string, value: string): Promise<void> {
  fireEvent.change(await screen.findByTestId(testID, undefined, {timeout: 10_000}), {target: {value}});
}

/**
 * The button is looked up once and both clicks go to that element, so a label that changes after
 * the first click does not matter. It must be there already, and only once.
 */
export function tapTwice(words: string): void {
  const button = screen.getByText(words);
  fireEvent.click(button);
  fireEvent.click(button);
}
