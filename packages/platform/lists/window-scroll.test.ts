/*
 * Sends wheel and key events to places outside a scroller, and checks which scroller the window's
 * listeners move. Importing the module is enough to attach them.
 */
import {fireEvent} from '@testing-library/react';
import {expect, test} from 'vitest';
import './window-scroll';

/** Holds 300 points, and shows 200. */
function addScroller(around: HTMLElement): HTMLElement {
  const scroller = document.createElement('div');
  scroller.style.overflowY = 'auto';
  // The test's document has no layout, so the sizes are given by hand. The furthest place is 300 -
  // 200 = 100.
  Object.defineProperties(scroller, {scrollHeight: {value: 300}, clientHeight: {value: 200}});
  scroller.scrollBy = (_: unknown, way?: number) => {
    scroller.scrollTop = Math.min(100, Math.max(0, scroller.scrollTop + way!));
  };
  around.append(scroller);
  return scroller;
}

test.each([
  ['wheel', (way: number) => fireEvent.wheel(document.body, {deltaY: way * 60})],
  ['keys', (way: number) => fireEvent.keyDown(document.body, {key: way > 0 ? 'PageDown' : 'PageUp'})],
])('beside the app the %s move a list within a page to its end, and then the page', (_, move) => {
  const page = addScroller(document.body);
  const list = addScroller(page);
  document.elementFromPoint = () => list;
  const places = () => [list.scrollTop, page.scrollTop];
  // The wheel takes the list to 60 and 100, then the page to 60 and 100. A key asks for 0.85 * 200
  // = 170, so one press reaches each end.
  for (let moves = 0; moves < 4; moves++) move(1);
  expect(places()).toEqual([100, 100]);
  move(-1);
  expect(places()[1]).toBe(100);
  for (let moves = 0; moves < 4; moves++) move(-1);
  expect(places()).toEqual([0, 0]);
  // `fireEvent` answers false when the event's default was prevented.
  expect(fireEvent.keyDown(document.body, {key: 'End'}), 'the browser moves it, too').toBe(false);
  page.remove();
});

test('on a button beside the list the space bar presses, and the other keys move the list', () => {
  const list = addScroller(document.body);
  document.elementFromPoint = () => list;
  const button = document.body.appendChild(document.createElement('button'));
  // The space bar stays with the focusable button; PageDown is taken, and its 170 points end at
  // 100.
  const isLeftToButton = [' ', 'PageDown'].map((key) => [fireEvent.keyDown(button, {key}), list.scrollTop]);
  expect(isLeftToButton).toEqual([
    [true, 0],
    [false, 100],
  ]);
});
