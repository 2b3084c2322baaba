import {bridgeScript} from '#/corvana-screens/web-view/bridge-script';

/** Runs in the provider's page after each load, and turns its events into the app's actions. */
export const pageScript = (): string => `${bridgeScript()}
(function () {
  if (window.corvanaOneClick) return;
  window.corvanaOneClick = true;
  var send = function (action, params) {
    window.corvana.corvanaAction(action, params || {});
  };

  var handleAppStateChange = function (eventJson) {
    var state = (typeof eventJson === 'string' ? JSON.parse(eventJson) : eventJson).state;
    if (['background', 'active', 'inactive'].indexOf(state) < 0) return;
    document.dispatchEvent(new CustomEvent('visibilitychange', {detail: {hidden: state !== 'active'}}));
  };
  window.corvana.handleAppStateChange = handleAppStateChange;
  window.addEventListener('message', function (event) {
    try {
      var message = JSON.parse(event.data);
      if (message.action === 'appState') handleAppStateChange(message);
    } catch (error) {
      // The page's own frames post what they like.
    }
  });

  var waiting = setInterval(function () {
    var sdk = window.gokwikSdk;
    if (!sdk) return;
    clearInterval(waiting);
    sdk.on('modal_closed', function () {
      send('GO_BACK');
    });
    sdk.on('orderSuccess', function (orderData) {
      send('SET_ORDER_COMPLETE', {orderData: orderData});
    });
    sdk.on('openInBrowserTab', function (event) {
      var url = event && event.url;
      if (!url) return;
      if (url.indexOf('http') === 0) send('OPEN_IN_WEBVIEW', {url: url, attributes: {exitFrameRegexList: ['dev-failure', 'dev-success']}});
      else send('CHECK_WEBVIEW_CAN_HANDLE', {url: url});
    });
  }, 500);

  // Caught on its way down, so that it counts whether it is sent to the window or to the document.
  window.addEventListener('gk-checkout-disable', function () {
    send('OPEN_SHOPIFY_NATIVE_CHECKOUT', {replacePage: true});
  }, true);
})();
true;`;
