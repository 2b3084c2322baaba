/** The signed-in customer's addresses, in one entry of the query cache that all blocks read. */
import {useAppStorage} from '#/corvana-core/state/app-storage';
import {getUser, isSignedIn} from '#/corvana-core/state/user';
import type {AppUser} from '#/corvana-core/types';
import {tryTwice} from '#/platform/http/try-twice';
import {queryClient, useQuery} from '#/platform/query';
import {pause} from '#/platform/time';
import {askShop} from '../../data-source/ask';
import {extractShopifyId} from '../../shop/ids';
import {currentToken} from '../../sign-in/renewal';
import type {AddressBook, CustomerAddressNode} from './mailing-address';

/** A renewed token is the same customer's, so the list stays on the screen. */
const ownerOf = (user: AppUser | null) => (isSignedIn(user) ? (user.id ?? user.accessToken) : undefined);

/** Until the addresses are known or have failed, nobody can order. */
const PATIENCE = 20_000;

/** A read that fails leaves the addresses that were known. */
async function read(owner: string | undefined): Promise<AddressBook> {
  const accessToken = await currentToken();
  if (ownerOf(getUser()) !== owner) throw new Error('The customer has left');
  const asked = askShop<{customer?: AddressBook | null}>('customerAddressList', {accessToken});
  const customer = (await Promise.race([asked, pause(PATIENCE)]))?.customer;
  if (!customer) throw new Error('The store is silent, or does not know the sign-in');
  return customer;
}

const queryOf = (owner: string | undefined) =>
  ({
    queryKey: ['address-book', owner],
    queryFn: () => tryTwice(() => read(owner)),
    retry: false,
    networkMode: 'always',
  }) as const;

async function load(): Promise<void> {
  const owner = ownerOf(getUser());
  if (!owner) return;
  const query = queryOf(owner);
  // An answer that is on its way may be from before the latest change.
  await queryClient.cancelQueries(query);
  await queryClient.prefetchQuery(query);
  const error = queryClient.getQueryState(query.queryKey)?.error;
  if (error) console.warn('The addresses could not be read:', error);
}

let asked: Promise<void> | undefined;

/** The blocks of a page ask in the same moment and share one request. Never rejects. */
export function reloadAddressBook(): Promise<void> {
  asked ??= Promise.resolve().then(() => {
    asked = undefined;
    return load();
  });
  return asked;
}

/** The address with that number, as the account has it now. */
export async function readSavedAddress(addressId: string | number): Promise<CustomerAddressNode | undefined> {
  await reloadAddressBook();
  const book = queryClient.getQueryData<AddressBook>(queryOf(ownerOf(getUser())).queryKey);
  return book?.addresses?.edges.find(({node}) => extractShopifyId(node.id) === Number(addressId))?.node;
}

/**
 * Only reads: `reloadAddressBook` asks the store. Addresses that are known are neither awaited nor missing, but outdated after a
 * read that has failed: what was saved last may not be among them.
 */
export function useAddressBook() {
  const owner = useAppStorage(({user}) => ownerOf(user));
  const {data, isFetching, isPending, isLoadingError, isRefetchError} = useQuery({...queryOf(owner), enabled: false});
  return {
    owner,
    book: data,
    isLoading: isFetching,
    isAwaited: Boolean(owner) && isPending,
    isMissing: isLoadingError,
    isOutdated: isRefetchError,
  };
}
