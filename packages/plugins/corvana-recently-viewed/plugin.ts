import {analytics} from '#/corvana-core/analytics/analytics';
import {insertBlock} from '#/corvana-core/pages/edit-blocks';
import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import {isSet} from '#/corvana-core/settings/readings';
import type {PluginDefinition} from '#/corvana-core/types';
import {getPath} from '#/platform/values';
import {editPage} from '../edit-page';
import {recentlyViewedStoreApi} from './store';
import {ShopifyRecentlyViewedProducts} from './strip';

const BLOCK = 'corvana/shopify-recently-viewed-products';
/** After the other plugins, so that the strip ends the page. */
const LATE = 99;

function addWidgetinProductDetailPage(title: string): void {
  const attributes = {title, accessButton: false, expanded: true, expandable: false};
  editPage(
    'productDetail',
    'corvana-recently-viewed',
    ({blocks}) =>
      blocks && insertBlock(blocks, {at: blocks.length}, {name: BLOCK, clientId: 'shopify-recently-viewed-products', attributes}),
    LATE,
  );
}

function activateEvents(): void {
  const store = recentlyViewedStoreApi();
  analytics.onTrack((event, parameters, context) => {
    if (event !== 'product_viewed' && event !== 'product_swiped') return;
    const id = parameters?.product_id || getPath(context, 'product.id');
    // A link may open a product before the device's list is read, which the view would then replace.
    if (id) void store.loaded.then(() => store.getState().addToRecentlyViewed(String(id)));
  });
}

/** Ends the product page with the products that the shopper opened last. */
export const recentlyViewedPlugin: PluginDefinition = {
  id: 'corvana-recently-viewed',
  name: 'Corvana-recently-viewed',
  activate({settings}) {
    registerBlockType(blockType(BLOCK, () => ShopifyRecentlyViewedProducts));
    if (!isSet(settings?.hide_recently_viewed_in_pdp)) addWidgetinProductDetailPage('Recently Viewed');
    activateEvents();
  },
};
