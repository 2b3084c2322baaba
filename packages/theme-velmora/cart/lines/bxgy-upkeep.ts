import {useEffect, useReducer, useRef} from 'react';
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import {getCart, isLineStored} from '#/commerce/cart/stored-cart';
import type {ShopifyCart, ShopifyCartLine} from '#/commerce/types';
import {usePageState} from '#/corvana-core/state/page-state';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {useReturn} from '#/platform/navigation';
import {clearBxgyRecord, getBxgyProductDetails, isGivenAway} from '../../coupons/bxgy';
import {useCouponChanges} from '../../coupons/change-state';
import {numberOf} from '../gifts/gift-actions';
import {isStillUnpaid} from '../gifts/unpaid-cart';

interface Upkeep {
  line: ShopifyCartLine;
  isFree: boolean;
  isBxgy: boolean;
  onRemoveItem(): Promise<void>;
}

const holdsCode = (cart: unknown) => Boolean(shopifyCartToLegacyCart(cart as ShopifyCart).discountApplications?.edges.length);

/** A coupon's free product stays only while it is free. Gives its banner, and a removal that also ends its record. */
export function useBxgyUpkeep({line, isFree, isBxgy, onRemoveItem}: Upkeep) {
  const hasCode = usePageState((state) => holdsCode(state.blockData));
  const isCouponChanging = useCouponChanges(({running}) => running > 0);
  // The record is written when the line becomes free.
  const {lastAnswer: record} = useAnswer(isBxgy && [isFree], getBxgyProductDetails);
  // One removal each time that the page comes to the front: the store may refuse it, or the network may have been gone.
  const [visit, countVisit] = useReducer((count: number) => count + 1, 1);
  useReturn(countVisit);
  const triedOn = useRef(0);

  const isRecorded = async () => String((await getBxgyProductDetails())?.vid) === numberOf(line.merchandise.id);

  async function removeLine(): Promise<void> {
    await onRemoveItem();
    if (!isLineStored(line.id) && (await isRecorded())) await clearBxgyRecord();
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: the functions are new at each draw, the line stays the card's own
  useEffect(() => {
    if (isCouponChanging || (isFree && hasCode)) return;
    let isCurrent = true;
    void isRecorded().then(async (recorded) => {
      // The shopper may be coming back from their bank's app.
      if (!recorded || !(await isStillUnpaid(getCart()?.id))) return;
      if (!isCurrent || triedOn.current === visit || isGivenAway(line.id)) return;
      triedOn.current = visit;
      return removeLine();
    });
    return () => {
      isCurrent = false;
    };
  }, [isFree, hasCode, isCouponChanging, visit]);

  return {banner: record?.banner ?? '', removeLine};
}
