import type {Brand} from './brands';
import type {Look} from './draft';

/** Everything is drawn on a field of 400 by 400. */
export type Head = (x: number, y: number, size: number) => string;

const ink = '#3b2a20';

export const escaped = (words: string) =>
  words.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;').replaceAll('"', '&quot;');

export const paw = (x: number, y: number, size: number, color: string) =>
  `<g fill="${color}" transform="translate(${x} ${y}) scale(${size})"><ellipse cy="14" rx="16" ry="13"/><ellipse cx="-19" cy="-4" rx="7" ry="9"/><ellipse cx="-7" cy="-15" rx="7" ry="10"/><ellipse cx="7" cy="-15" rx="7" ry="10"/><ellipse cx="19" cy="-4" rx="7" ry="9"/></g>`;

const coats = {
  honey: {ear: '#a96f43', face: '#e7b98a'},
  cocoa: {ear: '#5d3b28', face: '#9a6a48'},
  cream: {ear: '#d9b98f', face: '#f6e3c5'},
  grey: {ear: '#6f7683', face: '#b9c0cb'},
};

const dogOf =
  ({ear, face}: {ear: string; face: string}): Head =>
  (x, y, size) =>
    `<g transform="translate(${x} ${y}) scale(${size})"><path d="M-34-20q-16 4-14 34 2 18 12 12 8-6 8-26zM34-20q16 4 14 34-2 18-12 12-8-6-8-26z" fill="${ear}"/><path d="M0-34c26 0 36 16 36 36S20 42 0 42-36 24-36 2s10-36 36-36z" fill="${face}"/><ellipse cy="18" rx="18" ry="15" fill="#fff" fill-opacity=".45"/><g fill="${ink}"><circle cx="-13" cy="-2" r="4.5"/><circle cx="13" cy="-2" r="4.5"/><ellipse cy="12" rx="7" ry="5"/></g><g fill="#fff"><circle cx="-11.5" cy="-3.5" r="1.4"/><circle cx="14.5" cy="-3.5" r="1.4"/></g><path d="M0 16v6m-9 2q9 8 18 0" stroke="${ink}" stroke-width="2.5" stroke-linecap="round" fill="none"/></g>`;

const catOf =
  ({ear, face}: {ear: string; face: string}): Head =>
  (x, y, size) =>
    `<g transform="translate(${x} ${y}) scale(${size})"><path d="M-34-8l-2-34 26 14zM34-8l2-34-26 14z" fill="${ear}"/><path d="M0-32c24 0 36 14 36 34S20 40 0 40-36 22-36 2s12-34 36-34z" fill="${face}"/><path d="M0-31v11m-9-9 3 9m15-9-3 9" stroke="${ear}" stroke-width="3.5" stroke-linecap="round"/><g fill="#2c3b2a"><ellipse cx="-14" rx="4.5" ry="6"/><ellipse cx="14" rx="4.5" ry="6"/></g><path d="M-5 12h10l-5 6z" fill="#d2707a"/><path d="M0 18q-6 8-11 3m11-3q6 8 11 3M-22 14l-18-3m18 8l-18 3m62-8l18-3m-18 8l18 3" stroke="#5b4a40" stroke-width="2" stroke-linecap="round" fill="none"/></g>`;

export const dogs = {honey: dogOf(coats.honey), cocoa: dogOf(coats.cocoa), cream: dogOf(coats.cream), grey: dogOf(coats.grey)};
export const cats = {
  ginger: catOf({ear: '#d99a66', face: '#f3c9a0'}),
  grey: catOf(coats.grey),
  cream: catOf(coats.cream),
  cocoa: catOf(coats.cocoa),
};

export const bird: Head = (x, y, size) =>
  `<g transform="translate(${x} ${y}) scale(${size})"><path d="M-4-36q2-14 12-12-4 6-2 12z" fill="#e0a020"/><circle r="36" fill="#ffd75e"/><circle cx="-13" cy="-4" r="4.5" fill="${ink}"/><circle cx="13" cy="-4" r="4.5" fill="${ink}"/><path d="M-9 6H9L0 19z" fill="#ec6c00"/><circle cx="-24" cy="10" r="6" fill="#f7a65a"/><circle cx="24" cy="10" r="6" fill="#f7a65a"/></g>`;

/** A centred line of words that shrinks to fit `room`. */
export function words(y: number, size: number, color: string, line: string, room = 132, x = 200) {
  const fitting = Math.min(size, Math.floor((room / line.length) * 1.75));
  return `<text x="${x}" y="${y}" text-anchor="middle" font-size="${fitting}" font-weight="700" fill="${color}">${escaped(line)}</text>`;
}

const label = '#6b5b50';
const stripes = (path: string, color = '#fff', width = 12) =>
  `<path d="${path}" stroke="${color}" stroke-width="${width}" stroke-linecap="round" fill="none"/>`;

type Thing = (colors: Brand, head: Head, brand: string, line: string) => string;

export const things: Record<Look, Thing> = {
  bag: ({strong, dark}, head, brand, line) =>
    `<path d="M122 104q0-12 12-12h132q12 0 12 12l14 214q1 16-15 16H123q-16 0-15-16z" fill="${strong}"/><path d="M122 104q0-12 12-12h132q12 0 12 12l2 22H120z" fill="${dark}"/><path d="M108 310l3-40 30 64h-18q-16 0-15-16z" fill="#fff" fill-opacity=".18"/><rect x="128" y="146" width="144" height="150" rx="22" fill="#fff"/>${head(200, 198, 0.95)}${words(266, 21, dark, brand)}${words(285, 13, label, line)}`,
  can: ({strong, dark}, head, brand, line) =>
    `<path d="M104 160v142c0 40 192 40 192 0V160z" fill="${strong}"/><path d="M104 194v80c0 38 192 38 192 0v-80c0 38-192 38-192 0z" fill="#fff"/><ellipse cx="200" cy="160" rx="96" ry="30" fill="#e9ecef"/><ellipse cx="200" cy="160" rx="80" ry="22" fill="#cfd5da"/><ellipse cx="200" cy="154" rx="22" ry="8" fill="none" stroke="#98a2aa" stroke-width="6"/>${head(150, 250, 0.62)}${words(246, 20, dark, brand, 84, 226)}${words(266, 13, label, line, 84, 226)}`,
  jar: ({strong, dark, light}, head, brand, line) =>
    `<rect x="126" y="128" width="148" height="206" rx="26" fill="#fff" fill-opacity=".8"/><g fill="${light}"><circle cx="152" cy="162" r="13"/><circle cx="184" cy="156" r="13"/><circle cx="216" cy="163" r="13"/><circle cx="248" cy="157" r="13"/><circle cx="154" cy="310" r="13"/><circle cx="188" cy="316" r="13"/><circle cx="222" cy="309" r="13"/><circle cx="250" cy="314" r="12"/></g><rect x="118" y="98" width="164" height="42" rx="14" fill="${dark}"/><rect x="126" y="180" width="148" height="116" fill="${strong}"/>${head(200, 214, 0.58)}${words(264, 20, '#fff', brand)}${words(283, 13, '#fff', line)}`,
  ball: ({strong, dark}) =>
    `<circle cx="200" cy="220" r="108" fill="${strong}"/><path d="M200 328a108 108 0 0 0 94-160q-10 120-150 143a108 108 0 0 0 56 17z" fill="${dark}" fill-opacity=".35"/>${stripes('M102 180q98 62 196 0M102 262q98-62 196 0')}<ellipse cx="156" cy="150" rx="24" ry="14" fill="#fff" fill-opacity=".55" transform="rotate(-35 156 150)"/>`,
  rope: ({strong, dark, light}) =>
    `<g transform="rotate(-28 200 220)"><path d="M60 200l-34-16 12 26-18 12 22 10-8 24 34-16zM340 200l34-16-12 26 18 12-22 10 8 24-34-16z" fill="${light}"/><rect x="64" y="196" width="272" height="50" rx="25" fill="${strong}"/><path d="M104 196l24 50m14-50 24 50m28-50 24 50m14-50 24 50m14-50 24 50" stroke="#fff" stroke-width="9"/><circle cx="90" cy="221" r="36" fill="${dark}"/><circle cx="310" cy="221" r="36" fill="${dark}"/><path d="M72 204q18 14 36 0M292 204q18 14 36 0M72 238q18-14 36 0m184 0q18-14 36 0" stroke="#fff" stroke-opacity=".5" stroke-width="5" fill="none"/></g>`,
  duck: ({strong, dark}) =>
    `<path d="M96 236q-26-40-6-64 20 26 60 28 96-14 138 26 12 98-84 106-96 4-108-96z" fill="${strong}"/><path d="M178 238q50-18 74 10-16 44-62 32-18-18-12-42z" fill="${dark}" fill-opacity=".45"/><circle cx="262" cy="152" r="58" fill="${strong}"/><path d="M306 150q42-8 44 10-6 20-46 14z" fill="#ec6c00"/><circle cx="276" cy="138" r="8" fill="${ink}"/><circle cx="279" cy="135" r="2.5" fill="#fff"/><circle cx="250" cy="166" r="10" fill="#fff" fill-opacity=".35"/><path d="M250 96q8-20 24-16-6 10-2 18z" fill="${dark}"/>`,
  mouse: ({strong, dark, light}) =>
    `<g transform="translate(0 26)"><path d="M84 286q-60 20-50-40 6-30 36-22" stroke="${dark}" stroke-width="9" stroke-linecap="round" fill="none"/><circle cx="252" cy="168" r="38" fill="${dark}"/><circle cx="252" cy="168" r="22" fill="${light}"/><path d="M76 306q-16-116 104-122 90-4 160 96 8 26-24 26z" fill="${strong}"/><circle cx="214" cy="176" r="34" fill="${dark}"/><circle cx="214" cy="176" r="20" fill="${light}"/><circle cx="278" cy="240" r="8" fill="${ink}"/><circle cx="340" cy="286" r="11" fill="#d2707a"/>${stripes('M110 250l26 10m-30 14l28 2', '#fff', 6)}<path d="M312 284l30 24m-36-18l14 28" stroke="${ink}" stroke-opacity=".5" stroke-width="3"/></g>`,
  wand: ({strong, dark, light}) =>
    `<path d="M70 322L238 120" stroke="#b98c5e" stroke-width="13" stroke-linecap="round"/><path d="M70 322l46-56" stroke="${dark}" stroke-width="19" stroke-linecap="round"/><path d="M238 120q60-50 66 34" stroke="${label}" stroke-width="3" fill="none"/><path d="M304 152q-58 40-40 128 34-50 40-128z" fill="${strong}"/><path d="M304 152q50 36 46 118-42-40-46-118z" fill="${light}"/><path d="M304 152q-10 70 8 150 22-70-8-150z" fill="${dark}"/><circle cx="304" cy="154" r="13" fill="#f2a81e"/>`,
  bone: ({strong, dark}) =>
    `<g transform="rotate(-24 200 220)"><path d="M116 190c-14-44-70-28-60 8-34 12-26 62 12 58 8 36 60 34 58-10h148c-2 44 50 46 58 10 38 4 46-46 12-58 10-36-46-52-60-8z" fill="${strong}"/><path d="M126 246h148c-2 44 50 46 58 10 22 2 34-14 32-32-40 20-120 4-180 6-50 2-110 4-142-10 2 22 8 38 26 36 8 36 60 34 58-10z" fill="${dark}" fill-opacity=".35"/>${stripes('M140 208h96', '#fff', 9)}</g>`,
  bed: ({strong, dark}, head) =>
    `<ellipse cx="200" cy="272" rx="140" ry="64" fill="${strong}"/><ellipse cx="200" cy="252" rx="100" ry="38" fill="#fff" fill-opacity=".65"/>${head(200, 202, 1.2)}<path d="M62 278q138 76 276 0 0 56-138 60T62 278z" fill="${dark}"/>${stripes('M92 306q108 40 216 0', 'rgba(255,255,255,.35)', 4)}`,
  house: ({strong, dark, light}, head) =>
    `<path d="M92 196h216v140H92z" fill="${light}"/><path d="M92 196h216v24H92z" fill="${dark}" fill-opacity=".2"/><path d="M200 84L62 200q10 20 32 12l106-86 106 86q22 8 32-12z" fill="${strong}"/><path d="M148 336v-66a52 52 0 0 1 104 0v66z" fill="${dark}"/>${head(200, 288, 0.9)}<circle cx="200" cy="172" r="15" fill="#fff"/>${paw(200, 172, 0.42, strong)}`,
  bowl: ({strong, dark, light}) =>
    `<ellipse cx="200" cy="220" rx="124" ry="38" fill="${dark}"/><g fill="#a8703f"><circle cx="140" cy="210" r="15"/><circle cx="172" cy="198" r="17"/><circle cx="206" cy="192" r="17"/><circle cx="240" cy="200" r="16"/><circle cx="264" cy="212" r="14"/><circle cx="190" cy="214" r="15"/><circle cx="224" cy="216" r="15"/></g><path d="M76 220c4 54 248 54 248 0l24 92q2 24-24 24H76q-26 0-24-24z" fill="${strong}"/>${paw(200, 300, 0.75, light)}`,
  bottle: ({strong, dark}, _head, brand, line) =>
    `<rect x="142" y="150" width="116" height="184" rx="26" fill="${strong}"/><path d="M176 112h48v42h-48zM168 90h70q18 0 18 18h-24v8h-64z" fill="${dark}"/><rect x="142" y="196" width="116" height="100" fill="#fff"/>${paw(200, 222, 0.6, strong)}${words(266, 19, dark, brand, 104)}${words(284, 12, label, line, 104)}`,
  brush: ({strong, dark, light}) =>
    `<g transform="rotate(38 200 220)"><rect x="182" y="214" width="36" height="146" rx="18" fill="${dark}"/><rect x="138" y="66" width="124" height="164" rx="44" fill="${strong}"/><rect x="154" y="84" width="92" height="128" rx="30" fill="${light}"/><g fill="#fff"><circle cx="176" cy="110" r="6"/><circle cx="200" cy="110" r="6"/><circle cx="224" cy="110" r="6"/><circle cx="176" cy="136" r="6"/><circle cx="200" cy="136" r="6"/><circle cx="224" cy="136" r="6"/><circle cx="176" cy="162" r="6"/><circle cx="200" cy="162" r="6"/><circle cx="224" cy="162" r="6"/><circle cx="188" cy="186" r="6"/><circle cx="212" cy="186" r="6"/></g></g>`,
  harness: ({strong, dark, light}) =>
    `<path d="M128 150q72-66 144 0l22 110q-94 70-188 0z" fill="none" stroke="${strong}" stroke-width="30" stroke-linejoin="round"/><path d="M150 178q50 40 100 0l14 76q-64 36-128 0z" fill="${strong}"/><path d="M158 196q42 28 84 0l8 44q-50 24-100 0z" fill="${light}"/>${paw(200, 226, 0.62, dark)}<circle cx="200" cy="112" r="16" fill="none" stroke="#8b939b" stroke-width="8"/><rect x="88" y="240" width="40" height="28" rx="7" fill="${dark}"/><rect x="272" y="240" width="40" height="28" rx="7" fill="${dark}"/>`,
  bandana: ({strong, dark}) =>
    `<path d="M62 138q138 44 276 0 18 10 4 30L214 326q-14 14-28 0L58 168q-14-20 4-30z" fill="${strong}"/><path d="M62 138q138 44 276 0 18 10 4 24-142 46-284 0-14-14 4-24z" fill="${dark}"/>${paw(200, 244, 0.8, '#fff')}<g fill="#fff" fill-opacity=".7"><circle cx="130" cy="214" r="6"/><circle cx="270" cy="214" r="6"/><circle cx="160" cy="262" r="5"/><circle cx="240" cy="262" r="5"/></g>`,
  box: ({strong, dark}, _head, brand, line) =>
    `<rect x="112" y="126" width="176" height="208" rx="18" fill="#fff"/><path d="M112 184v-40q0-18 18-18h140q18 0 18 18v40z" fill="${strong}"/><path d="M270 126q18 0 18 18v172q0 18-18 18z" fill="${dark}" fill-opacity=".12"/><path d="M186 204h28v24h24v28h-24v24h-28v-24h-24v-28h24z" fill="${strong}"/>${words(163, 23, '#fff', brand)}${words(312, 15, label, line, 140)}`,
  mug: ({strong, dark}, head) =>
    `<path d="M268 180h34q42 4 40 52t-58 56" fill="none" stroke="${dark}" stroke-width="22" stroke-linecap="round"/><path d="M92 138h184v150q0 46-46 46h-92q-46 0-46-46z" fill="${strong}"/><ellipse cx="184" cy="138" rx="92" ry="20" fill="${dark}"/><circle cx="184" cy="236" r="58" fill="#fff"/>${head(184, 236, 1)}`,
  card: ({strong, dark, light}, head) =>
    `<g transform="rotate(-8 200 220)"><rect x="60" y="128" width="280" height="184" rx="22" fill="${strong}"/><path d="M60 250q130-110 280-60v100q0 22-22 22H82q-22 0-22-22z" fill="${dark}" fill-opacity=".35"/><path d="M252 128h26v184h-26z" fill="${light}"/><path d="M265 176q-46-44-52-14t52 14q46-44 52-14t-52 14z" fill="${light}" stroke="${dark}" stroke-width="4"/>${head(126, 214, 0.85)}<text x="82" y="288" font-size="22" font-weight="700" fill="#fff">A gift for you</text></g>`,
  visit: ({strong, dark}, head) =>
    `<rect x="96" y="170" width="208" height="150" rx="26" fill="${strong}"/><path d="M158 170v-18q0-24 24-24h36q24 0 24 24v18" fill="none" stroke="${dark}" stroke-width="16"/><circle cx="200" cy="246" r="52" fill="#fff"/>${head(200, 246, 0.9)}<path d="M284 128h22v22h22v22h-22v22h-22v-22h-22v-22h22z" fill="#fff" stroke="${strong}" stroke-width="6"/>`,
};
