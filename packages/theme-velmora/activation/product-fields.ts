/** What the theme's screens and events read of a product, beyond what every shop asks of the store. */
import {fieldsHelper, type MetafieldName, metafieldSelection, metafieldsHelper} from '#/commerce/data-source/extra-fields';
import type {FieldTree} from '#/commerce/types';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {shopAddressRules} from './address-rules';

const custom = (key: string) => metafieldSelection({namespace: 'custom', key});

/**
 * A function and not a constant, so the cart lines and the product each get a tree of their own
 * and a change to one cannot reach the other.
 */
const classification = () => ({
  custom_category: custom('category'),
  custom_pet_type: custom('pet_type'),
  custom_tax: custom('tax'),
  custom_sub_category: custom('sub_category'),
  custom_category_l4: custom('category_l4'),
  custom_category_l5: custom('category_l5'),
});

/**
 * Must run before the store is queried for the fields to be in the answer. In a cart line the
 * classification hangs under the variant's product, while for a product it sits at the top level.
 */
export function addProducFieldstToCartLineItems(): void {
  fieldsHelper.addFieldsToCartLineItem({
    fields: {variant: {quantityAvailable: true, availableForSale: true, product: classification()}},
  });
  fieldsHelper.addFieldsToProduct({
    fields: {
      custom_sold_by: custom('seller_details'),
      ...classification(),
      size_chart_button_text: custom('size_chart_button_text'),
      video_highlight: custom('video_highlight'),
      custom_sizechart_callout: custom('sizechart_callout'),
      custom_view_more_1: custom('view_more_1'),
      custom_view_more_2: custom('view_more_2'),
      variant_name: custom('variant_name'),
    },
  });
  // The address form's rules are registered along with the fields, so leaving out this call also
  // drops the theme's pincode and phone checks.
  addFilter('shipping-address-validator', 'custom-address-validator', shopAddressRules);
}

const PAGE_METAFIELDS: MetafieldName[] = [
  {namespace: 'global', key: 'marketed_by'},
  {namespace: 'global', key: 'country_of_origin'},
  {namespace: 'global', key: 'imported_by'},
  {namespace: 'global', key: 'manufactured_by'},
  {namespace: 'custom', key: 'item_type'},
  {namespace: 'global', key: 'offer1'},
  {namespace: 'custom', key: 'sizechart_image'},
  {namespace: 'custom', key: 'video_highlight'},
];

export function addMetaFields(): void {
  for (const name of PAGE_METAFIELDS) metafieldsHelper.addMetafieldsToProduct(name);
}

/** For the price per 100 g. */
export function withVariantWeight(product: FieldTree): FieldTree {
  // This is a tree of fields to ask for, not an answer, so `edges` holds a single node that stands
  // for all variants.
  const variants = product.variants as {edges?: {node?: FieldTree}} | undefined;
  // Adds to the tree in place. If it selects no variants, the fields land in a throwaway object
  // and the product is returned as it was.
  Object.assign(variants?.edges?.node ?? {}, {weight: true, weightUnit: true});
  return product;
}
