/**
 * A late answer never moves the shopper. Whoever waits before going back or opening a page asks first, and looks again then:
 *
 *   const isInFront = pageInFront(context.navigationRoute);
 *   await save();
 *   if (isInFront()) await context.handleAction({action: 'GO_BACK'});
 *
 * A sheet or the system's question over the page is no leaving. What comes of the wait is kept and told all the same.
 */
import type {NavigationRoute} from '#/corvana-core/types';
import {navigationRef, useRoute} from '#/platform/navigation';

interface State {
  index?: number;
  routes: {key?: string; state?: State}[];
}

/** The keys of the page in front and of the pages whose navigators it stands in, the outermost first. */
function keysInFront(): (string | undefined)[] {
  const keys: (string | undefined)[] = [];
  let state = navigationRef.current?.getRootState?.() as State | undefined;
  while (state) {
    const route = state.routes[state.index ?? state.routes.length - 1];
    keys.push(route?.key);
    state = route?.state;
  }
  return keys;
}

/**
 * Without a page, the one that is in front now is the one that asks. So do handlers whose action may have waited for a sign-in:
 * its context still names a page of that.
 */
export function pageInFront(page?: Pick<NavigationRoute, 'key'>): () => boolean {
  const key = page?.key ?? keysInFront().at(-1);
  return () => {
    const keys = keysInFront();
    return !key || keys.length === 0 || keys.includes(key);
  };
}

/** For a view, which asks for the page that it stands on. */
export const usePageInFront = (): (() => boolean) => pageInFront(useRoute<NavigationRoute>());
