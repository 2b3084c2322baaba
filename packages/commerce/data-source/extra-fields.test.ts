/*
 * Packages' additions are checked at both ends: the metafields by asking the test shop for a
 * product, the cart line fields by running the filter itself on a small tree. Additions must come
 * before the query, whose fields are gathered when it is written.
 */
import {expect, test} from 'vitest';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {openTestShop} from '../cart-changes/testing';
import {productNamed} from '../product/testing';
import {fieldsHelper, metafieldsHelper} from './extra-fields';

await openTestShop();

test('the store answers a product with the metafields that were added, whatever signs their names hold', async () => {
  metafieldsHelper.addMetafieldsToProduct({namespace: '3d-views', key: 'front-side'});
  metafieldsHelper.addMetafieldsToVariant({namespace: 'custom', key: 'swatch', type: 'MediaImage'});
  metafieldsHelper.addMetafieldsToVariant({namespace: 'custom', key: 'guide', type: 'Page'});
  const {node} = await productNamed('tug-rope');
  // `3d-views_front-side` becomes `3d_views_front_side`, then gets a leading `_` because of its
  // digit. Null proves that the field was asked for: otherwise it would be undefined.
  expect(node).toMatchObject({handle: 'tug-rope', _3d_views_front_side: null});
  expect(node.variants?.edges[0]?.node).toMatchObject({custom_swatch: null, custom_guide: null, availableForSale: true});
});

test("fields of a line's variant and product come beside those that are read anyway", () => {
  fieldsHelper.addFieldsToCartLineItem({fields: {variant: {sku: true, product: {vendor: true}}}});
  const line = applyFilters('shopify-gql-checkout-varient-extra-fields', {id: true, variant: {id: true, product: {id: true}}});
  expect(line).toEqual({id: true, variant: {id: true, sku: true, product: {id: true, vendor: true}}});
});
