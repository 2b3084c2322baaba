/** Places above and below all screens, for bars that an extension brings. */
import {type ComponentType, useMemo} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {useAppState, useAppStateApi} from '#/corvana-core/state/app-state';
import {View} from '#/platform/views';
import {useTopBar} from '../header/header';
import {Boundary} from '../layout/boundary';
import {useTabBlocks} from './tab-blocks';

const SHOW_CUSTOM_BOTTOM_BAR = 'showCustomBottomBar';

const Nothing = () => null;

export function TopBar() {
  if (!useTopBar().isVisible) return null;
  // The filter is asked again at each draw. An extension should answer with the same component
  // each time, since React unmounts a bar whose component type has changed and drops its state.
  const Bar = applyFilters<ComponentType>('custom-top-block', Nothing);
  return (
    <View style={{zIndex: 100}}>
      <Boundary name="The top bar" instead={Nothing}>
        <Bar />
      </Boundary>
    </View>
  );
}

export function BottomBar() {
  // Any truthy value shows the bar, and a state that was never set hides it.
  if (!useAppState((state) => state[SHOW_CUSTOM_BOTTOM_BAR])) return null;
  const Bar = applyFilters<ComponentType>('custom-bottom-block', Nothing);
  return (
    <Boundary name="The bottom bar" instead={Nothing}>
      <Bar />
    </Boundary>
  );
}

/** For a bottom bar of an extension's own: whether it shows, and the tabs that it may draw. */
export function useBottomBar() {
  const {getState} = useAppStateApi();
  const isVisible = useAppState((state) => state[SHOW_CUSTOM_BOTTOM_BAR]);
  const operations = useMemo(() => {
    const getBottomBarVisibility = () => getState()[SHOW_CUSTOM_BOTTOM_BAR];
    // Compares with the state at the moment of the call, not with the value last drawn, so two
    // calls in a row see each other's result. The comparison is strict: 'yes' after true counts as
    // a change.
    const setBottomBarVisibility = (visible: unknown) => {
      if (visible !== getBottomBarVisibility()) getState().setAppState({[SHOW_CUSTOM_BOTTOM_BAR]: visible});
    };
    return {getBottomBarVisibility, setBottomBarVisibility};
  }, [getState]);
  return {...operations, isVisible, ...useTabBlocks()};
}
