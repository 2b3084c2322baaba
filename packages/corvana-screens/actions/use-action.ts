import {useState} from 'react';
import {runDataSource} from '#/corvana-core/data-sources/run';
import {useNearestAppState} from '#/corvana-core/state/app-state';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {useCoreDispatch} from '#/corvana-core/state/core-dispatch';
import {useNearestPageState} from '#/corvana-core/state/page-state';
import type {NavigationRoute, OnAction} from '#/corvana-core/types';
import {useRoute} from '#/platform/navigation';
import {handleAction} from './handle-action';

/**
 * The dispatcher of the place where a view stands. It stays the same for the life of the view, and tells the handlers the
 * state of the moment at which it is called.
 */
export function useAction(): OnAction {
  const appState = useNearestAppState();
  const pageState = useNearestPageState();
  const coreDispatch = useCoreDispatch();
  const navigationRoute = useRoute() as NavigationRoute | undefined;
  const [onAction] = useState(
    (): OnAction => (action) =>
      handleAction(action, {
        appState: appState?.getState(),
        pageState: pageState?.getState(),
        appStorageState: appStorageApi().getState(),
        runDataSource,
        coreDispatch,
        navigationRoute,
      }),
  );
  return onAction;
}
