/** The pictures of the membership programme "Orrinel". */
import {type Drawing, square} from './scene';

const [MINT, GREEN] = ['#b6dcc9', '#17493a'];

/**
 * Here x is the middle of the text and y its baseline; the text enters the markup as it is.
 */
const line = (x: number, y: number, size: number, text: string, fill = GREEN) =>
  `<text x="${x}" y="${y}" text-anchor="middle" font-family="Georgia, serif" font-size="${size}" font-weight="700" fill="${fill}">${text}</text>`;

/**
 * The shapes are drawn around their own origin, so x and y give the centre. The ring reaches 37.5
 * units with its stroke, about 64 at the scale of 1.7.
 */
const wreath = (x: number, y: number, scale: number) =>
  `<g transform="translate(${x} ${y}) scale(${scale})"><circle r="34" fill="none" stroke="${GREEN}" stroke-width="7"/><path d="M-14 14C-16-8-2-16 16-16 16 2 8 16-14 14z" fill="${GREEN}"/></g>`;

const plan = (months: number) =>
  square(
    () =>
      `<rect x="8" y="8" width="384" height="384" rx="30" fill="${MINT}"/>${wreath(200, 130, 1.7)}${line(200, 270, 60, 'Orrinel')}${line(200, 324, 34, `${months} months`)}`,
  );

/**
 * Keys are file names without ".svg"; pictures.ts adds them to its own map.
 */
export const membershipPictures: Record<string, Drawing> = {
  'orrinel-logo': {width: 240, height: 160, draw: () => wreath(120, 52, 1.2) + line(120, 146, 44, 'Orrinel')},
  'orrinel-wordmark': {width: 180, height: 60, draw: () => line(90, 45, 44, 'Orrinel')},
  'orrinel-banner': {
    width: 400,
    height: 120,
    draw: () =>
      `<rect width="400" height="120" rx="16" fill="${MINT}"/>${wreath(64, 60, 1)}${line(250, 56, 42, 'Orrinel')}${line(250, 96, 26, 'Join now')}`,
  },
  'orrinel-3-months': plan(3),
  'orrinel-12-months': plan(12),
};
