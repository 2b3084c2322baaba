/** For the tests: whether a tap on this control would meet a cover. Nothing is laid out there, so a tap finds it all the same. */
export const isCovered = (control: Element): boolean =>
  [...document.querySelectorAll('[data-testid="cover"]')].some(({parentElement}) => parentElement?.contains(control));
