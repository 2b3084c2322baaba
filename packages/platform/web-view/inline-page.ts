/** Stands in for what a phone's web view offers to a page, and takes scripts and messages from the app. */
const bridge = (pageKey: string) => `(function () {
  window.ReactNativeWebView = {
    postMessage: function (data) { parent.postMessage({webView: 'message', data: String(data), pageKey: '${pageKey}'}, '*'); }
  };
  addEventListener('click', function (event) {
    var link = event.target.closest && event.target.closest('a[href]');
    if (!link || event.defaultPrevented || !/^https?:/.test(link.href) || link.getAttribute('href')[0] === '#') return;
    event.preventDefault();
    parent.postMessage({webView: 'link', url: link.href, pageKey: '${pageKey}'}, '*');
  });
  addEventListener('message', function (event) {
    var order = event.data;
    if (event.source !== parent || !order || !order.webView) return;
    event.stopImmediatePropagation();
    if (order.webView === 'run') (0, eval)(order.data);
    if (order.webView === 'post') dispatchEvent(new MessageEvent('message', {data: order.data}));
  });
})();`;

/** A script as text within a page: nothing in it may end the tag that holds it. */
const quoted = (script: string) => JSON.stringify(script).replace(/</g, '\\u003c');

interface InlineScripts {
  /** By it the app knows the page from others that its links lead to: none of them has an origin in this frame. */
  pageKey: string;
  bridgeScript?: string;
  script?: string;
}

/** The page with the bridge and the app's scripts in front of its own. */
export function inlinePage(html: string, {pageKey, bridgeScript = '', script = ''}: InlineScripts): string {
  const scripts = [
    bridge(pageKey),
    bridgeScript && `(0, eval)(${quoted(bridgeScript)});`,
    script && `addEventListener('load', function () { (0, eval)(${quoted(script)}); });`,
  ];
  const head = scripts.map((code) => code && `<script>${code}</script>`).join('');
  // Anything before the document type would change how the page is laid out.
  const place = [/<head(\s[^>]*)?>/i, /<html(\s[^>]*)?>/i, /<!doctype[^>]*>/i].find((tag) => tag.test(html));
  return place ? html.replace(place, (tag) => tag + head) : head + html;
}
