/*
 * Reads and changes a customer's saved addresses for the Storefront API. The mutations share one
 * path: `change` finds the customer of the access token, and the handler finds the address where
 * an id is given. A create or an update then has its input checked by `readAddress`. Nothing is
 * stored while there are errors, so a refused input leaves the address book as it was. The
 * customer object is changed in place, and `defaultAddressId` has to name one of its addresses or
 * be undefined.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import type {Address, Customer} from '../types';
import {changedAddress, mailingAddressAnswer} from './addresses';
import type {CustomerError} from './customer-details';
import {customerAnswer} from './customers';
import {countryCodeOf, countryName, isZipOf, provinceCodeOf, provinceName} from './places';
import type {RootFields, StorefrontRequest} from './schema';
import {refusedToken, withErrors} from './sign-in';
import {customerOfToken} from './tokens';

/** Fills in names and codes of country and province from whichever was given. */
export function readAddress(given: Storefront.MailingAddressInput, known: Omit<Address, 'id'> = {}) {
  const errors: CustomerError[] = [];
  const refuse = (name: string, message: string) => errors.push({code: 'INVALID', field: ['address', name], message});
  // A member that is not given keeps its known value, while null or an empty string clears it.
  const address: Omit<Address, 'id'> = {
    ...known,
    ...Object.fromEntries(Object.entries(given).map(([name, value]) => [name, value || undefined])),
  };

  if (given.country) {
    address.countryCode = countryCodeOf(given.country);
    if (!address.countryCode) refuse('country', 'Country is not supported');
    address.country = address.countryCode && countryName(address.countryCode);
  }
  // A position on the map belongs to one place.
  if ((['address1', 'city', 'zip'] as const).some((name) => address[name] !== known[name])) {
    // This compares merged values, so sending the same city again keeps the position.
    address.latitude = undefined;
    address.longitude = undefined;
  }
  // The country may come from the saved address, so a province or zip sent alone is checked
  // against it.
  const {countryCode} = address;
  // The spread above has cleared the name; the code is a separate member and would stay behind.
  if (given.province === '') address.provinceCode = undefined;
  if (countryCode && given.province) {
    address.provinceCode = provinceCodeOf(countryCode, given.province);
    if (!address.provinceCode) refuse('province', `Province is not valid for ${countryName(countryCode)}`);
    address.province = address.provinceCode && provinceName(countryCode, address.provinceCode);
  }
  // The merged zip is checked, so a new country can refuse a zip saved earlier.
  if (countryCode && address.zip && !isZipOf(countryCode, address.zip)) {
    refuse('zip', `Zip is not valid for ${countryName(countryCode)}`);
  }
  return {address, errors};
}

const unknownAddress = (field: string) => withErrors([{code: 'NOT_FOUND', field: [field], message: 'Address does not exist'}]);

/** A change by the customer of the token, to one of the saved addresses when an id is given. */
function change<Arguments extends {customerAccessToken: string}>(
  apply: (customer: Customer, args: Arguments, request: StorefrontRequest) => unknown,
) {
  return (args: Arguments, request: StorefrontRequest) => {
    const customer = customerOfToken(request.shop, args.customerAccessToken);
    return customer ? apply(customer, args, request) : withErrors([refusedToken]);
  };
}

/**
 * An id without its key becomes NaN, which equals no id, so the address counts as unknown.
 */
const findAddress = ({addresses}: Customer, id: string) => addresses.find((address) => address.id === changedAddress(id));

export function removeAddress(customer: Customer, known: Address): void {
  customer.addresses = customer.addresses.filter((address) => address !== known);
  if (customer.defaultAddressId === known.id) {
    // With 3, 5 and 8 saved and 5 the default, removing 5 makes 8 the default. `Math.max` of
    // nothing is -Infinity, hence the length check below.
    const newest = Math.max(...customer.addresses.map((address) => address.id));
    customer.defaultAddressId = customer.addresses.length > 0 ? newest : undefined;
  }
}

export const addressBookMutations: RootFields<Storefront.Mutation> = {
  customerAddressCreate: change<Storefront.MutationCustomerAddressCreateArgs>((customer, args, {shop}) => {
    const {address, errors} = readAddress(args.address);
    // Checked before `nextId`, so a refused address uses up no id.
    if (errors.length > 0) return withErrors(errors);
    const added = {id: shop.nextId('address'), ...address};
    customer.addresses.push(added);
    // The first address becomes the default; later ones leave it alone.
    customer.defaultAddressId ??= added.id;
    return {customerAddress: mailingAddressAnswer(added), ...withErrors([])};
  }),

  customerAddressUpdate: change<Storefront.MutationCustomerAddressUpdateArgs>((customer, args) => {
    const known = findAddress(customer, args.id);
    if (!known) return unknownAddress('id');
    const {address, errors} = readAddress(args.address, known);
    if (errors.length > 0) return withErrors(errors);
    // `known` went into `readAddress` with its id, so the id survives. Cleared members are present
    // as undefined and overwrite the old values.
    Object.assign(known, address);
    return {customerAddress: mailingAddressAnswer(known), ...withErrors([])};
  }),

  customerAddressDelete: change<Storefront.MutationCustomerAddressDeleteArgs>((customer, {id}) => {
    const known = findAddress(customer, id);
    if (!known) return unknownAddress('id');
    removeAddress(customer, known);
    return {deletedCustomerAddressId: id, ...withErrors([])};
  }),

  customerDefaultAddressUpdate: change<Storefront.MutationCustomerDefaultAddressUpdateArgs>((customer, {addressId}, request) => {
    const known = findAddress(customer, addressId);
    if (!known) return unknownAddress('addressId');
    customer.defaultAddressId = known.id;
    return {customer: customerAnswer(customer, request), ...withErrors([])};
  }),
};
