import {osName} from '#/platform/device';

/** Gives a page the names with which it speaks to the app. */
export function bridgeScript(): string {
  return `(function () {
  window.corvanaWebview = {platform: ${JSON.stringify(osName())}};
  window.corvana = {
    postMessage: function (message) {
      try {
        window.ReactNativeWebView.postMessage(JSON.stringify(message === undefined ? {} : message));
      } catch (error) {
        console.error('Error in postMessage', error);
      }
    },
    corvanaAction: function (action, params) {
      window.corvana.postMessage({corvanaAction: {action: action, params: params}});
    }
  };
})();
true;`;
}
