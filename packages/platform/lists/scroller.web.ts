/** What scrolls in that direction and holds the given view, or is it. */
export function scrollerAround(view: Element | null, direction: 'Width' | 'Height'): HTMLElement | undefined {
  const overflow = direction === 'Width' ? 'overflowX' : 'overflowY';
  for (let element = view; element; element = element.parentElement) {
    const isTooLarge = element[`scroll${direction}`] > element[`client${direction}`];
    if (element instanceof HTMLElement && isTooLarge && /auto|scroll/.test(getComputedStyle(element)[overflow])) return element;
  }
  return undefined;
}
