/*
 * On activation, registers a wishlist that lives on the device: its actions, its data source, its
 * block and a page that holds just that block. The actions touch no storage themselves. They run
 * the source under the plugin's id with a method name, so saving and removing end in the same
 * class that the page reads from.
 */
import {runDataSource} from '#/corvana-core/data-sources/run';
import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import {actions} from '#/corvana-core/registry/actions';
import {dataSourceConfig, dataStore} from '#/corvana-core/registry/data-sources';
import {pages} from '#/corvana-core/registry/pages';
import type {Action, ActionContext, PluginDefinition} from '#/corvana-core/types';
import {WishlistLocalStorage} from './storage';
import {Wishlist} from './wishlist';

const ID = 'corvana-shopify-wishlist';
const BLOCK = 'corvana/shopify-wishlist';

const changing =
  (methodName: 'saveItem' | 'removeItem') =>
  async ({params}: Action, context: ActionContext): Promise<void> => {
    const {id, key = 'default'} = params ?? {};
    // A runner that comes with the context goes before the shared one.
    const run = context.runDataSource ?? runDataSource;
    // Without an id nothing is run, and the action still resolves.
    if (id) await run({dataSource: {source: ID}}, {methodName, params: {id, key}});
  };

/** A wishlist with a record of its own on the device, in place of the catalogue's. */
export const shopifyWishlistPlugin: PluginDefinition = {
  id: ID,
  name: 'Corvana-shopify-wishlist',
  activate() {
    actions.registerActions({ADD_WISHLIST: changing('saveItem'), REMOVE_WISHLIST: changing('removeItem')});
    dataStore.registerDataSourceClass('WishlistLocalStorage', WishlistLocalStorage);
    // The source's name has to match the class name registered one step earlier.
    dataSourceConfig.registerDataSource(ID, {source: 'WishlistLocalStorage'});
    registerBlockType(blockType(BLOCK, () => Wishlist));
    pages.registerPage('WishList', {
      title: 'Wishlist',
      blocks: [{name: BLOCK, clientId: '973a144a-2b29-4bb3-869f-467f16f37a1c', isValid: true, attributes: {}, innerBlocks: []}],
    });
  },
};
