/**
 * Draws all texts larger, as a phone does for those who read badly, and tells which of the given words are cut or
 * stick out of their control. The browser gets this function as text, so it can use nothing around it.
 */
export function cutWhenLarge([scale, words]: [number, string[]]): string[] {
  const texts = [...document.querySelectorAll<HTMLElement>('[dir="auto"]')];
  const sizes = texts.map((text) => {
    const {fontSize, lineHeight} = getComputedStyle(text);
    return [fontSize, lineHeight].map((size) => (size.endsWith('px') ? `${Number.parseFloat(size) * scale}px` : size));
  });
  texts.forEach((text, place) => {
    [text.style.fontSize, text.style.lineHeight] = sizes[place] as [string, string];
  });
  return words.flatMap((wanted) => {
    const text = texts.filter(({textContent}) => textContent === wanted).at(-1);
    if (!text) return [`Nothing says ${wanted}`];
    const control = text.closest('[role=button], [role=tab], button') ?? text;
    const [inner, outer] = [text.getBoundingClientRect(), control.getBoundingClientRect()];
    const isCut = text.scrollWidth > text.clientWidth + 1 && getComputedStyle(text).overflowX !== 'visible';
    const sticksOut = inner.right > outer.right + 2 || inner.left < outer.left - 2 || inner.bottom > outer.bottom + 2;
    return isCut || sticksOut ? [`Does not fit at ${scale * 100} %: ${wanted}`] : [];
  });
}
