/** Changes of a single line, with what analytics learn of them. */
import {analytics} from '#/corvana-core/analytics/analytics';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {asList} from '#/corvana-core/templates/values';
import {nodeOf, singleProductContext, singleProductParams} from '../catalogue/product-analytics';
import {trackAddToCartWithoutData} from '../catalogue/unloaded-products';
import type {Attribute, EdgeOrNode, ProductNode, VariantNode} from '../types';
import {type CartChangeContext, type CartChangeResult, refreshCartScreen, updateCartHandler} from './engine';

/**
 * What the changes of a line have in common. The variant and quantity go to the cart, while
 * product and variant also decide, by their titles, whether a full analytics event can be sent.
 */
interface LineChange {
  variantId?: string;
  quantity?: number;
  customAttributes?: Attribute[];
  /**
   * May come as an edge or as the bare node; nodeOf evens that out wherever a field is read.
   */
  product?: EdgeOrNode<ProductNode>;
  variant?: EdgeOrNode<VariantNode>;
  /** The page that the change was made on. */
  pageId?: string;
  /** That page shows the cart. */
  updateCartPageStateRequired?: boolean;
}

/**
 * The three extra fields never reach the cart. The referrer goes into the context of the analytics
 * event, the collection and the search query into its parameters.
 */
interface AddedLine extends LineChange {
  referrer?: unknown;
  collectionId?: unknown;
  searchQuery?: unknown;
}

/** Tells the store which lines came from the app. */
const marker = {key: '_corvana', value: 'true'};

/**
 * Puts the app's marker last and drops one that was passed in, so the filters start from a list
 * with exactly one: `_corvana: x, size: L` becomes `size: L, _corvana: true`. Filters may then
 * change the list freely.
 */
async function attributesOfNewLine({customAttributes, variantId, quantity, product, variant}: AddedLine): Promise<Attribute[]> {
  const attributes = [...asList<Attribute>(customAttributes).filter(({key}) => key !== marker.key), marker];
  try {
    // Awaited inside the try so that a filter's rejected promise is caught here as well.
    return await applyFilters<Attribute[] | Promise<Attribute[]>>('cart-line-item-custom-attributes', attributes, {
      variantId,
      quantity,
      product,
      variant,
    });
  } catch (error) {
    console.error('error', error);
    // A failing filter must not keep the line out of the cart, so it is added with the unfiltered
    // attributes.
    return attributes;
  }
}

/**
 * Both titles are needed; a bare id, as from a link, does not count as loaded data.
 */
const areNamed = ({product, variant}: LineChange) => Boolean(nodeOf(product).title && nodeOf(variant).title);

/**
 * Sends the full event when both titles are known. With just a product id it leaves the matter to
 * trackAddToCartWithoutData, and without even that nothing is tracked.
 */
function trackAdded(line: AddedLine, customAttributes: Attribute[]): void {
  const {product, variant, variantId, quantity, pageId, referrer, collectionId, searchQuery} = line;
  const productId = nodeOf(product).id;
  if (areNamed(line)) {
    analytics.track(
      'product_added_to_cart',
      singleProductParams(product, variant, {quantity, collectionId, searchQuery}),
      singleProductContext(product, variant, {pageId}, {customAttributes, ...(referrer ? {referrer} : {})}),
    );
  } else if (productId) trackAddToCartWithoutData(productId, variantId, quantity);
}

/**
 * The attributes are settled first, since the cart and the analytics event have to carry the same
 * list. If the change rejects, neither the event nor the refresh of the screen happens.
 */
export async function addToCart(line: AddedLine, context?: CartChangeContext): Promise<CartChangeResult> {
  const {variantId, quantity, product, variant} = line;
  const customAttributes = await attributesOfNewLine(line);
  const result = await updateCartHandler({lineItemsToAdd: [{variantId, quantity, customAttributes, product, variant}]}, context);
  trackAdded(line, customAttributes);
  if (line.updateCartPageStateRequired) refreshCartScreen(result, context);
  return result;
}

/** The new quantity of a line, and its variant and attributes where they are given. */
export async function updateCart(
  line: LineChange & {lineItemId?: string},
  context?: CartChangeContext,
): Promise<CartChangeResult> {
  const {lineItemId: id, variantId, quantity, customAttributes, product, variant, pageId} = line;
  // The cart's changes know the line by `id`, which is also what getCartSum looks it up by.
  const change = {id, variantId, quantity, customAttributes, product, variant};
  const result = await updateCartHandler({lineItemsToUpdate: [change]}, context);
  if (areNamed(line)) {
    // A change of attributes alone has no quantity and counts as an update. A quantity of 0 counts
    // as a removal, and the event then leaves the quantity out.
    const isRemoved = quantity !== undefined && quantity <= 0;
    analytics.track(
      isRemoved ? 'remove_from_cart' : 'update_cart',
      singleProductParams(product, variant, isRemoved ? {} : {quantity}),
      singleProductContext(product, variant, {pageId}),
    );
  }
  if (line.updateCartPageStateRequired) refreshCartScreen(result, context);
  return result;
}

/**
 * Unlike addToCart and updateCart, this refreshes the cart's screen unless told not to, and it
 * hands back no result.
 */
export async function removeCartLineItem(
  line: Omit<LineChange, 'variantId' | 'quantity' | 'customAttributes'> & {lineItemId: string},
  context?: CartChangeContext,
): Promise<void> {
  const {lineItemId, product, variant, pageId, updateCartPageStateRequired = true} = line;
  const result = await updateCartHandler({lineItemsToRemove: [lineItemId]}, context);
  if (areNamed(line)) {
    // Without a context or its storage state, the previous cart is simply undefined in the event.
    const before = {prevCart: context?.appStorageState?.checkout, currentLineItemId: lineItemId};
    analytics.track(
      'remove_from_cart',
      singleProductParams(product, variant),
      singleProductContext(product, variant, {pageId}, before),
    );
  }
  if (updateCartPageStateRequired) refreshCartScreen(result, context);
}
