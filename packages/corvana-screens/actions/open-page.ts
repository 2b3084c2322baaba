import {applyFilters} from '#/corvana-core/hooks/hooks';
import {asList, literalBlock} from '#/corvana-core/templates/values';
import type {Action, ActionContext, AnyRecord, Block, InAppPageDefinition, OnAction} from '#/corvana-core/types';
import {webViewCanHandleCurrentUrl} from '../web-view/url-rules';
import {navigate, navigationRef, push, replace, resetToHome} from './navigation';

function isHomeInFront(): boolean {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  return state?.routes[state.index]?.name === 'Home';
}

/**
 * Opens a named screen, which gets the whole action. The home screen holds the tabs: a page in one of them is covered, never
 * replaced, since the tabs would go with it, and with them the way back.
 */
export function openScreen(name: string, action: Action, inPlace = false): void {
  if (inPlace && (name === 'Home' || !isHomeInFront())) replace(name, {action});
  else push(name, {action});
}

/** The page screen finds its page, inline definition and data in the action. */
export function openPage(action: Action, inModal = false): void {
  const {replacePage, isModal, resetNavigation, isNavigateInTab} = action.params ?? {};
  const name = isModal || inModal || action.openInModal ? 'BlockScreenModal' : 'BlockScreen';
  if (resetNavigation === true) resetToHome();
  if (isNavigateInTab === true) navigate('TabItemBlockScreen', {action});
  // The first run's pages stand alone, and lead home themselves.
  else if (resetNavigation === true && replacePage === true) replace(name, {action});
  else openScreen(name, action, replacePage === true);
}

/** A page around a web view, put together from the action alone. */
function webPage(action: Action): InAppPageDefinition {
  const params = action.params ?? {};
  const {blocks: extraBlocks} = applyFilters<{blocks?: Block[]}>('corvana-webview-extra-blocks', {}) ?? {};
  // Addresses and texts come from links and other sites: they reach the web view as they stand, never as templates.
  const webView = literalBlock(
    'corvana/webview',
    {
      ___excludeParsing: ['html'],
      deniedPatterns: params.deniedPatterns || [],
      html: params.html,
      url: '',
      source: params.html ? 'html' : {uri: action.url || params.value || params.url},
      permissionsRequired: action.permissionsRequired || [],
      injectedJavaScript: action.OPEN_IN_WEBVIEW_extraStyle,
      ...(params.attributes as AnyRecord | undefined),
      ...(action.withoutBridge === true && {withoutBridge: true}),
    },
    {isValid: true, clientId: 'f496b61a-56c9-4862-b4a5-d5438bb530aa'},
  );
  return {
    id: 'Web',
    status: 'active',
    title: (params.title as string) || action.title || ' ',
    toolBarItems: asList<Block>(params.toolBarItems),
    attributes: {
      ...(action.backButtonIconName ? {backButtonIconName: action.backButtonIconName} : {}),
      renderType: 'normal',
      contentContainerStyle: {flex: 1},
      rootContainerStyle: {flex: 1},
    },
    blocks: [webView, ...asList<Block>(extraBlocks)],
  };
}

/** An address that the app has a page for opens that page, and no empty web view beneath it. */
function isAnsweredByApp({url, params = {}}: Action, {handleAction}: ActionContext): boolean {
  const address = url || params.value || params.url;
  if (params.html || typeof address !== 'string') return false;
  const {deniedPatterns = params.deniedPatterns} = (params.attributes ?? {}) as AnyRecord;
  const open: OnAction = (found) => handleAction(found && params.replacePage ? inPlace(found) : found);
  return webViewCanHandleCurrentUrl({url: address}, open, {deniedPatterns: asList<string>(deniedPatterns)});
}

const inPlace = (action: Action): Action => ({...action, params: {...action.params, replacePage: true}});

export function openWebPage(action: Action, context: ActionContext): void {
  if (isAnsweredByApp(action, context)) return;
  openPage(
    {
      action: 'OPEN_INAPP_PAGE',
      pageId: 'OPEN_IN_WEBVIEW',
      inAppPage: webPage(action),
      params: {replacePage: action.params?.replacePage ?? false},
      ...(action.isForeign && {isForeign: true}),
    },
    action.openInModal,
  );
}
