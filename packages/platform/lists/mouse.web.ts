/**
 * Phones' gestures with the mouse. Rows that scroll sideways can be dragged: their bars are hidden, and a mouse has no
 * sideways wheel. And a drag is no press, whatever lies under it. One set of listeners serves the whole page.
 */
import type {Remove} from '../types';
import {scrollerAround} from './scroller';

/** A hand is not still while it presses. */
const DRAG_BEGINS = 8;

interface Drag {
  startX: number;
  startY: number;
  moved: boolean;
  row?: HTMLElement;
  startScroll: number;
  snap: string;
}

const prevent = (event: Event) => {
  event.preventDefault();
  event.stopPropagation();
};

/** The browser would pick up the picture and end every gesture on it: of rows, carousels and sheets. */
const keepPicture = (event: Event) => event.preventDefault();

export function dragWithMouse(): Remove {
  let drag: Drag | undefined;

  const begin = ({button, target, clientX, clientY}: MouseEvent) => {
    drag = undefined;
    if (button !== 0 || !(target instanceof Element) || target.closest('input, textarea, select, video')) return;
    const row = scrollerAround(target, 'Width');
    drag = {
      startX: clientX,
      startY: clientY,
      moved: false,
      row,
      startScroll: row?.scrollLeft ?? 0,
      snap: row?.style.scrollSnapType ?? '',
    };
  };

  const move = (event: MouseEvent) => {
    if (!drag) return;
    const way = event.clientX - drag.startX;
    drag.moved ||= Math.hypot(way, event.clientY - drag.startY) >= DRAG_BEGINS;
    if (!drag.moved || !drag.row) return;
    drag.row.style.scrollSnapType = 'none';
    drag.row.scrollLeft = drag.startScroll - way;
    event.preventDefault();
  };

  const end = () => {
    if (drag?.moved) {
      if (drag.row) drag.row.style.scrollSnapType = drag.snap;
      // The click that follows belongs to the drag.
      window.addEventListener('click', prevent, true);
      setTimeout(() => window.removeEventListener('click', prevent, true), 0);
    }
    drag = undefined;
  };

  const keepSelection = (event: Event) => {
    if (drag?.row) event.preventDefault();
  };

  const listeners = {mousedown: begin, mousemove: move, mouseup: end, dragstart: keepPicture, selectstart: keepSelection};
  for (const [name, listener] of Object.entries(listeners)) window.addEventListener(name, listener as EventListener, true);
  return () => {
    for (const [name, listener] of Object.entries(listeners)) window.removeEventListener(name, listener as EventListener, true);
  };
}
