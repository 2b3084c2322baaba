import {useEffect, useState} from 'react';
import {corvanaFunctions} from '#/corvana-core/remote-code/functions';
import type {AnyRecord} from '#/corvana-core/types';
import {editableLegacyCart} from '../cart/legacy-cart';
import {usePageCart} from './page-cart';

export type FreeGiftState = AnyRecord & {loading: boolean};

/** The gifts that the page's cart has earned, and whatever else the shop's promotion tells of them. */
export function useFreeGift(): FreeGiftState {
  const cart = usePageCart();
  const [state, setState] = useState<FreeGiftState>({loading: true});

  useEffect(() => {
    let isLatest = true;
    corvanaFunctions
      .runCorvanaFunction<object>('get-free-gifts', [], {cart: editableLegacyCart(cart)})
      .catch((error) => console.error('The free gifts are not known:', error))
      .then((gifts) => {
        if (isLatest) setState({loading: false, ...gifts});
      });
    return () => {
      isLatest = false;
    };
  }, [cart]);

  return state;
}
