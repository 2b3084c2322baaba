/** What the backend is sent when an address is saved, from either of the two forms of the map flow. */
import type {Position} from '#/platform/location';
import type {LocationAddressDetails} from '../location/geocoding';
import {trimmed} from '../texts';
import type {AddressId, AddressListData} from './record';

export interface AddressApiBody extends Position {
  customer_id?: number | string;
  is_default?: boolean;
  address_type?: string;
  house_or_flat_number?: string;
  building_number?: string;
  area?: string;
  landmark?: string;
  pincode?: string;
  city?: string;
  state?: string;
  shopify_address_id?: AddressId;
  geocoded_address: Position & {formatted_address?: string};
  contact_details: {name?: string; phone: string; email?: string; petName: string};
}

/** What completes a place on the map. Texts are as they were typed. */
export interface AddressDetailsFormValues {
  houseNumber: string;
  buildingName?: string;
  landMark?: string;
  /** Only for a place without a postal code. */
  pincode?: string;
  receiverName: string;
  /** Ten digits. */
  receiverNumber: string;
  petName?: string;
  addressType?: string;
  isDefault?: boolean;
}

type ManualText = 'pincode' | 'city' | 'state' | 'houseNumber' | 'buildingNumber' | 'streetName' | 'landmark';

/** An address typed field by field. A field that nobody has filled is absent. */
export type ManualAddressForm = Partial<Record<ManualText | 'name' | 'phoneNumber' | 'email' | 'petName', string>> & {
  isDefault?: boolean;
};

export function getApiBodyForFormData(
  details: AddressDetailsFormValues,
  customerId: number | string,
  email: string | null | undefined,
  {latitude, longitude}: Position,
  location: LocationAddressDetails,
  existing: AddressListData,
): AddressApiBody {
  return {
    customer_id: customerId,
    is_default: details.isDefault,
    address_type: details.addressType,
    house_or_flat_number: trimmed(details.houseNumber) || location.houseNumber?.trim(),
    building_number: trimmed(details.buildingName) || trimmed(location.houseNumber),
    area: trimmed(existing.area) || location.formattedAddress?.trim(),
    landmark: details.landMark?.trim(),
    pincode: location.pincode?.trim(),
    city: location.city?.trim(),
    state: location.state,
    latitude,
    longitude,
    shopify_address_id: existing.shopify_address_id,
    geocoded_address: {formatted_address: location.formattedAddress?.trim(), latitude, longitude},
    contact_details: {
      name: details.receiverName.trim(),
      phone: `+91${details.receiverNumber}`,
      email: email?.trim(),
      petName: trimmed(details.petName) || trimmed(existing.contact_details?.petName),
    },
  };
}

export function getApiBodyFromManualData(
  form: ManualAddressForm,
  {latitude, longitude}: Position,
  formattedAddress: string,
  customerId: number | string,
  addressId?: AddressId,
): AddressApiBody {
  return {
    customer_id: customerId,
    is_default: form.isDefault,
    house_or_flat_number: form.houseNumber?.trim(),
    building_number: form.buildingNumber?.trim(),
    area: form.streetName?.trim(),
    landmark: trimmed(form.landmark),
    pincode: form.pincode,
    city: form.city?.trim(),
    state: form.state,
    latitude,
    longitude,
    shopify_address_id: addressId,
    geocoded_address: {formatted_address: formattedAddress.trim(), latitude, longitude},
    contact_details: {
      name: form.name?.trim(),
      phone: `+91${form.phoneNumber}`,
      email: form.email?.trim(),
      petName: trimmed(form.petName),
    },
  };
}

/** The answer to a save holds only the account's address, which lacks what an order needs. */
export const savedRecord = (body: AddressApiBody, id: AddressId): AddressListData => ({
  ...body,
  shopify_address_id: id,
  latitude: String(body.latitude),
  longitude: String(body.longitude),
  is_confirmed: true,
});
