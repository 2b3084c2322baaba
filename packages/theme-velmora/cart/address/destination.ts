/**
 * Where the cart goes, in the form flow: to the shopper's latest choice, as the account has it now. What the cart has yet to get
 * follows from that choice and the account's list alone.
 */
import {knownAddresses, useAddressBook} from '#/commerce/addresses/book/address-book';
import {type AddressBook, type CustomerAddressNode, formatMailingAddressInput} from '#/commerce/addresses/book/mailing-address';
import {addCartDeliveryAddress} from '#/commerce/cart/buyer';
import {addressText, choiceForCart} from '#/commerce/cart/delivery-address';
import {getCart} from '#/commerce/cart/stored-cart';
import {extractShopifyId} from '#/commerce/shop/ids';
import type {DeliveryAddress, LegacyCart} from '#/commerce/types';
import {appStorageApi, useAppStorage} from '#/corvana-core/state/app-storage';
import type {AppStorageState} from '#/corvana-core/types';
import {isMapFlow} from '../../addresses/flow';

/** A cart can have a country alone. */
export const hasAddress = (cart: LegacyCart | null): boolean => Object.keys(cart?.shippingAddress ?? {}).length > 1;

/** One address for one cart. */
const requestOf = (address: CustomerAddressNode) => `${getCart()?.id}\n${addressText(address)}`;

/** The store would refuse it again. */
let refused: string | undefined;

const defaultIn = (book?: AddressBook) => book?.addresses?.edges.find(({node}) => node.id === book.defaultAddress?.id)?.node;

function dueIn(state: AppStorageState, book?: AddressBook): CustomerAddressNode | undefined {
  // An address that was saved for the cart is selected by the card, as soon as the list has it.
  if (!state.shopifyCart || !book || state.setCartAddress === true || isMapFlow()) return undefined;
  const saved = book.addresses?.edges.map(({node}) => node) ?? [];
  const choice = choiceForCart(state);
  const chosen = saved.find(({id}) => extractShopifyId(id) === choice?.address);
  const isOnCart = !choice?.address || (chosen && addressText(chosen) === choice.text);
  // The default one takes the place of one that was deleted.
  const due = hasAddress(state.checkout as LegacyCart | null) && isOnCart ? undefined : (chosen ?? defaultIn(book));
  return due && requestOf(due) !== refused ? due : undefined;
}

const dueAddress = () => dueIn(appStorageApi().getState(), knownAddresses());

/** The saved address that the cart has yet to get, also where the card waits with its selection until no order is prepared. */
export function comingAddress(): CustomerAddressNode | undefined {
  const isLeftToCard = appStorageApi().getState().setCartAddress === true && !isMapFlow();
  return isLeftToCard ? defaultIn(knownAddresses()) : dueAddress();
}

export function useDueAddress(): CustomerAddressNode | undefined {
  const {book} = useAddressBook();
  return useAppStorage((state) => dueIn(state, book));
}

/** Rejects while the cart lacks the address for want of an answer. */
export async function deliverToDue(address: CustomerAddressNode): Promise<void> {
  const request = requestOf(address);
  const isDue = () => {
    const due = dueAddress();
    return due !== undefined && requestOf(due) === request;
  };
  const {cart, userErrors, error} = await addCartDeliveryAddress(formatMailingAddressInput(address) as DeliveryAddress, isDue);
  if (userErrors?.length) refused = request;
  else if (!cart && isDue()) throw new Error(error ?? 'The store has not answered');
}
