import {useCallback, useEffect, useRef, useState} from 'react';
import type {LegacyCart} from '#/commerce/types';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import type {OnAction} from '#/corvana-core/types';
import {usePageInFront} from '#/corvana-screens/navigation/page-in-front';
import {replaceEqualDeep} from '#/platform/query';
import {useIsRetry, useRetries} from '#/platform/query/use-retries';
import {animateNextLayout} from '#/platform/views';
import {trackGiftList} from './events';
import {type FreeGiftItem, type FreeGiftReply, getFreeGifts} from './gift';
import {carryOut, lineIdsByVariant} from './instructions';

/** The checkout waits for the gifts, since their answer can change the cart, but no longer than this. */
const LONGEST_HOLD = 5000;

interface Offer {
  gifts: FreeGiftItem[];
  /** Of those that were not in the cart when the answer came. */
  claimable: number;
  total: number;
}

interface Question {
  isOn: boolean;
  cart: LegacyCart;
  pincode?: string;
  onAction: OnAction;
}

/** The gifts on offer for the cart. Only the answer to the newest question counts. */
export function useFreeGifts({isOn, cart, pincode, onAction}: Question) {
  const {getState} = usePageStateApi();
  const [offer, setOffer] = useState<Offer>({gifts: [], claimable: 0, total: 0});
  const [isLoading, setIsLoading] = useState(false);
  const loading = useRef(isLoading);
  loading.current = isLoading;
  const [showLoader, setShowLoader] = useState(false);
  const [round, setRound] = useState(0);
  const [retries, watch] = useRetries();
  const isRetry = useIsRetry(retries);
  const answers = useRef(0);

  const dispatcher = useRef(onAction);
  dispatcher.current = onAction;
  const isInFront = usePageInFront();

  function apply({freeGifts, isClearCart, removeTheseFromCart}: NonNullable<FreeGiftReply['response']>): void {
    if (isClearCart) {
      carryOut({isClearCart}, cart, dispatcher.current, isInFront);
      return;
    }
    const lineIds = lineIdsByVariant(cart);
    const gifts = freeGifts ?? [];
    const open = gifts.filter(({vId}) => !lineIds.has(String(vId)));
    const claimable = open.filter(({status}) => status === 'Claim').length;
    // A gift that is offered as before keeps its record, and its tile has nothing to draw.
    setOffer((before) => ({gifts: replaceEqualDeep(before.gifts, gifts), claimable, total: open.length}));
    const lines = removeTheseFromCart?.map(({pId, vId}) => ({pId, vId, lineItemId: lineIds.get(String(vId))}));
    carryOut({removeTheseFromCart: lines}, cart, dispatcher.current, isInFront);
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new round asks about the same cart again
  useEffect(() => {
    const isSilent = isRetry();
    if (!isOn) return;
    let isCurrent = true;
    const holdCheckout = (isHeld: boolean) => getState().setPageStateVar('freeGiftLoading', isHeld);
    setIsLoading(!isSilent);
    holdCheckout(!isSilent);
    const limit = setTimeout(holdCheckout, LONGEST_HOLD, false);
    function end() {
      if (!isCurrent) return;
      isCurrent = false;
      clearTimeout(limit);
      holdCheckout(false);
      setIsLoading(false);
    }
    watch(getFreeGifts(cart, pincode))
      .then((reply) => isCurrent && apply(reply?.response ?? {}))
      .catch((error) => console.error('Error in IPA API: ', error))
      .finally(() => {
        if (!isCurrent) return;
        answers.current++;
        setShowLoader(false);
        end();
      });
    return end;
  }, [isOn, cart, pincode, round, retries, getState]);

  useEffect(() => {
    if (offer.gifts.length > 0) trackGiftList(offer.gifts);
  }, [offer]);

  const takeOut = useCallback(({vId}: FreeGiftItem) => {
    animateNextLayout();
    setOffer((before) => ({...before, gifts: before.gifts.filter((gift) => gift.vId !== vId)}));
  }, []);

  return {
    ...offer,
    isLoading,
    /** The same for a press, which draws nothing. */
    isJudging: useCallback(() => loading.current, []),
    showLoader,
    setShowLoader,
    takeOut,
    /** How often the same cart was asked about again. */
    round,
    askAgain: useCallback(() => setRound((last) => last + 1), []),
    /** How many requests have ended so far. */
    answerCount: useCallback(() => answers.current, []),
  };
}
