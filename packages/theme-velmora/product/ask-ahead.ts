import {PageId} from '#/commerce/navigation/page-ids';
import type {Action} from '#/corvana-core/types';
import {askForMetafields} from '../backend/products';
import {type ProductRecord, productIdOf} from './page-state';

/** Its page waits for the metafields: they are on their way while it opens, and while it reads the product. */
export function askForOpenedProduct({action, pageId, params = {}}: Action): void {
  if (action !== 'OPEN_INAPP_PAGE' || pageId !== PageId.product) return;
  const productId = (params.productId as string | undefined) || productIdOf(params.pageData as ProductRecord | undefined);
  if (productId) askForMetafields(productId);
}
