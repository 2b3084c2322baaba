/*
 * Drives the browser's back handling through the real history of the test window. Handlers and
 * listeners live in the module and are not removed, so the second test runs on top of what the
 * first has registered.
 */
import {expect, test, vi} from 'vitest';
import {onBackPress} from './back-button';

test('"back" is answered from the first click on, whatever its own handler does, and not from a touch that may be a swipe', async () => {
  const answer = vi.fn(() => true);
  onBackPress(answer);
  const button = document.body.appendChild(document.createElement('button'));
  const before = history.length;
  button.dispatchEvent(new Event('pointerdown', {bubbles: true}));
  expect(history.length).toBe(before);

  const entries: number[] = [];
  button.onclick = (event) => {
    event.stopPropagation();
    // Already one longer here, because the guard is put up in the capture phase on the window,
    // before the button can stop the event.
    entries.push(history.length);
  };
  button.click();
  expect(entries).toEqual([before + 1]);
  for (const times of [1, 2]) {
    history.back();
    await vi.waitFor(() => expect(answer).toHaveBeenCalledTimes(times));
    // History moves later than the call. The second "back" must start from the guard again, or it
    // would leave the page.
    await vi.waitFor(() => expect(history.state).toMatchObject({velmora: 'guard'}));
  }
});

test('"back" is answered again after two quick steps have left the page, and one has led back to it', () => {
  onBackPress(() => true);
  document.body.click();
  // It hears only that it is shown again.
  history.replaceState(null, '');
  // Without this the module would still believe its guard to be up, and the click would add none.
  window.dispatchEvent(new Event('pageshow'));
  document.body.click();
  expect(history.state).toMatchObject({velmora: 'guard'});
});
