import {isSet} from '#/corvana-core/settings/readings';
import type {AnyRecord} from '#/corvana-core/types';
import {osName} from '#/platform/device';
import {joinParts} from '#/platform/values';
import {shopSetting} from '../settings/switches';

/** The pages of a checkout change their address without loading, of which not every web view tells. */
const ADDRESS_WATCH = `(function () {
  var known = window.location.href;
  function look() {
    if (window.location.href === known) return;
    known = window.location.href;
    window.ReactNativeWebView.postMessage(JSON.stringify({type: 'urlChange', url: known}));
  }
  setInterval(look, 500);
  window.addEventListener('popstate', look);
  window.addEventListener('hashchange', look);
})()`;

/** Runs in each page of the checkout: the app's part, the shop's own script, then the page's. */
export function paymentScript(ofPage: string | undefined): string {
  const settings = (shopSetting('checkout_webview_custom_script') ?? {}) as AnyRecord;
  const parts = [
    `window.corvanaWebview = {platform: ${JSON.stringify(osName())}}`,
    isSet(settings.activate_time_interval_check_script_for_checkout_url) && ADDRESS_WATCH,
    isSet(settings.activate_custom_script_in_checkout_webview) && settings.custom_script_in_checkout_webview,
    ofPage,
    'true;',
  ];
  // On a line of its own, the semicolon ends a script that closes with a comment too.
  return joinParts(parts, '\n;');
}
