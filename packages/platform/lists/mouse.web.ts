/**
 * Rows that scroll sideways can be dragged with the mouse: their bars are hidden, and a mouse has no sideways wheel. One
 * listener serves every list and scroll view of the page.
 */
import type {Remove} from '../types';

/** A hand is not still while it presses. */
const DRAG_BEGINS = 6;

function scrollsSideways(element: Element): boolean {
  return element.scrollWidth > element.clientWidth && /auto|scroll/.test(getComputedStyle(element).overflowX);
}

function rowAt(target: EventTarget | null): HTMLElement | undefined {
  if (!(target instanceof Element) || target.closest('input, textarea, select, video')) return undefined;
  for (let element: Element | null = target; element; element = element.parentElement) {
    if (element instanceof HTMLElement && scrollsSideways(element)) return element;
  }
  return undefined;
}

const prevent = (event: Event) => {
  event.preventDefault();
  event.stopPropagation();
};

export function dragWithMouse(): Remove {
  let drag: {row: HTMLElement; startX: number; startScroll: number; snap: string; moved: boolean} | undefined;

  const begin = (event: MouseEvent) => {
    const row = event.button === 0 ? rowAt(event.target) : undefined;
    drag = row && {row, startX: event.clientX, startScroll: row.scrollLeft, snap: row.style.scrollSnapType, moved: false};
  };

  const move = (event: MouseEvent) => {
    if (!drag) return;
    const way = event.clientX - drag.startX;
    if (!drag.moved && Math.abs(way) < DRAG_BEGINS) return;
    drag.moved = true;
    drag.row.style.scrollSnapType = 'none';
    drag.row.scrollLeft = drag.startScroll - way;
    event.preventDefault();
  };

  const end = () => {
    if (drag?.moved) {
      drag.row.style.scrollSnapType = drag.snap;
      // The click that follows belongs to the drag, not to the tile under the mouse.
      window.addEventListener('click', prevent, true);
      setTimeout(() => window.removeEventListener('click', prevent, true), 0);
    }
    drag = undefined;
  };

  /** Pictures and texts would be picked up instead. */
  const keep = (event: Event) => {
    if (drag) event.preventDefault();
  };

  const listeners = {mousedown: begin, mousemove: move, mouseup: end, dragstart: keep, selectstart: keep};
  for (const [name, listener] of Object.entries(listeners)) window.addEventListener(name, listener as EventListener, true);
  return () => {
    for (const [name, listener] of Object.entries(listeners)) window.removeEventListener(name, listener as EventListener, true);
  };
}
