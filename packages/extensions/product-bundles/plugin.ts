/*
 * Ties the bundles into the app: two block types, a list page that draws its entries with the card
 * block, and a detail page that holds the detail block. The action and the query are registered
 * only when the plugin is activated.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import {actions} from '#/corvana-core/registry/actions';
import type {Action, ActionContext, Block, InAppPageDefinition, PluginDefinition} from '#/corvana-core/types';
import {later} from '../later-views';
import {BUNDLE_TYPE, registerBundleQuery} from './bundle';

/**
 * Used for the block type and for the list's itemBlockName; the two must match for the cards to be
 * found.
 */
const CARD = 'corvana/product-bundle-item';
const DETAIL = 'corvana/product-detail-item';
const backgroundColor = '#F4F4F6';

/**
 * Both pages fill the screen and hold a single block; only title and block differ.
 */
const pageOf = (title: string, block: Block): InAppPageDefinition => ({
  title,
  name: 'Home',
  attributes: {rootContainerStyle: {flex: 1, backgroundColor}, contentContainerStyle: {flex: 1}},
  blocks: [block],
});

function registerActions(): void {
  actions.registerAction('OPEN_STYLE_WITH', ({params}: Action, {handleAction}: ActionContext) => {
    // The handler does not wait for the page, so a failure is caught here and logged.
    handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'productBundleList'}).catch((error) =>
      console.error('The bundles did not open:', error),
    );
    console.log('params', params);
  });
}

/** Sells the groups of products that the shop has put together in its store. */
export const productBundlesPlugin: PluginDefinition = {
  id: 'product-bundles',
  activate(entry) {
    console.log('product-bundles activated with config', entry);
    registerActions();
    registerBundleQuery();
  },
  blocks: [blockType(CARD, later('ProductBundleGrid')), blockType(DETAIL, later('ProductBundleDetail'))],
  pages: {
    productBundleList: pageOf('Product list', {
      name: 'shopify/meta-object-list',
      attributes: {type: BUNDLE_TYPE, itemBlockName: CARD},
    }),
    ProductBundleDetail: pageOf('Detail Page', {
      name: DETAIL,
      attributes: {numColomn: 1, contentContainerStyle: {backgroundColor}},
    }),
  },
};
