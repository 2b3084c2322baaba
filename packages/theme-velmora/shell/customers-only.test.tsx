import {render} from '@testing-library/react';
import {expect, test} from 'vitest';
import {heard} from '#/commerce/cart-changes/testing';
import {openListShop, testPage} from '#/commerce/product-lists/testing';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';
import {themeBlocks} from '../blocks';
import {settle} from '../home/testing';
import {themePages} from '../pages/table';

const shop = await openListShop();
registerBlockTypes(themeBlocks);
syncBlockStore();

test.each([
  'OrderList',
  'MyPetsScreen',
  'AddMyPetsScreen',
  'MyAddressesNew',
  'MyAccountAddress',
  'MyAccountSettings',
  'MyAccountInviteFriend',
])('a guest whom a link leads to %s is sent to sign in, and then back there', async (pageId) => {
  const link = {action: 'OPEN_INAPP_PAGE', pageId, params: {title: 'Mine'}};
  const page = <BlocksView inAppPage={themePages()[pageId]!} currentAction={link} onAction={handleAction} />;
  const {container} = render(page, {wrapper: testPage().wrapper});
  await settle();
  const redirectAction = {...link, params: {title: 'Mine', resetNavigation: true}};
  expect(heard.opened).toEqual([{action: 'OPEN_LOGIN_PAGE', params: {replacePage: true, redirectAction}}]);
  expect([container.textContent, shop.requests()]).toEqual(['', []]);
});
