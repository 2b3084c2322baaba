/** Links that start the app, reach it while it runs, or are handed to it by an action. */
import {analytics} from '#/corvana-core/analytics/analytics';
import {redactAction} from '#/corvana-core/analytics/redact-action';
import {appConfig} from '#/corvana-core/configuration/app-config';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {Action, ActionContext} from '#/corvana-core/types';
import {showingAgain} from '#/corvana-screens/actions/foreign';
import {isNewOpening, launchUrl, onIncomingUrl} from '#/platform/links';
import {systemPagesGone} from '#/platform/overlays/system-page';
import {getActionFromURL} from './url-to-action';

function shopAddress(): string | undefined {
  return appConfig.get().datasources?.shopify?.config?.baseUrl as string | undefined;
}

function resolve(url: string): Promise<Action | undefined> {
  return getActionFromURL(url, {shopifyURL: shopAddress(), isWebView: false});
}

/** The rest of a link that resets a password is the key to the account. */
function report(url: string, type: string): void {
  const shown = redactAction(url.replace(/(account(\/|%2f)reset(\/|%2f)).*/i, '$1'));
  analytics.trackSystemEvents('deep_link_handle', {url: shown, type});
}

/** A link that is followed anew opens its page. What it adds to the cart, or does else, it has done before. */
async function follow(url: string, type: string, context: ActionContext, isRepeated = false): Promise<void> {
  report(url, type);
  if (!url || (await applyFilters<unknown>('deeplink-url-handle', false, {url, isRepeated})) === true) return;
  const action = await resolve(url);
  const dispatch = isRepeated ? showingAgain(context.handleAction) : context.handleAction;
  if (action) await dispatch(action, context);
}

const logFailure = (error: unknown) => console.error('error deeplink- ', error);

let launchLinkFollowed = false;

/** The system tells the same link for the whole run, and each new home page asks again. */
async function followLaunchLink(context: ActionContext): Promise<void> {
  if (launchLinkFollowed) return;
  launchLinkFollowed = true;
  const isRepeated = !(await isNewOpening());
  const url = (await launchUrl()) || (await applyFilters<string | Promise<string>>('deeplink-url', ''));
  if (url) await follow(url, 'intial_url', context, isRepeated);
}

let stopListening: (() => void) | undefined;

export async function followLinks({params}: Action, context: ActionContext): Promise<void> {
  followLaunchLink(context).catch(logFailure);
  stopListening?.();
  stopListening = onIncomingUrl((url) => {
    systemPagesGone()
      .then(() => follow(url, 'listen', context))
      .catch(logFailure);
  });
  const action = params?.url ? await resolve(params.url as string) : undefined;
  if (action) await context.handleAction(action, context);
}

export async function followLink({params}: Action, {handleAction}: ActionContext): Promise<unknown> {
  const action = params?.url ? await resolve(params.url as string) : undefined;
  return action && handleAction(action);
}

/** For a plugin that shortens the shop's links through a service of its own. */
export function offerDynamicLinks(_action: Action, {handleAction}: ActionContext): null {
  applyFilters('handle-dynamic-links', shopAddress(), handleAction);
  return null;
}
