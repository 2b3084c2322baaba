/** Runs in the page and tells its height through the page's own bridge, now and whenever it changes. */
export const heightScript = `(function () {
  function tell() {
    var height = Math.ceil(document.documentElement.offsetHeight);
    window.ReactNativeWebView.postMessage(JSON.stringify({webView: 'height', height: height}));
  }
  new ResizeObserver(tell).observe(document.documentElement);
  tell();
})();`;

/** The height that such a message tells; 0 before it is laid out, nothing for the page's own messages. */
export function heightIn(data: string): number | undefined {
  if (!data.startsWith('{"webView":"height"')) return undefined;
  const {height} = JSON.parse(data) as {height?: unknown};
  return Number(height) || 0;
}

/** Without a document type a page is always as high as its window. */
export const withDocumentType = (html: string) => (/^\s*<!doctype/i.test(html) ? html : `<!doctype html>${html}`);
