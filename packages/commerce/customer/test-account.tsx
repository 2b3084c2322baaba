/** For the tests: the local shop with screens' stores around the hooks, and the ways that actions would have gone. */
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {act, renderHook} from '@testing-library/react';
import type {ReactNode} from 'react';
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {beforeEach} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {corvana} from '#/corvana-core/registry/corvana';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {createPageStateStore, PageStateProvider} from '#/corvana-core/state/page-state';
import type {Action} from '#/corvana-core/types';
import {QueryClientProvider, queryClient} from '#/platform/query';
import {SafeAreaProvider} from '#/platform/safe-area';
import {openTestShop, send} from '../cart-changes/testing';
import {asha} from './testing';

/** Actions that would have moved to another screen or opened an alert, in order. */
export const ways: Action[] = [];
export const waysTaken = () => ways.map(({action}) => action);

export async function openAccountShop() {
  const shop = await openTestShop();
  const note = (action: Action) => void ways.push(action);
  corvana.actions.registerActions({GO_BACK: note, GO_TO_HOME: note, OPEN_HOME: note, SHOW_ALERT: note, TEST_REDIRECT: note});
  beforeEach(() => {
    ways.length = 0;
    queryClient.clear();
    appPluginStoreApi().setPlugins({});
  });
  return shop;
}

/** "asha", "ravi" or "new", whose token is due for a renewal, as it is some days after a sign-in. */
export async function signInAs(name: string): Promise<void> {
  await act(async () => {
    await send('LOGIN_USER', {username: `${name}@velmora.example`, password: asha.password});
    appStorageApi().setState(({user}) => ({user: user && {...user, renewedAt: undefined}}));
  });
  ways.length = 0;
}

const metrics = {frame: {x: 0, y: 0, width: 390, height: 844}, insets: {top: 0, bottom: 0, left: 0, right: 0}};

export function Screen({children}: {children: ReactNode}) {
  return (
    <QueryClientProvider client={queryClient}>
      <SafeAreaProvider initialMetrics={metrics}>
        <PageStateProvider createStore={createPageStateStore({})}>{children}</PageStateProvider>
      </SafeAreaProvider>
    </QueryClientProvider>
  );
}

export const onScreen = <Result,>(useIt: () => Result) => renderHook(useIt, {wrapper: Screen}).result;
