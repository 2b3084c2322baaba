import {useEffect, useRef} from 'react';
import {usePageState} from '#/corvana-core/state/page-state';
import {onBackPress} from '#/platform/app';
import {osName} from '#/platform/device';

/** The screen reads its page definition again whenever the mark turns. */
export function useResetInAppPage() {
  const mark = usePageState((state) => Boolean(state.refreshInAppPage));
  const setPageState = usePageState((state) => state.setPageState);
  return {resetInAppPage: () => setPageState({refreshInAppPage: !mark})};
}

/** Android's back button asks the handler that was given first; true means that it has answered the press. */
export function useBackHandler({backHandler}: {backHandler(): boolean}) {
  const first = useRef(backHandler);
  useEffect(() => (osName() === 'android' ? onBackPress(first.current) : undefined), []);
  return {backHandler};
}
