import {useCallback, useEffect, useReducer, useRef, useState} from 'react';
import {isEmpty} from '#/corvana-core/settings/readings';
import {useNearestPageState, usePageStateApi} from '#/corvana-core/state/page-state';
import {tellUnknownName} from '#/corvana-core/templates/faults';
import {parse} from '#/corvana-core/templates/parse';
import {useStateVars} from '#/corvana-core/templates/state-vars';
import type {AnyRecord, AppStorageState, DataSourceContext, DataSourceDescriptor} from '#/corvana-core/types';
import {useIsRetry, useRetries} from '#/platform/query/use-retries';
import {getPath} from '#/platform/values';
import {useKept} from './kept';
import {actions, type DataSourceState, type RequestResult, reducer} from './request-state';
import {canRun, MissingParams, runDataSource} from './run';

export {actions, type DataSourceState, reducer} from './request-state';

interface DataSourceProps {
  dataSource?: DataSourceDescriptor | null;
  /** Only for evaluating the attributes. */
  stateVars?: AnyRecord;
  filterParams?: AnyRecord;
  page?: number;
  /**
   * The list loads page after page. Then every run asks for page 1 and its answer replaces what is there, except the
   * runs that `refetch({nextPage: true})` starts; the state tells which page has arrived.
   */
  hasPages?: boolean;
  [member: string]: unknown;
}

export type Refetch = (options?: {nextPage?: boolean}) => void;
/** Reads again what is there, all pages of a list: unseen, until there is something new. For `useRenewal`. */
export type Renew = () => Promise<void>;

const UNSEEN = {hasAnswer: true, headless: true};

interface Report {
  /** The raw answer that the method gets as the previous one. */
  previous: unknown;
  start(): void;
  end(result: RequestResult): void;
}

function mayRun(dataSource: DataSourceDescriptor | null | undefined, stateVars: AnyRecord): boolean {
  try {
    return Boolean(dataSource?.source) && canRun({dataSource: dataSource!, stateVars});
  } catch (error) {
    console.error(`"${dataSource?.source}" cannot tell whether to run:`, error);
    return false;
  }
}

/** A store can send its reasons in the place of what was asked for. That is a failure, and no empty answer. */
function withoutRefusal(answer: [data: unknown, rawResponse: unknown]) {
  const [data, rawResponse] = answer;
  const refusal = getPath(rawResponse, 'data.errors.0.message');
  if (refusal && (data === undefined || data === null)) throw new Error(String(refusal));
  return answer;
}

const hasNothingToAsk = (error: unknown) => error instanceof MissingParams || error === false;

/** What may start a run. A long list or a menu does not start again because the cart or a setting has changed. */
function keyOf(stateVars: AnyRecord, attributes: AnyRecord, allowed: boolean, reads: 'all' | 'page' | 'nothing'): AnyRecord {
  if (reads === 'all') return stateVars;
  const {appStorageStateApi, plugins, themeSettings, appSettings, blockData, blockItem, ...named} = stateVars;
  const {language, country, user} = appStorageStateApi as AppStorageState;
  const ofPage = reads === 'page' && {blockData, blockItem};
  return {...named, ...ofPage, attributes, allowed, language, country, customer: user?.id};
}

/**
 * Runs the source when the view is first drawn, when something that it reads has changed, and on `refetch`. Only the
 * newest run reports its end: the slow answer to an earlier search must not take the place of the newer one. A run that has
 * failed is repeated as `useRetries` says, behind what stands in the place of its answer.
 */
function useRuns(props: DataSourceProps, skipBlockData: boolean, report: Report): [Refetch, AnyRecord, Renew] {
  const {dataSource, filterParams, hasPages} = props;
  const stateVars = useStateVars({}, dataSource?.dependencies, skipBlockData);
  const pageState = useNearestPageState();
  const evaluated = parse({
    template: dataSource?.attributes,
    data: {...props.stateVars, ...stateVars},
    onFailure: (template, error) => tellUnknownName(pageState?.getState().pageId, `${dataSource?.source}`, template, error),
  });
  const attributes = useKept(evaluated);
  const allowed = mayRun(dataSource, stateVars);
  const key = useKept({
    dataSource,
    filterParams,
    stateVars: keyOf(stateVars, attributes, allowed, dataSource?.readsParamsAlone ? 'nothing' : hasPages ? 'page' : 'all'),
  });

  const [wish, setWish] = useState({nextPage: false});
  const refetch = useCallback<Refetch>((options) => setWish({nextPage: options?.nextPage === true}), []);
  const [retries, watch] = useRetries();
  const isRetry = useIsRetry(retries);
  const last = useRef({run: 0, isRunning: false, page: 0, key: undefined as unknown, beginning: 0});
  const ask = (page: number | undefined, previous: unknown, more?: DataSourceContext) => {
    const wanted = {...props, dataSource: dataSource!, appId: 'change-me-from-ds', page};
    return runDataSource(wanted, attributes, {...stateVars, ...more}, previous).then(withoutRefusal);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: the key holds all that may start a run
  useEffect(() => {
    const progress = last.current;
    const isSilent = isRetry();
    const isNextPage = Boolean(hasPages) && wish.nextPage && progress.key === key && progress.page > 0;
    // The list reached its end while a page is still on its way: that one comes first.
    if (isNextPage && progress.isRunning) return;
    if (progress.key !== key) progress.page = 0;
    progress.key = key;
    if (!isNextPage) progress.beginning++;
    if (!allowed) return;

    const run = ++progress.run;
    const page = isNextPage ? progress.page + 1 : hasPages ? 1 : props.page;
    const previous = hasPages && !isNextPage ? undefined : report.previous;
    const end = (result: RequestResult) => {
      if (run !== progress.run) return;
      progress.isRunning = false;
      // An empty page beyond the last one is none.
      if ('data' in result && !(isNextPage && isEmpty(result.data))) progress.page = page ?? 1;
      report.end(result);
    };
    progress.isRunning = true;
    if (!isSilent) report.start();
    const asked = ask(page, previous);
    watch(asked.catch((error) => (hasNothingToAsk(error) ? undefined : Promise.reject(error))));
    asked.then(
      ([data, rawResponse]) => {
        const responseType = hasPages && !isNextPage ? 'replace' : dataSource!.responseType;
        end({data, rawResponse, responseType, page: hasPages ? page : undefined});
      },
      (error) => {
        if (hasNothingToAsk(error)) console.log(`Data source "${dataSource!.source}" has nothing to ask for yet.`);
        else console.error(`Data source "${dataSource!.source}" failed:`, error);
        // A check may refuse the parameters with a mere "false", which would look like no failure.
        end({error: error || new Error('The parameters were refused')});
      },
    );
  }, [key, wish, retries]);

  async function renew(): Promise<void> {
    const progress = last.current;
    const {beginning} = progress;
    const pages: unknown[] = [];
    let rawResponse: unknown;
    // The shopper may reach further pages meanwhile.
    while (pages.length < progress.page) {
      const answer = await ask(hasPages ? pages.length + 1 : props.page, rawResponse, UNSEEN);
      // Something else was chosen, or somebody else has signed in.
      if (progress.beginning !== beginning) return;
      if (isEmpty(answer[0])) break;
      pages.push(answer[0]);
      rawResponse = answer[1];
    }
    // An empty answer is no news: search services give one when they fail.
    if (pages.length === 0) return;
    progress.page = pages.length;
    const data = pages.length > 1 ? pages.flat() : pages[0];
    report.end({data, rawResponse, responseType: 'replace', page: hasPages ? pages.length : undefined, isRenewal: true});
  }

  return [refetch, attributes, renew];
}

/** Runs a data source into the state of a view. The last value are the evaluated attributes. */
export function useDataSource(
  props: DataSourceProps,
  skipBlockData = false,
  loading = false,
): [state: DataSourceState, refetch: Refetch, attributes: AnyRecord, renew: Renew] {
  const [state, dispatch] = useReducer(reducer, {loading, error: null});
  const [refetch, attributes, renew] = useRuns(props, skipBlockData, {
    previous: state.rawResponse,
    start: () => dispatch({type: actions.REQUEST_START}),
    end: (result) => dispatch({type: actions.REQUEST_END, ...result}),
  });
  return [state, refetch, attributes, renew];
}

/** Runs a data source into the page's block data. */
export function usePageDataSource(props: DataSourceProps, skipBlockData = false): [undefined, Refetch] {
  const page = usePageStateApi();
  const [refetch] = useRuns(props, skipBlockData, {
    previous: {},
    start: () => page.getState().setBlockDataSourceLoading(true),
    end(result) {
      if ('data' in result) page.getState().setBlockData(result.data);
      else page.getState().setBlockDataError(result.error);
    },
  });
  return [undefined, refetch];
}

type Sources = Record<string, DataSourceDescriptor>;

/** Runs several sources side by side; each name has the state of its own. */
export function useMetaDataSource(sources?: Sources | null): [Record<string, DataSourceState>] {
  const [entries, setEntries] = useState<Record<string, DataSourceState>>({});
  const kept = useKept(sources);

  useEffect(() => {
    let isNewest = true;
    const set = (name: string, entry: DataSourceState) => {
      if (isNewest) setEntries((all) => ({...all, [name]: entry}));
    };
    for (const [name, dataSource] of Object.entries(kept ?? {})) {
      if (!dataSource?.source) continue;
      set(name, {loading: true, error: null});
      runDataSource({dataSource}, dataSource.attributes).then(
        ([data]) => set(name, {loading: false, error: null, data, response: {data}}),
        (error) => {
          console.error(`Data source "${name}" failed:`, error);
          set(name, {loading: false, error});
        },
      );
    }
    return () => {
      isNewest = false;
    };
  }, [kept]);

  return [entries];
}
