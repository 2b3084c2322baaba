/** What the app puts into the shop's pages on a phone. In a browser's frame the pages bring these functions along. */

export const BRIDGE_SCRIPT = `(function () {
  if (window.isInjectedScriptInitialized) return;
  window.isInjectedScriptInitialized = true;

  function post(message) {
    window.ReactNativeWebView.postMessage(JSON.stringify(message));
  }
  function read(event) {
    try {
      return JSON.parse(event.data) || {};
    } catch (error) {
      return {};
    }
  }
  function tellHistory() {
    post({type: 'NAVIGATION_STATE', canGoBack: window.history.length > 1});
  }

  window.triggerAnalyticsEvent = function (eventName, eventProperties) {
    post({type: 'ANALYTICS_EVENT', eventName: eventName, eventProperties: eventProperties});
  };
  window.triggerAction = function (actionParams) {
    post({actionParams: actionParams});
  };
  window.showConfirmation = function (message) {
    window.alert(message);
  };
  window.showNativeAddressPicker = function () {
    return new Promise(function (resolve) {
      window.addEventListener('message', function listen(event) {
        var message = read(event);
        if (message.type !== 'address-selected') return;
        window.removeEventListener('message', listen);
        resolve(message.address);
      });
      post({type: 'NAVIGATE_TO_ADDRESS_PAGE'});
    });
  };

  window.addEventListener('native-alert', function (event) {
    window.alert(event.detail.message);
  });
  document.addEventListener('address-picker-request', function () {
    window.showNativeAddressPicker().then(function (address) {
      document.dispatchEvent(new CustomEvent('address-selected', {detail: address}));
    });
  });
  window.addEventListener('message', function (event) {
    if (read(event).type === 'GO_BACK') window.history.back();
  });
  window.addEventListener('popstate', tellHistory);

  window.ReactNativeWebView.postMessage('Injected JavaScript has run');
  tellHistory();
})();
true;`;

/** The second event does not bubble, so the bridge's listener on the window does not show the text again. */
export function confirmationScripts(message: string): string[] {
  // JSON.stringify turns the message into a quoted script literal, with quotes, backslashes and
  // line breaks escaped, so it can be placed in the code below without further quoting. It leaves
  // "</" as it stands, which could end a script element around the code, so that pair becomes
  // "<\/", which a script reads as the same two characters. The message Say "hi"</b> becomes "Say
  // \"hi\"<\/b>", and the shopper still sees the original text.
  const text = JSON.stringify(message).replace(/<\//g, '<\\/');
  // The first script shows the text itself, the second hands it to listeners that the page has put
  // on its document. Each ends in true, so that running it yields a plain value and not the
  // undefined of an alert.
  return [
    `window.alert(${text});true;`,
    `document.dispatchEvent(new CustomEvent('native-alert', {detail: {message: ${text}}}));true;`,
  ];
}
