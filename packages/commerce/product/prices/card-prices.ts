/** The prices of small product views outside the grids: bundle items, hotspot cards, badges, gift rows. */
import {analytics} from '#/corvana-core/analytics/analytics';
import {getExtensionConfig} from '#/corvana-core/plugins/settings';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {nodeOf, singleProductContext, singleProductParams} from '../../catalogue/product-analytics';
import {trackProductViewedWithoutData} from '../../catalogue/unloaded-products';
import {moneyText} from '../../money/money-text';
import {currencyHelper} from '../../money/price';
import {NavigationAction} from '../../navigation/navigation-action';
import type {EdgeOrNode, ProductNode} from '../../types';
import {firstVariantForSale, type VariantEdge, variantById, variantEdges} from '../product';
import {productSale, type Sale, variantSale} from './sale';

/**
 * One text serves as the setting's key and as the value that switches it on. With any other value,
 * such as "1", the lowest price stays.
 */
export const FIRST_AVAILABLE_PRICE = 'first_available_product_price';

/** A shop may show what can be bought now in place of the lowest price. */
function finalPrices(lowest: Sale, variant: VariantEdge | null | undefined) {
  // With the setting off, or no variant for sale, this is undefined. The sale made of it below
  // then holds only zeros, and each value falls back on the product's lowest.
  const shown = getExtensionConfig('shopify', FIRST_AVAILABLE_PRICE) === FIRST_AVAILABLE_PRICE ? variant?.node : undefined;
  const own = variantSale(shown);
  // The flag and the percentage come from the same sale, so a percentage never stands beside a
  // flag that it was not worked out for.
  const {onSale, salePercentage} = own.onSale ? own : lowest;
  // A variant's price comes as formatted text such as "₹1299", the fallback as a bare number such
  // as 999. Whoever shows this value must cope with both.
  const finalSalePrice = moneyText(shown?.price) || lowest.salePrice;
  const regular = moneyText(shown?.compareAtPrice) || lowest.regularPrice;
  // An earlier price equal to the final one becomes 0 only when a variant is shown. In the
  // fallback both stay, for instance 999 and 999.
  return {isOnSale: onSale, salePercentage, finalSalePrice, finalRegularPrice: shown && regular === finalSalePrice ? 0 : regular};
}

function openProduct(product: ProductNode, variantId: string | undefined): Promise<unknown> {
  const {id, handle, open_product_by_id: isIncomplete} = product;
  // Navigation starts first and is not awaited here, so the view is tracked at once and the caller
  // gets the pending result. An incomplete record passes false as the initial state, not a
  // half-filled product.
  const opened = handleAction(
    NavigationAction.openProduct({productId: id, variantId, handle, initialState: !isIncomplete && {node: product}}),
  );
  // An incomplete record is tracked by its id and handle. A full one is tracked with the variant
  // asked for, or with its first variant where that one is not found.
  if (isIncomplete) trackProductViewedWithoutData(id, handle, undefined, {variantId});
  else
    analytics.track(
      'product_viewed',
      singleProductParams(product, variantById(product, variantId) ?? variantEdges(product)[0]),
      singleProductContext(product, null),
    );
  return opened;
}

export function useShopifyProductV2({product}: {product: ProductNode}) {
  const lowest = productSale(product);
  const currency = product.priceRange?.minVariantPrice.currencyCode;
  // Null means that the product lists no variants, undefined that none of them is for sale.
  const firstAvailableVariant = variantEdges(product).length > 0 ? firstVariantForSale(product) : null;
  return {
    regularPrice: lowest.regularPrice,
    salePrice: lowest.salePrice,
    regularPriceWithCurrency: lowest.onSale ? currencyHelper(lowest.regularPrice, currency) : '',
    salePriceWithCurrency: currencyHelper(lowest.salePrice, currency),
    ...finalPrices(lowest, firstAvailableVariant),
    firstAvailableVariant,
    id: product.id,
    title: product.title,
    product,
    featureImageUrl: product.images?.edges[0]?.node.url,
    images: product.images?.edges,
    openProduct: ({variantId}: {variantId?: string} = {}) => openProduct(product, variantId),
  };
}

export function useShopifyProduct({product: given}: {product?: EdgeOrNode<ProductNode> | null}) {
  const product = nodeOf(given);
  const lowest = productSale(product);
  // The highest earlier price stays as the store sent it and may be undefined, unlike the amounts
  // in `lowest`, which are numbers.
  const highest = product.compareAtPriceRange?.maxVariantPrice?.amount;
  // What costs nothing is a gift, not an offer.
  const onSale = lowest.onSale && lowest.salePrice !== 0;
  // The two range fields hold the lowest amounts, and an amount of 0 becomes false there.
  return {
    title: product.title,
    tags: product.tags,
    availableForSale: product.availableForSale,
    product,
    imageUrl: product.images?.edges[0]?.node.url,
    regularPrice: highest,
    regularPriceWithCurrency: highest === undefined ? '' : currencyHelper(highest),
    compareAtPriceRange: lowest.regularPrice || (false as const),
    priceRange: lowest.salePrice || (false as const),
    onSale,
    salePercentage: onSale ? lowest.salePercentage : null,
  };
}
