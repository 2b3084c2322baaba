/** The few drawings that built-in pages name by address. They are their own addresses, and so need no network. */
import {toBase64} from '#/platform/values';

/**
 * Gives a function, so the address is built when asked for. Base64 keeps the `#` of a colour from
 * starting a fragment of the address. Shapes inherit the stroke from the `svg` element unless they
 * set their own, as `letterG` does with its width.
 */
const drawing = (stroke: string, lines: string) => () =>
  `data:image/svg+xml;base64,${toBase64(
    `<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96" viewBox="0 0 24 24" fill="none" stroke="${stroke}" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round">${lines}</svg>`,
  )}`;

/**
 * Each member has to be called, as in `pictures.phone()`. The colour is part of the drawing, hence
 * two phones.
 */
export const pictures = {
  envelope: drawing('#ffffff', '<rect x="3" y="5.5" width="18" height="13" rx="2"/><path d="m4 7.5 8 6 8-6"/>'),
  letterF: drawing('#ffffff', '<rect x="3" y="3" width="18" height="18" rx="4"/><path d="M17 7.5h-2a2 2 0 0 0-2 2V21M10 13h6"/>'),
  letterG: drawing('#ffffff', '<path d="M17.7 6.3A8 8 0 1 0 20 12h-7.5" stroke-width="2.6"/>'),
  whitePhone: drawing('#ffffff', '<rect x="7" y="3" width="10" height="18" rx="2"/><path d="M11 18h2"/>'),
  list: drawing('#64748b', '<path d="M5 7h14M5 12h14M5 17h14"/>'),
  phone: drawing('#ee3d63', '<rect x="7" y="3" width="10" height="18" rx="2"/><path d="M11 18h2"/>'),
  warning: drawing('#b91c1c', '<circle cx="12" cy="12" r="9"/><path d="M12 7.5v5.5M12 16.3v.2"/>'),
};
