/*
 * Draws the icon of a payment method from its code, either from the icon set or from a path kept
 * here.
 */
import {Icon, SvgText} from '#/platform/icons';
import {color} from '../../design/tokens';
import {OTHER_METHODS} from '../methods';

const named = new Map([
  ['upi', 'smartphone'],
  ['card', 'credit-card'],
  ['emi', 'calendar'],
  [OTHER_METHODS, 'grid'],
]);

/** In the manner of the named ones. */
const drawn = new Map([
  ['netbanking', 'M3 9l9-6 9 6zM5 12v6M10 12v6M14 12v6M19 12v6M3 21h18'],
  ['wallet', 'M18 7V4H5a2 2 0 0 0-2 2v12a2 2 0 0 0 2 2h16V8H5a2 2 0 0 1-2-2M16 14h1'],
  ['cod', 'M2 6h20v12H2zM14.5 12a2.5 2.5 0 1 1-5 0 2.5 2.5 0 0 1 5 0M6 12h.01M18 12h.01'],
]);

/** Nothing for a code that the app does not know. */
export function MethodIcon({code, size = 20, tint = color.orange_text}: {code: string; size?: number; tint?: string}) {
  // The paths come first, then the named icons: "cod" becomes an SVG text, "upi" the icon
  // "smartphone", and an unlisted code draws nothing. Both kinds take the same size and tint.
  const path = drawn.get(code);
  if (!path) return named.has(code) ? <Icon name={named.get(code)} size={size} color={tint} /> : null;
  const stroke = `fill="none" stroke="${tint}" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"`;
  const xml = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><path d="${path}" ${stroke}/></svg>`;
  return <SvgText xml={xml} width={size} height={size} />;
}
