/**
 * Applying and removing a coupon. A buy-x-get-y code gives nothing until its product is in the cart, so the product goes in
 * first, unseen, and the page shows the cart when all steps have ended. Changes take turns: two taps must not add it twice.
 * A code takes the place of the standing one by itself; one that is refused costs the shopper nothing.
 */
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import {getCart} from '#/commerce/cart/stored-cart';
import type {useDiscount} from '#/commerce/coupons/use-discount';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import {inTurns} from '#/platform/state/turns';
import {setAsyncStorageValue} from '../stores/device-values';
import {
  addBxgyProductToCart,
  type BxgyProductRecord,
  clearBxgyRecord,
  getBxgyProductDetails,
  holdsCode,
  isGivenAway,
  removeBxgyProductFromCart,
  storeBxgyRecord,
  storedLineOf,
} from './bxgy';
import {useCouponChanges} from './change-state';
import type {ListedCoupon} from './sections';

export type CouponActions = Pick<ReturnType<typeof useDiscount>, 'onApplyCoupon' | 'onRemoveCoupon'>;

interface CouponChoice {
  code: string;
  /** Where it is a buy-x-get-y coupon, its product is put in. */
  coupon?: ListedCoupon;
  /** When that product is there already: leave all as it is, record it as the coupon's, or first end the present coupon. */
  presentGift: 'leave' | 'record' | 'renew';
  /** Kept on the device and the page. */
  saving?: number | string;
  /** False where the caller says itself what is wrong with the code. */
  tellsRefusal?: boolean;
}

type Gift = BxgyProductRecord & {quantity: number};

/** What has to be undone when the code is refused. */
type Done = 'nothing' | 'added' | 'recorded';

const giftOf = ({discountType, bxgy, saveAppText}: ListedCoupon = {}): Gift | undefined =>
  discountType === 'bxgy' && bxgy
    ? {pid: bxgy.product_id, vid: bxgy.variant_id, banner: saveAppText, quantity: bxgy.quantity}
    : undefined;

const removeGift = () => removeBxgyProductFromCart(shopifyCartToLegacyCart());

async function putGiftIn({quantity, ...record}: Gift, {presentGift}: CouponChoice): Promise<Done> {
  if (!storedLineOf(record) || (presentGift === 'renew' && holdsCode())) await removeGift();
  if (!storedLineOf(record)) {
    await addBxgyProductToCart(record.pid, record.vid, quantity, record.banner);
    return storedLineOf(record) ? 'added' : 'nothing';
  }
  if (presentGift === 'leave') return 'nothing';
  const wasRecorded = String((await getBxgyProductDetails())?.vid) === String(record.vid);
  // There is one record only: an earlier coupon's product would be forgotten, and stay at its full price.
  if (!wasRecorded) await removeGift();
  await storeBxgyRecord(record);
  return wasRecorded ? 'nothing' : 'recorded';
}

async function apply(choice: CouponChoice, actions: CouponActions, keepSaving: () => Promise<void>): Promise<boolean> {
  const gift = giftOf(choice.coupon);
  let done: Done = 'nothing';
  let isAccepted = false;
  try {
    if (gift) done = await putGiftIn(gift, choice);
    await keepSaving();
    const result = await actions.onApplyCoupon(choice.code, {tellsRefusal: choice.tellsRefusal});
    isAccepted = result !== undefined && !('error' in result);
    if (isAccepted && !gift) await removeGift();
    return isAccepted;
  } finally {
    if (done === 'added' && !isAccepted) await removeGift();
    // A recorded line that is not free is taken out, and this one the shopper has put in.
    if (done === 'recorded' && !(isAccepted && gift && isGivenAway(storedLineOf(gift)?.id))) await clearBxgyRecord();
  }
}

const inTurn = inTurns();

/** Both answer nothing when a step has failed. */
export function useCouponChange(actions: CouponActions) {
  const page = usePageStateApi();
  const count = (step: number) => useCouponChanges.setState(({running}) => ({running: running + step}));

  function run(change: () => Promise<boolean>): Promise<boolean | undefined> {
    count(1);
    return inTurn(async () => {
      try {
        return await change();
      } catch (error) {
        console.warn('The coupon was not changed:', error);
        return undefined;
      } finally {
        if (getCart()) page.getState().setBlockData(getCart());
        count(-1);
      }
    });
  }

  async function keepSaving({saving}: CouponChoice): Promise<void> {
    if (saving === undefined) return;
    await setAsyncStorageValue('saveCouponPrice', saving);
    page.getState().setPageStateVar('saveCouponPrice', saving);
  }

  return {
    /** Whether the cart has accepted the code. */
    applyCoupon: (choice: CouponChoice) => run(() => apply(choice, actions, () => keepSaving(choice))),
    /** Whether the cart is without a code now. */
    removeCoupon: () =>
      run(async () => {
        await removeGift();
        await actions.onRemoveCoupon();
        return !holdsCode();
      }),
  };
}

export const appliedFromList = (coupon_code: string, amount_saved: CouponChoice['saving']) => ({
  amount_saved,
  coupon_code,
  source: 'Coupon List Page',
});
