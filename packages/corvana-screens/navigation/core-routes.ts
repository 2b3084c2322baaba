/** The app's own paths, and what blocks may ask of the screen that they stand on. */
import {useSyncExternalStore} from 'react';
import {NavigationAction} from '#/corvana-core/actions/navigation-action';
import {registerRoute} from '#/corvana-core/routes/routes';
import {usePageState} from '#/corvana-core/state/page-state';
import type {Action, NavigationRoute} from '#/corvana-core/types';
import {useNavigation} from '#/platform/navigation';
import {handleAction} from '../actions/handle-action';

type Asked = {params: Record<string, string>; query: Record<string, unknown>};

const coreRoutes: Record<string, (asked: Asked) => Action> = {
  '/corvana/home': () => NavigationAction.openHome(),
  '/corvana/webview': ({query}) => NavigationAction.openWebview({url: query.url as string}),
  '/corvana/copy-clipboard': ({query}) => NavigationAction.copyToClipboard({text: query.text as string}),
  '/corvana/in-app-page/:pageId': ({params}) => NavigationAction.openInAppPage({pageId: params.pageId!}),
  '/corvana/___corvana-developer___page': () => NavigationAction.openCorvanaDeveloperPage(),
  '/corvana/___corvana-deeplink-tester___page': ({query}) =>
    NavigationAction.openCorvanaDeeplinkTestPage({rawUrl: query.rawUrl as string}),
};

export function registerCoreRoutes(): void {
  for (const [pattern, actionFor] of Object.entries(coreRoutes)) {
    registerRoute(pattern, (asked) => {
      handleAction(actionFor(asked)).catch((error) => console.error(`The path "${pattern}" led to a failure:`, error));
    });
  }
}

function titleOf({name, params}: NavigationRoute): string | undefined {
  if (name === 'Home') return 'Home';
  return (params?.action?.params?.title || params?.title) as string | undefined;
}

const NO_ROUTES: NavigationRoute[] = [];

/** The titles of the screens that lie on one another, the lowest first. */
export function useAppScreen(): {screenNames: string[]} {
  const navigation = useNavigation();
  const routes = useSyncExternalStore(
    (changed) => navigation?.addListener('state', changed) ?? (() => {}),
    () => (navigation?.getState()?.routes as NavigationRoute[] | undefined) ?? NO_ROUTES,
  );
  return {screenNames: routes.map(titleOf).filter((title) => title !== undefined && title !== '') as string[]};
}

/** For blocks that learn the title of their screen from what they load. */
export function usePageTitle(): [title: string | undefined, setTitle: (title: string | undefined) => void] {
  return [usePageState((state) => state.pageTitle), usePageState((state) => state.setPageTitle)];
}

interface CollectionList {
  /** Whatever is no number, or no change, is ignored. */
  setColumnNumber(count: unknown): void;
  /** Nothing until the shopper has chosen. */
  currentColumnNumber: number | undefined;
  defaultColumnNumber: number;
}

/** In how many columns the page's product lists are drawn. */
export function useCollectionList({defaultColumnNumber}: {defaultColumnNumber: number}): CollectionList {
  const currentColumnNumber = usePageState((state) => state.numColumns as number | undefined);
  const setPageStateVar = usePageState((state) => state.setPageStateVar);
  return {
    setColumnNumber(count) {
      if (typeof count === 'number' && count !== (currentColumnNumber ?? defaultColumnNumber))
        setPageStateVar('numColumns', count);
    },
    currentColumnNumber,
    defaultColumnNumber,
  };
}
