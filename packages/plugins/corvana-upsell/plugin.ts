import {findBlockIndex, insertBlock} from '#/corvana-core/pages/edit-blocks';
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import type {AnyRecord, Block, PluginDefinition} from '#/corvana-core/types';
import {editPage} from '../edit-page';
import {later} from '../later-views';

const SCROLLER = 'corvana/upsell-product-container-general-ui';
const LIST = 'corvana/upsell-product-container';

function widget({upsell_ui, num_of_product_cart: limit, hide_title}: AnyRecord): Block {
  const clientId = 'upsell-cart';
  const attributes = {limit, __display: '{{blockData.lines.nodes.length > 0}}'};
  if (upsell_ui === '0') return {name: LIST, clientId, attributes};
  const title = hide_title ? '' : 'Frequently bought together';
  return {name: SCROLLER, clientId, attributes: {...attributes, title, cartActionParams: {fromCart: true}}};
}

/** Before the summary, or before the last block of a cart without one; else behind the block that the shop names. */
function addWidgetinCartPage(settings: AnyRecord): void {
  editPage('cartPageCheckout', 'recently-viewed-plugin-sub', ({blocks = []}) => {
    const at = settings.override_corvana_upsell_position_cart
      ? Number(settings.corvana_upsell_position_cart) + 1 || 0
      : findBlockIndex(blocks, 'cart-summary-table');
    insertBlock(blocks, {at}, widget(settings));
  });
}

/** Offers in the cart what the store recommends for the first product that the shopper has chosen. */
export const upsellPlugin: PluginDefinition = {
  id: 'corvana-upsell',
  name: 'Corvana-upsell',
  activate({settings = {}}) {
    if (settings.display_corvana_upsell_cart) addWidgetinCartPage(settings);
    registerBlockTypes([
      blockType(SCROLLER, later('ShopifyRelatedProductScroller')),
      blockType(LIST, later('UpsellProductList')),
      blockType('corvana/upsell-product-item', later('CardItem')),
      blockType('corvana/upsell-product-grid', later('ShopifyProductList')),
    ]);
  },
};
