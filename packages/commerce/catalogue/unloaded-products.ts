/** Reports about products of which only the id or the handle is known: the product is loaded for them. */
import {analytics} from '#/corvana-core/analytics/analytics';
import {isSet} from '#/corvana-core/settings/readings';
import type {AnyRecord} from '#/corvana-core/types';
import {askShop} from '../data-source/ask';
import {variantById} from '../product/product';
import {shopSetting} from '../settings/switches';
import type {ProductNode} from '../types';
import {singleProductContext, singleProductParams} from './product-analytics';

const isOff = () => isSet(shopSetting('disable_tracking_product_without_data'));

async function loadProduct(wanted: {productId?: string; productHandle?: string}) {
  return (await askShop<{product?: ProductNode | null}>('product', wanted))?.product;
}

export async function trackAddToCartWithoutData(productId: string, variantId?: string, quantity = 1): Promise<void> {
  if (isOff()) return;
  try {
    const product = await loadProduct({productId});
    const variant = variantById(product, variantId);
    const params = singleProductParams(product, variant, {quantity});
    analytics.track('product_added_to_cart', params, singleProductContext(product, variant));
  } catch (error) {
    console.error('The product that was added could not be reported:', error);
  }
}

/** `extra` can name the variant that is opened. The third argument has no meaning any more; outside packages still pass it. */
export async function trackProductViewedWithoutData(
  productId?: string,
  productHandle?: string,
  _?: unknown,
  extra: AnyRecord = {},
): Promise<void> {
  if (isOff()) return;
  try {
    const product = await loadProduct(productId ? {productId} : {productHandle});
    const params = singleProductParams(product, variantById(product, extra.variantId) ?? product?.variants?.edges[0]);
    analytics.track('product_viewed', params, singleProductContext(product, null, null, extra));
  } catch (error) {
    console.error('The product that was opened could not be reported:', error);
  }
}
