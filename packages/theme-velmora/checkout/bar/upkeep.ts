/** What the bar looks after while it stands, so that the cart is fit for an order. */
import {useEffect, useRef} from 'react';
import type {DeliveryAddress, LegacyCart} from '#/commerce/types';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {OnAction} from '#/corvana-core/types';
import {useIsFocused} from '#/platform/navigation';
import {trackBoth} from '../../analytics/track';
import {feesKey, fetchFees, useOrderFees} from '../../cart/fees';
import {linesOf} from '../../cart/figures';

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

/** `address` is the customer's default one. */
export function useDefaultAddressOnCart(
  cart: LegacyCart,
  address: DeliveryAddress | undefined,
  addToCart: (address: DeliveryAddress) => Promise<unknown>,
): void {
  const isMissing = Boolean(cart.id) && fieldsOf(cart.shippingAddress) <= 1;
  // biome-ignore lint/correctness/useExhaustiveDependencies: an address that the store refuses brings a new cart too, and is not sent again
  useEffect(() => {
    if (!isMissing || !address) return;
    const {address1, address2, city, countryCodeV2, firstName, lastName, phone, provinceCode, zip} = address;
    void addToCart({
      address1,
      address2,
      city,
      countryCode: countryCodeV2 as string,
      firstName,
      lastName,
      phone,
      provinceCode,
      zip,
    });
  }, [isMissing, address, cart.id]);
}
