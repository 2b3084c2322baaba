/*
 * Reads and changes a customer's saved addresses at the store, or keeps a guest's address on the
 * device. Requests pass through `ask`, which sends them in the customer's name, notes the whole
 * ids in the answer and returns them without keys. Changes to an existing address turn the short
 * id back into a whole one through `wholeId` before they go out. The noted ids are shared by the
 * module, so an answer to one source also serves another.
 */
import type {ShopifySource} from '../data-source/frame';
import type {DeliveryAddress, StorefrontResponse} from '../types';
import {keepAddressKeys, wholeAddressId} from './address-ids';
import {askAsCustomer} from './as-customer';
import {setLocalAddress} from './local-address';

/**
 * `askAsCustomer` reads `code` and `field` to tell a refused token from other refusals. Without
 * them a change refused for its token would not be sent again with a renewed one.
 */
const ERRORS = 'customerUserErrors { code field message }';

const ADDRESS =
  'id firstName lastName address1 address2 city province provinceCode company country countryCodeV2 phone zip formatted';

const LIST = `
  query customerAddresses($customerAccessToken: String!) {
    customer(customerAccessToken: $customerAccessToken) {
      defaultAddress { id }
      addresses(first: 100) { edges { node { ${ADDRESS} } } }
    }
  }`;

/**
 * The `id` has to stay in the selection: its key is noted from this answer, so the new address can
 * be changed without loading the list first.
 */
const CREATE = `
  mutation customerAddressCreate($customerAccessToken: String!, $address: MailingAddressInput!) {
    customerAddressCreate(customerAccessToken: $customerAccessToken, address: $address) {
      customerAddress { id address1 } ${ERRORS}
    }
  }`;

const UPDATE = `
  mutation customerAddressUpdate($customerAccessToken: String!, $id: ID!, $address: MailingAddressInput!) {
    customerAddressUpdate(customerAccessToken: $customerAccessToken, id: $id, address: $address) {
      customerAddress { ${ADDRESS} } ${ERRORS}
    }
  }`;

const DELETE = `
  mutation customerAddressDelete($customerAccessToken: String!, $id: ID!) {
    customerAddressDelete(customerAccessToken: $customerAccessToken, id: $id) { ${ERRORS} deletedCustomerAddressId }
  }`;

const CHOOSE_DEFAULT = `
  mutation customerDefaultAddressUpdate($customerAccessToken: String!, $addressId: ID!) {
    customerDefaultAddressUpdate(customerAccessToken: $customerAccessToken, addressId: $addressId) {
      ${ERRORS} customer { id }
    }
  }`;

interface AddressChange {
  /** Without one the address is the guest's and stays on the device. */
  accessToken?: string | null;
  address: DeliveryAddress & {id?: string};
}

const ask = async (...question: Parameters<typeof askAsCustomer>) => keepAddressKeys(await askAsCustomer(...question));

/** An address that has come from elsewhere than the list is looked up there. */
async function wholeId(source: ShopifySource, customerAccessToken: string | undefined, id: string | undefined) {
  // If …/7?k2 is noted, …/7 needs no request. With nothing noted and no key in the id, the list is
  // loaded for its side effect of noting the ids.
  if (!wholeAddressId(id)?.includes('?')) await ask(source, LIST, {customerAccessToken});
  // Looked up again, as the list may just have supplied the key. An id that is not among the 100
  // listed goes out as it was given.
  return wholeAddressId(id);
}

export const addressMethods = {
  customerAddressList(this: ShopifySource, {accessToken}: {accessToken?: string}) {
    return ask(this, LIST, {customerAccessToken: accessToken});
  },

  async customerAddressCreate(
    this: ShopifySource,
    {accessToken, address}: AddressChange,
  ): Promise<StorefrontResponse | undefined> {
    // An empty token counts as a guest, as a missing one does.
    if (accessToken) return ask(this, CREATE, {customerAccessToken: accessToken, address});
    await setLocalAddress(address);
    return undefined;
  },

  async customerAddressUpdate(
    this: ShopifySource,
    {accessToken, address}: AddressChange,
  ): Promise<StorefrontResponse | undefined> {
    if (accessToken) {
      // The id travels as a variable of its own; the address input has no such field.
      const {id, ...fields} = address;
      const variables = {customerAccessToken: accessToken, id: await wholeId(this, accessToken, id), address: fields};
      return ask(this, UPDATE, variables);
    }
    // Replaces the stored address whole, so fields left out here are gone afterwards.
    await setLocalAddress(address);
    return undefined;
  },

  async customerAddressDelete(this: ShopifySource, {accessToken, id}: {accessToken?: string; id?: string}) {
    return ask(this, DELETE, {customerAccessToken: accessToken, id: await wholeId(this, accessToken, id)});
  },

  async customerDefaultAddressUpdate(
    this: ShopifySource,
    {customerAccessToken, addressId}: {customerAccessToken?: string; addressId?: string},
  ) {
    // The parameters are named differently here: `customerAccessToken` and `addressId`, not
    // `accessToken` and `id`.
    return ask(this, CHOOSE_DEFAULT, {customerAccessToken, addressId: await wholeId(this, customerAccessToken, addressId)});
  },
};
