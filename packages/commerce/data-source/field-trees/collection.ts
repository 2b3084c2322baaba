/*
 * Writes what is read of a collection in two forms: `getCollectionFields` lets packages widen it
 * at each call, while `baseCollectionFragment` is fixed as the module loads and stays without
 * their additions.
 */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {FieldTree} from '../../types';
import {fields, selectionText} from '../selection';
import {scaledUrl} from './parts';

const collectionTree: FieldTree = {
  ...fields('handle id title description'),
  image: {url: scaledUrl({maxWidth: 800}), ...fields('width height')},
};

export const baseCollectionFragment = `fragment baseCollectionFragment on Collection {\n${selectionText(collectionTree)}\n}`;

export function getCollectionFields(): string {
  return selectionText(applyFilters('shopify-gql-collection-extra-fields', collectionTree));
}
