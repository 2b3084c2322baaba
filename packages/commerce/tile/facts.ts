/** What a tile shows of its product. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {moneyText} from '../money/money-text';
import {currencyHelper} from '../money/price';
import {FIRST_AVAILABLE_PRICE} from '../product/prices/card-prices';
import {productSale, variantSale} from '../product/prices/sale';
import {heightRatio} from '../product/product';
import {shopSetting} from '../settings/switches';
import type {PictureNode, ProductNode, VariantNode} from '../types';

interface TilePrices {
  salePrice: string;
  /** Absent or empty when there is nothing to strike through. */
  regularPrice: string | undefined;
  onSale: boolean;
  salePercentage: string | null;
  /** These two are always the product's lowest. */
  salePriceValue: number;
  regularPriceValue: number;
}

/** Whether the shop's tiles show the price of the variant that a tap would add, wherever that is not the lowest. */
export const showsFirstAvailable = (): boolean => shopSetting('plpPricingStrategyV2') === FIRST_AVAILABLE_PRICE;

/** The lowest price, unless the shop shows that of the variant that a tap would add. */
export function tilePrices(product: ProductNode, chosen: VariantNode | undefined): TilePrices {
  const lowest = productSale(product);
  const values = {salePriceValue: lowest.salePrice, regularPriceValue: lowest.regularPrice};
  if (chosen && showsFirstAvailable()) {
    const {onSale, salePercentage} = variantSale(chosen);
    const [salePrice = '', earlier = ''] = [moneyText(chosen.price), moneyText(chosen.compareAtPrice)];
    return {
      ...values,
      salePrice,
      regularPrice: earlier === salePrice ? '' : earlier,
      onSale,
      salePercentage: salePercentage ?? '',
    };
  }
  const {priceRange, compareAtPriceRange} = product;
  return {
    ...values,
    salePrice: priceRange ? currencyHelper(priceRange.minVariantPrice.amount, priceRange.maxVariantPrice?.currencyCode) : '',
    regularPrice: lowest.onSale
      ? currencyHelper(lowest.regularPrice, compareAtPriceRange?.minVariantPrice.currencyCode)
      : undefined,
    onSale: lowest.onSale,
    salePercentage: lowest.salePercentage,
  };
}

/** Height divided by width. A shop may want all its tiles alike. */
export function tileImageRatio(picture: PictureNode | undefined): number {
  const own = heightRatio(picture) || 1;
  return Number(applyFilters<unknown>('product-grid-image-ratio', own)) || own;
}

export const hasOnlyFewLeft = ({totalInventory}: ProductNode): boolean =>
  Number(totalInventory) > 0 && Number(totalInventory) < 5;
