/*
 * Finds the cart line of an offered product and sends changes of it. `useOfferLine` derives the
 * line from the stored cart, while `useOfferCart` hands actions to `changeAndConfirm` and
 * remembers which are under way. Neither writes a quantity itself: what the customer sees changes
 * when the stored cart does.
 */
import {useState} from 'react';
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import {ADDED, VIEW_CART} from '#/commerce/product/purchase/messages';
import type {ShopifyCart} from '#/commerce/types';
import {appStorageApi, useAppStorage} from '#/corvana-core/state/app-storage';
import type {OnAction} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {sameMembers} from '#/platform/state';
import {changeAndConfirm} from '../../tile/adding/confirmed-change';
import {type OfferAttributes, productIdOf, variantIdOf} from './offers';

/**
 * Built anew at each run of the selector, so its identity says nothing about a change;
 * `useOfferLine` therefore passes `sameMembers` for the comparison.
 */
export interface OfferLine {
  lineItemId: string;
  productId: string;
  variantId: string;
  quantity: number;
}

/**
 * No cart, or one without line items, gives an empty list, so callers can search it without a
 * check.
 */
const linesOf = (cart: unknown) =>
  (cart ? shopifyCartToLegacyCart(cart as ShopifyCart).lineItems?.edges?.map(({node}) => node) : undefined) ?? [];

/** Any variant of the banner's product counts. */
export function useOfferLine(productId: string): OfferLine | undefined {
  return useAppStorage(({shopifyCart}) => {
    // With two variants of the product in the cart the first line listed is taken, and the stepper
    // then changes that variant, which may differ from the banner's.
    const line = linesOf(shopifyCart).find(({variant}) => variant?.product?.id === productId);
    return line && {lineItemId: String(line.id), productId, variantId: String(line.variant?.id), quantity: line.quantity};
  }, sameMembers);
}

/**
 * Asks the store at the time of the call: after a change has been sent, the values of the last
 * render are out of date.
 */
const isStored = (lineItemId: string) => linesOf(appStorageApi().getState().shopifyCart).some(({id}) => id === lineItemId);

const productAndVariant = (productId: string, variantId: string) => ({
  product: {node: {id: productId}},
  variant: {node: {id: variantId}},
  updateCartPageStateRequired: false,
});

/** One add at a time for all banners of a block; each variant's stepper waits only for itself. */
export function useOfferCart(onAction: OnAction) {
  const [isAdding, run] = useBusy();
  const [changing, setChanging] = useState<Record<string, boolean>>({});

  async function add(offer: OfferAttributes) {
    const customAttributes = [{key: 'ATCSource', value: 'BannerATC'}];
    const params = {...productAndVariant(productIdOf(offer), variantIdOf(offer)), quantity: 1, customAttributes};
    await changeAndConfirm(onAction, {action: 'ADD_TO_CART_V2', params}, () => tell(onAction, ADDED, VIEW_CART));
  }

  // `quantity` is the new total, not a difference: a step down from 1 arrives as 0, which removes
  // the line.
  async function setQuantity({lineItemId, productId, variantId}: OfferLine, quantity: number) {
    // Merged into the latest record, so two variants that change at once keep their separate
    // marks.
    const mark = (isBusy: boolean) => setChanging((others) => ({...others, [variantId]: isBusy}));
    mark(true);
    const params = {...productAndVariant(productId, variantId), lineItemId, quantity};
    // A removal answers nothing, whether it has come about or not.
    const isDone = () => quantity > 0 || !isStored(lineItemId);
    // For a total above 0 `isDone` is true at once; for 0 it becomes true when the line has left
    // the stored cart.
    await changeAndConfirm(onAction, {action: 'UPDATE_CART_V2', params}, () => tell(onAction, 'Cart Updated', VIEW_CART), isDone);
    mark(false);
  }

  return {isAdding, changing, add: (offer: OfferAttributes) => run(() => add(offer)), setQuantity};
}

export type OfferCart = ReturnType<typeof useOfferCart>;
