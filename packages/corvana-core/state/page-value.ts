import {useSyncExternalStore} from 'react';
import type {AnyRecord} from '#/corvana-core/types';
import {useNearestPageState} from './page-state';

const nothingToFollow = () => () => {};

/** A value of the page state, for blocks that may also stand outside any screen, where every value is absent. */
export function usePageValue<Value>(select: (state: AnyRecord) => Value): Value {
  const store = useNearestPageState();
  return useSyncExternalStore(store?.subscribe ?? nothingToFollow, () => select(store?.getState() ?? {}));
}
