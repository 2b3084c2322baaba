/*
 * Runs the plan picker over two other pages, to see that a finished adding takes away the picker
 * and no further page. The cart's request is held back, so the shopper can go back while the
 * adding still runs.
 */
import {screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {syncBlockStore} from '#/corvana-core/plugins/blocks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {goBack, open, openShop, registerPage, settle} from '#/corvana-screens/page/test-shop';
import {heard, openKitPages, tap} from '#/uikit/test-page';
import {startPlugins} from '../testing';

const shop = await openKitPages();
const settings = {productids: [{product_id: 1901}]};
await startPlugins({xeno: settings});
syncBlockStore();
registerPage('start', 'The first page');
registerPage('below', 'The page below');

test.each([false, true])('the picker closes itself and nothing else; closed by the shopper meanwhile: %s', async (isClosed) => {
  shop.reset(['membership']);
  appPluginStoreApi().setPlugins({xeno: {id: 'xeno', settings}});
  await openShop({pageId: 'start'});
  await open({pageId: 'below'});
  await open({pageId: 'DovraneOrrinelCartPage'}, 'BlockScreenModal');
  await tap('3 months');
  // Must come before the tap: otherwise the request could be answered before the shopper has gone
  // back.
  const release = shop.hold('POST /api/*');
  await tap('ADD TO CART');
  if (isClosed) await goBack();
  release();
  await waitFor(() => expect(heard.messages).toEqual(['Added to cart']));
  await settle();
  await waitFor(() => expect(screen.queryByText('ADD TO CART')).toBeNull());
  // A second step back would have removed this page too.
  expect(screen.queryByText('The page below')).not.toBeNull();
});
