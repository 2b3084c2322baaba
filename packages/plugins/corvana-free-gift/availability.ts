/** Whether the store has a gift. A product is read once: one that sells out later counts as it was until the app ends. */
import {productsStore} from '#/commerce/caches/products';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import type {ProductNode} from '#/commerce/types';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {asList} from '#/corvana-core/templates/values';
import type {FreeGiftProduct, FreeGiftRule} from './rules';

/** Products that the store does not know: each change of the cart would wait for them again. */
const unknownIds = new Set<string>();

/** Those that are not at hand are read in one request. */
async function productsOf(candidates: FreeGiftProduct[]): Promise<ProductNode[]> {
  const named = candidates.flatMap(({product_gid}) => shopifyIdHelper(product_gid) || []);
  const ids = [...new Set(named)].filter((id) => !unknownIds.has(id));
  const products = await productsStore.getProducts(ids);
  for (const id of ids) if (!products.some((product) => product.id === id)) unknownIds.add(id);
  return products;
}

export const getProductWithBackupProducts = (gift: FreeGiftProduct): FreeGiftProduct[] => [
  gift,
  ...asList<FreeGiftProduct>(gift.backup_products),
];

export async function loadFreeGiftProductsData(rules: FreeGiftRule[]): Promise<void> {
  const gifts = rules.flatMap(({status, products}) => (status ? asList<FreeGiftProduct>(products) : []));
  await productsOf(gifts.flatMap(getProductWithBackupProducts));
}

export function checkProductIsAvailable({
  productData,
  variantId,
}: {
  productData?: ProductNode;
  variantId?: string;
}): string | false {
  const variant = productData?.variants?.edges.find(({node}) => node.id === variantId)?.node;
  return productData?.availableForSale && variant?.availableForSale ? variant.id : false;
}

/** The first of the candidates that can be given. */
export async function getAvailableVariant({
  freeGiftProducts,
}: {
  freeGiftProducts: FreeGiftProduct[];
}): Promise<{availableVariantId: string; productData?: ProductNode} | false> {
  for (const candidate of freeGiftProducts) {
    const [productData] = await productsOf([candidate]);
    const variantId = shopifyIdHelper(candidate.variant_gid);
    const availableVariantId = await applyFilters<string | false | Promise<string | false>>(
      'corvana-free-gift-is-varaint-available',
      checkProductIsAvailable({productData, variantId}),
      productData,
      variantId,
    );
    if (availableVariantId) return {availableVariantId, productData};
  }
  return false;
}
