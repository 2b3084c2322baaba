import {analytics} from '#/corvana-core/analytics/analytics';
import {emitEvent} from '#/corvana-core/hooks/events';
import type {AnyRecord, OnAction} from '#/corvana-core/types';
import type {ProductNode} from '../types';

/** Opens the share sheet with the product's address in the web shop, unless another is given. */
export function shareProduct(
  product: Partial<ProductNode> | undefined,
  onAction: OnAction | undefined,
  {url, message = product?.title, context}: {url?: string; message?: string; context?: AnyRecord},
): void {
  const shared = {product_name: product?.title};
  emitEvent('shareProduct', shared, ...(context ? [context] : []));
  analytics.track('shareProduct', shared, context);
  onAction?.({action: 'SHARE_ITEM', params: {message, url: url || product?.onlineStoreUrl}});
}
