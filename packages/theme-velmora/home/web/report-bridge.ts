/** How the health report's page speaks to the app. */
import type {Action, AnyRecord, OnAction} from '#/corvana-core/types';
import {textOf} from '#/corvana-screens/core-blocks/attributes';
import type {WebViewMessage} from '#/corvana-screens/web-view/messages';
import {isOnOrigin} from '#/corvana-screens/web-view/origins';
import {trackBoth} from '../../analytics/track';

/**
 * The script posts this as a bare word at its end. It is not JSON, so `hearReport` has to drop it
 * before parsing.
 */
const INSTALLED = 'INJECTION_COMPLETE';

/** It may run twice in one page: `addEventListener` takes the same function only once. */
export const REPORT_BRIDGE = `(function () {
  function post(message) { window.ReactNativeWebView.postMessage(JSON.stringify(message)); }
  window.setPageTitle = function (title) { post({type: 'SET_PAGE_TITLE', title: title}); };
  window.triggerAction = function (action) { post({type: 'TRIGGER_ACTION', action: action}); };
  window.triggerAnalytics = function (event, data) { post({type: 'TRACK_ANALYTICS', event: event, data: data}); };
  window.velmoraSubmit = window.velmoraSubmit || function (event) {
    event.preventDefault();
    var data = {};
    new FormData(event.target).forEach(function (value, name) { data[name] = value; });
    window.triggerAction({action: 'FORM_SUBMIT', data: data});
  };
  document.querySelectorAll('form').forEach(function (form) { form.addEventListener('submit', window.velmoraSubmit); });
  window.ReactNativeWebView.postMessage('${INSTALLED}');
})();
true;`;

interface Listener {
  /** Only pages of its origin are heard. */
  address: string;
  /**
   * Its promise is awaited in `hearReport`, so an action that fails is logged there.
   */
  onAction: OnAction;
  setTitle(title: string | undefined): void;
}

/**
 * Turns one message of the page into a title, an action or an analytics event. Failures in parsing
 * or acting are logged here, as the screen adds no `catch` of its own.
 */
export async function hearReport({data, url}: WebViewMessage, {address, onAction, setTitle}: Listener): Promise<void> {
  // Compares origins, not whole addresses: a page at `/next` on the report's host is heard, while
  // one on another host is dropped without a word.
  if (!isOnOrigin(url, [address]) || data === INSTALLED) return;
  try {
    // Every field is optional, as the page fills them in. An analytics message without an event
    // name therefore ends in the warning below, like an unknown type.
    const message = JSON.parse(data) as {type?: string; title?: unknown; action?: Action; event?: string; data?: AnyRecord};
    if (message.type === 'SET_PAGE_TITLE') setTitle(textOf(message.title));
    else if (message.type === 'TRIGGER_ACTION') await onAction(message.action);
    else if (message.type === 'TRACK_ANALYTICS' && message.event) trackBoth(message.event, message.data);
    else console.warn('Unknown message type:', message.type);
  } catch (error) {
    console.error('Error handling WebView message:', error);
  }
}
