/** The maps' web services, which turn positions into addresses and back. A failure is an empty answer. */
import {getOption} from '#/corvana-core/settings/build-config';
import {serviceKey} from '#/corvana-core/settings/keys';
import {type RequestOptions, request} from '#/platform/http';
import type {Position} from '#/platform/location';

/**
 * One part of an address. It can carry several types, so it is looked up by whether types includes
 * the wanted one.
 */
interface AddressComponent {
  long_name?: string;
  types?: string[];
}

export interface MapsPlace {
  formatted_address?: string;
  address_components?: AddressComponent[];
  geometry?: {location?: {lat?: number; lng?: number}};
}

/**
 * The tuple says that there is at least one result, so results[0] needs no check. geocode keeps
 * this promise by answering undefined for an empty list.
 */
export interface GeocodingReply {
  results: [MapsPlace, ...MapsPlace[]];
}

export interface Prediction {
  place_id?: string;
  description?: string;
  structured_formatting?: {main_text?: string; secondary_text?: string};
}

export interface AutocompleteReply {
  predictions?: Prediction[];
}

export type LocationAddressDetails = Partial<
  Record<'city' | 'state' | 'pincode' | 'streetName' | 'houseNumber' | 'buildingNumber' | 'formattedAddress' | 'area', string>
>;

/** `service` is "geocode", "place/details" or "place/autocomplete". Rejects on a failure. */
export async function askMaps<Reply>(
  method: 'GET' | 'POST',
  service: string,
  {query, ...options}: RequestOptions,
): Promise<Reply> {
  // The service becomes part of the path: "place/details" gives "/maps/api/place/details/json"
  // after the base URL.
  const address = `${getOption('mapsBaseUrl')}/maps/api/${service}/json`;
  // The key is spread in last, so a caller's query cannot replace it.
  return (await request<Reply>(method, address, {...options, query: {...query, key: serviceKey('mapsApiKey')}})).data;
}

/**
 * Both a failed request and a reply without results end as undefined. onError hears only of the
 * failure, so a caller that must tell the two apart has to pass it.
 */
async function geocode(query: Record<string, string>, onError?: (error: unknown) => void): Promise<GeocodingReply | undefined> {
  try {
    const reply = await askMaps<Partial<GeocodingReply> | null>('GET', 'geocode', {query});
    // The cast holds because the length has just been checked.
    return reply?.results?.length ? (reply as GeocodingReply) : undefined;
  } catch (error) {
    onError?.(error);
    return undefined;
  }
}

export const fetchAddress = (latitude: number, longitude: number) => geocode({latlng: `${latitude},${longitude}`});

export const getLatLongFromFormattedAddress = (address: string, onError?: (error: unknown) => void) =>
  geocode({address}, onError);

/**
 * Unlike the geocoding calls, this answers one place under result. A failure becomes undefined
 * without being reported.
 */
export const getLatLongFromPlaceId = (placeId: string | undefined): Promise<{result?: MapsPlace} | undefined> =>
  askMaps<{result?: MapsPlace}>('GET', 'place/details', {query: {place_id: placeId}}).catch(() => undefined);

/**
 * Takes undefined, so a missing result can be passed straight in. Either coordinate can then be
 * undefined, while a real 0 is kept; check for undefined, not for falsy values.
 */
export const positionOf = (place: MapsPlace | undefined): Partial<Position> => ({
  latitude: place?.geometry?.location?.lat,
  longitude: place?.geometry?.location?.lng,
});

/**
 * Makes a reader for one type of component. The first component with that type gives its long
 * name; no list, or no match, gives undefined.
 */
const picker = (type: string) => (components: AddressComponent[] | undefined) =>
  components?.find(({types}) => types?.includes(type))?.long_name;

export const getPostalCodeOfTheLocation = picker('postal_code');
export const getCityOfTheLocation = picker('locality');
export const getStateOfTheLocation = picker('administrative_area_level_1');
export const getCountryOfTheLocation = picker('country');
export const getStreetNameOfTheLocation = picker('route');
export const getBuildingNumberOfTheLocation = picker('street_number');
const getNeighbourhood = picker('neighborhood');

/**
 * The comma is there even when a part is missing: a city "Kolkata" alone gives "Kolkata, ", and
 * neither gives ", ". The answer is therefore never empty.
 */
export const getAreaOfTheLocation = (components: AddressComponent[] | undefined): string =>
  `${getCityOfTheLocation(components) ?? ''}, ${getNeighbourhood(components) ?? ''}`;

/**
 * Parts that the place lacks stay undefined, except area, which is always a string. houseNumber
 * and buildingNumber are both read from the street number.
 */
export const detailsOf = ({address_components: parts, formatted_address}: MapsPlace): LocationAddressDetails => ({
  city: getCityOfTheLocation(parts),
  state: getStateOfTheLocation(parts),
  pincode: getPostalCodeOfTheLocation(parts),
  streetName: getStreetNameOfTheLocation(parts),
  houseNumber: getBuildingNumberOfTheLocation(parts),
  buildingNumber: getBuildingNumberOfTheLocation(parts),
  formattedAddress: formatted_address,
  area: getAreaOfTheLocation(parts),
});
