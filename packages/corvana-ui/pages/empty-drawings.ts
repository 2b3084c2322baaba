/**
 * Wraps line shapes in one shared frame, a pale disc with a common stroke, and keeps the finished
 * SVG texts by block type. A type without an entry gives undefined, and the empty block then shows
 * no picture.
 */
const drawing = (shapes: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 150"><circle cx="100" cy="75" r="68" fill="#EEF1F6"/><g fill="none" stroke="#8391A1" stroke-width="5" stroke-linecap="round" stroke-linejoin="round">${shapes}</g></svg>`;

/** By the `type` of the empty block. */
export const emptyDrawings = new Map([
  [
    'empty-cart',
    drawing(
      '<path d="M54 46h13l12 50h50l11-36H71"/><circle cx="86" cy="111" r="5"/><circle cx="122" cy="111" r="5"/><path d="M93 44l-4-9M106 42V31M119 44l4-9" stroke-width="3"/>',
    ),
  ],
  ['not-found', drawing('<circle cx="93" cy="68" r="29"/><path d="M114 89l24 24M84 59l18 18M102 59L84 77"/>')],
]);
