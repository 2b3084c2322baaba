/*
 * Adds a reward coins row to the account page of a signed-in customer. A tap opens a redirect
 * address of the helper service, which gets the customer's access token. The setting is checked
 * once at activation, the sign-in at each edit of the page, and the token only when the template
 * is filled in.
 */
import {getProjectId} from '#/corvana-core/configuration/project';
import {findBlockIndex, insertBlock} from '#/corvana-core/pages/edit-blocks';
import {getOption} from '#/corvana-core/settings/build-config';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {getUser, isSignedIn} from '#/corvana-core/state/user';
import type {Block, PluginDefinition} from '#/corvana-core/types';
import {editPage} from '../edit-page';

function rewardsRow(): Block {
  const redirect = `${getOption('helperServiceBaseUrl', '')}/v2/${getProjectId()}/shopify/third-party-apps/loyaltylion/redirect-to-loyaltylion`;
  // A template: the page may be kept while another customer signs in.
  const url = `${redirect}?redirect=true&accessToken={{encodeURIComponent(appStorageState.user.accessToken)}}&from_mobile_app=1`;
  // The template reads the user from appStorageState, which is why the block lists it as a
  // dependency.
  return {
    name: 'corvana/actionbar',
    clientId: 'my-account-menu-loyaltylion',
    dependencies: {appStorageState: ['user']},
    attributes: {title: 'My Reward Coins', corvanaAction: {action: 'OPEN_IN_WEBVIEW', params: {url}}},
  };
}

/** A row of the account that leads to the customer's reward coins. */
export const loyaltylionPlugin: PluginDefinition = {
  id: 'loyaltylion',
  name: 'Loyaltylion',
  activate({settings}) {
    if (!isLooselyTrue(settings?.enable_auto_inject_widgets)) return;
    editPage('MyAccount', 'bold-sub', ({blocks = []}) => {
      // The row takes the index of the orders entry and pushes it down: with orders at 1, the row
      // lands at 1 and orders at 2.
      if (isSignedIn(getUser())) insertBlock(blocks, {at: findBlockIndex(blocks, 'my-account-menu-orders')}, rewardsRow());
    });
  },
};
