/*
 * Checks the blocks that hold other blocks: when scheduled ones appear, what repeated ones read,
 * and how gaps and order in a list are treated. Each test draws a small page and looks for the
 * texts of its inner blocks. The clock stands still at a fixed moment unless a test moves it.
 */
import {act, screen} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {block, drawPage, text} from '../test-page';

const NOW = Date.parse('2026-03-01T10:00:00Z');

beforeEach(() => {
  // Only the date and intervals are faked, which is what the schedule uses; timeouts keep running
  // for real.
  vi.useFakeTimers({now: NOW, toFake: ['Date', 'setInterval', 'clearInterval']});
});
afterEach(() => {
  vi.useRealTimers();
});

const before = '2026-03-01T09:00:00Z';
const after = '2026-03-01T11:00:00Z';

// Both ends count as inside. An absent or unreadable moment turns into NaN, and since comparisons
// with NaN are false, the block stays hidden instead of being shown without a limit.
test.each([
  ['during its time', {startTime: before, endTime: after}, true],
  ['at its first and last moment', {startTime: NOW, endTime: NOW}, true],
  ['before', {startTime: after, endTime: after}, false],
  ['afterwards', {startTime: before, endTime: before}, false],
  ['without an end', {startTime: before}, false],
  ['without a beginning', {startTime: null, endTime: after}, false],
  ['with a beginning that cannot be read', {startTime: 'soon', endTime: after}, false],
])('scheduled blocks %s', (_, attributes, shown) => {
  drawPage([block('schedule-block', attributes, [text('Sale')])]);
  expect(Boolean(screen.queryByText('Sale'))).toBe(shown);
});

test('scheduled blocks that look at the clock come and go by themselves', () => {
  // Checks come each second, so the refreshed block is hidden at 0, shown at 3000 (past 2500) and
  // hidden again at 6000 (past 5500). The other block looks at the clock only when mounted and
  // therefore stays hidden throughout.
  const times = {startTime: NOW + 2500, endTime: NOW + 5500};
  const {unmount} = drawPage([
    block('schedule-block', {...times, refreshRequired: true}, [text('Live')]),
    block('schedule-block', times, [text('Still')]),
  ]);
  const shown = [0, 3000, 3000].map((passed) => {
    act(() => vi.advanceTimersByTime(passed));
    return [screen.queryByText('Live'), screen.queryByText('Still')].map(Boolean);
  });
  expect(shown).toEqual([
    [false, false],
    [true, false],
    [false, false],
  ]);
  unmount();
  // A timer left here would go on setting the state of a block that is gone.
  expect(vi.getTimerCount()).toBe(0);
});

// The page has a name of its own, so this fails if an entry's template falls back to the page's
// data. The second block asks for three columns in a horizontal list, where the number is ignored.
test('a repeated block reads the entry that it is drawn for', () => {
  const name = block('heading', {text: '{{blockItem.name}}'});
  const data = [{name: 'Ada'}, {name: 'Brisko'}];
  drawPage(
    [
      block('repeat-item', {data}, [name]),
      block('repeat-item', {data: [{name: 'Cleo'}], horizontal: true, numColumns: 3}, [name]),
    ],
    {
      blockData: {name: 'the page'},
    },
  );
  for (const shown of ['Ada', 'Brisko', 'Cleo']) screen.getByText(shown);
  expect(screen.queryByText('the page')).toBeNull();
});

// The first block has a null before its text and must still draw the text. The second has a string
// in place of a list and must draw nothing, hence exactly one match.
test.each([
  ['grid', {}],
  ['imagescroller', {}],
  ['repeat-item', {data: [1]}],
  ['menu', {}],
])('a gap in the list of %s leaves its other blocks', (name, attributes) => {
  drawPage([block(name, attributes, [null as never, text('Sale')]), block(name, attributes, 'Sale' as never)]);
  expect(screen.getAllByText('Sale')).toHaveLength(1);
});

test('a repeated block without data draws nothing', () => {
  drawPage([block('repeat-item', {}, [text('Nobody')])]);
  expect(screen.queryByText('Nobody')).toBeNull();
});

test.each(['menu', 'layout-block', 'row'])('%s draws its inner blocks in order', (name) => {
  drawPage([block(name, {}, [text('one'), text('two')])]);
  expect(screen.getAllByText(/one|two/).map((element) => element.textContent)).toEqual(['one', 'two']);
});
