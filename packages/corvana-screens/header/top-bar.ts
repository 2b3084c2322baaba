/*
 * Reads and switches the flag for the shop's own bar in the app state.
 */
import {useMemo} from 'react';
import {useAppState, useAppStateApi} from '#/corvana-core/state/app-state';

export const SHOW_CUSTOM_TOP_BAR = 'showCustomTopBar';

/** Whether the shop's own bar stands above all screens. */
export function useTopBar() {
  const {getState} = useAppStateApi();
  const isVisible = useAppState((state) => state[SHOW_CUSTOM_TOP_BAR]);
  const operations = useMemo(() => {
    // Reads the store at the time of the call, so an operation kept from an earlier render still
    // compares with the current value.
    const getTopBarVisibility = () => getState()[SHOW_CUSTOM_TOP_BAR];
    const setTopBarVisibility = (visible: unknown) => {
      if (visible !== getTopBarVisibility()) getState().setAppState({[SHOW_CUSTOM_TOP_BAR]: visible});
    };
    return {getTopBarVisibility, setTopBarVisibility};
  }, [getState]);
  return {...operations, isVisible};
}
