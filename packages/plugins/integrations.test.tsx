/*
 * Checks three plugins through the pages and actions they change: the reward coins row, the stock
 * alert and the Instagram post. The shop is opened and two plugins are started once for all tests,
 * so sign-ins and registered actions carry over from one step to the next.
 */
import {act, fireEvent, screen} from '@testing-library/react';
import {expect, test} from 'vitest';
import {heard, send} from '#/commerce/cart-changes/testing';
import {dispatched, drawBlocks, openListShop} from '#/commerce/product-lists/testing';
import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {ActionBar} from '#/corvana-ui/rows/action-bar';
import {blocksWithIds, edited, idsOf, startPlugins} from './testing';

const shop = await openListShop(() => registerBlockType(blockType('corvana/actionbar', () => ActionBar)));
const alert_request = {shop: 'a.example', email: 'a@a.example', product_id: 1, variant_id: 2};
await startPlugins({loyaltylion: {enable_auto_inject_widgets: '1'}, 'ordersify-product-alerts': {alert_request}});

/**
 * Edits the page afresh at each call, so the result follows whoever is signed in at that moment.
 */
const account = () => edited('MyAccount', {blocks: blocksWithIds('first', 'my-account-menu-orders')});
const signIn = (accessToken: string) => appStorageApi().setState({user: {id: accessToken, accessToken}});

test('reward coins are offered to customers only, with the token of whoever is signed in at the tap', async () => {
  // Nobody is signed in yet, so the two given blocks come back alone. This must run before the
  // first sign-in.
  expect(idsOf(account())).toHaveLength(2);
  signIn('first');
  expect(idsOf(account())).toEqual(['first', 'my-account-menu-loyaltylion', 'my-account-menu-orders']);
  drawBlocks([account().blocks![1]!]);
  // The row was drawn for the first customer. A token fixed at that time would still be "first" at
  // the tap.
  act(() => signIn('second'));
  fireEvent.click(await screen.findByText('My Reward Coins'));
  expect(dispatched[0]?.params?.url).toMatch(/\/v2\/1001\/.*loyaltylion\?redirect=true&accessToken=second&from_mobile_app=1$/);
});

test('a stock alert is the configured record, whatever the action holds', async () => {
  await send('SEND_PRODUCT_ALERTS', {email: 'other@a.example'});
  expect(shop.requests('POST /svc/other/ordersify/proxy/notification').map(({body}) => body)).toEqual([alert_request]);
});

test('a post opens outside the app, also without its plugin', async () => {
  // Records the address instead of opening it. The feed's plugin is not among those started above,
  // yet its action must work.
  corvana.actions.registerActions({OPEN_URL: (action) => void heard.opened.push(action)});
  await handleAction({action: 'OPEN_INSTA_FEED_POST', url: 'https://posts.example/1'});
  expect(heard.opened).toMatchObject([{action: 'OPEN_URL', params: {value: 'https://posts.example/1'}}]);
});
