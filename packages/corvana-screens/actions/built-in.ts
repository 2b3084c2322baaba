import type {Action, ActionContext, ActionHandler, AnyRecord, HandleAction} from '#/corvana-core/types';
import {DrawerActions, navigate} from '#/platform/navigation';
import {onlyShows} from './foreign';
import {navigateWhenThere} from './navigate-screen';
import {hasScreenName, navigationRef, pop, popToTop, resetToHome} from './navigation';
import {openPage, openScreen, openWebPage} from './open-page';
import {copyToClipboard, openBrowserSession, openOutside, shareItem} from './outside';
import {LONGEST_WORK, unlessRunning} from './second-tap';

let reducerDispatch: ((change: unknown) => unknown) | undefined;

/** For an app around this one that keeps a reducer store of its own. */
export function setreducerDispatch(dispatch: (change: unknown) => unknown): void {
  reducerDispatch = dispatch;
}

/** Links are resolved by the commerce package, which knows the shop's addresses. */
export function deepLinkAction({params, url}: Action): Action {
  return {action: 'HANDLE_DEEPLINK_URL', params: {url: params?.url || url}};
}

/** A list that has been through the templates of a block is a record keyed "0", "1", …. */
function asSequence(value: unknown): Action[] {
  if (Array.isArray(value)) return value;
  if (typeof value !== 'object' || value === null) return [];
  return Object.keys(value).every((key, position) => key === String(position)) ? Object.values(value) : [];
}

/** After that, whoever taps again has seen what an action shows, such as a sheet, and has closed it. */
const SHOWN_AFTER = 1000;

function runInTurn({params}: Action, context: ActionContext): Promise<void> {
  const actions = asSequence(params?.actions);
  return unlessRunning(actions, async (atWorkFor) => {
    // Also for what an action asks for in turn: a chain within this one, or a link, may fill the cart.
    const dispatch: HandleAction = (action, given) => {
      atWorkFor(onlyShows(action) ? SHOWN_AFTER : LONGEST_WORK);
      return context.handleAction(action, {...given, handleAction: dispatch});
    };
    for (const action of actions) await dispatch(action, context);
  });
}

/** Draws nothing unless the app has a screen for it. */
function openOverPage(action: Action): void {
  if (hasScreenName(navigationRef.current?.getRootState(), 'ModalScreen')) openScreen('ModalScreen', action);
}

/** Kept for old menus: the pages of another shop system, which end at the home page today. */
function openLegacyPage({params}: Action): void {
  const attributes = {transformKey: 'legacy-inapppage', methodName: 'getinAppPage', params: params?.id};
  openScreen('BlockScreen', {
    action: 'OPEN_INAPP_PAGE',
    params: {dataSource: {source: 'woocommerce-api', attributes}},
  });
}

const moveDrawer = (move: () => Parameters<typeof navigationRef.dispatch>[0]) => () => {
  if (navigationRef.isReady()) navigationRef.dispatch(move());
};

/** What the app does by itself. Packages add actions through the registry and may replace any of these. */
export const builtInActions: Record<string, ActionHandler> = {
  OPEN_URL: openOutside,
  OPEN_INAPP_PAGE: (action: Action) => openPage(action),
  OPEN_INAPP_PAGE_MODAL: (action: Action) => openPage(action, true),
  OPEN_IN_APP_PAGE: openLegacyPage,
  OPEN_WEBVIEW: openWebPage,
  OPEN_IN_WEBVIEW: openWebPage,
  OPEN_IN_WEB_VIEW: openWebPage,
  OPEN_EMAIL: () => {},
  SHARE_ITEM: shareItem,
  GO_BACK: () => pop(),
  OPEN_BOTTOM_SHEET: openOverPage,
  OPEN_IN_MODAL: openOverPage,
  REDUX_DISPATCH: ({params}: Action) => {
    reducerDispatch?.(params);
  },
  GO_TO_HOME: () => popToTop(),
  OPEN_DRAWER: moveDrawer(DrawerActions.openDrawer),
  CLOSE_DRAWER: moveDrawer(DrawerActions.closeDrawer),
  TOGGLE_DRAWER: moveDrawer(DrawerActions.toggleDrawer),
  OPEN_HOME: (action: Action) => openScreen('Home', action, Boolean(action.params?.replacePage)),
  RESET: () => resetToHome(),
  OPEN_INAPP_BROWSER: openBrowserSession,
  OPEN_CUSTOM_SCREEN: (action: Action) =>
    openScreen(String(action.params?.screenName), action, Boolean(action.params?.replacePage)),
  MULTIPLE_ACTIONS: runInTurn,
  NAVIGATE_SCREEN: ({params}: {params: string | (AnyRecord & {name: string})}) => navigate(params),
  NAVIGATE_SCREEN_V2: navigateWhenThere,
  COPY_TO_CLIPBOARD: copyToClipboard,
  OPEN_SWIPE_NAVIGATOR: (action: Action) => openScreen('SwipeNavigation', action, Boolean(action.params?.replacePage)),
  OPEN_DEEPLINK_URL: async (action: Action, {handleAction}: ActionContext) => {
    await handleAction(deepLinkAction(action));
  },
};
