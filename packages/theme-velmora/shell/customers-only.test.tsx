/*
 * Opens the theme's account pages as a guest, and as a customer whose sign-in then ends, and
 * checks where each is led. `open` draws a page from the theme's own table with the link as its
 * current action. Actions go through the real `handleAction` unless a test passes its own
 * `onAction`, and `heard` tells which pages were opened and which messages came.
 */
import {act, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {heard} from '#/commerce/cart-changes/testing';
import {endRefusedSignIn, logoutUserLocally} from '#/commerce/customer/sign-out';
import {openListShop, testPage} from '#/commerce/product-lists/testing';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {Action, OnAction} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';
import {themeBlocks} from '../blocks';
import {settle} from '../home/testing';
import {themePages} from '../pages/table';

const shop = await openListShop();
registerBlockTypes(themeBlocks);
syncBlockStore();

const open = (pageId: string, link: Action, onAction: OnAction = handleAction) => {
  const page = <BlocksView inAppPage={themePages()[pageId]!} currentAction={link} onAction={onAction} />;
  return render(page, {wrapper: testPage().wrapper}).container;
};

test.each([
  'OrderList',
  'OrderDetailsV2',
  'ShipmentDetails',
  'MyPetsScreen',
  'AddMyPetsScreen',
  'MyAddressesNew',
  'MyAccountAddress',
  'MyAccountSettings',
  'MyAccountInviteFriend',
])('a guest whom a link leads to %s is sent to sign in, and then back there', async (pageId) => {
  const link = {action: 'OPEN_INAPP_PAGE', pageId, params: {title: 'Mine'}};
  const container = open(pageId, link);
  await settle();
  const redirectAction = {...link, params: {title: 'Mine', resetNavigation: true}};
  expect(heard.opened).toEqual([{action: 'OPEN_LOGIN_PAGE', params: {replacePage: true, redirectAction}}]);
  // The guard must act before the page's own view is drawn, so there is neither text nor a request
  // to the shop.
  expect([container.textContent, shop.requests()]).toEqual(['', []]);
});

test.each([
  ['the customer', logoutUserLocally, [{action: 'GO_TO_HOME'}], []],
  ['the shop', endRefusedSignIn, [], ['Your sign-in has ended. Please sign in again.']],
  ['another tab of the browser', () => appStorageApi().setState({user: null}), [{action: 'GO_TO_HOME'}], []],
])('when %s ends the sign-in, the page in front goes with what it shows of the customer', async (_, end, ways, messages) => {
  // That the shop has ended an earlier sign-in says nothing of this one.
  endRefusedSignIn();
  appStorageApi().setState({user: {id: 'gid://shopify/Customer/3001', email: 'asha@velmora.example', accessToken: 'hers'}});
  // It has to return a promise, because the guard calls `catch` on the result.
  const onAction = vi.fn(async () => {});
  const container = open('MyAccountSettings', {action: 'OPEN_INAPP_PAGE'}, onAction);
  // The sign-in may end only once the page shows the customer's data; a page still empty would
  // pass the text check below by itself.
  await screen.findByDisplayValue('asha@velmora.example');
  act(end);
  await settle();
  expect(container.textContent).toBe('');
  // When the shop ends the sign-in, `onAction` hears nothing, one message is shown and one page is
  // opened; the other two ways give one GO_TO_HOME and neither message nor page.
  expect([onAction.mock.calls.flat(), heard.messages, heard.opened.length]).toEqual([ways, messages, messages.length]);
});
