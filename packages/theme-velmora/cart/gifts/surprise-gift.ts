/** The backend looks at a signed-in shopper's cart, and has gifts put in or taken out. */
import {useEffect} from 'react';
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import {isLineStored} from '#/commerce/cart/stored-cart';
import {useCart} from '#/commerce/cart-page/use-cart';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import type {OnAction} from '#/corvana-core/types';
import {usePageInFront} from '#/corvana-screens/navigation/page-in-front';
import {untilSeen} from '#/platform/app/in-front';
import {useRetries} from '#/platform/query/use-retries';
import {postToBackend} from '../../backend/client';
import {useEddPinCode} from '../../delivery/promise';
import {useEddWarehouseStore} from '../../delivery/warehouse-store';
import {isSameCart} from '../../gifts/instructions';
import {getSettings} from '../../settings/settings';
import {addAction, clearCartAndReopen, type LineToRemove, removeAction} from './gift-actions';
import {isStillUnpaid} from './unpaid-cart';

interface Instructions {
  isClearCart?: boolean;
  addItemsToCart?: {productId: string | number; variantId: string | number}[];
  removeItemsFromCart?: LineToRemove[];
}

/**
 * Null, or an object without instructions, means that the cart stays as it is.
 */
type SurpriseGiftReply = {supriseGifts?: Instructions} | null;

const warn = (error: unknown) => console.warn('The surprise gifts were not settled:', error);

/**
 * Starts the clearing and the additions at once, and takes lines out one after the other. It
 * settles only when all of that is through.
 */
async function carryOut(
  {isClearCart, addItemsToCart, removeItemsFromCart}: Instructions,
  cartId: string | undefined,
  onAction: OnAction,
  isInFront: () => boolean,
): Promise<void> {
  // Building this list sends the actions in its order. The clearing goes out ahead of the
  // additions, so that it does not sweep away the new gifts. A failure of one is logged and does
  // not stop the rest.
  const started = [
    ...(isClearCart ? [clearCartAndReopen(onAction, isInFront)] : []),
    ...(addItemsToCart ?? []).map(({productId, variantId}) =>
      onAction(addAction(productId, variantId, {source: 'CartSupriseGift'})),
    ),
  ].map((change) => change.catch(warn));
  try {
    for (const line of removeItemsFromCart ?? []) {
      // Asked anew for each line, because the shopper can set out to pay while the one before is
      // being removed. A line that has already gone is passed over.
      if ((await isStillUnpaid(cartId)) && isLineStored(line.lineItemId)) await onAction(removeAction(line));
    }
  } finally {
    // Waits for the additions even when a removal has thrown; otherwise the next question could be
    // asked about a cart that still lacks its gift.
    await Promise.all(started);
  }
}

/** For the whole app: a cart page that is opened again must not ask while the last one's gift is still on its way in. */
let newest = 0;
/**
 * It does not reject, since failures are logged before they get here, so waiting for it cannot
 * stop a later question.
 */
let changes: Promise<void> = Promise.resolve();

async function fetchSupriseCartGift(
  pincode: string | undefined,
  eddWarehouseData: object,
  onAction: OnAction,
  isInFront: () => boolean,
): Promise<void> {
  // Of the calls that wait together only the last goes on: when 4 and 5 are both waiting, 4 finds
  // that newest is 5 and gives up.
  const mine = ++newest;
  await changes;
  await untilSeen();
  // Read after both waits, so that the question includes a gift that has just arrived.
  const cart = shopifyCartToLegacyCart();
  if (mine !== newest || !cart.id) return;
  const body = {...cart, pincode, eddWarehouseData};
  const reply = await postToBackend<SurpriseGiftReply>('/app/cart-suprise-gift/v2', body);
  // The number is compared last because isStillUnpaid can wait for as long as a payment attempt
  // runs.
  if (!reply?.supriseGifts || !(await isStillUnpaid(cart.id)) || mine !== newest) return;
  // The shopper can have changed it on another page, and none has asked since.
  if (!isSameCart(shopifyCartToLegacyCart(), cart)) return fetchSupriseCartGift(pincode, eddWarehouseData, onAction, isInFront);
  // Not awaited here: the caller learns how the question went, and the next question waits for the
  // changes.
  changes = carryOut(reply.supriseGifts, cart.id, onAction, isInFront).catch(warn);
}

export function useSurpriseGifts(onAction: OnAction): void {
  const {cart, cartTotalPayableWithCurrency} = useCart();
  const email = useAppStorage(({user}) => user?.email);
  const [savedPincode] = useEddPinCode();
  const isInFront = usePageInFront();
  const [retries, watch] = useRetries();
  const zip = cart.shippingAddress?.zip;
  const warehouses = Object.fromEntries(useEddWarehouseStore.getState().eddWarehouseMap);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the answer depends on these alone
  useEffect(() => {
    // A guest, or a shop without the setting, sends nothing.
    if (!email || !isLooselyTrue(getSettings().newenableSupriseGiftInCart)) return;
    watch(fetchSupriseCartGift(zip || savedPincode, warehouses, onAction, isInFront)).catch(warn);
  }, [cartTotalPayableWithCurrency, email, zip, savedPincode, JSON.stringify(warehouses), retries]);
}
