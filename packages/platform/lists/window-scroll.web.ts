/**
 * The document does not scroll, so on a laptop the wheel would do nothing beside the app's column or over its bars, and the keys
 * that move a page nothing until a control inside a list has the keyboard. Here both move what lies in front.
 */
import {scrollerAround} from './scroller';

/** Heights of the window at which it is looked for: a page's foot, or the room above a sheet, can take half of it. */
const PLACES = [0.5, 0.3, 0.7];

function canMove({scrollTop, scrollHeight, clientHeight}: HTMLElement, way: number): boolean {
  return way < 0 ? scrollTop > 0 : scrollTop + clientHeight < scrollHeight - 1;
}

function scrollerInFront(way: number): HTMLElement | undefined {
  for (const place of PLACES) {
    let scroller = scrollerAround(document.elementFromPoint(innerWidth / 2, innerHeight * place), 'Height');
    // Where a list within a page ends, the page goes on, as it does under the pointer.
    while (scroller && !canMove(scroller, way)) scroller = scrollerAround(scroller.parentElement, 'Height');
    if (scroller) return scroller;
  }
  return undefined;
}

/** In heights of what scrolls. */
const STEPS: Record<string, number> = {
  PageDown: 0.85,
  PageUp: -0.85,
  ' ': 0.85,
  'Shift+ ': -0.85,
  End: 1e5,
  Home: -1e5,
  ArrowDown: 0.06,
  ArrowUp: -0.06,
};

/** Any other control has a use for the space bar alone. */
const NEEDS_KEYS = 'input, textarea, select, video, [contenteditable], [role=slider], [role=application]';

function moveByKey(event: KeyboardEvent): void {
  const {key, shiftKey, target} = event;
  const step = STEPS[shiftKey ? `Shift+${key}` : key];
  if (!step || event.ctrlKey || event.altKey || event.metaKey || !(target instanceof HTMLElement)) return;
  if (target.matches(NEEDS_KEYS) || (key === ' ' && target.tabIndex >= 0) || scrollerAround(target, 'Height')) return;
  const scroller = scrollerInFront(step);
  if (!scroller) return;
  scroller.scrollBy(0, step * scroller.clientHeight);
  // After "back" Safari moves the list by itself, and it would go twice as far.
  event.preventDefault();
}

/** A touchpad moves by parts of a point, and a list only by whole ones: what is left waits for the next. */
let rest = 0;

function moveByWheel({target, deltaY, ctrlKey}: WheelEvent): void {
  // With this key the browser enlarges the page.
  if (ctrlKey || scrollerAround(target as Element, 'Height')) return;
  rest += deltaY;
  const points = Math.round(rest);
  rest -= points;
  scrollerInFront(points)?.scrollBy(0, points);
}

// Before the views hear of it: sheets keep such events from whatever is around them.
window.addEventListener('keydown', moveByKey, true);
window.addEventListener('wheel', moveByWheel, {capture: true, passive: true});
