/*
 * Turns a tap on a product in a list into the properties of one analytics event. The item is built
 * first from product and variant, then the way the shopper came decides what is put around it: a
 * search term, or the id and name of a list.
 */
import {shopifyIdHelper} from '#/commerce/shop/ids';
import type {ProductNode, VariantNode} from '#/commerce/types';
import type {Action, AnyRecord} from '#/corvana-core/types';
import {productCategories, providedField} from '../analytics/product-categories';

interface Tap {
  product: ProductNode;
  variant: VariantNode | undefined;
  /** Such as "15 %". */
  salePercentage: string | null;
  index: number | undefined;
  referrer: AnyRecord | undefined;
  /** What has opened the page of the list. */
  opening: Action | undefined;
}

/** The properties of "select_item". Unlike the other events, it has the category first and the pet second. */
export function selectItemProperties({product, variant, salePercentage, index, referrer, opening}: Tap) {
  const {category, petType, subCategory, level4, level5} = productCategories(product);
  const brand = providedField(product, 'custom_brand') || product.vendor;
  // A `salePercentage` of "15 %" is sent as "15"; null leaves the discount undefined, as a missing
  // variant does for price and quantity.
  const item = {
    item_id: shopifyIdHelper(product.id, true),
    item_name: product.title,
    affiliation: brand,
    item_brand: brand,
    discount: salePercentage?.replace(' %', ''),
    index,
    item_category: category,
    item_category2: petType,
    item_category3: subCategory,
    item_category4: level4,
    item_category5: level5,
    item_variant: variant?.selectedOptions?.[0]?.value,
    price: variant?.price && Number.parseFloat(variant.price.amount),
    quantity: variant?.quantityAvailable,
  };
  const origin = {index, source: 'Collection', widget: 'ProductList'};
  // A tap from the search page returns here, so it carries no list fields.
  if (referrer?.name === 'search-page') return {...origin, search_term: referrer.title, items: [item]};
  const {collectionId, title} = opening?.params ?? {};
  const list = {item_list_id: collectionId ? shopifyIdHelper(String(collectionId), true) : undefined, item_list_name: title};
  // The list's id and name stand both on the event and on its item.
  return {...origin, ...list, items: [{...item, ...list}]};
}
