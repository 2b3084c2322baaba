import {useEffect, useState} from 'react';
import {corvanaFunctions} from '#/corvana-core/remote-code/functions';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import {TextNotice} from '#/corvana-ui/notices/text-notice';
import {editableLegacyCart} from '../cart/legacy-cart';
import type {ShopifyCart} from '../types';
import {usePageCart} from './page-cart';

interface Verdict {
  valid?: boolean;
  message?: string;
  disable_checkout?: boolean;
}

/** Functions edit the cart that they get. */
function judge(cart: Partial<ShopifyCart>): Promise<Verdict | null | undefined> {
  const checkout = editableLegacyCart(cart);
  return corvanaFunctions.runCorvanaFunction('corvana-checkout-messages', {valid: true}, {checkout});
}

/** What functions of plugins and theme have against this cart. They can also keep it from the checkout. */
export function CartMessage() {
  const cart = usePageCart();
  const page = usePageStateApi();
  const [message, setMessage] = useState('');

  useEffect(() => {
    let isLatest = true;
    const setCanCheckout = (value: boolean) => page.getState().setPageStateVar('canCheckout', value);
    judge(cart)
      .then((verdict) => {
        // Functions may ask a server: an answer about an older cart says nothing about this one.
        if (!isLatest || !verdict || typeof verdict !== 'object') return;
        if (verdict.valid) setCanCheckout(true);
        else if (verdict.disable_checkout) setCanCheckout(false);
        setMessage(verdict.valid ? '' : verdict.message || 'Unable to checkout');
      })
      .catch((error) => console.error('The cart could not be judged:', error));
    return () => {
      isLatest = false;
    };
  }, [cart, page]);

  return message ? <TextNotice attributes={{message}} /> : null;
}
