/** All that can be pressed or typed into. */
export const CONTROLS = 'a[href], button, input, textarea, select, [role=button], [role=link], [role=tab], [tabindex="0"]';

/** What a phone's notch, status bar and home bar take of the screen. */
export const PHONE_INSETS = {top: 47, bottom: 34};

interface Look {
  controls: string;
  covered: string;
  insets: {top: number; bottom: number};
}

/**
 * The names of controls that a thumb cannot reach: their middle lies under the phone's notch or bars, and no scrolling brings
 * it out. The browser gets this function as text, so it can use nothing around it.
 */
export function controlsUnderEdges({controls, covered, insets}: Look): string[] {
  const lowest = innerHeight - insets.bottom;

  /** How far the lists around it can move it down and up. */
  function reach(control: Element) {
    let [down, up] = [0, 0];
    for (let list = control.parentElement; list; list = list.parentElement) {
      if (!/auto|scroll/.test(getComputedStyle(list).overflowY)) continue;
      down += list.scrollTop;
      up += list.scrollHeight - list.clientHeight - list.scrollTop;
    }
    return {down, up};
  }

  return [...document.querySelectorAll(controls)].flatMap((control) => {
    const {left, top, width, height} = control.getBoundingClientRect();
    const [x, y] = [left + width / 2, top + height / 2];
    if ((y >= insets.top && y <= lowest) || control.closest(covered)) return [];
    // Another view lies over it, or it is out of the window.
    if (!control.contains(document.elementFromPoint(x, y))) return [];
    const {down, up} = reach(control);
    if (y < insets.top ? y + down >= insets.top : y - up <= lowest) return [];
    const name =
      control.getAttribute('aria-label') || control.textContent || control.getAttribute('data-testid') || control.outerHTML;
    return [`Under the phone's ${y < insets.top ? 'upper' : 'lower'} edge: ${name.slice(0, 200)}`];
  });
}
