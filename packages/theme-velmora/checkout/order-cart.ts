/** The cart on which an order is placed. In the form flow it carries its own address; in the map flow it gets the chosen one. */
import type {DeliveryAddress, LegacyCart} from '#/commerce/types';
import {isMapFlow} from '../addresses/flow';
import type {AddressListData} from '../addresses/records/record';

type ChosenAddress = Partial<AddressListData>;

const trimmed = (text: unknown) => String(text ?? '').trim();

function streetLines({house_or_flat_number, building_number, area, landmark}: ChosenAddress) {
  const [house, building] = [trimmed(house_or_flat_number), trimmed(building_number)];
  const line = building ? `${house}, ${building}` : house;
  if (line === trimmed(area)) return {address1: house, address2: building};
  return {address1: line, address2: trimmed(landmark) ? `${trimmed(area)}, landmark: ${trimmed(landmark)}` : trimmed(area)};
}

export function shippingAddressOf(record: ChosenAddress): DeliveryAddress {
  const name = trimmed(record.contact_details?.name);
  const [firstName = '', ...lastNames] = name.split(' ');
  const [latitude, longitude] = [record.latitude, record.longitude].map((text) => Number.parseFloat(String(text)));
  return {
    ...streetLines(record),
    city: trimmed(record.city),
    company: null,
    country: 'India',
    countryCodeV2: 'IN',
    firstName,
    lastName: lastNames.join(' ').trim(),
    id: '',
    latitude,
    longitude,
    name,
    phone: trimmed(record.contact_details?.phone),
    province: record.state ?? '',
    provinceCode: '',
    zip: trimmed(record.pincode),
    LATITUDE: latitude || 0,
    LONGITUDE: longitude || 0,
  };
}

export const orderCartOf = (cart: LegacyCart, chosen: ChosenAddress | null | undefined): LegacyCart =>
  isMapFlow() && chosen ? {...cart, shippingAddress: shippingAddressOf(chosen)} : cart;

/** The map flow starts with an empty record, and keeps it while the list of addresses is slow or fails. */
export const lacksAddress = (chosen: ChosenAddress | null | undefined): boolean =>
  isMapFlow() && !(trimmed(chosen?.pincode) && trimmed(chosen?.house_or_flat_number) + trimmed(chosen?.area));
