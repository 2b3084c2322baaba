/*
 * Puts an "Edit Order" row behind the order page's header block, linking to the editor's page for
 * that order in the store's domain.
 */
import {insertBlock} from '#/corvana-core/pages/edit-blocks';
import {getExtensionConfig} from '#/corvana-core/plugins/settings';
import {getOption} from '#/corvana-core/settings/build-config';
import type {PluginDefinition} from '#/corvana-core/types';
import {editPage} from '../edit-page';

function addBlockInOrderDetail(): void {
  editPage('orderDetail', 'response-data', ({blocks = []}) => {
    // Read at every edit of the page and not at activation, so a domain that is set later still
    // counts.
    const domain = getExtensionConfig('shopify', 'shopifyStoreDomain', false);
    if (!domain) return;
    // The domain is filled in here, but the braces stay in the text until the block is drawn with
    // its order: order 8009 then ends the path with `paws.example/8009`.
    const url = `${getOption('orderEditorBaseUrl')}/order-editor/${domain}/{{shopifyIdHelper(blockItem.node.id, true)}}`;
    const attributes = {title: 'Edit Order', corvanaAction: {action: 'OPEN_WEBVIEW', params: {url}}};
    insertBlock(blocks, {after: 'order-detail-header'}, {clientId: 'orderify-action-bar', name: 'corvana/actionbar', attributes});
  });
}

/** The row of an order that leads to Orderify's page for changing it. */
export const orderifyPlugin: PluginDefinition = {id: 'orderify', name: 'Orderify', activate: addBlockInOrderDetail};
