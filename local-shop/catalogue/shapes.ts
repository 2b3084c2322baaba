/*
 * Builds the pictures of heads, packs, toys and gear as strings of SVG. A caller picks an entry of
 * things by look and hands it brand colours, a head to place, and the brand and line to print. The
 * entries lean on shared helpers for lettering, pills, paws and strokes. What they return is a
 * fragment without an outer svg element, so the caller has to supply that. Within a fragment later
 * shapes cover earlier ones, which makes the order of the pieces part of the drawing.
 */
import {type Brand, brands} from './brands';
import type {Look} from './draft';

/** Everything is drawn on a field of 400 by 400. */
export type Head = (x: number, y: number, size: number) => string;

const ink = '#3b2a20';

/**
 * The ampersand has to go first: the other replacements put ampersands in themselves, and those
 * would be escaped a second time.
 */
export const escaped = (words: string) =>
  words.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;').replaceAll('"', '&quot;');

/**
 * Drawn around 0,0, so x and y are the middle of the paw. At size 1 it is about 52 wide; at 0.42,
 * as on the house, about 22.
 */
export const paw = (x: number, y: number, size: number, color: string) =>
  `<g fill="${color}" transform="translate(${x} ${y}) scale(${size})"><ellipse cy="14" rx="16" ry="13"/><ellipse cx="-19" cy="-4" rx="7" ry="9"/><ellipse cx="-7" cy="-15" rx="7" ry="10"/><ellipse cx="7" cy="-15" rx="7" ry="10"/><ellipse cx="19" cy="-4" rx="7" ry="9"/></g>`;

/**
 * Shared by dogs and cats. On a cat the ear colour also paints the stripes on the forehead.
 */
const coats = {
  honey: {ear: '#a96f43', face: '#e7b98a'},
  cocoa: {ear: '#5d3b28', face: '#9a6a48'},
  cream: {ear: '#d9b98f', face: '#f6e3c5'},
  grey: {ear: '#6f7683', face: '#b9c0cb'},
};

/**
 * Fixes the coat now and leaves place and size for later, so things can seat a head without
 * knowing which animal it got. The ears come before the face, which covers their inner edges. From
 * ear to ear a dog is about 96 wide at size 1, and its chin lies 42 below y.
 */
const dogOf =
  ({ear, face}: {ear: string; face: string}): Head =>
  (x, y, size) =>
    `<g transform="translate(${x} ${y}) scale(${size})"><path d="M-34-20q-16 4-14 34 2 18 12 12 8-6 8-26zM34-20q16 4 14 34-2 18-12 12-8-6-8-26z" fill="${ear}"/><path d="M0-34c26 0 36 16 36 36S20 42 0 42-36 24-36 2s10-36 36-36z" fill="${face}"/><ellipse cy="18" rx="18" ry="15" fill="#fff" fill-opacity=".45"/><g fill="${ink}"><circle cx="-13" cy="-2" r="4.5"/><circle cx="13" cy="-2" r="4.5"/><ellipse cy="12" rx="7" ry="5"/></g><g fill="#fff"><circle cx="-11.5" cy="-3.5" r="1.4"/><circle cx="14.5" cy="-3.5" r="1.4"/></g><path d="M0 16v6m-9 2q9 8 18 0" stroke="${ink}" stroke-width="2.5" stroke-linecap="round" fill="none"/></g>`;

/**
 * Keeps the measures of the dog's face, 72 wide with the chin 42 below y, so either fits the same
 * spot. The ear tips reach 42 above it. The forehead stripes set no fill: they are straight lines
 * and enclose nothing, but a bent one would be filled with black.
 */
const catOf =
  ({ear, face}: {ear: string; face: string}): Head =>
  (x, y, size) =>
    `<g transform="translate(${x} ${y}) scale(${size})"><path d="M-34-8l-2-34 26 14zM34-8l2-34-26 14z" fill="${ear}"/><path d="M0-32c24 0 36 14 36 34S20 40 0 40-36 22-36 2s12-34 36-34z" fill="${face}"/><path d="M0-31v11m-9-9 3 9m15-9-3 9" stroke="${ear}" stroke-width="3.5" stroke-linecap="round"/><g fill="#2c3b2a"><ellipse cx="-14" rx="4.5" ry="6"/><ellipse cx="14" rx="4.5" ry="6"/></g><g fill="#fff"><circle cx="-12.5" cy="-2" r="1.5"/><circle cx="15.5" cy="-2" r="1.5"/></g><path d="M-5 12h10l-5 6z" fill="#d2707a"/><path d="M0 18q-6 8-11 3m11-3q6 8 11 3M-22 14l-18-3m18 8l-18 3m62-8l18-3m-18 8l18 3" stroke="#5b4a40" stroke-width="2" stroke-linecap="round" fill="none"/></g>`;

/**
 * headOf picks from these by position, so a new or moved entry gives existing products another
 * head. With a fifth dog raw-bites would go from place 910 % 4 = 2 to 910 % 5 = 0, from cream to
 * honey.
 */
export const dogs = {honey: dogOf(coats.honey), cocoa: dogOf(coats.cocoa), cream: dogOf(coats.cream), grey: dogOf(coats.grey)};
export const cats = {
  ginger: catOf({ear: '#d99a66', face: '#f3c9a0'}),
  grey: catOf(coats.grey),
  cream: catOf(coats.cream),
  cocoa: catOf(coats.cocoa),
};

/**
 * A circle of radius 36 gives it the same 72 of width as the other faces, so no look needs a
 * special case for birds.
 */
export const bird: Head = (x, y, size) =>
  `<g transform="translate(${x} ${y}) scale(${size})"><path d="M-4-36q2-14 12-12-4 6-2 12z" fill="#e0a020"/><circle r="36" fill="#ffd75e"/><circle cx="-13" cy="-4" r="4.5" fill="${ink}"/><circle cx="13" cy="-4" r="4.5" fill="${ink}"/><path d="M-9 6H9L0 19z" fill="#ec6c00"/><circle cx="-24" cy="10" r="6" fill="#f7a65a"/><circle cx="24" cy="10" r="6" fill="#f7a65a"/></g>`;

/** A centred line of words that shrinks to fit `room`. */
export function words(y: number, size: number, color: string, line: string, room = 132, x = 200) {
  // Takes a letter to be about 4/7 of the font size wide, which is where 1.75 comes in. "Chicken &
  // peas" has 14 characters: in a room of 116 that gives 14.5, rounded down to 14 in place of 18.
  // An empty line divides by zero, and the minimum then falls back to the size asked for.
  const fitting = Math.min(size, Math.floor((room / line.length) * 1.75));
  // Escapes here, after measuring, so an ampersand counts as one character. Callers pass plain
  // words; words already escaped would show their entities.
  return `<text x="${x}" y="${y}" text-anchor="middle" font-size="${fitting}" font-weight="700" fill="${color}">${escaped(line)}</text>`;
}

/**
 * The scale applies before the shift: a point at 200 moved by 62 at size 0.6 lands on 62 + 120 =
 * 182.
 */
export const moved = (inside: string, x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size})">${inside}</g>`;

/**
 * Colours the string of the wand as well as the small print on the bottle.
 */
const label = '#6b5b50';
/**
 * One path may hold several strokes, each begun with a move. Without the empty fill a curved
 * stroke would be closed and painted in as a shape.
 */
const stripes = (path: string, color = '#fff', width = 12) =>
  `<path d="${path}" stroke="${color}" stroke-width="${width}" stroke-linecap="round" fill="none"/>`;

/** Packs of one brand look alike, so what is in them is told by a colour too. */
const tastes: [taste: RegExp, color: string][] = [
  [/fish|salmon|tuna|sardine|mackerel|prawn/i, '#2a7fb5'],
  [/lamb|liver/i, '#a5402f'],
  [/chicken|turkey|duck|broth/i, '#a86f00'],
  [/veg|peas|pumpkin|millet/i, '#4c8c3c'],
];
/**
 * The first row that matches wins, so the order of tastes is a ranking: "Chicken & peas" gets the
 * chicken colour although peas stand in a later row. A line that matches nothing, such as "Renal
 * care", gets the colour passed as other. The patterns match inside words and ignore case.
 */
const tasteOf = (line: string, other: string) => tastes.find(([taste]) => taste.test(line))?.[1] ?? other;
/**
 * Here x is the middle of the pill and y its top. The words get 14 less than the pill, 7 at either
 * end. On a can the pill is 88 wide, which leaves 74, and "Mackerel" shrinks from 18 to 16.
 */
const tag = (x: number, y: number, color: string, line: string, room: number) =>
  `<rect x="${x - room / 2}" y="${y}" width="${room}" height="28" rx="14" fill="${color}"/>${words(y + 20, 18, '#fff', line, room - 14, x)}`;

/**
 * A look that needs fewer of these leaves out the last ones; one that skips the head but prints
 * words must still name it, to keep the later arguments in place.
 */
type Thing = (colors: Brand, head: Head, brand: string, line: string) => string;

/**
 * Being a Record over Look, the table does not compile until a new look has its drawing.
 */
export const things: Record<Look, Thing> = {
  // The white panel runs from y 140 to 298 and is shared out from the top: the head, whose chin
  // ends near 225, the brand at 251, and the pill from 261 to 289.
  bag: ({strong, dark}, head, brand, line) =>
    `<path d="M122 104q0-12 12-12h132q12 0 12 12l14 214q1 16-15 16H123q-16 0-15-16z" fill="${strong}"/><path d="M122 104q0-12 12-12h132q12 0 12 12l2 22H120z" fill="${dark}"/><path d="M108 310l3-40 30 64h-18q-16 0-15-16z" fill="#fff" fill-opacity=".18"/><rect x="126" y="140" width="148" height="158" rx="24" fill="#fff"/>${head(200, 186, 0.92)}${words(251, 25, dark, brand)}${tag(200, 261, tasteOf(line, dark), line, 130)}`,
  // Head and words stand side by side on the white band. At 0.72 a dog reaches from about 114 to
  // 184, and the words keep to 188 and beyond, 88 wide around 232. A larger head would run into
  // them.
  can: ({strong, dark}, head, brand, line) =>
    `<path d="M104 160v142c0 40 192 40 192 0V160z" fill="${strong}"/><path d="M104 194v80c0 38 192 38 192 0v-80c0 38-192 38-192 0z" fill="#fff"/><ellipse cx="200" cy="160" rx="96" ry="30" fill="#e9ecef"/><ellipse cx="200" cy="160" rx="80" ry="22" fill="#cfd5da"/><ellipse cx="200" cy="154" rx="22" ry="8" fill="none" stroke="#98a2aa" stroke-width="6"/>${head(149, 256, 0.72)}${words(250, 23, dark, brand, 88, 232)}${tag(232, 259, tasteOf(line, dark), line, 88)}`,
  // The treats lie in the two strips that the label leaves free, above 176 and below 302. The line
  // is printed straight on the label, so a jar shows no colour for its taste.
  jar: ({strong, dark, light}, head, brand, line) =>
    `<rect x="126" y="128" width="148" height="206" rx="26" fill="#fff" fill-opacity=".8"/><g fill="${light}"><circle cx="152" cy="162" r="13"/><circle cx="184" cy="156" r="13"/><circle cx="216" cy="163" r="13"/><circle cx="248" cy="157" r="13"/><circle cx="154" cy="316" r="13"/><circle cx="188" cy="319" r="13"/><circle cx="222" cy="315" r="13"/><circle cx="250" cy="318" r="12"/></g><rect x="118" y="98" width="164" height="42" rx="14" fill="${dark}"/><rect x="126" y="176" width="148" height="126" fill="${strong}"/>${head(200, 211, 0.62)}${words(264, 24, '#fff', brand)}${words(288, 18, '#fff', line)}`,
  // Prints nothing, which is why the parcel can pass empty strings for brand and line.
  ball: ({strong, dark}) =>
    `<circle cx="200" cy="220" r="108" fill="${strong}"/><path d="M200 328a108 108 0 0 0 94-160q-10 120-150 143a108 108 0 0 0 56 17z" fill="${dark}" fill-opacity=".35"/>${stripes('M102 180q98 62 196 0M102 262q98-62 196 0')}<ellipse cx="156" cy="150" rx="24" ry="14" fill="#fff" fill-opacity=".55" transform="rotate(-35 156 150)"/>`,
  // Drawn level, then turned around its middle and last moved down by 26, so coordinates are
  // easiest to change in the level drawing. The knots come after the body to cover its blunt ends
  // at 96 and 304.
  rope: ({strong, dark, light}) =>
    `<g transform="translate(0 26) rotate(-24 200 220)"><path d="M88 220L46 194M88 220H36M88 220l-42 26M312 220l42-26M312 220h52M312 220l42 26" stroke="${light}" stroke-width="12" stroke-linecap="round"/><path d="M96 220h208" stroke="${strong}" stroke-width="46"/>${stripes('M124 202q4 24 20 36m8-36q4 24 20 36m8-36q4 24 20 36m8-36q4 24 20 36m8-36q4 24 20 36', light, 8)}<ellipse cx="94" cy="220" rx="27" ry="36" fill="${dark}"/><ellipse cx="306" cy="220" rx="27" ry="36" fill="${dark}"/>${stripes('M82 202q-6 18 0 36m16-42q-6 24 0 48M302 196q6 24 0 48m16-42q6 18 0 36', light, 5)}</g>`,
  duck: ({strong, dark}) =>
    `<path d="M96 236q-26-40-6-64 20 26 60 28 96-14 138 26 12 98-84 106-96 4-108-96z" fill="${strong}"/><path d="M178 238q50-18 74 10-16 44-62 32-18-18-12-42z" fill="${dark}" fill-opacity=".45"/><circle cx="262" cy="152" r="58" fill="${strong}"/><path d="M306 150q42-8 44 10-6 20-46 14z" fill="#ec6c00"/><circle cx="276" cy="138" r="8" fill="${ink}"/><circle cx="279" cy="135" r="2.5" fill="#fff"/><circle cx="250" cy="166" r="10" fill="#fff" fill-opacity=".35"/><path d="M250 96q8-20 24-16-6 10-2 18z" fill="${dark}"/>`,
  // The far ear and the tail come before the body and the near ear after it; that order alone
  // tells which ear is in front.
  mouse: ({strong, dark, light}) =>
    `<g transform="translate(0 26)"><path d="M92 290q-52 14-44-36 6-28 32-20" stroke="${dark}" stroke-width="9" stroke-linecap="round" fill="none"/><circle cx="252" cy="168" r="38" fill="${dark}"/><circle cx="252" cy="168" r="22" fill="${light}"/><path d="M76 306q-16-116 104-122 90-4 160 96 8 26-24 26z" fill="${strong}"/><circle cx="214" cy="176" r="34" fill="${dark}"/><circle cx="214" cy="176" r="20" fill="${light}"/><circle cx="278" cy="240" r="8" fill="${ink}"/><circle cx="340" cy="286" r="11" fill="#d2707a"/>${stripes('M110 250l26 10m-30 14l28 2', '#fff', 6)}<path d="M312 284l30 24m-36-18l14 28" stroke="${ink}" stroke-opacity=".5" stroke-width="3"/></g>`,
  // The string ends at 304,152, where the three feathers start, and the bead is painted last to
  // hide the joint. These points have to move together.
  wand: ({strong, dark, light}) =>
    `<path d="M70 322L238 120" stroke="#b98c5e" stroke-width="13" stroke-linecap="round"/><path d="M70 322l46-56" stroke="${dark}" stroke-width="19" stroke-linecap="round"/><path d="M238 120q60-50 66 34" stroke="${label}" stroke-width="3" fill="none"/><path d="M304 152q-58 40-40 128 34-50 40-128z" fill="${strong}"/><path d="M304 152q50 36 46 118-42-40-46-118z" fill="${light}"/><path d="M304 152q-10 70 8 150 22-70-8-150z" fill="${dark}"/><circle cx="304" cy="154" r="13" fill="#f2a81e"/>`,
  // The shade repeats part of the outline along the lower edge, so a change to the ends of the
  // bone has to be made in both paths.
  bone: ({strong, dark}) =>
    `<g transform="rotate(-24 200 220)"><path d="M116 190c-14-44-70-28-60 8-34 12-26 62 12 58 8 36 60 34 58-10h148c-2 44 50 46 58 10 38 4 46-46 12-58 10-36-46-52-60-8z" fill="${strong}"/><path d="M126 246h148c-2 44 50 46 58 10 22 2 34-14 32-32-40 20-120 4-180 6-50 2-110 4-142-10 2 22 8 38 26 36 8 36 60 34 58-10z" fill="${dark}" fill-opacity=".35"/>${stripes('M140 208h96', '#fff', 9)}</g>`,
  // At 1.6 a dog's chin comes down to about 261, still on the cushion, which ends at 292. The paws
  // follow the rim so that they rest on top of it.
  bed: ({strong, dark}, head) =>
    `<ellipse cx="200" cy="272" rx="140" ry="64" fill="${strong}"/><ellipse cx="200" cy="252" rx="104" ry="40" fill="#fff" fill-opacity=".65"/>${head(200, 194, 1.6)}<path d="M62 276q138 62 276 0 0 58-138 62T62 276z" fill="${dark}"/>${stripes('M92 308q108 40 216 0', 'rgba(255,255,255,.35)', 4)}<g fill="#fff"><ellipse cx="164" cy="292" rx="19" ry="15"/><ellipse cx="236" cy="292" rx="19" ry="15"/></g>${stripes('M159 296v7m10-7v7m62-7v7m10-7v7', ink, 2.5)}`,
  // The door is painted before the head, which then looks out of it. It is 104 wide, and a dog at
  // 0.9 takes about 87.
  house: ({strong, dark, light}, head) =>
    `<path d="M92 196h216v140H92z" fill="${light}"/><path d="M92 196h216v24H92z" fill="${dark}" fill-opacity=".2"/><path d="M200 84L62 200q10 20 32 12l106-86 106 86q22 8 32-12z" fill="${strong}"/><path d="M148 336v-66a52 52 0 0 1 104 0v66z" fill="${dark}"/>${head(200, 288, 0.9)}<circle cx="200" cy="172" r="15" fill="#fff"/>${paw(200, 172, 0.42, strong)}`,
  bowl: ({strong, dark, light}) =>
    `<ellipse cx="200" cy="220" rx="124" ry="38" fill="${dark}"/><g fill="#a8703f"><circle cx="140" cy="210" r="15"/><circle cx="172" cy="198" r="17"/><circle cx="206" cy="192" r="17"/><circle cx="240" cy="200" r="16"/><circle cx="264" cy="212" r="14"/><circle cx="190" cy="214" r="15"/><circle cx="224" cy="216" r="15"/></g><path d="M76 220c4 54 248 54 248 0l24 92q2 24-24 24H76q-26 0-24-24z" fill="${strong}"/>${paw(200, 300, 0.75, light)}`,
  // The label is 124 wide and the words get 112, which leaves 6 on either side.
  bottle: ({strong, dark}, _head, brand, line) =>
    `<rect x="138" y="150" width="124" height="184" rx="28" fill="${strong}"/><path d="M176 112h48v42h-48zM168 90h70q18 0 18 18h-24v8h-64z" fill="${dark}"/><rect x="138" y="194" width="124" height="108" fill="#fff"/>${paw(200, 220, 0.62, strong)}${words(266, 23, dark, brand, 112)}${words(289, 17, label, line, 112)}`,
  brush: ({strong, dark, light}) =>
    `<g transform="rotate(38 200 220)"><rect x="182" y="214" width="36" height="146" rx="18" fill="${dark}"/><rect x="138" y="66" width="124" height="164" rx="44" fill="${strong}"/><rect x="154" y="84" width="92" height="128" rx="30" fill="${light}"/><g fill="#fff"><circle cx="176" cy="110" r="6"/><circle cx="200" cy="110" r="6"/><circle cx="224" cy="110" r="6"/><circle cx="176" cy="136" r="6"/><circle cx="200" cy="136" r="6"/><circle cx="224" cy="136" r="6"/><circle cx="176" cy="162" r="6"/><circle cx="200" cy="162" r="6"/><circle cx="224" cy="162" r="6"/><circle cx="188" cy="186" r="6"/><circle cx="212" cy="186" r="6"/></g></g>`,
  // The head comes last, so that the chin, at about 211, covers the upper edge of the body at 192.
  harness: ({strong, dark, light}, head) =>
    `<path d="M118 334q-8-118 54-142h56q62 24 54 142z" fill="${strong}"/><path d="M152 206l48 44 48-44" stroke="${dark}" stroke-width="15" fill="none"/><path d="M164 244h72l-10 62h-52z" fill="${light}"/>${paw(200, 274, 0.62, dark)}<path d="M116 300h168l1 24H115z" fill="${dark}"/><rect x="184" y="296" width="32" height="32" rx="8" fill="#cfd5da"/>${head(200, 142, 1.65)}`,
  bandana: ({strong, dark}, head) =>
    `<path d="M92 206q108 60 216 0 16 10 6 28l-98 92q-16 14-32 0L86 234q-10-18 6-28z" fill="${strong}"/><path d="M92 206q108 60 216 0 14 10 7 24-115 56-230 0-7-14 7-24z" fill="${dark}"/><g fill="#fff" fill-opacity=".8"><circle cx="140" cy="268" r="6"/><circle cx="260" cy="268" r="6"/><circle cx="172" cy="298" r="5"/><circle cx="228" cy="298" r="5"/></g>${paw(200, 284, 0.55, '#fff')}${head(200, 152, 1.9)}`,
  // The pill takes the brand's dark colour whatever the line says, unlike those of bag and can.
  box: ({strong, dark}, _head, brand, line) =>
    `<rect x="112" y="126" width="176" height="208" rx="18" fill="#fff"/><path d="M112 184v-40q0-18 18-18h140q18 0 18 18v40z" fill="${strong}"/><path d="M270 126q18 0 18 18v172q0 18-18 18z" fill="${dark}" fill-opacity=".12"/><path d="M186 202h28v24h24v28h-24v24h-28v-24h-24v-28h24z" fill="${strong}"/>${words(165, 27, '#fff', brand)}${tag(200, 292, dark, line, 140)}`,
  // The three packs inside have fixed brands and words; the draft's own brand and line appear on
  // the front. The front is painted after them, since their feet reach about 246 to 254 and it
  // starts at 214. Reading things here is fine because the function runs after the table exists.
  // "Oakpup starter box" has 18 characters, so in 210 its size drops from 24 to 20.
  parcel: ({strong, dark, light}, head, brand, line) =>
    `<path d="M92 214h216l-20-30H112z" fill="${dark}"/>${moved(things.bag(brands.Brisko, head, 'Brisko', 'Chicken'), 62, 46, 0.6)}${moved(things.bottle(brands.Furnly, head, 'Furnly', 'Puppy'), 164, 62, 0.55)}${moved(things.ball(brands.Jollo, head, '', ''), 146, 136, 0.36)}<path d="M84 214h232v104q0 16-16 16H100q-16 0-16-16z" fill="${strong}"/><path d="M84 214h232v16H84z" fill="${dark}" fill-opacity=".35"/>${paw(200, 258, 0.6, light)}${words(314, 24, '#fff', `${brand} ${line.toLowerCase()}`, 210)}`,
  // The middle is 184 and not 200, as the handle takes room on the right.
  mug: ({strong, dark}, head) =>
    `<path d="M268 180h34q42 4 40 52t-58 56" fill="none" stroke="${dark}" stroke-width="22" stroke-linecap="round"/><path d="M92 138h184v150q0 46-46 46h-92q-46 0-46-46z" fill="${strong}"/><ellipse cx="184" cy="138" rx="92" ry="20" fill="${dark}"/><circle cx="184" cy="236" r="58" fill="#fff"/>${head(184, 236, 1)}`,
  // Sets its own text because words would centre it. The sentence is fixed, so the draft's line
  // does not show on the card.
  card: ({strong, dark, light}, head) =>
    `<g transform="rotate(-8 200 220)"><rect x="60" y="128" width="280" height="184" rx="22" fill="${strong}"/><path d="M60 250q130-110 280-60v100q0 22-22 22H82q-22 0-22-22z" fill="${dark}" fill-opacity=".35"/><path d="M252 128h26v184h-26z" fill="${light}"/><path d="M265 176q-46-44-52-14t52 14q46-44 52-14t-52 14z" fill="${light}" stroke="${dark}" stroke-width="4"/>${head(126, 214, 0.85)}<text x="82" y="288" font-size="22" font-weight="700" fill="#fff">A gift for you</text></g>`,
  visit: ({strong, dark}, head) =>
    `<rect x="96" y="170" width="208" height="150" rx="26" fill="${strong}"/><path d="M158 170v-18q0-24 24-24h36q24 0 24 24v18" fill="none" stroke="${dark}" stroke-width="16"/><circle cx="200" cy="246" r="52" fill="#fff"/>${head(200, 246, 0.9)}<path d="M284 128h22v22h22v22h-22v22h-22v-22h-22v-22h22z" fill="#fff" stroke="${strong}" stroke-width="6"/>`,
};
