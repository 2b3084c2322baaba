/*
 * Draws the block of the waiting app and the older gifts themselves one after the other, and
 * expects the same markup from both while nothing has arrived. The mocked module of later views is
 * a promise that does not settle, so the first block stays in its waiting state for the whole
 * file.
 */
import {act, screen} from '@testing-library/react';
import {expect, onTestFinished, test, vi} from 'vitest';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {setSettings} from '../../settings/settings';
import {drawCart} from '../testing';
import {FreeGiftApp} from './free-gift-app';
import {OlderGifts} from './older-gifts';

// The browser's later script is on its way.
vi.mock('../../views.later', () => new Promise(() => {}));

registerBlockTypes([
  {name: 'test/before', View: FreeGiftApp},
  {name: 'test/after', View: OlderGifts},
]);
syncBlockStore();

test.each([
  ['', 1],
  ['1', 0],
])('with the older gifts switched off by %j, nothing moves when their view comes', (disable_free_gift, spinners) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  setSettings({showNewIPAWidget: '0', disable_free_gift});
  const [before, after] = ['test/before', 'test/after'].map((block) => {
    // Each block is unmounted before the next one is drawn, since the query below looks at the
    // whole document and would count both spinners.
    const {container, unmount} = drawCart(block);
    expect(screen.queryAllByRole('progressbar')).toHaveLength(spinners);
    const drawn = container.innerHTML;
    unmount();
    return drawn;
  });
  expect(before).toBe(after);
});

test.each([
  ['', 'Something went wrongRETRY'],
  ['1', ''],
])('with the older gifts switched off by %j, a view that does not come leaves the words %j', async (disable_free_gift, words) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  setSettings({showNewIPAWidget: '0', disable_free_gift});
  const {container} = drawCart('test/before');
  // Fake timers pass these twenty seconds at once, and the async variant lets promises settle on
  // the way.
  await act(() => vi.advanceTimersByTimeAsync(20_000));
  expect(container.textContent).toBe(words);
});
