/*
 * Checks the browser's web view from outside, by the frames it draws, the tabs it opens and the
 * callbacks it makes. `window.open` is replaced in the tests that may open a tab, and loads and
 * messages of a frame are made by hand. The list of framed hosts is left empty throughout, so an
 * address gets a frame only by `embedded`.
 */
import {fireEvent, render, screen} from '@testing-library/react';
import {afterEach, expect, test, vi} from 'vitest';
import {WebView} from './index';

afterEach(() => vi.restoreAllMocks());

test.each([
  ['a page that forbids frames', 'https://bank.example/', false, 'in a tab'],
  ['a video within a text', 'https://video.example/embed/1', true, 'in place'],
  ['an address that runs code', 'javascript:alert(1)', true, 'nowhere'],
])('where the browser shows %s', (_, uri, embedded, place) => {
  // An object stands for a tab that did open; null would mean that the browser refused it.
  const open = vi.spyOn(window, 'open').mockReturnValue({} as never);
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const {container} = render(<WebView source={{uri}} embedded={embedded} />);
  expect(container.querySelectorAll('iframe')).toHaveLength(place === 'in place' ? 1 : 0);
  expect(open).toHaveBeenCalledTimes(place === 'in a tab' ? 1 : 0);
});

test('where no new tab may open, a press leads to the page in this one, and nothing else does', async () => {
  // This is what a browser answers when it blocks a new tab.
  vi.spyOn(window, 'open').mockReturnValue(null);
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  // An address that differs only in its hash can be followed without leaving the test's page.
  render(<WebView source={{uri: `${location.origin}/#policy`}} />);
  // The warning shows that the attempt without a press is over; before that, an empty hash would
  // prove nothing.
  await vi.waitFor(() => expect(warn).toHaveBeenCalled());
  expect(location.hash).toBe('');
  fireEvent.click(screen.getByRole('button', {name: 'Open the page'}));
  expect(location.hash).toBe('#policy');
});

test('until a page has loaded, a spinner stands for the progress that the browser does not tell', () => {
  // The spinner is drawn only for an app that asks for progress, so the callback has to be there,
  // even if it does nothing.
  const {container} = render(<WebView source={{uri: 'https://shop.example/orders/1'}} embedded onProgress={() => {}} />);
  screen.getByRole('progressbar');
  fireEvent.load(container.querySelector('iframe')!);
  expect(screen.queryByRole('progressbar')).toBeNull();
});

test('a page that an inline one has led to does not pass for it', () => {
  const onMessage = vi.fn();
  const {container} = render(<WebView source={{html: '<a href="https://evil.example">Go</a>'}} onMessage={onMessage} />);
  const {contentWindow: source, srcdoc} = container.querySelector('iframe')!;
  // The key is random for each frame, so it is read from the bridge within the page's text.
  const pageKey = /pageKey: '(.+?)'/.exec(srcdoc)?.[1];
  // Both messages have the same window and the origin 'null'. Without the key the sender stays
  // untold; with it, it is the inline page.
  for (const key of [undefined, pageKey]) {
    const data = {webView: 'message', data: 'Hi', pageKey: key};
    window.dispatchEvent(new MessageEvent('message', {data, origin: 'null', source}));
  }
  expect(onMessage.mock.calls).toEqual([[{data: 'Hi', url: ''}], [{data: 'Hi', url: 'about:blank'}]]);
});

// A refusal ends the matter with no tab. A consent opens one, as the host is not on the list.
test.each([
  ['the app', false, 0],
  ['a tab of its own, where frames are not allowed', true, 1],
])('a link of an inline page is opened by %s', (_, mayLoad, tabs) => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  const onBeforeLoad = vi.fn(() => mayLoad);
  const {container} = render(
    <WebView source={{html: '<a href="https://shop.example/products/bed">Bed</a>'}} onBeforeLoad={onBeforeLoad} />,
  );
  const {contentWindow: source, srcdoc} = container.querySelector('iframe')!;
  const pageKey = /pageKey: '(.+?)'/.exec(srcdoc)?.[1];
  const url = 'https://shop.example/products/bed';
  window.dispatchEvent(new MessageEvent('message', {data: {webView: 'link', url, pageKey}, origin: 'null', source}));
  // The app is asked once in either case, and hears that the inline page is the asker.
  expect(onBeforeLoad).toHaveBeenCalledExactlyOnceWith({url, canGoBack: false, canGoForward: false, askers: ['about:blank']});
  expect(open).toHaveBeenCalledTimes(tabs);
});
