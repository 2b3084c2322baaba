/*
 * Covers what a web page in a frame depends on: which of its messages are believed, how its steps
 * back are counted, which hosts may be framed, and how the app's scripts are put into an inline
 * page. The first three are plain calls with values; the last parses the resulting HTML and
 * compares it with the page as it was.
 */
import {expect, test} from 'vitest';
import {withDocumentType} from './content-height';
import {readFrameMessage, visit} from './frame-messages';
import {allowsFrames, setFramedHosts} from './framed-hosts';
import {inlinePage, markedPage} from './inline-page';

const shop = 'https://shop.example';

// The address shop.example.bank.example begins like the shop's own, so it is refused only because
// whole origins are compared, not beginnings.
test.each([
  [
    {webView: 'message', data: 'hello'},
    {kind: 'message', data: 'hello'},
  ],
  [
    {webView: 'page', url: `${shop}/cart`, title: 'Cart'},
    {kind: 'page', url: `${shop}/cart`, title: 'Cart'},
  ],
  [{webView: 'page', url: 'https://bank.example/', title: 'Bank'}, undefined],
  [{webView: 'page', url: 'https://shop.example.bank.example/'}, undefined],
  [{webView: 'message', data: {}}, undefined],
  ['hello', undefined],
  [null, undefined],
])('a page of the shop that posts %j tells %j', (sent, message) => {
  expect(readFrameMessage(sent, shop)).toEqual(message);
});

// The origin of a javascript: address is "null" as well, so comparing origins would let it
// through; the demand for http or https refuses it.
test('a page without an origin cannot claim an address that runs code', () => {
  expect(readFrameMessage({webView: 'page', url: 'javascript:alert(1)'}, 'null')).toBeUndefined();
});

test('a frame can go back as often as it went on', () => {
  // The second /b is a reload and adds nothing. After /c, /b equals the page before the last, so
  // the depth falls from 3 to 2, and /d is put on top of /a.
  const steps = ['/a', '/b', '/b', '/c', '/b', '/a', '/d'];
  const depths: number[] = [];
  steps.reduce<string[]>((pages, url) => {
    const next = visit(pages, url);
    depths.push(next.length);
    return next;
  }, []);
  expect(depths).toEqual([1, 2, 2, 3, 2, 1, 2]);
});

test('only pages of listed hosts are framed', () => {
  setFramedHosts(['localhost:4010']);
  expect(['http://localhost:4010/cart', 'http://localhost:4011/', 'javascript:alert(1)', 'x'].map(allowsFrames)).toEqual([
    true,
    false,
    false,
    false,
  ]);
});

test('the bridge stands before the scripts of a page and behind its document type', () => {
  // The $& and $1 would be expanded if the page were used as a replacement pattern. The closing
  // tag inside the string would end the app's script too early, and a fourth one would then be
  // counted below.
  const page = inlinePage('<!doctype html><title>$& </title><script>own()</script>', {pageKey: 'k', script: 'a("</script>")'});
  expect(page).toMatch(/^<!doctype html><script>/);
  expect(page.indexOf('ReactNativeWebView')).toBeLessThan(page.indexOf('own()'));
  expect(page.match(/<\/script>/g)).toHaveLength(3);
  expect(inlinePage('<p>$1</p>', {pageKey: 'k'})).toMatch(/<\/script><p>\$1<\/p>$/);
});

const PAGE = '<!doctype html><html lang="en"><head><title>Sizes</title></head><body><script>own()</script></body></html>';

// Comments and a srcdoc hold a doctype and a head that must not be taken for the page's own.
// slice(15) cuts off exactly <!doctype html>.
test.each([
  ['a page', PAGE],
  ['a page behind other lines', `<?xml version="1.0"?>\n<!-- <!doctype html><head> -->\n${PAGE}`],
  ['a page of old', PAGE.replace('html', 'html public "-//W3C//DTD HTML 4.0 Transitional//EN"')],
  ['a page without a document type', PAGE.slice(15)],
  ['a text with a comment', '<p>Hi</p><!-- <!doctype html><head> -->'],
  ['a text behind many comments', `${'<!-- -->'.repeat(40)}<p>Hi</p>`],
  ['a text with a page in a frame', `<iframe srcdoc='${PAGE}'></iframe>`],
])("the app's scripts are the first of %s, which is laid out as before", (_, html) => {
  const read = (text: string) => {
    const {scripts, doctype, documentElement, title, body} = new DOMParser().parseFromString(text, 'text/html');
    return {first: scripts[0]?.text, page: [doctype?.publicId, documentElement.lang, title, body.innerHTML]};
  };
  for (const text of [html, withDocumentType(html)]) {
    for (const marked of [markedPage(text, 'k'), inlinePage(text, {pageKey: 'k'})].map(read)) {
      // The page is compared with the same text unmarked, so a doctype that was added or lost, or
      // a script that landed in the body, would show.
      expect(marked).toEqual({first: expect.stringContaining('ReactNativeWebView'), page: read(text).page});
    }
  }
});
