/*
 * Checks day counts, date formats and the timers of views on a clock that stands still until a
 * test moves it. The hooks run in a rendered view, so that drawing again and unmounting act on
 * them as in the app.
 */
import {act, renderHook} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {dayjs, useCountdown, useTimer, wholeDays} from './index';

beforeEach(() => {
  vi.useFakeTimers({now: new Date('2026-03-01T12:00:00Z')});
});
afterEach(() => {
  vi.useRealTimers();
});

test.each([
  ['2026-03-01', '2026-03-09', 8],
  ['2026-03-01T12:00', '2026-03-02T11:59', 0],
  ['2026-03-02T11:59', '2026-03-01T12:00', 0],
  ['2026-03-05', '2026-03-01', -4],
])('from %s to %s are %i whole days', (from, to, days) => {
  expect(wholeDays(from, to)).toBe(days);
});

// Each line needs a plugin that the index adds to dayjs: `Do`, reading by a given format, and
// `fromNow`.
test('dates are written and read as the shop does', () => {
  expect(dayjs('2026-03-01').format('MMM Do YY')).toBe('Mar 1st 26');
  expect(dayjs('01/03/2026', 'DD/MM/YYYY').month()).toBe(2);
  expect(dayjs().add(2, 'day').fromNow()).toBe('in 2 days');
});

test('a countdown draws each second once, and stops when it is over', () => {
  const shown: number[] = [];
  renderHook(() => shown.push(Math.floor(useCountdown('2026-03-01T12:00:02.500Z') / 1000)));
  for (let tenth = 0; tenth < 50; tenth++) act(() => vi.advanceTimersByTime(100));
  // At first 2500 ms are left, so the timer is set for 501 ms, when 1999 are left and 1 is shown.
  // The second 0 is the draw at the end, after which no timer is set.
  expect(shown).toEqual([2, 1, 0, 0]);
  expect(vi.getTimerCount()).toBe(0);
});

test('timers end with their view', () => {
  const run = vi.fn();
  const {result, unmount} = renderHook(useTimer);
  result.current(100, run);
  vi.advanceTimersByTime(100);
  expect(run).toHaveBeenCalledTimes(1);
  // This one is ended by the function it returns, the next by the unmount, so the count stays at
  // 1.
  result.current(100, run)();
  result.current(100, run);
  unmount();
  vi.advanceTimersByTime(1000);
  expect(run).toHaveBeenCalledTimes(1);
});
