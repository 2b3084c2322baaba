/** What the home page sets going shortly after it has been drawn: push messages, links, and the customer's sign-in. */
import {useEffect} from 'react';
import {analytics} from '#/corvana-core/analytics/analytics';
import {CoreEvents, onEvent} from '#/corvana-core/hooks/events';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import type {Action, OnAction} from '#/corvana-core/types';
import {osName} from '#/platform/device';
import {launchMessage} from './launch-message';

const DELAY = 1000;

function isHomePage(pageId: string | undefined): boolean {
  if (pageId === 'Playground') return true;
  const {show_custom_home_page: isCustom, custom_home_page_id: customId} =
    appPluginStoreApi().getState().plugins.shopify?.settings ?? {};
  return pageId === (((isCustom === '1' || isCustom === true) && customId) || 'home');
}

/** One that fails does not keep the others from being sent. */
function send(handleAction: OnAction, action: Action): void {
  handleAction(action).catch((error) => console.error(`The start action "${action.action}" failed:`, error));
}

/** Of the newest home page: a later one takes the place of the one before. */
let homeDispatcher: OnAction | undefined;

function followDeepLinkEvents(handleAction: OnAction): void {
  const isFollowed = homeDispatcher !== undefined;
  homeDispatcher = handleAction;
  if (isFollowed) return;
  onEvent(CoreEvents.HANDLE_DEEPLINK_URL, (url) => {
    if (url && homeDispatcher) send(homeDispatcher, {action: 'HANDLE_DEEPLINK_URL', params: {url}});
  });
}

let launchNoticeHandled = false;

/** On iOS a marketing plugin may find a link in the notification that started the app. */
async function handleLaunchNotice(handleAction: OnAction): Promise<void> {
  if (osName() !== 'ios' || launchNoticeHandled) return;
  launchNoticeHandled = true;
  const notice = await launchMessage();
  const found = notice && applyFilters<unknown>('push-ios-notification-data', notice);
  if ((found as Action | null)?.type === 'DEEPLINK_ACTION') await handleAction(found as Action);
}

function startActions(): Action[] {
  const value = 'PushAction';
  return [
    {action: 'SUBSCRIBE_TO_PUSH_TOPIC', params: {value, topic: 'general'}},
    {action: 'SUBSCRIBE_TO_PUSH_TOPIC', params: {value, topic: `platform-${osName()}`}},
    {action: 'OPEN_PUSH_NOTIFICATION_ACTION', params: {value}},
    {action: 'DEEPLINK_ACTION', params: {}},
    {action: 'DYNAMIC_LINKS_ACTION', params: {}},
    {action: 'CHECK_LOGIN_STATUS', params: {}},
  ];
}

/** Called by every page screen; only the home page's does anything, once. */
export function useInitialAction({pageId, handleAction}: {pageId?: string; handleAction?: OnAction}): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, with what the screen was opened with
  useEffect(() => {
    if (!handleAction || !isHomePage(pageId)) return;
    followDeepLinkEvents(handleAction);
    // Goes on when the shopper has left the page by then.
    setTimeout(() => {
      handleLaunchNotice(handleAction).catch((error) => console.error('The launch notification was not handled:', error));
      analytics.trackSystemEvents('initial_action');
      for (const action of startActions()) send(handleAction, action);
    }, DELAY);
  }, []);
}
