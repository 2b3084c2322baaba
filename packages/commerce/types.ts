/** Records of the shop's store as they arrive, and the requests that the commerce layer passes around. */

export interface Money {
  /** A decimal number as text. */
  amount: string;
  currencyCode: string;
}

export interface Attribute {
  key: string;
  value: string;
}

export interface Edges<Node> {
  edges: {cursor?: string; node: Node}[];
  pageInfo?: PageInfo;
}

export interface PageInfo {
  hasNextPage: boolean;
  hasPreviousPage?: boolean;
  endCursor?: string | null;
}

export interface Metafield {
  value: string;
}

export interface PictureNode {
  altText?: string | null;
  /** At full size. Search providers give nothing else. */
  src?: string;
  /** At the size that lists ask for. */
  url?: string;
  thumbnail?: string;
  width?: number | null;
  height?: number | null;
}

// ---- Catalogue -----------------------------------------------------------------------------------------------------

export interface VariantNode {
  id: string;
  title?: string;
  sku?: string | null;
  availableForSale?: boolean;
  /** Null where the store does not count. */
  quantityAvailable?: number | null;
  selectedOptions?: {name: string; value: string}[];
  image?: PictureNode | null;
  price?: Money;
  compareAtPrice?: Money | null;
  [field: string]: unknown;
}

/** Plugins widen what is read, so a product may carry further fields. */
export interface ProductNode {
  id: string;
  title?: string;
  handle?: string;
  tags?: string[];
  vendor?: string;
  productType?: string;
  description?: string;
  descriptionHtml?: string;
  onlineStoreUrl?: string | null;
  availableForSale?: boolean;
  totalInventory?: number | null;
  priceRange?: {maxVariantPrice: Money; minVariantPrice: Money};
  compareAtPriceRange?: {maxVariantPrice: Money; minVariantPrice: Money};
  options?: {id?: string; name: string; values: string[]}[];
  variants?: Edges<VariantNode>;
  images?: Edges<PictureNode>;
  media?: Edges<{mediaContentType: string; [field: string]: unknown}>;
  collections?: Edges<{id: string; handle: string}>;
  /** "true" marks a product that may not be bought. */
  corvana_hide_product_status?: Metafield | null;
  [field: string]: unknown;
}

/** Catalogue records travel as the edge of a list or as the node itself. */
export type EdgeOrNode<Node> = Node | {node: Node; cursor?: string};

/** One value that the store offers to narrow a list; `input` is its JSON text. */
export interface ProductFilterValue {
  id: string;
  label?: string;
  count?: number;
  input: string;
  /** No product has it under the present selection. */
  empty?: boolean;
  /** Selected without the shopper seeing it. */
  hidden?: boolean;
  /** Of a swatch: "IMAGE" or "COLOR_CODE". */
  displayType?: string;
  image?: string;
  color_code?: string;
  /** Of a price filter: the ends of the slider, where a search service tells them. */
  availableMin?: number;
  availableMax?: number;
}

export interface ProductFilter {
  id: string;
  label: string;
  type: string;
  values: ProductFilterValue[];
  /** All its values are. */
  empty?: boolean;
  upper_case?: boolean;
  /** Of the type "HIDDEN": the id of the value that is selected. */
  defaultValue?: string;
}

export interface PriceRangeSelection {
  type: 'PRICE_RANGE';
  min?: number | string;
  max?: number | string;
}

/** Filter id → value id → what was selected. */
export type SelectedFilters = Record<string, Record<string, ProductFilterValue | PriceRangeSelection>>;

// ---- Cart ----------------------------------------------------------------------------------------------------------

interface DiscountApplication {
  targetType?: string;
  allocationMethod?: string;
  targetSelection?: string;
  value?: {__typename?: string; amount?: string; currencyCode?: string; percentage?: number};
}

export interface DiscountAllocation {
  __typename?: string;
  discountedAmount: Money;
  discountApplication?: DiscountApplication;
  code?: string;
  title?: string;
  targetType?: string;
}

export interface ShopifyCartLine {
  id: string;
  attributes: Attribute[];
  cost?: {amountPerQuantity?: Money; compareAtAmountPerQuantity?: Money | null; subtotalAmount?: Money; totalAmount?: Money};
  discountAllocations?: DiscountAllocation[];
  estimatedCost?: {amount?: Money; compareAtAmount?: Money | null; subtotalAmount?: Money; totalAmount?: Money};
  quantity: number;
  merchandise: VariantNode & {product: ProductNode};
}

export interface DeliveryAddress {
  address1?: string | null;
  address2?: string | null;
  city?: string | null;
  company?: string | null;
  countryCode?: string | null;
  firstName?: string | null;
  lastName?: string | null;
  phone?: string | null;
  provinceCode?: string | null;
  zip?: string | null;
  [field: string]: unknown;
}

/** The cart as the store sends it: the one source of its contents and totals. */
export interface ShopifyCart {
  id: string;
  note?: string | null;
  createdAt?: string;
  updatedAt?: string;
  checkoutUrl?: string;
  totalQuantity?: number;
  estimatedCost?: {
    checkoutChargeAmount?: Money;
    subtotalAmount?: Money;
    totalAmount?: Money;
    totalDutyAmount?: Money | null;
    totalTaxAmount?: Money | null;
  };
  attributes?: Attribute[];
  lines: {nodes: ShopifyCartLine[]};
  discountCodes?: {code: string; applicable: boolean}[];
  discountAllocations?: DiscountAllocation[];
  buyerIdentity?: {countryCode?: string | null; email?: string | null; phone?: string | null};
  delivery?: {addresses: {id?: string; selected?: boolean; address: DeliveryAddress}[]};
  deliveryGroups?: {nodes: {selectedDeliveryOption?: Record<string, unknown> | null}[]};
  /** The mark that a change of the lines has left. */
  last_change?: {value: string} | null;
}

export type LegacyDiscountApplication = DiscountApplication & {
  __typename?: string;
  applicable?: boolean;
  code?: string;
  title?: string;
};

export interface LegacyCartLineItem {
  node: {
    id: string;
    title?: string;
    customAttributes?: Attribute[];
    unitPrice: null;
    variant: Partial<VariantNode> & {product: ProductNode};
    quantity: number;
    discountAllocations: (LegacyDiscountApplication & {
      allocatedAmount?: Money;
      discountApplication?: LegacyDiscountApplication;
    })[];
  };
}

/** The same cart in the shape of the older checkout, for templates, plugins and the theme that still read that. */
export interface LegacyCart {
  id?: string;
  webUrl?: string;
  createdAt?: string;
  shippingAddress?: DeliveryAddress;
  requiresShipping?: boolean;
  email?: string | null;
  note?: string | null;
  order?: unknown;
  customAttributes?: Attribute[];
  shippingLine?: unknown;
  lineItems?: {edges?: LegacyCartLineItem[]};
  discountApplications?: {edges: {node: LegacyDiscountApplication}[]};
  /** What the store takes off the whole order, beside the discounts of the lines. */
  discountAllocations?: DiscountAllocation[];
  appliedGiftCards?: unknown[];
  lineItemsSubtotalPrice?: Money;
  subtotalPrice?: Money;
  totalPrice?: Money;
  deliveryGroups?: ShopifyCart['deliveryGroups'];
}

export interface CartLineChange {
  /** The cart line's id; only for lines that are there already. */
  id?: string;
  variantId?: string;
  quantity?: number;
  customAttributes?: Attribute[];
  /** The store's own name for the same; wins when both are given. */
  attributes?: Attribute[];
  /** For plugins and analytics; never sent. */
  product?: EdgeOrNode<ProductNode>;
  variant?: EdgeOrNode<VariantNode>;
}

/** One change of the cart, sent as one request. */
export interface ManageCartInput {
  lineItemsToAdd?: CartLineChange[];
  lineItemsToUpdate?: CartLineChange[];
  lineItemsToRemove?: string[];
  /** The complete list wanted after the change. */
  cartCustomAttributes?: (Attribute & {delete?: boolean})[];
  /** The stored list that `cartCustomAttributes` was merged against: another one meanwhile keeps its own changes. */
  mergedAgainst?: Attribute[];
  applyDiscountCode?: string;
  removeDiscountCode?: boolean;
  /** Text, also an empty one, replaces the note; absent leaves it alone. */
  cartNoteToUpdate?: string;
}

export interface CartUserError {
  code?: string | null;
  field?: string[] | null;
  message: string;
}

export interface CartMutationPayload {
  cart: ShopifyCart | null;
  userErrors: CartUserError[];
}

/** What actions answer that report to the shopper. */
export interface CartActionResult {
  status: 'success' | 'fail' | 'error';
  message?: string;
  /** Nothing was sent: a form on the product's page is not complete, and the shopper has been told. */
  needsDetails?: true;
  cartResponse?: ShopifyCart;
  permalink?: string;
}

// ---- Store ---------------------------------------------------------------------------------------------------------

/** The configuration of the data source "shopify". */
export interface StorefrontSettings {
  /** Scheme and host, no trailing slash. */
  baseUrl: string;
  accessToken: string;
  fallbackEmail?: string;
  fallbackPassword?: string;
}

/** What every method of the data source "shopify" answers; failures of the query itself stand inside. */
export interface StorefrontResponse<Data = Record<string, unknown>> {
  data: {data?: Data | null; errors?: {message: string; [member: string]: unknown}[]};
  headers?: Record<string, string>;
  status?: number;
}

/** A selection of a query as a record: true reads a field, a record reads its own members. */
export interface FieldTree {
  __args?: Record<string, unknown>;
  __aliasFor?: string;
  __on?: FieldTree | FieldTree[];
  __typeName?: string;
  /** Names of registered fragments to spread. */
  __all_on?: string[];
  [field: string]: unknown;
}

/** A coupon that the cart offers, as the shop has set it up, with the verdict and savings that the cart adds. */
export interface CouponListItem {
  /** The code that is sent to the cart. */
  coupon?: string;
  badge?: string;
  description?: string;
  enable?: boolean;
  value?: number | string;
  value_type?: 'percentage' | 'fixed';
  /** The most that a percentage gives; empty or 0 for no limit. */
  max_discount_value?: string;
  /** Only lines with these tags count. */
  calculation_based_on_tags?: boolean;
  product_tags?: {label?: string; value?: string}[];
  isValid?: boolean;
  /** Why it is not valid. */
  validMessage?: string | false;
  calculatedSavingsValue?: string | number;
  [member: string]: unknown;
}
