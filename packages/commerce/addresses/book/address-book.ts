/** The signed-in customer's addresses, in one entry of the query cache that all blocks read. */
import {appStorageApi, useAppStorage} from '#/corvana-core/state/app-storage';
import {getUser, ownerOf} from '#/corvana-core/state/user';
import {tryTwice} from '#/platform/http/try-twice';
import {queryClient, useQuery} from '#/platform/query';
import {pause, pauseAfter} from '#/platform/time/pause';
import {addressText, adoptGiven} from '../../cart/delivery-address';
import {askShop} from '../../data-source/ask';
import {extractShopifyId} from '../../shop/ids';
import {currentToken} from '../../sign-in/renewal';
import {letOrdersWait} from './awaited';
import type {AddressBook, CustomerAddressNode} from './mailing-address';

/** A phone that wakes up often sends its first requests into a dead connection. */
const UNTIL_SECOND_TRY = 3000;
/** Until the addresses are known for the first time, or have failed, nobody can order. */
const PATIENCE = 20_000;

async function ask(owner: string | undefined, patience: number, hear: (book: AddressBook) => void): Promise<void> {
  const accessToken = await currentToken();
  if (ownerOf(getUser()) !== owner) throw new Error('The customer has left');
  const told = askShop<{customer?: AddressBook | null}>('customerAddressList', {accessToken}).then((answer) => {
    if (answer?.customer) hear(answer.customer);
    return answer?.customer;
  });
  if (!(await Promise.race([told, pause(patience)]))) throw new Error('The store is silent, or does not know the sign-in');
}

/** During the second try the first one can still be answered. A read that fails leaves the addresses that were known. */
const read = (owner: string | undefined) =>
  new Promise<AddressBook>((hear, fail) => {
    const patience = [UNTIL_SECOND_TRY, PATIENCE];
    tryTwice(() => ask(owner, patience.shift()!, hear)).catch(fail);
  });

/** So long the store can list an address as it was before a correction. */
const UNTIL_LISTED = 10_000;

/** By how an address reads since it was corrected here: how it did before. */
const corrections = new Map<string, {earlier: string[]; takenAt: number}>();

async function readCorrected(owner: string | undefined): Promise<AddressBook> {
  const askedAt = Date.now();
  const {defaultAddress, addresses} = await read(owner);
  const before = knownAddresses()?.addresses?.edges;
  const edges = addresses?.edges.map((edge) => {
    const known = before?.find(({node}) => node.id === edge.node.id);
    const correction = known && corrections.get(addressText(known.node));
    const isRecent = correction && askedAt - correction.takenAt < UNTIL_LISTED;
    return isRecent && correction.earlier.includes(addressText(edge.node)) ? known : edge;
  });
  return {defaultAddress, addresses: edges && {edges}};
}

const queryOf = (owner: string | undefined) =>
  ({
    queryKey: ['address-book', owner],
    queryFn: () => readCorrected(owner),
    retry: false,
    networkMode: 'always',
  }) as const;

/** How addresses read before they were corrected here, since the list was read last. */
const corrected = new Set<string>();

/** Answers how the list stands then. */
async function load() {
  const owner = ownerOf(getUser());
  if (!owner) return undefined;
  const query = queryOf(owner);
  // An answer that is on its way may be from before the latest change. Broken off in silence, and with the next read begun in the
  // same moment, it ends for all who wait for it as that one does. What was corrected meanwhile stays so.
  void queryClient.cancelQueries(query, {silent: true, revert: false});
  // The phone's clock can have been set back: the list would count as one of this moment.
  await queryClient.prefetchQuery({...query, staleTime: Number.NEGATIVE_INFINITY});
  const state = queryClient.getQueryState(query.queryKey);
  if (state?.error) console.warn('The addresses could not be read:', state.error);
  else corrected.clear();
  return state;
}

let asked: Promise<boolean> | undefined;

/** The blocks of a page ask in the same moment and share one request. Never rejects, and answers whether the store has. */
export function reloadAddressBook(): Promise<boolean> {
  if (!asked) {
    asked = Promise.resolve().then(async () => {
      asked = undefined;
      return (await load())?.error === null;
    });
    void letOrdersWait(asked);
  }
  return asked;
}

/**
 * For a shopper who is back. Their phone can be without network for some seconds, and does not tell when that is back: the store is
 * asked until it has answered.
 */
export async function renewAddressBook(isWanted: () => boolean): Promise<void> {
  for (let failures = 1; isWanted(); failures++) {
    const state = await load();
    // What nobody knows yet is asked for again by itself.
    if (!state?.error || !state.data) return;
    await pause(pauseAfter(failures));
  }
}

/** As they were last read. */
export const knownAddresses = () => queryClient.getQueryData<AddressBook>(queryOf(ownerOf(getUser())).queryKey);

/**
 * The list has what the store has just taken, also where it cannot be read again. It stays as outdated as it was: an address that
 * was saved before can still be missing.
 */
export function correctKnown(address: CustomerAddressNode): void {
  const known = queryClient.getQueryCache().find<AddressBook>(queryOf(ownerOf(getUser())));
  const {addresses, defaultAddress} = known?.state.data ?? {};
  const before = addresses?.edges.find(({node}) => node.id === address.id);
  if (!before) return;
  adoptGiven(before.node);
  const text = addressText(before.node);
  corrected.add(text);
  const earlier = [...(corrections.get(text)?.earlier ?? []), text];
  corrections.set(addressText(address), {earlier, takenAt: Date.now()});
  const edges = addresses!.edges.map((edge) => (edge === before ? {node: address} : edge));
  known!.setState({data: {defaultAddress, addresses: {edges}}});
  if (address.id !== defaultAddress?.id) return;
  // The next cart can get it from there. Payments hand the record on, so it holds no more than what the store tells of it.
  const {id, formatted, countryCodeV2: countryCode, ...fields} = address;
  appStorageApi().setState(({user}) => ({user: {...user, defaultAddress: {...fields, countryCode}}}));
}

/** Whether an address that read so was corrected here, and the list could not be read since. */
export const isCorrected = (text: string): boolean => corrected.has(text);

/** The address with that number, as the account has it now. */
export async function readSavedAddress(addressId: string | number): Promise<CustomerAddressNode | undefined> {
  await reloadAddressBook();
  return knownAddresses()?.addresses?.edges.find(({node}) => extractShopifyId(node.id) === Number(addressId))?.node;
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
