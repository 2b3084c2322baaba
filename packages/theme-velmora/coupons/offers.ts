/** The coupons that the shop's backend picks for a cart, and the cart engine's own list where the backend cannot be reached. */
import {useEffect, useRef, useState} from 'react';
import {useCart} from '#/commerce/cart-page/use-cart';
import type {CouponListItem, LegacyCart} from '#/commerce/types';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import {replaceEqualDeep} from '#/platform/query';
import {useRenewal} from '#/platform/query/use-renewal';
import {useRetries} from '#/platform/query/use-retries';
import {askBackend} from '../backend/client';
import {cartFacts} from './cart-facts';
import type {CouponListResponse, CouponLists, PersonalizedCoupon} from './coupon';
import {SectionCouponList} from './sections';

/** Nothing for an answer that is neither a failure nor a list. */
async function getCouponListApi(cart: LegacyCart, couponCode?: string): Promise<CouponLists | undefined> {
  const body = {...cartFacts(cart), couponCode};
  const {status, data} = await askBackend<CouponListResponse | null>('POST', '/offers/v4/personalize/app', {body});
  return status === 200 ? (data?.coupons ?? {}) : undefined;
}

/** What the backend knows about a typed code; false when it could not be asked. */
export async function getBxgyCouponFromText(
  cart: LegacyCart,
  couponCode: string,
): Promise<PersonalizedCoupon | undefined | false> {
  try {
    const lists = await getCouponListApi(cart, couponCode);
    return lists?.enabled?.[0] ?? lists?.disabled?.[0] ?? lists?.food_coupons?.[0];
  } catch (error) {
    console.warn('The typed code could not be looked up:', error);
    return false;
  }
}

type Offers = ReturnType<typeof getCouponListApi>;

/** The row and the list of a page share one request, also the one that takes the place of `outdated`. */
const requests = new WeakMap<object, {quantity: number | undefined; answer: Offers}>();

function offersOf(page: object, cart: LegacyCart, quantity: number | undefined, outdated?: Offers): Offers {
  const known = requests.get(page);
  if (known && known.quantity === quantity && known.answer !== outdated) return known.answer;
  const answer = getCouponListApi(cart);
  requests.set(page, {quantity, answer});
  answer.catch(() => requests.get(page)?.answer === answer && requests.delete(page));
  return answer;
}

export function useOffers(defaultList: CouponListItem[]) {
  const page = usePageStateApi();
  const {cart, totalQuantity} = useCart();
  const [retries, watch] = useRetries();
  const [{lists, usingAPI}, setOffers] = useState({lists: {} as CouponLists, usingAPI: false});
  const newest = useRef<Offers>(undefined);

  async function ask(outdated?: Offers): Promise<void> {
    const offers = offersOf(page, cart, totalQuantity, outdated);
    newest.current = offers;
    const answer = await offers;
    if (answer && newest.current === offers) setOffers((last) => replaceEqualDeep(last, {lists: answer, usingAPI: true}));
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of price, coupon or address alone asks for nothing
  useEffect(() => {
    let isNewest = true;
    watch(ask()).catch((error) => {
      console.warn('The offers are not known:', error);
      if (isNewest) setOffers((offers) => ({...offers, usingAPI: false}));
    });
    return () => {
      isNewest = false;
    };
  }, [page, totalQuantity, retries, watch]);
  // Coupons begin and end overnight. What cannot be read again stays.
  useRenewal(usingAPI ? () => ask(newest.current) : undefined);

  return {sections: SectionCouponList(lists, defaultList, usingAPI), bestCoupon: lists.enabled?.[0]};
}
