/** What the bar knows of the account's addresses, and of the one that the cart has. */
import {useEffect} from 'react';
import {reloadAddressBook, useAddressBook} from '#/commerce/addresses/book/address-book';
import {useAreAddressesAwaited} from '#/commerce/addresses/book/awaited';
import {addressText} from '#/commerce/cart/delivery-address';
import {getLegacyCart} from '#/commerce/cart/stored-cart';
import type {LegacyCart} from '#/commerce/types';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {untilSeen} from '#/platform/app/in-front';
import {isMapFlow} from '../../addresses/flow';
import {useChosenAddress} from '../../addresses/records/chosen';
import {hasAddress, isLeftToCard, readDisputedAddress, sendDueAddress, useDueAddress} from '../../cart/address/destination';
import {isPaymentAwaited, isStillUnpaid} from '../../cart/gifts/unpaid-cart';
import type {Asked} from './next-step';

/** A page shows the cart as it was when it opened: the cart may have got an address on another one since, or in another tab. */
function isAddressBehind({id, shippingAddress = {}}: LegacyCart, stored: LegacyCart | null): boolean {
  const isKnown = !isMapFlow() && stored?.id === id && hasAddress(stored);
  return isKnown && addressText(shippingAddress) !== addressText(stored?.shippingAddress ?? {});
}

/** The account's. An older list lacks the address that was saved for the cart. */
export function useSavedAddresses(): Asked {
  const {isMissing, isAwaited, isOutdated, isLoading} = useAddressBook();
  const lacksNewAddress = useAppStorage(isLeftToCard) && isOutdated;
  const hasFailed = isMissing || (lacksNewAddress && !isLoading);
  // On the map an order can go to an address that was just saved, whatever the account's list says.
  if (useChosenAddress().isUnlisted) return {answer: 'known'};
  return {answer: hasFailed ? 'missing' : isAwaited || lacksNewAddress ? 'awaited' : 'known', askAgain: reloadAddressBook};
}

/** Brings the cart the address that it has yet to get. Until then an order would go to the earlier one. */
export function useAddressOnCart(cart: LegacyCart, hasSaved: boolean, show: () => void): Asked {
  const areAwaited = useAreAddressesAwaited();
  const isBehind = useAppStorage(({checkout}) => isAddressBehind(cart, checkout as LegacyCart | null));
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each time that the page is behind
  useEffect(() => {
    if (isBehind) show();
  }, [isBehind]);
  const due = useDueAddress();
  const send = async () => {
    await untilSeen();
    await readDisputedAddress();
    // The account can tell of a change while the shopper pays.
    if (await isStillUnpaid(getLegacyCart()?.id)) await sendDueAddress();
    show();
  };
  // A press asks what has become of the payment, so nothing may take the place of "Place Order".
  const mayBePaid = useAppStorage(isPaymentAwaited);
  const isLeft = useAppStorage(isLeftToCard);
  const question = due && !isLeft && !mayBePaid && {cart: getLegacyCart()?.id, text: addressText(due)};
  const {isLoading, askAgain} = useAnswer(question, send, 'The cart did not get its address:');
  const settled = areAwaited ? 'awaited' : 'known';
  const answer =
    isLoading || (isLeft && due) ? 'awaited' : !hasSaved || !hasAddress(cart) ? 'none' : askAgain ? 'missing' : settled;
  return {answer, askAgain};
}
