/**
 * Where the cart goes, in the form flow: to the shopper's latest choice, as the account has it now. What the cart has yet to get
 * follows from that choice and the account's list alone.
 */
import {isCorrected, knownAddresses, reloadAddressBook, useAddressBook} from '#/commerce/addresses/book/address-book';
import {type AddressBook, type CustomerAddressNode, formatMailingAddressInput} from '#/commerce/addresses/book/mailing-address';
import {addCartDeliveryAddress} from '#/commerce/cart/buyer';
import {type AddressOnCart, addressText, choiceForCart, noteChoice} from '#/commerce/cart/delivery-address';
import {getCart} from '#/commerce/cart/stored-cart';
import {extractShopifyId} from '#/commerce/shop/ids';
import type {DeliveryAddress, LegacyCart} from '#/commerce/types';
import {appStorageApi, useAppStorage} from '#/corvana-core/state/app-storage';
import type {AppStorageState} from '#/corvana-core/types';
import {isMapFlow} from '../../addresses/flow';
import {reportPlace} from './address-upkeep';

/** A cart can have a country alone. */
export const hasAddress = (cart: LegacyCart | null): boolean => Object.keys(cart?.shippingAddress ?? {}).length > 1;

/** One was saved for the cart, and is the default one by now. The address card selects it, as soon as the list has it. */
export const isLeftToCard = ({setCartAddress}: AppStorageState): boolean => setCartAddress === true && !isMapFlow();

/** One address for one cart. */
const requestOf = (address: CustomerAddressNode) => `${getCart()?.id}\n${addressText(address)}`;

/** The store would refuse it again. */
let refused: string | undefined;

const isOnCart = (address: CustomerAddressNode, choice: AddressOnCart | undefined): boolean =>
  extractShopifyId(address.id) === choice?.address && addressText(address) === choice.text;

function dueIn(state: AppStorageState, book?: AddressBook): CustomerAddressNode | undefined {
  if (!state.shopifyCart || !book || isMapFlow()) return undefined;
  const saved = book.addresses?.edges.map(({node}) => node) ?? [];
  const standard = saved.find(({id}) => id === book.defaultAddress?.id);
  const choice = choiceForCart(state);
  const chosen = isLeftToCard(state) ? standard : saved.find(({id}) => extractShopifyId(id) === choice?.address);
  // What the cart has without a choice of a saved address is left alone.
  const isRight = chosen ? isOnCart(chosen, choice) : !choice?.address;
  // The default one takes the place of one that was deleted.
  const due = isRight && hasAddress(state.checkout as LegacyCart | null) ? undefined : (chosen ?? standard);
  return due && requestOf(due) !== refused ? due : undefined;
}

/** The saved address that the cart has yet to get. */
export const dueAddress = (): CustomerAddressNode | undefined => dueIn(appStorageApi().getState(), knownAddresses());

export function useDueAddress(): CustomerAddressNode | undefined {
  const {book} = useAddressBook();
  return useAppStorage((state) => dueIn(state, book));
}

/**
 * Another tab of the browser can have brought the cart a new or corrected address, of which this one's list does not know: what
 * would change that is read again first. Rejects when it was not, unless the cart still has what was corrected here.
 */
export async function readDisputedAddress(): Promise<void> {
  const choice = choiceForCart();
  const isOnItsWay = choice?.text === '' && extractShopifyId(dueAddress()?.id) === choice.address;
  if (!choice?.address || isOnItsWay || (await reloadAddressBook())) return;
  if (!isCorrected(choiceForCart()?.text ?? '')) throw new Error('The addresses were not read');
}

/** Rejects when the cart has not got it for want of an answer. */
export async function sendDueAddress(): Promise<void> {
  const address = dueAddress();
  if (!address) return;
  if (choiceForCart()?.text !== '') void reportPlace(address);
  const request = requestOf(address);
  const wanted = formatMailingAddressInput(address) as DeliveryAddress;
  const {cart, userErrors, error} = await addCartDeliveryAddress(wanted, noteChoice(address));
  if (userErrors?.length) refused = request;
  else if (!cart && dueAddress()) throw new Error(error ?? 'The store has not answered');
}
