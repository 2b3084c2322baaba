/** How a tile puts its product into the cart and changes its quantity there. */
import type {Action, OnAction} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {useLoading} from '#/corvana-ui/buttons/use-loading';
import {getCart} from '../cart/stored-cart';
import {isBuyNowOnly, type ProductEdge, type VariantEdge, variantEdges} from '../product/product';
import {useProductCartQuantity} from '../product/purchase/cart-quantity';
import {stockRefusal} from '../product/purchase/checks';
import {ADDED, reasonOf, SELECT_VARIANT, VIEW_CART} from '../product/purchase/messages';
import type {CartActionResult} from '../types';
import type {TileAttributes} from './attributes';
import type {OpenOptions} from './opening';

interface Tile {
  product: ProductEdge;
  chosen: VariantEdge | undefined;
  attributes: TileAttributes;
  onAction: OnAction | undefined;
  tellsSuccess: boolean;
  openProduct(options?: OpenOptions): Promise<unknown>;
}

/**
 * What is left out is filled in by `changeLine`: quantity 1, the tile's pick and the product's
 * line in the cart. `quantity` is the number wanted afterwards, not a difference.
 */
export interface TileLineChange {
  quantity?: number;
  variant?: VariantEdge;
  cartLineItemId?: string;
}

/** Taking a line out is answered with nothing: the cart tells how that went. */
function refusalOfUpdate(answer: CartActionResult | undefined, quantity: number, lineId: string): string | undefined {
  if (answer?.status === 'fail') return answer.message || SOMETHING_WENT_WRONG;
  // Asks the stored cart, so it must run after the answer has come. With quantity 0, a line that
  // is still stored means failure; a line that is gone, or no cart at all, means success.
  return quantity === 0 && getCart()?.lines?.nodes.some(({id}) => id === lineId) ? SOMETHING_WENT_WRONG : undefined;
}

export function useTileCart({product, chosen, attributes, onAction, tellsSuccess, openProduct}: Tile) {
  const [count, line] = useProductCartQuantity({productId: product.node.id});
  // This flag covers a whole add or update and is also given out as `adding`. The next one covers
  // only the add request sent by `addQuantity`, which runs inside the first.
  const [isAddToCartLoading, whileChanging] = useLoading();
  const [addingTocartLoading, whileAdding] = useLoading();
  const fromCart = attributes.isInsideCartPage === true;
  // An action may answer with nothing. The callers below do not take that for a refusal, which is
  // why removals are checked against the cart.
  const send = async (action: Action) => (await onAction?.(action)) as CartActionResult | undefined;

  async function addQuantity(quantity: unknown, variant: VariantEdge | undefined): Promise<void> {
    // A missing variant matters only where there is a choice; a product with a single variant goes
    // on with `chosen`. A `corvanaAction` among the attributes takes the place of opening the
    // page.
    if (!variant && variantEdges(product.node).length > 1) {
      tell(onAction, SELECT_VARIANT);
      await (attributes.corvanaAction ? send(attributes.corvanaAction) : openProduct());
      return;
    }
    // `cartActionParams` replaces the default as a whole and is spread last, so it can override
    // the quantity or `fromCart`. The variant is added after it and cannot be overridden. A
    // quantity that is not a number becomes 1.
    const extra = attributes.cartActionParams ?? {fromCart};
    const params = {product, quantity: typeof quantity === 'number' ? quantity : 1, fromList: true, fromCart, ...extra};
    try {
      const answer = await whileAdding(() => send({action: 'ADD_TO_CART_V2', params: {...params, variant: variant ?? chosen}}));
      // A refusal without words has been told by the cart itself.
      if (answer?.status === 'fail') answer.message && tell(onAction, answer.message, VIEW_CART);
      else if (tellsSuccess && extra.fromCart !== true) tell(onAction, ADDED, VIEW_CART);
    } catch (error) {
      console.error('The product was not added to the cart:', error);
    }
  }

  async function addOne(corvanaAction: Action | false | undefined): Promise<CartActionResult | undefined> {
    // Asked before anything is sent, also when another action stands in for the add. A refusal
    // ends with undefined, so the caller gets no status.
    const refused = stockRefusal(chosen?.node, 1);
    if (refused) return void tell(onAction, refused, VIEW_CART);
    try {
      const answer = await send(corvanaAction || {action: 'ADD_TO_CART_V2', params: {fromCart, product, variant: chosen}});
      // Only success is told here; the answer goes back to the caller, who can read a `fail` or
      // `error` from it.
      if (tellsSuccess && answer?.status !== 'fail' && answer?.status !== 'error') tell(onAction, ADDED, VIEW_CART);
      return answer;
    } catch (error) {
      console.error('The product was not added to the cart:', error);
      tell(onAction, reasonOf(error));
    }
  }

  async function changeLine({
    quantity = 1,
    variant = chosen,
    cartLineItemId: lineItemId = line?.id,
  }: TileLineChange): Promise<void> {
    try {
      // Thrown inside the `try`, so a missing line is logged and told like any other failure and
      // nothing is sent.
      if (!lineItemId) throw new Error('The product is not in the cart');
      const params = {updateCartPageStateRequired: fromCart, product, variant, quantity, lineItemId};
      // The `await` is settled before `refusalOfUpdate` is entered, so that function sees the cart
      // as the request left it.
      const refusal = refusalOfUpdate(await send({action: 'UPDATE_CART_V2', params}), quantity, lineItemId);
      if (refusal) tell(onAction, refusal);
      else if (tellsSuccess) tell(onAction, 'Cart updated', VIEW_CART);
    } catch (error) {
      console.error('The quantity was not changed:', error);
      tell(onAction, SOMETHING_WENT_WRONG);
    }
  }

  /** What is only sold by itself is bought on its own page. */
  async function unlessBuyNowOnly<Result>(add: () => Promise<Result>, variant?: VariantEdge): Promise<Result | undefined> {
    // The loading flag rises only for a real add. Opening the page leaves it alone and yields
    // undefined.
    if (!isBuyNowOnly(product.node)) return whileChanging(add);
    await openProduct({extraData: {variantId: variant?.node.id}});
  }

  const onQuantityChange = (quantity = 1, variant?: VariantEdge) =>
    unlessBuyNowOnly(() => addQuantity(quantity, variant), variant);
  return {
    count,
    isAddToCartLoading,
    adding: isAddToCartLoading,
    addingTocartLoading,
    onQuantityChange,
    // Wrapped so that whatever a press handler passes is not taken for a quantity.
    onAddToCart: () => onQuantityChange(),
    addToCart: ({corvanaAction}: {corvanaAction?: Action | false} = {}) => unlessBuyNowOnly(() => addOne(corvanaAction)),
    // Not held back for products that are only sold by themselves, unlike the two ways to add.
    updateCart: (change: TileLineChange = {}) => whileChanging(() => changeLine(change)),
  };
}
