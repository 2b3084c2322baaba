/*
 * Covers how a text is decoded, translated and stripped, and where a pressed link goes. Links run
 * through the real openLink, while its exits, handleAction and openUrl, are mocks, and the shop's
 * lookup is a mock handed in once for the whole file. Tests therefore queue the lookup's answers
 * themselves and clear the calls they count.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {addTexts} from '#/platform/i18n';
import {openUrl} from '#/platform/links';
import {openLink, setLinkLookup} from './open-link';
import {ThemeText, type ThemeTextProps} from './theme-text';

vi.mock('#/corvana-screens/actions/handle-action', () => ({handleAction: vi.fn()}));
vi.mock('#/platform/links', () => ({openUrl: vi.fn()}));

const lookUp = vi.fn<Parameters<typeof setLinkLookup>[0]>();
setLinkLookup(lookUp);
adoptBuildConfig({app_scheme: 'velmora'});
// Keys are written decoded, as the lookup sees them. "Size: S & M" has an entry that must stay
// unused, because a colon rules out translation.
addTexts('en', {'Cats & dogs': 'Pets', 'Size: S & M': 'never', Hello: 'Hi'});

// In the list row, "  Hello " is trimmed, translated and given a blank, the number stays as it is,
// and "<b>&amp;" gains just a blank: strings in a list are neither decoded nor stripped.
test.each<[ThemeTextProps, string]>([
  [{children: 'Cats &amp; dogs'}, 'Pets'],
  [{children: 'Size: S &amp; M'}, 'Size: S & M'],
  [{children: '<b>Bold</b>', striptags: true}, 'Bold'],
  [{children: ['  Hello ', 3, '<b>&amp;'], striptags: true}, 'Hi 3<b>&amp; '],
  [{children: 0}, '0'],
  [{children: 'Hello', hideText: true}, ''],
])('%j reads "%s"', (props, shown) => {
  expect(render(<ThemeText {...props} />).container.textContent).toBe(shown);
});

test('a link in HTML runs the action that the shop has for it', async () => {
  lookUp.mockResolvedValueOnce({action: 'OPEN_PRODUCT'});
  render(<ThemeText html>{'<p>See <a href="https://shop.example/products/rope">the rope</a></p>'}</ThemeText>);
  fireEvent.click(await screen.findByText('the rope', {}, {timeout: 20_000}));
  await waitFor(() => expect(handleAction).toHaveBeenCalledWith({action: 'OPEN_PRODUCT'}));
  expect(lookUp).toHaveBeenCalledWith('https://shop.example/products/rope');
}, 30_000);

// Several addresses for other apps carry a shop page in their query, and the last web address
// carries "tel:", so a search for such pieces anywhere in the text would sort them wrongly.
test.each([
  ['tel:+91 98765 43210', true],
  ['MAILTO:care@shop.example?subject=/products/rope', true],
  ['whatsapp://send?phone=91&text=https://shop.example/products/rope', true],
  ['tg://resolve?domain=shop', true],
  ['velmora://products/rope', false],
  ['/products/rope', false],
  ['https://shop.example/?call=tel:1', false],
])('the link %s goes to the system at once: %s', async (address, isForSystem) => {
  vi.mocked(handleAction).mockClear();
  lookUp.mockClear().mockResolvedValue(undefined);
  await act(() => openLink(address));
  const opened = isForSystem ? [[{action: 'OPEN_URL', params: {url: address}}]] : [];
  expect([vi.mocked(handleAction).mock.calls, lookUp.mock.calls]).toEqual([opened, isForSystem ? [] : [[address]]]);
});

// An answer of undefined means that the shop was asked and knows no action, so nothing opens. A
// rejection means that it could not be asked, and just that address reaches openUrl.
test('only a link that cannot be looked up leaves the app', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  lookUp.mockResolvedValueOnce(undefined).mockRejectedValueOnce(new Error('offline'));
  await act(() => openLink('https://unknown.example'));
  await act(() => openLink('https://shop.example/old'));
  expect(vi.mocked(openUrl).mock.calls).toEqual([['https://shop.example/old']]);
});
