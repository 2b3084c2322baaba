import {useCallback} from 'react';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import {hasImage} from '../primitives/remote-image';
import {useTheme} from '../styles/theme';

const endings = {light: '_LIGHT', dark: '_DARK'};

/** The picture that takes the place of the logo on this screen, in its version for the current theme. */
export function useHeaderIcon() {
  const {getState} = usePageStateApi();
  const headerRemoteImage = usePageState((state) => state.headerRemoteImage as string | undefined);
  const {theme} = useTheme();
  const setHeaderRemoteImage = useCallback(
    (name?: string) => {
      if (name) getState().setPageStateVar('headerRemoteImage', `${name}${theme ? endings[theme] : ''}`);
    },
    [getState, theme],
  );
  return {setHeaderRemoteImage, headerRemoteImage};
}

/** Few pictures have a version for each theme; the others are found without the ending. */
export function existingImage(name: string): string {
  return hasImage(name) ? name : name.replace(/_(LIGHT|DARK)$/, '');
}
