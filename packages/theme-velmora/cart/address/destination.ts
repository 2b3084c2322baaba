/**
 * Where the cart goes, in the form flow: to the shopper's latest choice, as the account has it now. What the cart has yet to get
 * follows from that choice and the account's list alone.
 */
import {knownAddresses, useAddressBook} from '#/commerce/addresses/book/address-book';
import {type AddressBook, type CustomerAddressNode, formatMailingAddressInput} from '#/commerce/addresses/book/mailing-address';
import {addCartDeliveryAddress} from '#/commerce/cart/buyer';
import {addressText, choiceForCart, wantOnCart} from '#/commerce/cart/delivery-address';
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

function dueIn(state: AppStorageState, book?: AddressBook): CustomerAddressNode | undefined {
  // An address that was saved for the cart is selected by the card, as soon as the list has it.
  if (!state.shopifyCart || !book || state.setCartAddress === true || isMapFlow()) return undefined;
  const saved = book.addresses?.edges.map(({node}) => node) ?? [];
  const standard = saved.find(({id}) => id === book.defaultAddress?.id);
  const choice = choiceForCart(state);
  const chosen = saved.find(({id}) => extractShopifyId(id) === choice?.address);
  const isOnCart = !choice?.address || (chosen && addressText(chosen) === choice.text);
  // The default one takes the place of one that was deleted.
  const due = hasAddress(state.checkout as LegacyCart | null) && isOnCart ? undefined : (chosen ?? standard);
  return due && requestOf(due) !== refused ? due : undefined;
}

/** The saved address that the cart has yet to get. */
export const dueAddress = (): CustomerAddressNode | undefined => dueIn(appStorageApi().getState(), knownAddresses());

export function useDueAddress(): CustomerAddressNode | undefined {
  const {book} = useAddressBook();
  return useAppStorage((state) => dueIn(state, book));
}

/** Rejects when the cart has not got it for want of an answer. */
export async function sendDueAddress(): Promise<void> {
  const address = dueAddress();
  if (!address) return;
  const request = requestOf(address);
  const wanted = formatMailingAddressInput(address) as DeliveryAddress;
  const {cart, userErrors, error} = await addCartDeliveryAddress(wanted, wantOnCart(address));
  if (userErrors?.length) refused = request;
  else if (!cart && dueAddress()) throw new Error(error ?? 'The store has not answered');
}
