/** From the press on "Claim" to the line in the cart. */
import {createContext, use, useRef, useState} from 'react';
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import {getCart} from '#/commerce/cart/stored-cart';
import type {Attribute, CartActionResult} from '#/commerce/types';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {OnAction} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {runMutation} from '#/platform/query';
import {pause} from '#/platform/time';
import {addAction} from '../cart/gifts/gift-actions';
import {unlessOrdering, untilNoAttempt} from '../checkout/attempt/state';
import type {FreeGiftItem} from './gift';
import {lineIdsByVariant} from './instructions';

interface GiftSection {
  onAction: OnAction;
  /** The cart has changed, and what it earns is not known yet: nothing can be claimed. */
  isJudging(): boolean;
  /** Puts a loader in the counter's place until the gift service has answered again. */
  setShowLoader(isShown: boolean): void;
  askAgain(): void;
  answerCount(): number;
  /** The variants that are being claimed: tile and sheet both have a button. */
  claims: Set<string>;
}

export const FreeGiftV2Context = createContext<GiftSection | undefined>(undefined);

/** Milliseconds for which the button turns from "Claim" to "Claimed". */
export const TURNING = 1000;
const LOADER_AFTER = 1200;

export interface Claim {
  gift: FreeGiftItem;
  /** The cart's rules know a gift's line by the first one. */
  attributes: Attribute[];
  /** Between the turned button and the add. */
  tileAnimationDuration: number;
  tileAnimationFn?(): void;
  removeHandler?(): void;
}

async function addGift({gift, attributes}: Claim, section: GiftSection): Promise<void> {
  const {onAction, setShowLoader, askAgain, answerCount, claims} = section;
  const answersBefore = answerCount();
  // On a quick network the next answer has come by then, and nothing would take the loader away.
  const loader = setTimeout(() => answerCount() === answersBefore && setShowLoader(true), LOADER_AFTER);
  const {action, params} = addAction(gift.pId, gift.vId, {});
  let answer: CartActionResult | undefined;
  try {
    appStorageApi().getState().setkeyValue('source', 'IPA');
    answer = (await onAction({action, params: {...params, customAttributes: attributes}})) as CartActionResult | undefined;
  } catch (error) {
    console.error('Error adding to cart IPA', error);
  }
  if (answer?.status === 'success') return;
  clearTimeout(loader);
  setShowLoader(false);
  claims.delete(gift.vId);
  askAgain();
  void tell(onAction, answer?.message || SOMETHING_WENT_WRONG);
}

/** Its timers outlive the button: the row is drawn anew whenever the cart changes. */
async function runClaim(claim: Claim, section: GiftSection): Promise<void> {
  const cartId = getCart()?.id;
  await pause(TURNING);
  claim.tileAnimationFn?.();
  await pause(claim.tileAnimationDuration);
  claim.removeHandler?.();
  await untilNoAttempt();
  // After an order or a sign-out the gift would open a cart of its own; the backend may also have given it meanwhile.
  if (getCart()?.id !== cartId || lineIdsByVariant(shopifyCartToLegacyCart()).has(String(claim.gift.vId))) return;
  await addGift(claim, section);
}

export function useClaim(claim: Claim): [isClaimed: boolean, press: () => void] {
  const section = use(FreeGiftV2Context)!;
  const {vId} = claim.gift;
  const [isClaimed, setIsClaimed] = useState(() => section.claims.has(vId));
  const wasPressed = useRef(isClaimed);

  function press(): void {
    if (wasPressed.current || section.isJudging()) return;
    wasPressed.current = true;
    setIsClaimed(true);
    if (section.claims.has(vId)) return;
    section.claims.add(vId);
    // The cart is changing from here on: an order that did not wait would go without the gift.
    runMutation(['cart-gift'], () => runClaim(claim, section))
      .catch((error) => console.error('Error adding to cart IPA', error))
      .finally(() => section.claims.delete(vId));
  }

  return [isClaimed, unlessOrdering(press)];
}
