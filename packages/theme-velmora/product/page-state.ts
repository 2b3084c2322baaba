/** What the blocks of a product page share. Only `MetafieldsPageState` writes it. */
import type {PageVariant, ProductEdge} from '#/commerce/product/product';
import type {ProductNode} from '#/commerce/types';
import {usePageState} from '#/corvana-core/state/page-state';
import type {Metafields, PdpTexts} from '../backend/products';

export interface PdpPageState {
  metafields: Metafields;
  /** Of the chosen variant. */
  variantMetafields: Metafields;
  /** By the variant's number. */
  variantIdToMetafields: Record<string, Metafields>;
  pdpTexts: PdpTexts;
}

/** Absent until it has been loaded, and on a page without the block that loads it. */
export const usePdpState = <Key extends keyof PdpPageState>(key: Key) =>
  usePageState((state) => state[key] as PdpPageState[Key] | undefined);

/** The data of a product page. A page that has loaded its product itself holds it under both names. */
export type ProductRecord = Partial<ProductEdge> & {product?: ProductNode};

export const productIdOf = (record: ProductRecord | null | undefined): string => record?.node?.id ?? record?.product?.id ?? '';

export const usePageProduct = () => usePageState((state) => state.blockData as ProductRecord | undefined);

export const useSelectedVariant = () => usePageState((state) => state.variant as PageVariant | undefined);
