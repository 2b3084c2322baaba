import {useEffect, useRef} from 'react';
import {useKept} from '#/corvana-core/data-sources/kept';
import {type Refetch, useDataSource} from '#/corvana-core/data-sources/use-data-source';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {useNearestPageState} from '#/corvana-core/state/page-state';
import {finishedSource} from '#/corvana-core/templates/values';
import type {Action, AnyRecord, Block, BlockAttributes, DataSourceDescriptor} from '#/corvana-core/types';
import {replaceEqualDeep} from '#/platform/query';
import {useRenewal} from '#/platform/query/use-renewal';
import {sameMembers} from '#/platform/state';
import {useTopAfterChoice} from '../blocks/viewable-blocks';
import {withoutKnown} from './item-keys';
import {actions, type BlockListState, hasItems, type ListAction, useContextDispatch, useContextState} from './list-state';

/** The list's data source, also from the members in which older blocks name it. */
export function legecyDataStoreMap({attributes = {}}: {attributes?: BlockAttributes}): DataSourceDescriptor | undefined {
  const {dataSource, listAttributes, dataSourceURL, dataSourceMap} = attributes;
  const older = (listAttributes as {dataSource?: DataSourceDescriptor} | undefined)?.dataSource;
  if (dataSource || older) return dataSource || older;
  return dataSourceURL ? {source: 'uri', attributes: {url: dataSourceURL, mapping: dataSourceMap}} : undefined;
}

/** The page-state members that the list is filtered by. */
function useFilters({attributes}: DataSourceDescriptor = {}): AnyRecord | undefined {
  const names = (attributes?.filterVars as {pageState?: string[]} | undefined)?.pageState ?? [];
  const select = (state: AnyRecord): AnyRecord | undefined =>
    attributes?.allowFilters ? Object.fromEntries(names.map((name) => [name, state[name]])) : undefined;
  const page = useNearestPageState();
  return useKept(page ? page(select, sameMembers) : select({}));
}

const nextItems = (items: BlockListState['items'], data: unknown) =>
  Array.isArray(items) && Array.isArray(data) ? withoutKnown(items, data) : data;

/** What an answer depends on: prices follow the country, orders the customer. */
function askedWith(attributes: AnyRecord): AnyRecord {
  const {country, language, user} = appStorageApi().getState();
  return {attributes, country, language, customer: user?.id};
}

/** Loads the items of a list block into the nearest list state. */
export function useBlockListState({
  block,
  currentAction,
  blockData,
}: {
  block: Block;
  currentAction?: Action;
  blockData?: unknown;
}): [state: BlockListState, list: {dispatch(action: ListAction): void; refetch: Refetch}] {
  const state = useContextState();
  const dispatch = useContextDispatch();
  const page = useNearestPageState();
  const hasPages = block.attributes?.hasPages;
  const named = legecyDataStoreMap(block);
  const dataSource = named && block.attributes?.__experimentalDisableListItemParser ? finishedSource(named) : named;
  const filters = useFilters(dataSource);

  useTopAfterChoice(filters);
  useEffect(() => {
    if (filters) dispatch({type: actions.APPLY_FILTERS, payload: {data: filters}});
  }, [filters, dispatch]);

  // That a request begins is nothing to draw the list for: its own state says what it shows.
  const [answer, refetch, attributes, renew] = useDataSource(
    {
      dataSource,
      page: state.page,
      currentAction,
      filterParams: state.filterParams ?? filters,
      blockData,
      stateVars: {blockData, currentAction},
      hasPages: Boolean(hasPages),
    },
    false,
    true,
  );

  const {loading, response, error, rawResponse, isRenewal} = answer;
  const isOfPage = dataSource?.source === 'variables';
  // What is drawn once for a whole answer is a bar, a menu or a picture, and shows no prices.
  useRenewal(isOfPage || block.attributes?.viewSingle ? undefined : renew);
  const items = useRef(state.items);
  items.current = state.items;
  const shownFor = useRef<AnyRecord>(undefined);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each answer is taken over once
  useEffect(() => {
    // What the page itself brings can still be on its way.
    if (!response || (isOfPage && response.data === undefined)) return;
    // Where there is nothing, a source can also answer with nothing.
    const data = response.data ?? [];
    if (!data && data !== '') return;
    shownFor.current = askedWith(attributes);
    const isNextPage = Boolean(hasPages) && (answer.page ?? 1) > 1 && !isRenewal;
    const whole = isRenewal ? nextItems([], data) : data;
    dispatch({
      type: actions.DATA_LOADED,
      payload: {data: isNextPage ? nextItems(items.current, data) : replaceEqualDeep(items.current, whole)},
      responseType: isNextPage ? answer.responseType : 'replace',
      hasPages,
      page: answer.page ?? 1,
      hadItems: Array.isArray(data) && data.length > 0,
      isRenewal,
    });
  }, [response]);

  // That there was nothing says nothing about what is asked now, such as for the first product of a wishlist.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each question is looked at when it is asked
  useEffect(() => {
    const isAnswered = !shownFor.current || sameMembers(shownFor.current, askedWith(attributes));
    if (loading && !isOfPage && !isAnswered && !state.loading && !hasItems(state)) dispatch({type: actions.LOAD_AGAIN});
  }, [loading, attributes]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each failure is told once
  useEffect(() => {
    const isOutdated = !sameMembers(shownFor.current, askedWith(attributes));
    if (error) dispatch({type: actions.REQUEST_ERROR, payload: {error}, isOutdated});
  }, [error, dispatch]);

  const name = dataSource?.attributes?.pageStateName;
  // A renewal changes nothing in what others have made of it, such as the filters to choose from.
  useEffect(() => {
    if (name && rawResponse !== undefined && !isRenewal) page?.getState().setBlockDataSourceResponse(String(name), rawResponse);
  }, [name, rawResponse, isRenewal, page]);

  return [state, {dispatch, refetch}];
}
