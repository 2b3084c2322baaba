/**
 * Gives the page `velmoraMoves()`, to be called every 100 ms: it names the controls that could be pressed at their place for
 * 300 ms and now lie more than 24 points away from it. The browser gets this function as text, so it can use nothing around it.
 */
export function watchMoves({controls, covered}: {controls: string; covered: string}): void {
  const looksUntilPressed = 4;
  const reach = 24;
  interface Place {
    x: number;
    y: number;
    /** Looks in a row at which it could be pressed there. */
    looks: number;
  }
  let places = new Map<Element, Place>();

  /** Within its row: banners that slide sideways by themselves stay where they are. */
  function leftOf(control: Element): number {
    let left = 0;
    for (let one = control as HTMLElement | null; one; one = one.offsetParent as HTMLElement | null) left += one.offsetLeft;
    return left;
  }

  function canPress(control: Element, {left, top, width, height}: DOMRect): boolean {
    return !control.closest(covered) && control.contains(document.elementFromPoint(left + width / 2, top + height / 2));
  }

  function velmoraMoves(): string[] {
    const before = places;
    places = new Map();
    return [...document.querySelectorAll(controls)].flatMap((control) => {
      const box = control.getBoundingClientRect();
      if (!box.width || !box.height) return [];
      const here = {x: leftOf(control), y: box.top, looks: 0};
      const old = before.get(control) ?? here;
      const [right, down] = [here.x - old.x, here.y - old.y];
      const hasMoved = Math.hypot(right, down) > reach;
      const place = hasMoved ? here : old;
      places.set(control, {...place, looks: canPress(control, box) ? place.looks + 1 : 0});
      if (!hasMoved || old.looks < looksUntilPressed) return [];
      const name = control.getAttribute('aria-label') || control.textContent || control.getAttribute('data-testid');
      return [`"${name?.slice(0, 60)}" moved ${Math.round(down)} px down and ${Math.round(right)} px to the right`];
    });
  }
  Object.assign(globalThis, {velmoraMoves});
}
