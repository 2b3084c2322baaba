/**
 * Carries a data source's state through its requests: a start clears the error but keeps the
 * earlier data, a failure keeps that data beside its error, and a success replaces data and
 * response together.
 */
export interface DataSourceState {
  loading: boolean;
  error: unknown;
  data?: unknown;
  /** The last success. */
  response?: {data: unknown};
  rawResponse?: unknown;
  responseType?: string;
  /** The page that `data` is, in a list with pages. */
  page?: number;
  /** All that was there has been read again. */
  isRenewal?: boolean;
}

export const actions = {REQUEST_START: 'REQUEST_START', REQUEST_END: 'REQUEST_END'} as const;

export type RequestResult =
  | {data: unknown; rawResponse?: unknown; responseType?: string; page?: number; isRenewal?: boolean; error?: undefined}
  | {error: unknown};

type RequestAction = {type: typeof actions.REQUEST_START} | ({type: typeof actions.REQUEST_END} & RequestResult);

export function reducer(state: DataSourceState, action: RequestAction): DataSourceState {
  // A second start during a load returns the same object, so nothing that compares by identity
  // sees a change.
  if (action.type === actions.REQUEST_START)
    return state.loading && !state.error ? state : {...state, loading: true, error: null};
  if (action.type !== actions.REQUEST_END) return state;
  // The key decides and not its value, so a success may bring undefined data.
  if (!('data' in action)) return {...state, loading: false, error: action.error};
  const {data, rawResponse, responseType, page, isRenewal} = action;
  return {...state, loading: false, error: null, data, response: {data}, rawResponse, responseType, page, isRenewal};
}
