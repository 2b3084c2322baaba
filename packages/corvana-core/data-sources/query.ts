import {useRef} from 'react';
import type {AnyRecord, DataSourceQuery} from '#/corvana-core/types';
import {queryClient, replaceEqualDeep, useInfiniteQuery, useQuery} from '#/platform/query';
import {getPath} from '#/platform/values';
import {runDataSourceRecord} from './run';

type QueryKey = readonly [
  'datasource',
  source: string,
  methodName: string | undefined,
  {params: unknown; filterParams: AnyRecord},
];
interface PageParam {
  lastPageResponse?: unknown;
  nextPage?: number;
}

/** Views with the same key share one answer. */
export function getDataSourceQueryKey(wanted: {
  dataSource: DataSourceQuery;
  params?: unknown;
  filterParams?: AnyRecord;
}): QueryKey;
export function getDataSourceQueryKey(wanted: {
  dataSource?: DataSourceQuery | null;
  params?: unknown;
  filterParams?: AnyRecord;
}): QueryKey | undefined;
export function getDataSourceQueryKey({
  dataSource,
  params = {},
  filterParams = {},
}: {
  dataSource?: DataSourceQuery | null;
  params?: unknown;
  filterParams?: AnyRecord;
}): QueryKey | undefined {
  return dataSource ? ['datasource', dataSource.source, dataSource.methodName, {params, filterParams}] : undefined;
}

export async function runDataSourceQueryFn({
  queryKey,
  pageParam = {},
}: {
  queryKey: QueryKey;
  pageParam?: PageParam;
}): Promise<unknown> {
  const [, source, methodName, {params, filterParams}] = queryKey;
  const {lastPageResponse, nextPage} = pageParam;
  const [data] = await runDataSourceRecord({
    dataSource: {source},
    attributes: {methodName, params},
    prevRawResponse: lastPageResponse,
    filterParams,
    page: nextPage,
    stateVars: {hasAnswer: queryClient.getQueryData(queryKey) !== undefined},
  });
  return data;
}

const isFilled = (dataSource?: DataSourceQuery | null): dataSource is DataSourceQuery =>
  Boolean(dataSource && Object.keys(dataSource).length > 0);

/** A query always has a key, also while there is nothing to ask for. */
const NOTHING_ASKED = ['datasource', '', undefined, {params: {}, filterParams: {}}] as const;

interface QueryProps {
  dataSource?: DataSourceQuery | null;
  enabled?: boolean;
  filterParams?: AnyRecord;
}

function queryOf({dataSource, filterParams}: QueryProps): QueryKey {
  return getDataSourceQueryKey({dataSource, params: dataSource?.params, filterParams}) ?? NOTHING_ASKED;
}

/** The data that is wanted of an answer; an extractor may count on there being one. */
function extract(dataSource: DataSourceQuery | null | undefined, answer: unknown): unknown {
  if (!dataSource?.dataExtractor) return answer;
  try {
    return dataSource.dataExtractor(answer);
  } catch (error) {
    if (answer === undefined || answer === null) return undefined;
    throw error;
  }
}

/** Extractors build their results anew at each draw; what is equal keeps its identity. */
function useShared<Value>(value: Value): Value {
  const last = useRef(value);
  last.current = replaceEqualDeep(last.current, value);
  return last.current;
}

/** Reads through the query cache. */
// biome-ignore lint/suspicious/noExplicitAny: the caller knows what its own extractor gives
export function useDataSourceV2<Item = any>({dataSource, enabled, filterParams}: QueryProps) {
  const query = useQuery({
    queryKey: queryOf({dataSource, filterParams}),
    enabled: enabled !== false && isFilled(dataSource),
    // The cache takes an absent answer for a failure.
    queryFn: async ({queryKey}) => (await runDataSourceQueryFn({queryKey})) ?? null,
  });
  const item = useShared(extract(dataSource, query.data) as Item);
  return [query, {item}] as const;
}

function itemsOf(answer: unknown, dataSource: DataSourceQuery | null | undefined): unknown[] {
  const path = dataSource?.mapping?.items;
  const items = !dataSource?.dataExtractor && path ? getPath(answer, path) : extract(dataSource, answer);
  return (Array.isArray(items) ? items : [items]).filter(Boolean);
}

/** At each return to the app, however short, all pages of a list would be asked for again, one after the other. */
const PAGES_SERVE_FOR = 5 * 60_000;

/** Reads page after page; `list` holds the items of all that have arrived. */
// biome-ignore lint/suspicious/noExplicitAny: the caller knows what its own extractor gives
export function useInfiniteDataSource<Item = any>({
  dataSource,
  enabled,
  filterParams,
  pageInfoExtractor,
  isForAll,
}: QueryProps & {
  /** The shop shows it to everybody. Once it has several pages, they serve for a while. */
  isForAll?: boolean;
  // biome-ignore lint/suspicious/noExplicitAny: an extractor knows the answer of its own source
  pageInfoExtractor?(answer: any): {hasNextPage?: boolean} | null | undefined;
}) {
  const query = useInfiniteQuery({
    queryKey: queryOf({dataSource, filterParams}),
    enabled: enabled === true && isFilled(dataSource),
    queryFn: async ({queryKey, pageParam}) => (await runDataSourceQueryFn({queryKey, pageParam})) ?? null,
    staleTime: ({state: {data}}) => (isForAll && data && data.pages.length > 1 ? PAGES_SERVE_FOR : 0),
    initialPageParam: {} as PageParam,
    getNextPageParam(lastPage, pages): PageParam | undefined {
      const info = pageInfoExtractor?.(lastPage);
      // Without a word from the source, an empty page is the end: asked again, it would begin at its first page.
      const isLast = info && typeof info === 'object' ? info.hasNextPage === false : itemsOf(lastPage, dataSource).length === 0;
      return isLast ? undefined : {lastPageResponse: lastPage, nextPage: pages.length + 1};
    },
  });
  const list = useShared((query.data?.pages.flatMap((page) => itemsOf(page, dataSource)) ?? []) as Item[]);
  return [query, {list}] as const;
}
