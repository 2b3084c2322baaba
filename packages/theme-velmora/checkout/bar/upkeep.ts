/** What the bar looks after while it stands, so that the cart is fit for an order. */
import {useEffect, useRef} from 'react';
import {type CustomerAddressNode, formatMailingAddressInput} from '#/commerce/addresses/book/mailing-address';
import {cartBuyerIdentityUpdate, type DeliveryAddressResult} from '#/commerce/cart/buyer';
import {type AddressOnCart, addressText} from '#/commerce/cart/delivery-address';
import {getCart, getLegacyCart} from '#/commerce/cart/stored-cart';
import {extractShopifyId} from '#/commerce/shop/ids';
import {currentToken} from '#/commerce/sign-in/renewal';
import type {DeliveryAddress, LegacyCart} from '#/commerce/types';
import {appStorageApi, useAppStorage} from '#/corvana-core/state/app-storage';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {getUser, useIsSignedIn} from '#/corvana-core/state/user';
import type {OnAction} from '#/corvana-core/types';
import {useIsFocused, useReturn} from '#/platform/navigation';
import {useIsMutating} from '#/platform/query';
import {isMapFlow} from '../../addresses/flow';
import {trackBoth} from '../../analytics/track';
import {type AddressBook, reportPlace} from '../../cart/address/address-upkeep';
import {feesKey, fetchFees, useOrderFees} from '../../cart/fees';
import {linesOf} from '../../cart/figures';
import {useAttempt} from '../attempt/state';

export const fieldsOf = (address: object | null | undefined): number => Object.keys(address ?? {}).length;

/** A sign-in that began at the bar is counted once, when the cart opens after it. */
export function useSignUpEvent(isLoggedin: boolean): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: when the bar first shows
  useEffect(() => {
    if (!isLoggedin) return;
    if (appStorageApi().getState().onboardingStartPage === 'Cart') trackBoth('sign_up', {source: 'Cart'});
    appStorageApi().setState({onboardingStartPage: null});
  }, []);
}

/**
 * A sign-in tells the store whose the cart is, and goes on when that fails. The bar would then ask a customer to log in who has
 * just done so: where the store does not answer, they can have it told again.
 */
export function useCustomerOnCart({id, email}: LegacyCart, show: () => void): {isOnTheWay: boolean; tellAgain?(): void} {
  const isSignedIn = useIsSignedIn();
  const isFocused = useIsFocused();
  const isUnknown = isSignedIn && isFocused && Boolean(id) && !email;
  const tell = async () => {
    const {email, phone} = getUser() ?? {};
    if (await cartBuyerIdentityUpdate({customerAccessToken: await currentToken(), email, phone})) show();
  };
  const {isLoading, askAgain} = useAnswer(isUnknown && {id}, tell, 'The store was not told whose the cart is:');
  return {isOnTheWay: isLoading, tellAgain: askAgain};
}

/**
 * A change of the cart that is on its way may still fail, and so may the look at what has become of it. The shopper learns that
 * before they can order. An attempt looks by itself.
 */
export function useIsCartChanging(): boolean {
  const requests = useIsMutating({predicate: ({options}) => /cart/i.test(String(options.mutationKey?.[0]))});
  const isPlacing = useAttempt((state) => state.isRunning);
  return requests > 0 && !isPlacing;
}

/** The price summary asks for the fees, but under a long cart it is drawn only when the shopper scrolls to it. */
export function useFeesOf(cart: LegacyCart): void {
  const key = linesOf(cart).length > 0 ? feesKey(cart) : undefined;
  const isAsked = useOrderFees(({askedFor}) => askedFor === key);
  const isFocused = useIsFocused();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key stands for the cart
  useEffect(() => {
    if (!key || isAsked || !isFocused) return;
    const timer = setTimeout(() => useOrderFees.getState().askedFor !== key && fetchFees(cart));
    return () => clearTimeout(timer);
  }, [key, isAsked, isFocused]);
  const hasFailed = useOrderFees((fees) => fees.hasFailed);
  useReturn(key && hasFailed ? () => void fetchFees(cart) : undefined);
}

/** A line whose product is gone has no price, and would hold up the order for good. */
export function useLinesWithoutVariantRemoved(cart: LegacyCart, onAction: OnAction): void {
  const tried = useRef(new Set<string>());
  useEffect(() => {
    for (const {id, variant} of linesOf(cart)) {
      if (variant?.price || tried.current.has(id)) continue;
      tried.current.add(id);
      const nothing = {node: {id: null}};
      const params = {lineItemId: String(id), product: nothing, variant: nothing, quantity: 0, updateCartPageStateRequired: true};
      onAction({action: 'UPDATE_CART_V2', params}).catch((error) => console.error('A line without a product stays:', error));
    }
  }, [cart, onAction]);
}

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
export const useIsLeftToCard = (): boolean => useAppStorage(({setCartAddress}) => setCartAddress === true) && !isMapFlow();

interface AddressOnItsWay {
  isOnTheWay: boolean;
  /** When the store has not answered: an order would go to the earlier address. */
  sendAgain?(): void;
}

/** Keeps the account's address on the cart as it is in the account. */
export function useAccountAddressOnCart(
  cart: LegacyCart,
  book: SavedAddresses,
  addToCart: (address: DeliveryAddress) => Promise<DeliveryAddressResult | null>,
  show: () => void,
): AddressOnItsWay {
  const put = useAppStorage(({addressOnCart}) => addressOnCart as AddressOnCart | null | undefined);
  const isLeftToCard = useIsLeftToCard();
  const isBehind = lacksStoredAddress(cart);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each time that the page is behind
  useEffect(() => {
    if (isBehind) show();
  }, [isBehind]);
  const address = isBehind ? undefined : addressFor(cart, book, put);
  const send = async (chosen: CustomerAddressNode) => {
    void reportPlace(chosen);
    const result = await addToCart(formatMailingAddressInput(chosen));
    const isRefused = Boolean(result?.userErrors?.length);
    // A cart that was ordered meanwhile needs no address.
    if (!result?.cart && !isRefused && getCart()?.id === cart.id) throw new Error(result?.error ?? 'The store has not answered');
  };
  // An address that the store refuses is not sent again.
  const question = address && !isLeftToCard && {cartId: cart.id, text: addressText(address)};
  const {isLoading, askAgain} = useAnswer(question, () => send(address!), 'The cart did not get its address:');
  return {isOnTheWay: isLoading || (isLeftToCard && Boolean(address)), sendAgain: askAgain};
}
