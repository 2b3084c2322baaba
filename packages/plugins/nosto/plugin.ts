/*
 * On activation, registers the data source class, the block type and a configured source named
 * `nosto`, then listens for product views and asks for a session. The listener and the block both
 * reach Nosto by that source name through `runDataSource`, so the name has to stay the same in all
 * three places.
 */
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {runDataSource} from '#/corvana-core/data-sources/run';
import {onEvent} from '#/corvana-core/hooks/events';
import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import {dataSourceConfig, dataStore} from '#/corvana-core/registry/data-sources';
import {textOr} from '#/corvana-core/settings/readings';
import type {PluginDefinition} from '#/corvana-core/types';
import {NostoDataSource} from './data-source';
import {NostoProductRecommenation} from './recommendations';

function activateEvents(): void {
  onEvent('view_product', ({product}: {product?: {id?: string}}) => {
    if (!product?.id) return;
    const params = {type: 'VIEWED_PRODUCT', target: shopifyIdHelper(product.id, true)};
    // Nobody waits for this promise, so a failure has to be caught here or it would surface as an
    // unhandled rejection.
    runDataSource({dataSource: {source: 'nosto'}}, {methodName: 'updateSession', params}).catch((error) =>
      console.log('Nosto was not told of a product view:', error),
    );
  });
}

/** Tells Nosto which products are viewed, and offers a block with what it recommends. */
export const nostoPlugin: PluginDefinition = {
  id: 'nosto',
  name: 'Nosto',
  activate({settings}) {
    const config = {authToken: textOr(settings?.auth_token, undefined)};
    dataStore.registerDataSourceClass('NostoDataSource', NostoDataSource);
    registerBlockType(blockType('nosto/nosto-product-recommendation', () => NostoProductRecommenation));
    dataSourceConfig.registerDataSource('nosto', {source: 'NostoDataSource', config});
    activateEvents();
    // The next call that needs a session tries again.
    new NostoDataSource(config).getSessionId().catch((error) => console.warn('Nosto began no session:', error));
  },
};
