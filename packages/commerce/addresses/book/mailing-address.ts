import type {DeliveryAddress} from '../../types';

export type AddressRecord = DeliveryAddress & {
  /** Of an address that is saved already. */
  id?: string;
  /** Lines as an envelope has them. */
  formatted?: string[];
  email?: string;
};

/** A saved address as the store lists it. */
export interface CustomerAddressNode extends AddressRecord {
  id: string;
  country?: string | null;
  countryCodeV2?: string | null;
  province?: string | null;
}

export interface AddressEdge {
  node: CustomerAddressNode;
}

/** What the store answers of a customer when it is asked for the addresses. */
export interface AddressBook {
  defaultAddress?: {id: string} | null;
  addresses?: {edges: AddressEdge[]};
}

/** What a form says of an address; `id` and `email` are those of `owner`, and absent where it has none. */
export function typedAddress(address: AddressRecord, {id, email}: AddressRecord = address): AddressRecord {
  const {address1, address2, city, company, country, firstName, lastName, phone, province, zip} = address;
  const fields = {address1, address2, city, company, country, firstName, lastName, phone, province, zip};
  return {...(id && {id}), ...(email && {email}), ...fields};
}

/** An address as the cart takes it. */
export function formatMailingAddressInput<Address extends AddressRecord | null | undefined>(
  address: Address,
): AddressRecord | Address {
  if (!address || Object.keys(address).length === 0) return address;
  return {
    ...typedAddress(address),
    countryCode: address.countryCode || (address.countryCodeV2 as string | undefined),
    provinceCode: address.provinceCode || (address.provinceCodeV2 as string | undefined),
  };
}
