/*
 * Asks the registered functions about the page's cart and hands out the last answer, or a loading
 * state before the first one.
 */
import {corvanaFunctions} from '#/corvana-core/remote-code/functions';
import {useAnswer} from '#/corvana-core/state/use-answer';
import type {AnyRecord} from '#/corvana-core/types';
import {editableLegacyCart} from '../cart/legacy-cart';
import {usePageCart} from './page-cart';

export type FreeGiftState = AnyRecord & {loading: boolean};

const LOADING: FreeGiftState = {loading: true};

/** The gifts that the page's cart has earned, and whatever else the shop's promotion tells of them. */
export function useFreeGift(): FreeGiftState {
  const cart = usePageCart();
  const ask = () => corvanaFunctions.runCorvanaFunction<object>('get-free-gifts', [], {cart: editableLegacyCart(cart)});
  const {lastAnswer = LOADING} = useAnswer([cart], async (): Promise<FreeGiftState> => {
    // A failure leaves gifts undefined, and spreading that adds nothing. The result is then
    // {loading: false}, so blocks do not wait for ever.
    const gifts = await ask().catch((error) => console.error('The free gifts are not known:', error));
    return {loading: false, ...gifts};
  });
  return lastAnswer;
}
