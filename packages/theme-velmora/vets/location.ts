/** Where the shopper is, as the vet services want to know it. */
import {useLocalCart} from '#/commerce/cart-page/local-cart';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import type {Action} from '#/corvana-core/types';
import {useEddPinCode} from '../delivery/promise';

type Figure = string | number | null | undefined;

export interface LocationTriple {
  latitude?: string;
  longitude?: string;
  postalCode?: string | number;
}

type CartWithAddress = {shippingAddress?: {latitude?: Figure; longitude?: Figure; zip?: Figure} | null};
type DevicePlace = {latitude?: Figure; longitude?: Figure; postalCode?: Figure};

/** Each of the three by itself: the cart's address comes first. */
export function getLatLonPincode(
  savedPincode: Figure,
  cart: CartWithAddress | null | undefined,
  state: DevicePlace,
): LocationTriple {
  const address = cart?.shippingAddress;
  return {
    latitude: (address?.latitude ?? state.latitude)?.toString(),
    longitude: (address?.longitude ?? state.longitude)?.toString(),
    postalCode: address?.zip ?? savedPincode ?? state.postalCode ?? undefined,
  };
}

export function useLocationTriple(): LocationTriple {
  const [savedPincode] = useEddPinCode();
  const {cart} = useLocalCart();
  const latitude = useAppStorage((state) => state.latitude as Figure);
  const longitude = useAppStorage((state) => state.longitude as Figure);
  const postalCode = useAppStorage((state) => state.postalCode as Figure);
  return getLatLonPincode(savedPincode, cart, {latitude, longitude, postalCode});
}

/** The web pages expect all three, also when one is unknown. */
export const locationQuery = (latitude: Figure, longitude: Figure, pincode: Figure) => ({
  pincode: pincode ?? '',
  latitude: latitude ?? '',
  longitude: longitude ?? '',
});

/** The link's own members stay as they are written, but for the empty ones. */
export function addLatLonPincodeToUrl(link: string, latitude: Figure, longitude: Figure, pincode: Figure): string {
  const [address, query = ''] = link.split('?');
  const members = new Map<string, string>();
  for (const piece of query.split('&')) {
    const [name, value] = piece.split('=');
    if (name && value) members.set(name, value);
  }
  for (const [name, value] of Object.entries(locationQuery(latitude, longitude, pincode))) {
    members.set(name, encodeURIComponent(value));
  }
  return `${address}?${[...members].map((pair) => pair.join('=')).join('&')}`;
}

/** A copy of a block's action; the web page that it opens learns the location. */
export function withLocation(action: Action | undefined, {latitude, longitude, postalCode}: LocationTriple): Action {
  const copy: Action = JSON.parse(JSON.stringify(action ?? {}));
  const link = copy.params?.pageData;
  if (typeof link !== 'string' || !link) return copy;
  return {...copy, params: {...copy.params, pageData: addLatLonPincodeToUrl(link, latitude, longitude, postalCode)}};
}
