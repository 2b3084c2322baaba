/*
 * Answers products, variants, options and collections in the Storefront's shape. They refer to
 * each other in circles: a product leads to its variants and collections, and these lead back to
 * products. Those links are functions, so a circle is followed only as far as a query goes, while
 * simple fields are filled in at once. Lists go through `connection` or, for a collection's
 * products, through `productConnection`, and `request` travels along to supply the shop's data and
 * the origin.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import type {Collection, Product, Variant} from '../types';
import {globalId, numberFromName} from './ids';
import {metafieldFields} from './metafields';
import {connection, type PagingArguments} from './paging';
import {imageAnswer, mediaAnswer, mediaId} from './pictures';
import {productConnection} from './product-lists';
import type {Answer, StorefrontRequest} from './schema';
import {findProduct, isForSale, isProductForSale, variantWith} from './shelf';
import {dateTime, money, optionalMoney, plainText, truncated} from './values';

/**
 * Without prices both ends are 0, as `Math.min()` and `Math.max()` of nothing would give
 * infinities.
 */
const priceRange = (prices: number[]) => ({
  minVariantPrice: money(prices.length ? Math.min(...prices) : 0),
  maxVariantPrice: money(prices.length ? Math.max(...prices) : 0),
});

/**
 * Needs the product beside the variant, since the fallback picture, the gift card state and the
 * creation date come from there.
 */
export function variantAnswer(variant: Variant, product: Product, request: StorefrontRequest): Answer<Storefront.ProductVariant> {
  const id = globalId('ProductVariant', variant.id);
  // A missing stock count is shown as null in `quantityAvailable` and taken as 1 for
  // `currentlyNotInStock`. That field is therefore true only for a variant on back order whose
  // known stock is 0 or less.
  const answer: Answer<Storefront.ProductVariant> = {
    __typename: 'ProductVariant',
    id,
    title: variant.title,
    sku: variant.sku,
    barcode: null,
    availableForSale: isForSale(variant),
    currentlyNotInStock: variant.backOrder === true && (variant.stock ?? 1) <= 0,
    quantityAvailable: variant.stock ?? null,
    quantityRule: {minimum: 1, maximum: null, increment: 1},
    price: money(variant.price),
    priceV2: money(variant.price),
    compareAtPrice: optionalMoney(variant.compareAtPrice),
    compareAtPriceV2: optionalMoney(variant.compareAtPrice),
    selectedOptions: variant.options,
    weight: variant.weight ?? 0,
    weightUnit: variant.weightUnit ?? 'GRAMS',
    requiresShipping: !product.isGiftCard && product.type !== 'Services',
    requiresComponents: false,
    taxable: !product.isGiftCard,
    // The variant's own picture wins over the product's first; with neither, `imageAnswer` gives
    // null.
    image: () => imageAnswer(variant.picture ?? product.pictures[0], request),
    product: () => productAnswer(product, request),
    ...metafieldFields({metafields: variant.metafields, id, since: product.createdAt, answer: () => answer}),
  };
  return answer;
}

const optionAnswer = ({name, values}: Product['options'][number], product: Product, request: StorefrontRequest) => {
  // The product's id goes into the number to keep "Size" of one product apart from "Size" of
  // another. The ids of the values build on this number in turn.
  const number = numberFromName(`${product.id} ${name}`);
  return {
    id: globalId('ProductOption', number),
    name,
    values,
    optionValues: () =>
      values.map((value) => ({
        id: globalId('ProductOptionValue', numberFromName(`${number} ${value}`)),
        name: value,
        swatch: null,
        // Asks for a variant by this one value and leaves the product's other options open. The
        // answer is null when no variant is found.
        firstSelectableVariant: () => {
          const variant = variantWith(product, {selectedOptions: [{name, value}]}, false);
          return variant ? variantAnswer(variant, product, request) : null;
        },
      })),
  } satisfies Answer<Storefront.ProductOption>;
};

export function productAnswer(
  product: Product,
  request: StorefrontRequest,
  trackingParameters: string | null = null,
): Answer<Storefront.Product> {
  const {shop, origin} = request;
  const {variants} = product;
  const id = globalId('Product', product.id);
  // Turns a failed lookup into null, which lets the variant fields below pass on their result
  // unchecked.
  const asAnswer = (variant: Variant | undefined) => (variant ? variantAnswer(variant, product, request) : null);
  // Variants without a stock count add 0 to `totalInventory`: 5, none and 2 give 7. The creation
  // date also serves as the date of publishing and of the last update.
  const answer: Answer<Storefront.Product> = {
    __typename: 'Product',
    id,
    handle: product.handle,
    title: product.title,
    vendor: product.vendor,
    productType: product.type,
    tags: product.tags,
    descriptionHtml: product.descriptionHtml,
    // The text is cut after `plainText`, so `truncateAt` counts in its result and not in the HTML.
    description: ({truncateAt}: Storefront.ProductDescriptionArgs) => truncated(plainText(product.descriptionHtml), truncateAt),
    seo: {title: null, description: null},
    isGiftCard: product.isGiftCard ?? false,
    requiresSellingPlan: false,
    availableForSale: isProductForSale(product),
    totalInventory: variants.reduce((sum, {stock = 0}) => sum + stock, 0),
    createdAt: dateTime(product.createdAt),
    publishedAt: dateTime(product.createdAt),
    updatedAt: dateTime(product.createdAt),
    onlineStoreUrl: `${origin}/products/${encodeURIComponent(product.handle)}`,
    trackingParameters,
    priceRange: () => priceRange(variants.map(({price}) => price)),
    // Variants without a compare price are left out instead of counting as 0, which would pull the
    // minimum down to 0.
    compareAtPriceRange: () => priceRange(variants.flatMap(({compareAtPrice}) => compareAtPrice ?? [])),
    // `first` may be null, which `slice` would read as 0 and return nothing; undefined gives all
    // options.
    options: ({first}: Storefront.ProductOptionsArgs) =>
      product.options.slice(0, first ?? undefined).map((option) => optionAnswer(option, product, request)),
    featuredImage: () => imageAnswer(product.pictures[0], request),
    // The file name identifies a picture in the cursors, so it should occur once within a product.
    images: (page: PagingArguments) =>
      connection(
        product.pictures,
        page,
        ({file}) => file,
        (picture) => imageAnswer(picture, request),
      ),
    media: (page: PagingArguments) => connection(product.media, page, mediaId, (media) => mediaAnswer(media, request)),
    variants: (page: PagingArguments) => connection(variants, page, (variant) => variant.id, asAnswer),
    variantsCount: {count: variants.length, precision: 'EXACT'},
    // Unknown options are ignored only on an explicit `true`; a missing flag means a strict match.
    variantBySelectedOptions: (options: Storefront.ProductVariantBySelectedOptionsArgs) =>
      asAnswer(variantWith(product, options, options.ignoreUnknownOptions === true)),
    // Here a missing flag means that unknown options are ignored, the reverse of the field above.
    // If nothing matches, the first variant for sale is taken, then simply the first, so null is
    // left for products without variants.
    selectedOrFirstAvailableVariant: (options: Storefront.ProductSelectedOrFirstAvailableVariantArgs) =>
      asAnswer(variantWith(product, options, options.ignoreUnknownOptions !== false) ?? variants.find(isForSale) ?? variants[0]),
    // Membership is kept on the collections' side only, so all of them are searched for this
    // product's id.
    collections: (page: PagingArguments) =>
      connection(
        shop.world.collections.filter(({productIds}) => productIds.includes(product.id)),
        page,
        (collection) => collection.id,
        (collection) => collectionAnswer(collection, request),
      ),
    ...metafieldFields({metafields: product.metafields, id, since: product.createdAt, answer: () => answer}),
  };
  return answer;
}

export function collectionAnswer(
  collection: Collection,
  request: StorefrontRequest,
  trackingParameters: string | null = null,
): Answer<Storefront.Collection> {
  const {shop, origin} = request;
  const id = globalId('Collection', collection.id);
  // The date is borrowed from the shop's first product, or from its clock when there are no
  // products.
  const since = shop.world.products[0]?.createdAt ?? shop.now();
  const answer: Answer<Storefront.Collection> = {
    __typename: 'Collection',
    id,
    handle: collection.handle,
    title: collection.title,
    // The description is cut as it stands, without `plainText`. In the HTML field below, an empty
    // one stays empty and isn't wrapped in a paragraph.
    description: ({truncateAt}: Storefront.CollectionDescriptionArgs) => truncated(collection.description, truncateAt),
    descriptionHtml: collection.description && `<p>${collection.description}</p>`,
    seo: {title: null, description: null},
    updatedAt: dateTime(since),
    onlineStoreUrl: `${origin}/collections/${collection.handle}`,
    trackingParameters,
    image: () => imageAnswer(collection.picture, request),
    // Ids without a product fall out here, before paging, so they don't enter the total count.
    // Without a sort key, the order of `productIds` is the one shown.
    products: (list: Storefront.CollectionProductsArgs) =>
      productConnection(
        collection.productIds.flatMap((productId) => findProduct(shop.world, productId) ?? []),
        list,
        (product) => productAnswer(product, request),
      ),
    ...metafieldFields({metafields: [], id, since, answer: () => answer}),
  };
  return answer;
}
