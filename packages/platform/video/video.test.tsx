/*
 * Checks the browser's video view with playback mocked on the prototype of the media elements. One
 * test hides and shows the page and looks whether playing goes on; the other sets how much is
 * already loaded at the first render. The mocks reach every media element, so each test restores
 * them at its end.
 */
import {fireEvent, render} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {Video} from './index';

test.each([
  ['goes on where it has rested meanwhile', () => {}, true],
  ['stays as it was where it had ended, or been paused with its own controls', (video: HTMLVideoElement) => video.pause(), false],
])('when the shopper is back in the tab, a video %s', (_, before, goesOn) => {
  let isPaused = true;
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockImplementation(async () => {
    isPaused = false;
  });
  vi.spyOn(HTMLMediaElement.prototype, 'pause').mockImplementation(() => {
    isPaused = true;
  });
  vi.spyOn(HTMLMediaElement.prototype, 'paused', 'get').mockImplementation(() => isPaused);
  const visibility = vi.spyOn(document, 'visibilityState', 'get');
  const see = (state: DocumentVisibilityState) => {
    visibility.mockReturnValue(state);
    document.dispatchEvent(new Event('visibilitychange'));
    return !isPaused;
  };
  const {container} = render(<Video source="https://shop.example/wand.mp4" controls />);
  expect(isPaused).toBe(false);
  before(container.querySelector('video')!);
  // Hiding has to come first: it notes whether the video was playing and pauses it, and showing
  // goes by that note. A video paused beforehand is noted as resting and stays so.
  expect([see('hidden'), see('visible')]).toEqual([false, goesOn]);
  vi.restoreAllMocks();
});

test.each([
  ['plays before it is on the page is told as loaded, without its poster', HTMLMediaElement.HAVE_ENOUGH_DATA, true],
  ['waits for data is told once that has come', HTMLMediaElement.HAVE_NOTHING, false],
])('a video that %s', (_, readyState, isPlaying) => {
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue();
  vi.spyOn(HTMLMediaElement.prototype, 'paused', 'get').mockReturnValue(false);
  vi.spyOn(HTMLMediaElement.prototype, 'readyState', 'get').mockReturnValue(readyState);
  vi.spyOn(HTMLMediaElement.prototype, 'duration', 'get').mockReturnValue(7);
  const onLoad = vi.fn();
  const {container} = render(
    <Video source="https://shop.example/wand.mp4" poster="https://shop.example/wand.jpg" onLoad={onLoad} />,
  );
  // No event has been sent yet, so a call here comes from the look at the element after mounting.
  // `paused` is false in both cases; the ready state alone makes the difference.
  expect([onLoad.mock.calls, container.querySelector('img') === null]).toEqual([isPlaying ? [[7]] : [], isPlaying]);
  fireEvent.loadedMetadata(container.querySelector('video')!);
  fireEvent.playing(container.querySelector('video')!);
  // The first case is told twice, after mounting and by the event, so only the last call is
  // compared.
  expect([onLoad.mock.lastCall, container.querySelector('img')]).toEqual([[7], null]);
  vi.restoreAllMocks();
});
