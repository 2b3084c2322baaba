/*
 * Checks how a picture recovers from a failed load, through the `img` that the browser variant
 * draws. jsdom loads nothing here, so the tests fire the error events themselves and move a fake
 * clock or send `online` to bring on the next try.
 */
import {act, fireEvent, render} from '@testing-library/react';
import {afterEach, expect, test, vi} from 'vitest';
import {Image} from './index';

afterEach(() => vi.useRealTimers());

test('a picture that failed leaves nothing behind that would keep its page in memory', () => {
  const [added, removed] = [vi.spyOn(window, 'addEventListener'), vi.spyOn(window, 'removeEventListener')];
  const listeners = ({mock}: typeof added | typeof removed) =>
    mock.calls.filter(([name]) => name === 'online').map(([, run]) => run);
  const {container, unmount} = render(<Image source="https://shop.example/missing.png" />);
  fireEvent.error(container.querySelector('img')!);
  expect(listeners(added)).not.toEqual([]);
  unmount();
  // Compares the functions themselves, as removing a different one would leave the first
  // registered.
  expect(listeners(removed)).toEqual(listeners(added));
});

test('a picture that failed is asked for again, each time later or when the network is back, until it or another one has come', () => {
  vi.useFakeTimers();
  const {container, rerender} = render(<Image source="https://shop.example/bed.png" />);
  const picture = () => container.querySelector('img')!;
  const isAskedAgain = (happen: () => void) => {
    // Each try has its own key, so a replaced element is the sign that the picture was asked for
    // again.
    const before = picture();
    act(happen);
    return picture() !== before;
  };
  const wait = (seconds: number) => isAskedAgain(() => void vi.advanceTimersByTime(1000 * seconds));
  const comeOnline = () => isAskedAgain(() => void window.dispatchEvent(new Event('online')));
  // The pause is 5 s times two to the number of tries so far: 5, 10, 20.
  for (const seconds of [5, 10, 20]) {
    fireEvent.error(picture());
    expect([wait(seconds - 1), wait(1)]).toEqual([false, true]);
  }
  // A network that comes and goes makes no end of the pauses: one that is too long for a timer would be none.
  for (let times = 0; times < 40; times++) {
    fireEvent.error(picture());
    expect(comeOnline()).toBe(true);
  }
  fireEvent.error(picture());
  // After 43 tries the doubling would be far beyond an hour, so the limit of 3,600 s holds.
  expect([wait(3599), wait(1)]).toEqual([false, true]);
  // Without a new error, neither timer nor listener is waiting.
  expect([comeOnline(), wait(3600)]).toEqual([false, false]);

  fireEvent.error(picture());
  rerender(<Image source="https://shop.example/ball.png" />);
  expect([comeOnline(), wait(3600)]).toEqual([false, false]);
  // The first address starts afresh, since its failure was forgotten when the other picture came.
  rerender(<Image source="https://shop.example/bed.png" />);
  expect([comeOnline(), wait(3600)]).toEqual([false, false]);
});
