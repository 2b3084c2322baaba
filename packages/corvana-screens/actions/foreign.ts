/**
 * What pages of other sites may ask of the app. They may open and show something; what spends, signs in or out, or changes
 * the account, an address or the cart is for the shop's own pages. An action keeps its mark wherever it is put aside, such as
 * until after a sign-in, and hands it on to all that its handler asks for in turn: a link or a list is judged by its contents.
 */
import type {Action, HandleAction, OnAction} from '#/corvana-core/types';
import {isRecord} from '#/platform/values/is-record';

type Deed = 'shows' | 'changes';

/** What an action does, where its name does not tell: by their names, "OPEN_…" and "SHOW_…" show, and all others change something. */
const DEEDS: Record<string, Deed> = {
  GO_BACK: 'shows',
  GO_TO_HOME: 'shows',
  RESET: 'shows',
  NAVIGATE_SCREEN: 'shows',
  NAVIGATE_SCREEN_V2: 'shows',
  CLOSE_DRAWER: 'shows',
  TOGGLE_DRAWER: 'shows',
  LIST_PRODUCT: 'shows',
  LIST_ORDER: 'shows',
  TRACK_ORDER: 'shows',
  SHARE_ITEM: 'shows',
  COPY_TO_CLIPBOARD: 'shows',
  // The phone asks the shopper.
  ASK_GUMSTACK_PERMISSIONS: 'shows',
  // They do what they are given, which is judged by itself.
  MULTIPLE_ACTIONS: 'shows',
  HANDLE_DEEPLINK_URL: 'shows',
  NO_ACTION: 'shows',
  OPEN_CHECKOUT: 'changes',
  OPEN_SHOPIFY_NATIVE_CHECKOUT: 'changes',
  // Begins to answer push messages anew, in the name of whoever asks.
  OPEN_PUSH_NOTIFICATION_ACTION: 'changes',
};

const isForeign = (action: Action | null | undefined): boolean => action?.isForeign === true;

export function onlyShows(action: Action | null | undefined): boolean {
  const name = action?.action || action?.type || 'NO_ACTION';
  return (Object.hasOwn(DEEDS, name) ? DEEDS[name] : /^(OPEN|SHOW)_/.test(name) && 'shows') === 'shows';
}

/** Whether whoever asked for it may. */
export const isAllowed = (action: Action): boolean => !isForeign(action) || onlyShows(action);

/** The dispatcher for what has been done before and is only to be seen again: it leaves out all that changes something. */
export function showingAgain(dispatch: HandleAction): HandleAction {
  const show: HandleAction = async (action, context) =>
    onlyShows(action) ? dispatch(action, {...context, handleAction: show}) : undefined;
  return show;
}

/** The dispatcher for whoever speaks for another site. */
export const asForeign =
  (dispatch: HandleAction | OnAction): HandleAction =>
  (action, ...context) =>
    dispatch(action && {...action, isForeign: true}, ...context);

/** The same dispatcher, unless the action has come from another site: then it judges all that it is given. */
export const asAskedBy = (asking: Action | undefined, dispatch: HandleAction): HandleAction =>
  isForeign(asking) ? asForeign(dispatch) : dispatch;

/** For a reader of JSON: marks each action in a text of another site, also one that is to run later. */
export function markForeign(name: string, value: unknown): unknown {
  if (!isRecord(value) || Array.isArray(value)) return value;
  const {action, type} = value;
  const isAction = name === 'action' || Boolean(action) || /^[A-Z][A-Z\d_]+$/.test(String(type));
  return isAction ? {...value, isForeign: true} : value;
}
