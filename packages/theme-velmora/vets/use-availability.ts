/*
 * Fetches the short text on a vet service's card and returns only its description, or undefined
 * while there is none.
 */
import {GET_SHORT_DESCRIPTION, healthcare} from '../backend/vets';
import {BLOCK_TO_API_IDENTIFIER_MAPPING, type ServiceKind} from './constants';
import type {LocationTriple} from './location';
import {useCachedAnswer} from './use-cached-answer';

interface Shopper {
  addressList?: unknown;
  defaultAddressID?: string;
  isLoggedin: boolean;
  user: unknown;
}

/** The words of a card's badge. With `shopper` the backend also looks at their addresses. */
export function useAvailability(kind: ServiceKind | undefined, location: LocationTriple, shopper?: Shopper, enabled = true) {
  const {latitude, longitude, postalCode} = location;
  // Each value the answer may depend on joins the query key, so signing in or changing the address
  // list asks again. Without a shopper nothing is added, and the request goes out with both
  // address arguments undefined.
  const ofShopper = shopper ? [shopper.addressList, shopper.defaultAddressID, shopper.isLoggedin, shopper.user] : [];
  const identifier = kind && BLOCK_TO_API_IDENTIFIER_MAPPING[kind];
  const {answer} = useCachedAnswer(
    [GET_SHORT_DESCRIPTION, kind, latitude, longitude, postalCode, ...ofShopper],
    () =>
      healthcare.getShortDescription(
        identifier,
        latitude,
        longitude,
        postalCode,
        shopper?.addressList,
        shopper?.defaultAddressID,
      ),
    enabled,
  );
  return answer?.data?.description;
}
