/** What the product page and the tiles ask of a product's record. */
import {variantGid} from '../shop/ids';
import type {Metafield, ProductNode, VariantNode} from '../types';

export type ProductEdge = {node: ProductNode; cursor?: string; corvana_hide_product_status?: Metafield | null};
export type VariantEdge = {node: VariantNode};
/** Option name → chosen value. */
export type OptionMap = Record<string, string | undefined>;
/** The page's variant; the variation listener notes the options that it was chosen for. */
export type PageVariant = VariantEdge & {variationSelected?: OptionMap};

type Product = Partial<ProductNode> | null | undefined;

const NONE: VariantEdge[] = [];

export const variantEdges = (product: Product): VariantEdge[] => product?.variants?.edges ?? NONE;

/** Backends and links know only the number in an id. */
export function variantById(product: Product, id: unknown): VariantEdge | undefined {
  const ids = [id, variantGid(id)];
  return id ? variantEdges(product).find(({node}) => ids.includes(node.id)) : undefined;
}

export const firstVariantForSale = (product: Product): VariantEdge | undefined =>
  variantEdges(product).find(({node}) => node.availableForSale);

/** What a page shows until the shopper chooses. */
export const defaultVariant = (product: Product): VariantEdge | undefined =>
  firstVariantForSale(product) ?? variantEdges(product)[0];

/** The variant that the product was listed for, else the first that can be bought. */
export const listedVariant = (product: Product): VariantEdge | undefined =>
  variantById(product, product?.selectedVariantId) ?? firstVariantForSale(product);

/** With which a tile begins, also where nothing is left. */
export const openingVariant = (product: Product): VariantEdge | undefined => listedVariant(product) ?? variantEdges(product)[0];

export function optionMapOf(options: VariantNode['selectedOptions']): OptionMap {
  return Object.fromEntries((options ?? []).map(({name, value}) => [name, value]));
}

export function matchingVariant(product: Product, picked: OptionMap): VariantEdge | undefined {
  return variantEdges(product).find(({node}) => node.selectedOptions?.every(({name, value}) => picked[name] === value));
}

export const productHasTag = (product: Product, tag: string): boolean => Boolean(product?.tags?.includes(tag));

export const isBuyNowOnly = (product: Product): boolean => productHasTag(product, '_corvana_buy_now_only');

export const isMarkedHidden = (record: Pick<ProductEdge, 'corvana_hide_product_status'> | null | undefined): boolean =>
  String(record?.corvana_hide_product_status?.value) === 'true';

export const isPurchaseDisabled = (product: Product): boolean =>
  productHasTag(product, '_corvana_disable_purchase') || isMarkedHidden(product);

/** Height divided by width; no number where the picture does not tell. */
export const heightRatio = (picture: {width?: number | null; height?: number | null} | undefined): number =>
  picture?.width && picture.height ? picture.height / picture.width : Number.NaN;
