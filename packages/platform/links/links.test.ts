/*
 * Checks which addresses may be opened, how an Android intent link becomes a plain one, and what
 * happens when a page's tab opens or is blocked.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {canOpenUrl, openUrl} from './index';
import {plainLink} from './intent';

// Puts the real `window.open` back, so that the replaced one does not reach another test.
afterEach(() => vi.restoreAllMocks());

test.each([
  ['https://shop.example', true],
  ['tel:+911234567890', true],
  ['whatsapp://send?text=data:', true],
  ['javascript:alert(1)', false],
  ['  JavaScript:alert(1)', false],
  ['java\n\tscript:alert(1)', false],
  ['data:text/html,<script>', false],
  ['file:///etc/passwd', false],
  ['shop', false],
])('%j may be opened: %s', async (url, allowed) => {
  expect(await canOpenUrl(url)).toBe(allowed);
});

// Only the first link is rewritten: the second names no scheme, and the third does not begin with
// "intent:".
test.each([
  ['intent://pay?pa=a@b&am=1#Intent;action=android.intent.action.VIEW;scheme=upi;package=org.bank;end', 'upi://pay?pa=a@b&am=1'],
  ['intent:#Intent;package=org.bank;end', 'intent:#Intent;package=org.bank;end'],
  ['https://shop.example/#Intent;scheme=upi;end', 'https://shop.example/#Intent;scheme=upi;end'],
])('%s is %s', (link, plain) => {
  expect(plainLink(link)).toBe(plain);
});

test('a page opens in a tab that cannot reach the app, and a blocked tab is a failure', async () => {
  const tab = {opener: window};
  const open = vi
    .spyOn(window, 'open')
    .mockReturnValueOnce(tab as never)
    .mockReturnValueOnce(null);
  await openUrl('https://shop.example');
  expect(tab.opener).toBeNull();
  await expect(openUrl('https://shop.example')).rejects.toThrow();
  await expect(openUrl('javascript:alert(1)')).rejects.toThrow();
  // The refused script address threw before `window.open` was reached, so the count stays at two.
  expect(open).toHaveBeenCalledTimes(2);
});
