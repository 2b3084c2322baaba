/** How events classify a product: by the store's metafields, else by the lists that a search provider gives in their place. */
import {shopifyIdHelper} from '#/commerce/shop/ids';
import type {VariantNode} from '#/commerce/types';

type Classified = {[field: string]: unknown} | null | undefined;

/** The first entry of a list that a search provider has given, such as "custom_brand". */
export const providedField = (product: Classified, name: string): string | undefined =>
  (product?.custom_fields as Record<string, string[] | undefined> | null | undefined)?.[name]?.[0];

/** The value of the metafield "custom.<key>". */
export const customMetafield = (product: Classified, key: string): string | undefined =>
  (product?.[`custom_${key}`] as {value?: string} | null | undefined)?.value;

/** With "present" an empty text counts as a value, and ends the search for one. */
export function productCategories(product: Classified, first: 'non-empty' | 'present' = 'non-empty') {
  const either = (own: string | undefined, provided: string | undefined) =>
    first === 'present' ? (own ?? provided) : own || provided || undefined;
  const level = (key: string) => either(customMetafield(product, key), providedField(product, `mf_custom_${key}`));
  return {
    petType: level('pet_type'),
    category: level('category'),
    subCategory: level('sub_category'),
    level4: level('category_l4'),
    level5: level('category_l5'),
    brand: either(product?.vendor as string | undefined, providedField(product, 'custom_brand')),
  };
}

/** The five levels as the items of most events name them; the empty text where there is none. */
export function itemCategories(product: Classified) {
  const {petType = '', category = '', subCategory = '', level4 = '', level5 = ''} = productCategories(product);
  return {
    item_category: petType,
    item_category2: category,
    item_category3: subCategory,
    item_category4: level4,
    item_category5: level5,
  };
}

/** The item of the events about sizes and recommendations. */
export function variantItem(product: Classified, variant: Partial<VariantNode> | undefined) {
  return {
    item_id: shopifyIdHelper(String(product?.id ?? ''), true),
    item_name: product?.title as string | undefined,
    index: 0,
    item_brand: productCategories(product).brand ?? '',
    item_category: customMetafield(product, 'pet_type'),
    item_category2: customMetafield(product, 'category'),
    item_category3: customMetafield(product, 'sub_category'),
    item_sku: variant?.sku,
    item_variant: variant?.selectedOptions?.[0]?.value ?? '',
    price: Number(variant?.price?.amount) || 0,
  };
}
