/** Where the cart goes, while addresses are chosen, saved and corrected. */
import {type RefObject, useEffect, useRef} from 'react';
import {reloadAddressBook, useAddressBook} from '#/commerce/addresses/book/address-book';
import {useAreAddressesAwaited} from '#/commerce/addresses/book/awaited';
import {type CustomerAddressNode, formatMailingAddressInput} from '#/commerce/addresses/book/mailing-address';
import type {DeliveryAddressResult} from '#/commerce/cart/buyer';
import {type AddressOnCart, addressText} from '#/commerce/cart/delivery-address';
import {getCart, getLegacyCart} from '#/commerce/cart/stored-cart';
import {extractShopifyId} from '#/commerce/shop/ids';
import type {DeliveryAddress, LegacyCart} from '#/commerce/types';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {isMapFlow} from '../../addresses/flow';
import {type AddressBook, reportPlace, useIsAddressOnItsWay} from '../../cart/address/address-upkeep';
import {isPaymentAwaited, isStillUnpaid} from '../../cart/gifts/unpaid-cart';
import type {Asked} from './next-step';

const fieldsOf = (address: object | null | undefined): number => Object.keys(address ?? {}).length;

type SavedAddresses = Pick<AddressBook, 'addressList' | 'defaultAddressID'>;

/** The address that the cart is to get: the default one where it has none, or what the shopper has made of its own since. */
function addressFor(
  cart: LegacyCart,
  {addressList = [], defaultAddressID}: SavedAddresses,
  put: AddressOnCart | null | undefined,
): CustomerAddressNode | undefined {
  // The page has not got its cart yet.
  if (!cart.id) return undefined;
  const saved = addressList.map(({node}) => node);
  const standard = saved.find(({id}) => id === defaultAddressID);
  if (fieldsOf(cart.shippingAddress) <= 1) return standard;
  if (put?.cartId !== cart.id) return undefined;
  const own = saved.find(({id}) => extractShopifyId(id) === put?.address);
  if (!own) return standard;
  return addressText(own) === put?.text ? undefined : own;
}

/** A page shows the cart as it was when it opened: the cart may have got an address on another one since. */
function lacksStoredAddress(cart: LegacyCart): boolean {
  const stored = getLegacyCart();
  return stored?.id === cart.id && fieldsOf(cart.shippingAddress) <= 1 && fieldsOf(stored?.shippingAddress) > 1;
}

/** After a save for the cart the address card selects the new address itself. */
const useIsLeftToCard = (): boolean => useAppStorage(({setCartAddress}) => setCartAddress === true) && !isMapFlow();

/** The account's. An older list lacks the address that was saved for the cart. */
export function useSavedAddresses(): Asked {
  const {isMissing, isAwaited, isOutdated, isLoading} = useAddressBook();
  const lacksNewAddress = useIsLeftToCard() && isOutdated;
  const hasFailed = isMissing || (lacksNewAddress && !isLoading);
  return {answer: hasFailed ? 'missing' : isAwaited || lacksNewAddress ? 'awaited' : 'known', askAgain: reloadAddressBook};
}

/**
 * Keeps the account's address on the cart as it is in the account. When the store has not answered, an order would go to the
 * earlier address. `due` holds the one that the cart has yet to get.
 */
export function useAccountAddressOnCart(
  cart: LegacyCart,
  book: SavedAddresses,
  addToCart: (address: DeliveryAddress) => Promise<DeliveryAddressResult | null>,
  show: () => void,
): Asked & {due: RefObject<CustomerAddressNode | undefined>} {
  const put = useAppStorage(({addressOnCart}) => addressOnCart as AddressOnCart | null | undefined);
  const isLeftToCard = useIsLeftToCard();
  const areAwaited = useAreAddressesAwaited();
  const isBehind = lacksStoredAddress(cart);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each time that the page is behind
  useEffect(() => {
    if (isBehind) show();
  }, [isBehind]);
  const address = isBehind ? undefined : addressFor(cart, book, put);
  const due = useRef<CustomerAddressNode>(undefined);
  const send = async (chosen: CustomerAddressNode) => {
    void reportPlace(chosen);
    // The account can tell of a change while the shopper pays, and of another before that has ended.
    const isUnpaid = await isStillUnpaid(cart.id);
    if (!due.current || addressText(due.current) !== addressText(chosen)) return;
    const result = isUnpaid ? await addToCart(formatMailingAddressInput(chosen)) : null;
    const isRefused = Boolean(result?.userErrors?.length);
    // A cart that was ordered meanwhile needs no address.
    if (!result?.cart && !isRefused && getCart()?.id === cart.id) throw new Error(result?.error ?? 'The store has not answered');
  };
  // A press asks what has become of the payment, so nothing may take the place of "Place Order".
  const mayBePaid = useAppStorage(isPaymentAwaited);
  // An address that the store refuses is not sent again.
  const question = address && !isLeftToCard && !mayBePaid && {cartId: cart.id, text: addressText(address)};
  const {isLoading, askAgain} = useAnswer(question, () => send(address!), 'The cart did not get its address:');
  due.current = mayBePaid || isLoading || askAgain ? address : undefined;
  const isOnItsWay = useIsAddressOnItsWay() || isLoading || (isLeftToCard && Boolean(address));
  const hasAddress = book.addressList && fieldsOf(cart.shippingAddress) > 0;
  const settled = areAwaited ? 'awaited' : 'known';
  const answer = isOnItsWay ? 'awaited' : !hasAddress ? 'none' : askAgain ? 'missing' : settled;
  return {answer, askAgain, due};
}
