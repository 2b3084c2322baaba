// The app around this page is the shop, and has its own way back. A link there would open a second one inside of it.
document.addEventListener('DOMContentLoaded', () => {
  if (window.parent === window && !window.ReactNativeWebView) return;
  for (const link of document.querySelectorAll('a[href="/"]')) {
    if (link.className === 'button') link.remove();
    else link.removeAttribute('href');
  }
});

// In a phone's web view the app brings these helpers itself. In a frame of the browser build it cannot: this page has
// to say where it is and what it wants.
(() => {
  if (window.parent === window || window.ReactNativeWebView) return;
  const tell = (message) => window.parent.postMessage(message, '*');

  window.ReactNativeWebView = {postMessage: (data) => tell({webView: 'message', data: String(data)})};
  window.corvanaWebview = {platform: 'web'};
  window.corvana = {
    postMessage: (message = {}) => window.ReactNativeWebView.postMessage(JSON.stringify(message)),
    corvanaAction: (action, params = {}) => window.corvana.postMessage({corvanaAction: {action, params}}),
  };

  // What the app's page for bookings offers.
  // The health report's page hears another name for the action.
  window.triggerAction = (action) => window.corvana.postMessage({type: 'TRIGGER_ACTION', action, actionParams: action});
  window.triggerAnalyticsEvent = (eventName, eventProperties) =>
    window.corvana.postMessage({type: 'ANALYTICS_EVENT', eventName, eventProperties});
  window.showConfirmation = (message) => window.alert(message);
  // No address comes back: the app opens the page anew.
  window.showNativeAddressPicker = () => new Promise(() => window.corvana.postMessage({type: 'NAVIGATE_TO_ADDRESS_PAGE'}));
  document.addEventListener('address-picker-request', () => window.showNativeAddressPicker());
  window.addEventListener('native-alert', ({detail}) => window.alert(detail.message)); // What the health report calls.
  window.setPageTitle = (title) => window.corvana.postMessage({type: 'SET_PAGE_TITLE', title});
  window.triggerAnalytics = (event, data) => window.corvana.postMessage({type: 'TRACK_ANALYTICS', event, data});

  window.addEventListener('message', ({source, data}) => {
    if (source || !String(data).startsWith('{"type":"SHOW_CONFIRMATION_ALERT"')) return;
    const {message} = JSON.parse(data);
    window.alert(message);
    document.dispatchEvent(new CustomEvent('native-alert', {detail: {message}}));
  });

  window.addEventListener('message', (event) => {
    if (event.source !== window.parent || event.data?.webView !== 'post') return;
    event.stopImmediatePropagation();
    window.dispatchEvent(new MessageEvent('message', {data: event.data.data}));
  });

  const report = () => tell({webView: 'page', url: window.location.href, title: document.title});
  for (const step of ['pushState', 'replaceState']) {
    const original = window.history[step];
    window.history[step] = function (...given) {
      original.apply(this, given);
      report();
    };
  }
  window.addEventListener('popstate', report);
  window.addEventListener('hashchange', report);
  window.addEventListener('pageshow', report);
})();
