/** Fragments that packages register for the fields that they add to products. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {FieldTree} from '../types';
import {getSingleProductField} from './field-trees/product';
import type {ShopifySource} from './frame';
import {selectionText} from './selection';

export interface Fragment {
  name: string;
  /** The text of its definition. */
  fragment: string;
}

const registered = new Map<string, Fragment>();

export function registerFragment(name: string, fragment: string): void {
  registered.set(name, {name, fragment});
}

export function getFragment(name: string): Fragment | undefined {
  return registered.get(name);
}

export const FragmentRegistry = {registerFragment, getFragment};

function definitionOf(name: string): string {
  const found = registered.get(name);
  if (!found) throw new Error(`The fragment "${name}" is not registered`);
  return ` ${found.fragment}`;
}

/** The definitions that a query about products has to bring; the store refuses a query that brings one twice. */
export function getFragmentsFor(_kind: 'product'): string {
  const names = applyFilters<string[]>('shopify-gql-product-fragments', []);
  return [...new Set(names)].map(definitionOf).join('');
}

/** What the app reads of a product, as widened by the packages. */
export function productFields(): string {
  return selectionText(applyFilters<FieldTree>('shopify-gql-product-extra-fields', getSingleProductField()));
}

export const PRODUCT_FRAGMENT = 'productAllFieldsFragment';

export const productFragment = () => `fragment ${PRODUCT_FRAGMENT} on Product {\n${productFields()}\n}`;

type Text = (this: ShopifySource) => string;

export const productTextMethods = {
  getSingleProductFields: productFields as Text,
  getSingProductFields: productFields as Text,
  getSingProductFragment: productFragment as Text,
};
