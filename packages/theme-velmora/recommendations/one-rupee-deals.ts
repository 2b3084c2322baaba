/** How far the cart is from the next one-rupee deal. */
import {useEffect, useState} from 'react';
import {useLocalCart} from '#/commerce/cart-page/local-cart';
import {useWhileFocused} from '#/platform/navigation';
import {oneRupeeStore} from '../backend/cart';
import {cartFigures} from '../cart/figures';
import {useEddPinCode} from '../delivery/promise';
import {getSettings} from '../settings/settings';
import {useOneRupeeStore} from './one-rupee-state';

export interface OneRupeeGift {
  title?: string;
  image?: string;
  status?: string;
  /** The worth of the cart from which it can be claimed. */
  IPAData?: {AOV?: number | string};
}

const worthFor = (gift: OneRupeeGift) => Number(gift.IPAData?.AOV) || 0;

/** The first deal still to reach, else the last one. */
function progressOf(gifts: OneRupeeGift[], total: number) {
  const byWorth = [...gifts].sort((one, other) => worthFor(one) - worthFor(other));
  const gift = byWorth.find((each) => worthFor(each) > total) ?? byWorth[byWorth.length - 1];
  if (!gift) return undefined;
  const missing = Math.max(0, Math.ceil(worthFor(gift) - total));
  return {gift, missing, share: missing ? total / worthFor(gift) : 1};
}

export function useOneRupeeProgress() {
  const cart = useWhileFocused(useLocalCart().cart);
  const [pincode] = useEddPinCode();
  const [gifts, setGifts] = useState<OneRupeeGift[]>([]);

  useEffect(() => {
    let isCurrent = true;
    oneRupeeStore.getOneRupeeStoreIPA(cart, pincode).then(
      (answer) => {
        if (!isCurrent) return;
        const offered = answer?.response?.freeGifts ?? [];
        setGifts(offered);
        useOneRupeeStore.setState({isOneRupeeResponseEmpty: offered.length === 0});
      },
      // The client has logged it. Without deals, the view-cart bar shows its coupons.
      () => isCurrent && useOneRupeeStore.setState({isOneRupeeResponseEmpty: true}),
    );
    return () => {
      isCurrent = false;
    };
  }, [cart, pincode]);

  // The answer can be about the cart of two seconds ago, so the distance is reckoned here.
  const {quantity, payable} = cartFigures(cart);
  return {hasLines: quantity > 0, progress: progressOf(gifts, payable)};
}

const usualColours = {
  stickyWidgetBackgroundColor: '#fff1e5',
  stickyWidgetProgressLineAndCircleColor: '#ec6c00',
  stickyWidgetProgressLineBackgroundColor: '#ffd9b8',
};

export function oneRupeeColours(): typeof usualColours {
  try {
    return {...usualColours, ...JSON.parse(getSettings().oneRupeeSale?.trim() || '{}')};
  } catch (error) {
    console.warn('The setting oneRupeeSale is no JSON:', error);
    return usualColours;
  }
}
