/** For screens that manage the addresses: the list with the state of its query, and the changes. Callers refetch. */

import {useDataSourceV2} from '#/corvana-core/data-sources/query';
import {askInTheirName} from '../../customer/as-customer';
import {forThisCustomer} from '../../customer/same-customer';
import {useLastKnown} from '../../customer/use-last-known';
import {useShopifyUser} from '../../customer/use-user';
import {askShop} from '../../data-source/ask';
import type {StorefrontResponse} from '../../types';
import {chooseDefault} from '../changes';
import type {AddressBook} from './mailing-address';

/**
 * The outer `data` belongs to the response and the inner one to the query's answer. Edges are
 * unwrapped, so this list holds bare addresses, unlike the edges of `useAddress`. Without a
 * customer both values are undefined.
 */
function dataExtractor({data}: StorefrontResponse<{customer?: AddressBook | null}>) {
  const book = data?.data?.customer;
  return {addressList: book?.addresses?.edges.map(({node}) => node), defaultAddressId: book?.defaultAddress?.id};
}

export function useAddressList() {
  const dataSource = {source: 'shopify', methodName: 'customerAddressList', params: useShopifyUser() ?? {}, dataExtractor};
  const [query, {item}] = useDataSourceV2<ReturnType<typeof dataExtractor> | undefined>({dataSource});
  // The list and the default id are both taken from this one remembered book, so they come from
  // the same answer.
  const book = useLastKnown(item);
  return {...query, addressList: book?.addressList, defaultAddressId: book?.defaultAddressId};
}

interface Deletion {
  customerUserErrors: {message: string}[];
  deletedCustomerAddressId: string | null;
}

/**
 * Undefined stands for two cases: the request was 'outdated', or the answer had no payload. A
 * refusal by the store does not throw; it comes back in `customerUserErrors`.
 */
export async function deleteSavedAddress(id: string | undefined): Promise<Deletion | null | undefined> {
  const answer = await askInTheirName((accessToken) =>
    askShop<{customerAddressDelete?: Deletion | null}>('customerAddressDelete', {accessToken, id}),
  );
  return answer === 'outdated' ? undefined : answer?.customerAddressDelete;
}

const addressActions = {
  async deleteAddress(id: string): Promise<void> {
    await deleteSavedAddress(id);
  },
  async setDefaultAddress(addressId: string): Promise<void> {
    await forThisCustomer(() => chooseDefault(addressId));
  },
};

export type AddressActions = typeof addressActions;

export function useAddressActions(): AddressActions {
  // The same object is returned at each render, so it can stand in a dependency list without
  // setting off effects.
  return addressActions;
}
