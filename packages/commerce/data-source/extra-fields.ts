/** How plugins and themes have more read of products, collections and orders. A call counts for all later queries. */
import {addFilter} from '#/corvana-core/hooks/hooks';
import type {FieldTree} from '../types';
import {type PictureSize, scaledUrl} from './field-trees/parts';

export interface MetafieldName {
  namespace: string;
  key: string;
}

type Widening = {fields: FieldTree};

const PRODUCT = 'shopify-gql-product-extra-fields';

/** The name under which an answer carries a metafield. Namespaces and keys may hold signs that no name in a query may. */
export function metafieldAlias({namespace, key}: MetafieldName): string {
  return `${namespace}_${key}`.replace(/\W/g, '_').replace(/^\d/, '_$&');
}

/** A metafield's value, and whatever more is asked of it. It stands in a selection under a name of its own. */
export function metafieldSelection({namespace, key}: MetafieldName, more?: FieldTree): FieldTree {
  return {__aliasFor: 'metafield', __args: {key, namespace}, value: true, ...more};
}

const metafield = (name: MetafieldName, more?: FieldTree): FieldTree => ({
  [metafieldAlias(name)]: metafieldSelection(name, more),
});

/** Pictures are the only references that the app can read. */
function referenced(type: string, image: FieldTree): FieldTree | undefined {
  return type === 'MediaImage' ? {__on: [{__typeName: type, id: true, alt: true, image}]} : undefined;
}

const widen = (filter: string, edit: (tree: FieldTree) => FieldTree) => addFilter(filter, 'offers-content-me', edit);
const layOver = (filter: string, fields: FieldTree) => widen(filter, (tree) => ({...tree, ...fields}));
const branch = (tree: FieldTree | undefined, name: string) => tree?.[name] as FieldTree | undefined;

export function addMetafieldsToProduct(name: MetafieldName): void {
  layOver(PRODUCT, metafield(name));
}

/** The caller registers the fragment's definition in `FragmentRegistry`. */
export function addMetafieldsToVariant({
  type,
  fragmentName,
  ...name
}: MetafieldName & {type?: string; fragmentName?: string}): void {
  const added = metafield(name, {
    ...(type && {reference: referenced(type, {url: scaledUrl({maxWidth: 50, maxHeight: 50}), altText: true})}),
    ...(fragmentName && {__all_on: [fragmentName]}),
  });
  widen(PRODUCT, (product) => {
    const variants = branch(product, 'variants');
    const edges = branch(variants, 'edges');
    return {...product, variants: {...variants, edges: {...edges, node: {...branch(edges, 'node'), ...added}}}};
  });
  if (fragmentName) addFilter('shopify-gql-product-fragments', 'extra-fragments', (names: string[]) => [...names, fragmentName]);
}

export function addMetafieldsToProductDescription({
  type,
  size: {width, height} = {width: 100, height: 100},
  ...name
}: MetafieldName & {type?: string; size?: {width?: number; height?: number}}): void {
  const size: PictureSize = {...(width && {maxWidth: width}), ...(height && {maxHeight: height})};
  const node = type && referenced(type, {height: true, width: true, url: scaledUrl(size), altText: true});
  // The store refuses a list of which nothing is selected, and the description with it.
  const references = node ? {references: {__args: {first: 250}, edges: {node}}} : undefined;
  layOver('shopify-gql-product-description-extra-fields', metafield(name, references));
}

export const addFieldsToProduct = ({fields}: Widening): void => layOver(PRODUCT, fields);
export const addFieldsToCollection = ({fields}: Widening): void => layOver('shopify-gql-collection-extra-fields', fields);
export const addFieldsToOrderItem = ({fields}: Widening): void => layOver('shopify-gql-order-item-extra-fields', fields);
export const addFieldsToOrderProductLineItem = ({fields}: Widening): void =>
  layOver('shopify-gql-order-product-extra-fields', fields);

/** Fields of the variant and of its product are added to those that are read anyway. */
export function addFieldsToCartLineItem({fields}: Widening): void {
  widen('shopify-gql-checkout-varient-extra-fields', (line) => {
    const [own, added] = [branch(line, 'variant'), branch(fields, 'variant')];
    const product = {...branch(own, 'product'), ...branch(added, 'product')};
    return {...line, ...fields, variant: {...own, ...added, product}};
  });
}

export const metafieldsHelper = {addMetafieldsToProduct, addMetafieldsToVariant, addMetafieldsToProductDescription};

export const fieldsHelper = {
  addFieldsToProduct,
  addFieldsToCollection,
  addFieldsToCartLineItem,
  addFieldsToOrderItem,
  addFieldsToOrderProductLineItem,
};
