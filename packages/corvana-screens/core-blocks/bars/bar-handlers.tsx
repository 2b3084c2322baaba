/** Blocks that draw nothing: a page places them to show or hide the shop's own bars, or to change the header's picture. */
import {useCallback, useEffect} from 'react';
import {useAppStateApi} from '#/corvana-core/state/app-state';
import type {BlockViewProps} from '#/corvana-core/types';
import {useIsFocused} from '#/platform/navigation';
import {useHeaderIcon, useTopBar} from '../../header/header';

type Visibility = BlockViewProps<{isVisible?: unknown}>;

/** Another screen may have changed the bar meanwhile, so it is set at each return. */
function useOnScreen(isVisible: unknown, setVisibility: (visible: unknown) => void) {
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused) setVisibility(isVisible);
  }, [isFocused, isVisible, setVisibility]);
}

export function TopBarHandler({attributes: {isVisible}}: Visibility) {
  useOnScreen(isVisible, useTopBar().setTopBarVisibility);
  return null;
}

/** Writes the flag itself: who reads the whole bottom bar also loads the page of its tabs. */
export function BottomBarHandler({attributes: {isVisible}}: Visibility) {
  const {getState} = useAppStateApi();
  const setVisibility = useCallback(
    (showCustomBottomBar: unknown) => {
      if (getState().showCustomBottomBar !== showCustomBottomBar) getState().setAppState({showCustomBottomBar});
    },
    [getState],
  );
  useOnScreen(isVisible, setVisibility);
  return null;
}

export function HeaderIconHandler({attributes: {iconName = 'APP_TITLE_IMAGE'}}: BlockViewProps<{iconName?: string}>) {
  const {setHeaderRemoteImage} = useHeaderIcon();
  useEffect(() => {
    if (iconName) setHeaderRemoteImage(iconName);
  }, [iconName, setHeaderRemoteImage]);
  return null;
}
