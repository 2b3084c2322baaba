/** The backend keeps a record for each address of the customer's account, with what the account cannot hold. */
import type {AddressEdge} from '#/commerce/addresses/book/mailing-address';
import {addressText} from '#/commerce/cart/delivery-address';
import {extractShopifyId} from '#/commerce/shop/ids';
import {fullName} from '#/corvana-core/state/user';
import type {AppUser} from '#/corvana-core/types';
import {readTime} from '#/platform/time';
import {joinParts} from '#/platform/values';

type Text = string | null;

interface GeocodedAddress {
  formatted_address?: string;
  latitude?: number | string;
  longitude?: number | string;
}

export interface AddressListData {
  address_id?: number | null;
  customer_id?: number | string;
  is_default?: boolean;
  house_or_flat_number?: Text;
  building_number?: Text;
  area?: Text;
  landmark?: Text;
  pincode?: Text;
  /** "0" or empty while no position is known. */
  latitude?: string;
  longitude?: string;
  city?: Text;
  state?: Text;
  geocoded_address?: GeocodedAddress;
  selectedAddressId?: number | null;
  contact_details?: {name?: Text; email?: Text; phone?: Text; petName?: Text};
  /** The position has been confirmed on the map. */
  is_confirmed?: boolean;
  address_type?: Text;
  /** The number of the account's address: records are matched, read, changed and deleted by it. */
  shopify_address_id?: number | string | null;
  /** Empty for an address that the backend does not know yet. */
  createdAt?: string;
  updatedAt?: string;
  /** Set by the app: the step (`takeStep`) at which the record was asked for, or saved. Of one address the latest counts. */
  asOf?: number;
  /** Set by the app: the step at which it was saved, until a list that was asked for later has held it. */
  savedAt?: number;
  /** Set by the app: a new one that no list has held yet. */
  isUnlisted?: boolean;
}

export type AddressId = AddressListData['shopify_address_id'];

export const hasFields = (record: object | null | undefined): boolean => Object.keys(record ?? {}).length > 0;

/** The backend writes some as numbers and some as texts. */
export const isSameId = (one: AddressId, other: AddressId): boolean => Boolean(one) && Number(one) === Number(other);

export const findRecord = (records: AddressListData[], id: AddressId): AddressListData | undefined =>
  records.find((record) => isSameId(record.shopify_address_id, id));

export function convertShopifyAddressToAddressListData(
  {node}: AddressEdge,
  customer: AppUser,
  isDefault = false,
): AddressListData {
  const id = extractShopifyId(node.id);
  return {
    address_id: id,
    shopify_address_id: id,
    customer_id: customer.id,
    is_default: isDefault,
    house_or_flat_number: node.address1,
    building_number: node.address2,
    pincode: node.zip,
    city: node.city,
    state: node.province,
    ...{area: '', landmark: '', latitude: '', longitude: '', createdAt: '', updatedAt: ''},
    selectedAddressId: null,
    geocoded_address: {latitude: 0, longitude: 0, formatted_address: joinParts(node.formatted ?? [])},
    contact_details: {
      name: fullName(node) || fullName(customer),
      email: customer.email,
      phone: node.phone || customer.phone,
      petName: '',
    },
    is_confirmed: false,
    address_type: 'Home',
  };
}

/** The account says which addresses there are: a record without one is left out, an address without a record gets one. */
export function joinRecords(account: AddressEdge[], known: AddressListData[], customer: AppUser, defaultId?: AddressId) {
  return account.map((edge) => {
    const id = extractShopifyId(edge.node.id);
    return findRecord(known, id) ?? convertShopifyAddressToAddressListData(edge, customer, isSameId(id, defaultId));
  });
}

/** Those whose addresses the account has as it had them when they were read. */
export function unchangedRecords(records: AddressListData[], before: AddressEdge[], now: AddressEdge[]): AddressListData[] {
  const textsIn = (account: AddressEdge[]) => new Map(account.map(({node}) => [extractShopifyId(node.id), addressText(node)]));
  const [earlier, present] = [before, now].map(textsIn);
  return records.filter(({shopify_address_id: id}) => earlier!.get(Number(id)) === present!.get(Number(id)));
}

const timeOf = ({createdAt}: AddressListData) => (createdAt && readTime(createdAt).valueOf()) || 0;

export const newestFirst = (records: AddressListData[]): AddressListData[] =>
  [...records].sort((one, other) => timeOf(other) - timeOf(one));

export function needsGeocoding({latitude, longitude}: AddressListData): boolean {
  const [north, east] = [latitude, longitude].map((degrees) => String(degrees).trim());
  return north === east && (north === '0' || north === '');
}

export const formatAddress = (record: AddressListData): string =>
  joinParts([record.house_or_flat_number, record.building_number, record.area, record.city, record.state, record.pincode]);
