/** A group of products that the shop has put together, and how the store is asked for it. */
import {SimpleProductFragmentFragmentDoc} from '#/commerce/cart/documents/fragments';
import {registerMetaObjectQuery} from '#/commerce/catalogue/metaobjects';
import type {ProductNode} from '#/commerce/types';

export const BUNDLE_TYPE = 'product_bundle';

/** The store answers null for a field that was left empty. */
type References<Node> = {type?: string; references?: {nodes?: Node[]} | null} | null;

/**
 * Most levels can be null or absent; the three readers at the end of this module turn that into an
 * empty text or list.
 */
export interface ProductBundleMetaobject {
  id: string;
  title?: {value?: string | null} | null;
  bundled_products?: References<ProductNode>;
  media?: References<{id?: string; image?: {url?: string; width?: number; height?: number} | null}>;
}

/**
 * The aliases before the fields become the keys of ProductBundleMetaobject, so both must change
 * together. At most 20 products and 20 pictures are fetched.
 */
const itemQuery = `
  id
  title: field(key: "title") {value}
  bundled_products: field(key: "bundled_products") {type references(first: 20) {nodes {__typename ...SimpleProductFragment}}}
  media: field(key: "media") {type references(first: 20) {nodes {...media}}}
`;

const pictureFragments = `
fragment image on Image {url(transform: {maxWidth: 600}) width height}
fragment media on MediaImage {id image {...image}}
`;

export function registerBundleQuery(): void {
  const fragments = [SimpleProductFragmentFragmentDoc, pictureFragments].map((fragment) => ({
    name: 'bundled_products',
    fragment,
  }));
  registerMetaObjectQuery(BUNDLE_TYPE, itemQuery, fragments);
}

export const nameOf = (bundle: ProductBundleMetaobject): string => bundle.title?.value ?? '';

/**
 * Without products each call returns a new empty array, which matters where the result is a memo
 * dependency.
 */
export const productsOf = (bundle: ProductBundleMetaobject): ProductNode[] => bundle.bundled_products?.references?.nodes ?? [];

/**
 * Pictures without a url are dropped: [a, none, b] becomes [a, b], so positions need not match
 * those of the nodes.
 */
export const picturesOf = (bundle: ProductBundleMetaobject): string[] =>
  (bundle.media?.references?.nodes ?? []).flatMap(({image}) => image?.url ?? []);
