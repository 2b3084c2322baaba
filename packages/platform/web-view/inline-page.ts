import {INLINE_URL} from './types';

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

/** Blanks, comments and a line of XML may stand before it. */
const DOCUMENT_TYPE = /^(?:\s|<!--(?:(?!-->)[\s\S])*-->|<\?[^>]*>)*<!doctype[^>]*>/i;

/**
 * Anything before the document type would change how the page is laid out. Further on no tag is a safe place: it may stand in a
 * comment, or in the page of a frame.
 */
function withFirst(html: string, scripts: string): string {
  const [type = ''] = DOCUMENT_TYPE.exec(html) ?? [];
  return type + scripts + html.slice(type.length);
}

/** The page with the bridge and the app's scripts in front of its own. */
export function inlinePage(html: string, {pageKey, bridgeScript = '', script = ''}: InlineScripts): string {
  const scripts = [
    bridge(pageKey),
    bridgeScript && `(0, eval)(${quoted(bridgeScript)});`,
    script && `addEventListener('load', function () { (0, eval)(${quoted(script)}); });`,
  ];
  return withFirst(html, scripts.map((code) => code && `<script>${code}</script>`).join(''));
}

/**
 * For phones, whose bridge serves each page and each frame: all that this page posts begins with its key. Nobody else knows it, not
 * even a frame within the page.
 */
export const markedPage = (html: string, pageKey: string): string =>
  withFirst(
    html,
    `<script>(function () {
  var app = window.ReactNativeWebView;
  window.ReactNativeWebView = {postMessage: function (data) { app.postMessage('${pageKey}' + data); }};
})();</script>`,
  );

/** Each system has an address of its own for the page that it makes of a text. Any other page at such an address is empty. */
export const isInlinePage = (url: string): boolean => /^(about:blank|data:text\/html;charset=utf-8;base64,)(#|$)/.test(url);

/** What a phone's page has posted, with the address that the app knows it by. */
export function readMarked({data, url}: {data: string; url: string}, pageKey: string): {data: string; url: string} {
  if (data.startsWith(pageKey)) return {data: data.slice(pageKey.length), url: INLINE_URL};
  return {data, url: /^https?:/.test(url) ? url : ''};
}
