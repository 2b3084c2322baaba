/** What the store tells of a cart, its lines and their products: every cart that the app keeps was read with these texts. */

const money = '{amount currencyCode}';

/**
 * The image selection is the one thing in which the two variant fragments differ. A field added
 * here is asked for the variant in the cart and again for up to 250 variants of its product, on
 * each line.
 */
const variantFields = (image: string) => `
  availableForSale
  quantityAvailable
  sku
  id
  title
  selectedOptions {name value}
  image {${image}}
  price ${money}
  compareAtPrice ${money}
`;

/**
 * The picture is answered as `thumbnail`, at most 200 wide. This variant's image has neither `url`
 * nor `src`, which the product's variants do have.
 */
export const CartProductVariantFragmentFragmentDoc = `
fragment CartProductVariantFragment on ProductVariant {${variantFields('thumbnail: url(transform: {maxWidth: 200})')}}
`;

/**
 * Reads as two fields: `src`, an alias for the plain `url`, and `url` scaled to a width of 540.
 * The alias is needed because GraphQL refuses one response name for the same field with different
 * arguments.
 */
export const SimpleProductVariantFragmentFragmentDoc = `
fragment SimpleProductVariantFragment on ProductVariant {${variantFields('src: url url(transform: {maxWidth: 540})')}}
`;

/**
 * Lists stop at 250 entries. For variants and images `pageInfo` tells whether more exist; for
 * media nothing does. Media that are neither a video nor an image bring their `mediaContentType`
 * alone. The text carries the variant fragment that it spreads, so whoever appends it must not
 * append that one again.
 */
export const SimpleProductFragmentFragmentDoc = `
fragment SimpleProductFragment on Product {
  id
  title
  tags
  handle
  totalInventory
  onlineStoreUrl
  productType
  vendor
  availableForSale
  media(first: 250) {
    edges {
      node {
        mediaContentType
        ... on Video {
          id
          mediaContentType
          sources {url height format width}
          previewImage {originalSrc: url(transform: {})}
        }
        ... on MediaImage {
          id
          mediaContentType
          image {height id originalSrc: url(transform: {}) width url(transform: {maxHeight: 500})}
        }
      }
    }
  }
  priceRange {maxVariantPrice ${money} minVariantPrice ${money}}
  compareAtPriceRange {maxVariantPrice ${money} minVariantPrice ${money}}
  options {id name values}
  corvana_hide_product_status: metafield(namespace: "corvana", key: "hide_product_status") {value}
  variants(first: 250) {
    pageInfo {hasNextPage hasPreviousPage}
    edges {node {...SimpleProductVariantFragment}}
  }
  images(first: 250) {
    pageInfo {hasNextPage hasPreviousPage}
    edges {node {altText src: url(transform: {}) height width url(transform: {maxWidth: 540})}}
  }
}
${SimpleProductVariantFragmentFragmentDoc}`;

/**
 * The value is either a sum of money or a percentage, with different fields, and `__typename`
 * tells a reader which one came.
 */
const discountApplication = `discountApplication {
  targetType
  value {
    ... on MoneyV2 {__typename amount currencyCode}
    ... on PricingPercentageValue {__typename percentage}
  }
  allocationMethod
  targetSelection
}`;

/**
 * Serves the lines as well as the cart itself. A discount by code is known by its `code`, the
 * automatic and custom ones by their `title`. The amount outside the three cases comes for any
 * kind; GraphQL merges it with the same field inside them.
 */
const discountAllocations = `discountAllocations {
  discountedAmount ${money}
  ... on CartAutomaticDiscountAllocation {
    __typename
    ${discountApplication}
    discountedAmount ${money}
    title
    targetType
  }
  ... on CartCodeDiscountAllocation {
    __typename
    code
    ${discountApplication}
    discountedAmount ${money}
    targetType
  }
  ... on CartCustomDiscountAllocation {
    __typename
    discountedAmount ${money}
    title
    ${discountApplication}
    targetType
  }
}`;

/**
 * For `pet_type` this gives `custom_pet_type: metafield(namespace: "custom", key: "pet_type")
 * {value}`. One product is asked for six such metafields, which could not share the response name
 * `metafield`. As the key becomes part of a GraphQL name, it may hold letters, digits and
 * underscores, but no hyphen.
 */
const customMetafield = (key: string) => `custom_${key}: metafield(namespace: "custom", key: "${key}") {value}`;

/** The cart's metafield that names the last change of its lines. */
export const LAST_CHANGE = {namespace: 'velmora', key: 'last_change'};

/** Whoever spreads it declares `$collectionsFirst`: how many collections each line's product brings. */
export const CartResponseFragmentDoc = `
fragment cartResponse on Cart {
  delivery {
    addresses {
      address {
        ... on CartDeliveryAddress {
          address1
          address2
          zip
          provinceCode
          phone
          name
          longitude
          latitude
          lastName
          formattedArea
          firstName
          countryCode
          company
          city
        }
      }
      selected
      id
    }
  }
  deliveryGroups(first: 10) {
    nodes {
      selectedDeliveryOption {code deliveryMethodType description estimatedCost ${money} handle title}
    }
  }
  id
  note
  createdAt
  checkoutUrl
  totalQuantity
  updatedAt
  estimatedCost {
    checkoutChargeAmount ${money}
    subtotalAmount ${money}
    totalAmount ${money}
    totalDutyAmount ${money}
    totalTaxAmount ${money}
  }
  attributes {value key}
  lines(first: 250) {
    nodes {
      id
      attributes {key value}
      cost {
        amountPerQuantity ${money}
        compareAtAmountPerQuantity ${money}
        subtotalAmount ${money}
        totalAmount ${money}
      }
      ${discountAllocations}
      estimatedCost {
        amount ${money}
        compareAtAmount ${money}
        subtotalAmount ${money}
        totalAmount ${money}
      }
      quantity
      merchandise {
        ... on ProductVariant {
          ...CartProductVariantFragment
          product {
            ...SimpleProductFragment
            collections(first: $collectionsFirst) {edges {node {id handle}}}
            ${['category', 'pet_type', 'tax', 'sub_category', 'category_l4', 'category_l5'].map(customMetafield).join('\n            ')}
          }
        }
      }
    }
  }
  discountCodes {code applicable}
  ${discountAllocations}
  buyerIdentity {countryCode email phone}
  last_change: metafield(namespace: "${LAST_CHANGE.namespace}", key: "${LAST_CHANGE.key}") {value}
}
${CartProductVariantFragmentFragmentDoc}${SimpleProductFragmentFragmentDoc}`;

/**
 * Kept out of the cart's own text, since GraphQL rejects a document that defines a fragment and
 * never spreads it, and a plain cart query has no user errors to read.
 */
export const CartErrorFragmentDoc = `
fragment cartError on CartUserError {code field message}
`;

/** What a change answers: the cart after it, and what the store refused. */
export const cartAndErrors = '{cart {...cartResponse} userErrors {...cartError}}';

/**
 * Holds each of the five fragments once. It belongs at the end of a document a single time,
 * however many steps spread them, because a fragment name may be defined only once.
 */
export const cartAndErrorFragments: string = `${CartResponseFragmentDoc}${CartErrorFragmentDoc}`;
