import {analytics} from '#/corvana-core/analytics/analytics';
import {emitEvent} from '#/corvana-core/hooks/events';
import type {AnyRecord} from '#/corvana-core/types';
import {variantById} from '../product/product';
import type {ProductNode} from '../types';
import {singleProductContext, singleProductParams} from './product-analytics';
import {trackProductViewedWithoutData} from './unloaded-products';

export type ProductEdge = {node: ProductNode};

/**
 * Tells that a product is opened from the page `pageId`, at the variant that `extra` names. A record that cannot be reported as it
 * is stops nobody.
 */
export function trackProductView(
  product: ProductEdge,
  pageId: string | undefined,
  extra: AnyRecord = {},
  {withVariant = true} = {},
): void {
  try {
    const variant = variantById(product.node, extra.variantId) ?? product.node.variants?.edges[0];
    const params = singleProductParams(product, withVariant ? variant : undefined);
    analytics.track('product_viewed', params, singleProductContext(product, undefined, {pageId}, extra));
    emitEvent('view_product', {product: product.node, pageId});
  } catch (error) {
    console.error('The view of a product could not be reported as it is:', error);
    if (product.node?.id) trackProductViewedWithoutData(product.node.id);
  }
}
