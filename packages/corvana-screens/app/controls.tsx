import {type ComponentType, useEffect} from 'react';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {createPageStateStore, PageStateProvider} from '#/corvana-core/state/page-state';
import type {OnAction} from '#/corvana-core/types';
import {navigationRef} from '#/platform/navigation';
import {useAction} from '../actions/use-action';

export interface AppControls {
  /** The first screen stands. */
  isReady(): boolean;
  run: OnAction;
}

function Runner(): null {
  const run = useAction();
  useEffect(() => {
    const shared = globalThis as {velmora?: {app?: AppControls}};
    shared.velmora = {...shared.velmora, app: {isReady: () => navigationRef.isReady(), run}};
  }, [run]);
  return null;
}

/** Actions expect a page to write to. */
const Controls = () => (
  <PageStateProvider createStore={createPageStateStore({})}>
    <Runner />
  </PageStateProvider>
);

/** Lets the tour, and a developer at the console, run any action: `velmora.app.run({action: 'OPEN_CART'})`. */
export function offerControls(): void {
  addFilter('app-custom-root-components', 'controls', (roots: ComponentType[]) => [...roots, Controls], 100);
}
