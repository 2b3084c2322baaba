/**
 * Hooks that run one of the store's operations through the app's query cache. Their `getKey` is the one source of the
 * keys; a key starts with the operation's name as its document spells it.
 */
import {useInfiniteQuery, useMutation, useQuery} from '#/platform/query';
import {shopifyGqlRequestFetcher, type Variables} from './request';

type QueryOptions<Data> = Omit<Parameters<typeof useQuery<Data>>[0], 'queryKey' | 'queryFn'>;
type PagedOptions<Data> = Omit<Parameters<typeof useInfiniteQuery<Data>>[0], 'queryKey' | 'queryFn'>;
type MutationOptions<Data, Given> = Omit<Parameters<typeof useMutation<Data, Error, Given>>[0], 'mutationKey' | 'mutationFn'>;

const keyOf = (name: string, variables: unknown) => (variables === undefined ? [name] : [name, variables]);

export function mutationHook<Data, Given extends object>(name: string, document: string) {
  const getKey = () => [name];
  // biome-ignore lint/correctness/noComponentHookFactories: called once for each operation, when its module loads
  const useOperation = (options?: MutationOptions<Data, Given>) =>
    useMutation<Data, Error, Given>({
      mutationKey: getKey(),
      mutationFn: (variables) => shopifyGqlRequestFetcher<Data>(document, variables as Variables)(),
      ...options,
    });
  return Object.assign(useOperation, {getKey});
}

export function queryHook<Data, Given extends object>(name: string, document: string) {
  const getKey = (variables?: Given) => keyOf(name, variables);
  // biome-ignore lint/correctness/noComponentHookFactories: called once for each operation, when its module loads
  const useOperation = (variables?: Given, options?: QueryOptions<Data>) =>
    useQuery<Data>({
      queryKey: getKey(variables),
      // Made when it is sent: a view may be drawn before the store is configured.
      queryFn: () => shopifyGqlRequestFetcher<Data>(document, variables as Variables | undefined)(),
      ...options,
    });
  return Object.assign(useOperation, {document, getKey});
}

/** The members of a page parameter, such as a new cursor, win over the variables. */
export function pagedQueryHook<Data, Given extends object>(name: string, document: string) {
  const getKey = (variables?: Given) => keyOf(`${name}.infinite`, variables);
  // biome-ignore lint/correctness/noComponentHookFactories: called once for each operation, when its module loads
  const useOperation = (variables: Given | undefined, options: PagedOptions<Data>) =>
    useInfiniteQuery<Data>({
      queryKey: getKey(variables),
      queryFn: ({pageParam}) => shopifyGqlRequestFetcher<Data>(document, {...variables, ...(pageParam as object | undefined)})(),
      ...options,
    });
  return Object.assign(useOperation, {getKey});
}
