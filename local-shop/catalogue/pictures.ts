import {type Brand, type BrandName, brands} from './brands';
import {drafts} from './catalogue';
import type {Draft} from './draft';
import {bird, cats, dogs, type Head, paw, things, words} from './shapes';

/** A picture before it has a size: its own measures and what is on it. */
interface Drawing {
  width: number;
  height: number;
  draw(): string;
}

const square = (draw: () => string): Drawing => ({width: 400, height: 400, draw});
const wide = (draw: () => string): Drawing => ({width: 1080, height: 540, draw});

const glow = (from: string, to: string, id = 'g') =>
  `<radialGradient id="${id}" cx=".35" cy=".25" r="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></radialGradient>`;

const moved = (inside: string, x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size})">${inside}</g>`;
const shadow = '<ellipse cx="200" cy="340" rx="118" ry="14" fill-opacity=".12"/>';

function headOf({pet, handle}: Pick<Draft, 'pet' | 'handle'>): Head {
  if (pet === 'bird') return bird;
  const heads = pet === 'cat' ? cats : dogs;
  return heads[[...handle].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % heads.length]!;
}

const thingOf = (draft: Draft, colors: Brand = brands[draft.brand]) =>
  things[draft.look](colors, headOf(draft), draft.brand, draft.line);

/** Products lie edge to edge in grids: the room around the card keeps them apart. */
const card = '<rect x="8" y="8" width="384" height="384" rx="30" fill="url(#g)"/>';

/** From the front; with a friend who would like it; on the brand's own colour. */
const views = [
  (thing: string, {light}: Brand) => `${glow('#fff', light)}${card}${paw(62, 72, 1, light)}${shadow}${thing}`,
  (thing: string, {light, strong}: Brand, head: Head) =>
    `${glow(light, '#fff')}${card}<circle cx="140" cy="226" r="116" fill="${strong}" fill-opacity=".18"/>${head(140, 232, 2.1)}${moved(shadow + thing, 176, 128, 0.6)}`,
  (thing: string, {light, strong}: Brand) =>
    `${glow(light, strong)}${card}${paw(330, 70, 0.9, '#fff')}${paw(64, 330, 0.7, '#fff')}<circle cx="200" cy="206" r="150" fill="#fff" fill-opacity=".85"/>${moved(shadow + thing, 50, 46, 0.75)}`,
];

const harnessColors: Record<string, Brand> = {blue: brands.Kosimo, red: brands.Tandoo, green: brands.Oakpup};

/** The bundle has many pictures: each shows another thing out of the box. */
const unpacked = drafts.filter(({type}) => type !== 'Services').slice(0, 40);

function ofProduct(draft: Draft): [string, Drawing][] {
  const view = (place: number, shown = draft, colors = brands[shown.brand]) =>
    square(() => views[place % views.length]!(thingOf(shown, colors), colors, headOf(shown)));
  if (draft.handle === 'trail-harness')
    return Object.entries(harnessColors).map(([color, colors]) => [`trail-harness-${color}`, view(0, draft, colors)]);
  if (draft.handle === 'puppy-bundle')
    return unpacked.map((shown, index) => [`puppy-bundle-${index + 1}`, index ? view(index, shown) : view(0)]);
  return views.map((_, index) => [`${draft.handle}-${index + 1}`, view(index)]);
}

const draftOf = (handle: string) => drafts.find((draft) => draft.handle === handle)!;

interface Poster {
  brand: BrandName;
  /** One or two short lines. */
  title: string[];
  note: string;
  /** Products at the right, the front one last. */
  shows: string[];
  friend: Head;
}

const [honey, cocoa, cream, grey] = dogs as [Head, Head, Head, Head];
const [ginger, slate, ivory, mocha] = cats as [Head, Head, Head, Head];

const posters: Record<string, Poster> = {
  all: {
    brand: 'Brisko',
    title: ['Happy pets,', 'happy home'],
    note: 'Everything they need',
    shows: ['kosimo-cloud-bed', 'brisko-chicken'],
    friend: honey,
  },
  'dog-food': {
    brand: 'Brisko',
    title: ['Bowls empty', 'in a minute'],
    note: 'Dog food up to 25% off',
    shows: ['plain-bowl', 'brisko-chicken'],
    friend: honey,
  },
  'cat-food': {
    brand: 'Miolo',
    title: ['For those who', 'know best'],
    note: 'Cat food, wet and dry',
    shows: ['miolo-tuna-in-jelly', 'miolo-salmon-kibble'],
    friend: slate,
  },
  treats: {
    brand: 'Jollo',
    title: ['Sit. Stay.', 'Snack.'],
    note: 'Treats from ₹149',
    shows: ['tandoo-smoky-chew-bone', 'jollo-peanut-crunchies'],
    friend: cream,
  },
  toys: {
    brand: 'Kosimo',
    title: ['Chase, tug,', 'squeak, repeat'],
    note: 'Two toys: 5% off both',
    shows: ['tug-rope', 'plush-duck'],
    friend: cocoa,
  },
  beds: {
    brand: 'Oakpup',
    title: ['Soft places for', 'long naps'],
    note: 'Beds and houses',
    shows: ['limited-kennel', 'miolo-purr-bed'],
    friend: cream,
  },
  grooming: {
    brand: 'Furnly',
    title: ['Clean paws,', 'shiny coats'],
    note: 'Shampoo, brushes, harnesses',
    shows: ['furnly-soft-brush', 'furnly-oatmeal-shampoo'],
    friend: ivory,
  },
  pharmacy: {
    brand: 'Nuvvet',
    title: ['What the', 'vet ordered'],
    note: 'Diets and supplements',
    shows: ['renal-diet', 'nuvvet-joint-tablets'],
    friend: grey,
  },
  deals: {
    brand: 'Tandoo',
    title: ['Today only,', 'tails wagging'],
    note: 'Up to 50% off',
    shows: ['brisko-chicken', 'glow-ball'],
    friend: cocoa,
  },
  recommended: {
    brand: 'Jollo',
    title: ['Goes well', 'with it'],
    note: 'Others took these too',
    shows: ['tug-rope', 'jollo-peanut-crunchies'],
    friend: ginger,
  },
  gifts: {
    brand: 'Furnly',
    title: ['A little', 'thank-you'],
    note: 'Gifts with your order',
    shows: ['gift-mouse', 'gift-card'],
    friend: mocha,
  },
  'coming-soon': {
    brand: 'Kosimo',
    title: ['Good things', 'take longer'],
    note: 'Coming soon',
    shows: ['kosimo-hideaway-house', 'puppy-bundle'],
    friend: grey,
  },
};

function poster({brand, title, note, shows, friend}: Poster) {
  const {strong, dark, light} = brands[brand];
  const [back, front] = shows.map((handle) => thingOf(draftOf(handle)));
  const lines = title.map(
    (line, index) => `<text x="64" y="${206 + index * 78}" font-size="72" font-weight="800" fill="${dark}">${line}</text>`,
  );
  return `${glow('#fff', light)}<path d="M0 0h1080v540H0z" fill="url(#g)"/><circle cx="842" cy="300" r="262" fill="${strong}" fill-opacity=".2"/>${paw(600, 92, 1.3, light)}${paw(70, 78, 0.9, strong)}${friend(704, 326, 2.35)}${moved(shadow + back, 848, 222, 0.62)}${moved(shadow + front, 682, 136, 0.98)}${lines.join('')}<rect x="64" y="336" width="${note.length * 15 + 56}" height="62" rx="31" fill="${strong}"/><text x="${92 + note.length * 7.5}" y="377" text-anchor="middle" font-size="29" font-weight="700" fill="#fff">${note}</text>`;
}

/** A head alone in a circle: people, stories and categories. */
const portrait = (brand: BrandName, inside: string) => {
  const {strong, light} = brands[brand];
  return `${glow('#fff', light)}<circle cx="200" cy="200" r="184" fill="url(#g)"/><circle cx="200" cy="200" r="184" fill="${strong}" fill-opacity=".12"/>${inside}`;
};

const category = (brand: BrandName, friend: Head, handle: string) =>
  square(() => portrait(brand, `${friend(164, 190, 2.6)}${moved(thingOf(draftOf(handle)), 190, 160, 0.5)}`));

const categories: [string, Drawing][] = [
  ['category-dog-food', category('Brisko', honey, 'brisko-chicken')],
  ['category-cat-food', category('Miolo', slate, 'miolo-tuna-in-jelly')],
  ['category-beds', square(() => portrait('Kosimo', moved(things.bed(brands.Kosimo, ginger, '', ''), -10, -26, 1.05)))],
  ['category-treats', category('Jollo', cream, 'tandoo-smoky-chew-bone')],
  ['category-toys', category('Oakpup', cocoa, 'glow-ball')],
  ['category-grooming', category('Furnly', ivory, 'furnly-oatmeal-shampoo')],
  ['category-pharmacy', category('Nuvvet', grey, 'nuvvet-joint-tablets')],
  ['face-max', square(() => portrait('Brisko', honey(200, 205, 3.3)))],
  ['face-bella', square(() => portrait('Miolo', slate(200, 210, 3.3)))],
];

const article = (brand: BrandName, friend: Head, handle: string) =>
  wide(() => {
    const {light, strong} = brands[brand];
    return `${glow('#fff', light)}<path d="M0 0h1080v540H0z" fill="url(#g)"/><circle cx="540" cy="330" r="250" fill="${strong}" fill-opacity=".18"/>${friend(470, 320, 3.6)}${moved(shadow + thingOf(draftOf(handle)), 560, 170, 0.85)}${paw(120, 120, 1.4, light)}${paw(960, 420, 1.8, light)}`;
  });

const sizes = [
  ['S', '40–50 cm'],
  ['M', '50–65 cm'],
  ['L', '65–80 cm'],
] as const;

const others: [string, Drawing][] = [
  ['paw', {width: 64, height: 64, draw: () => paw(32, 34, 1.1, brands.Brisko.strong)}],
  ['article-dog', article('Brisko', cocoa, 'tug-rope')],
  ['article-cat', article('Miolo', ginger, 'miolo-felt-mouse')],
  ['article-food', article('Oakpup', honey, 'plain-bowl')],
  ['article-care', article('Furnly', ivory, 'furnly-soft-brush')],
  [
    'size-chart',
    square(() => {
      const rows = sizes.map(
        ([size, chest], index) =>
          `<rect x="24" y="${208 + index * 56}" width="352" height="48" rx="12" fill="${index % 2 ? '#eef2fc' : '#dfe7fa'}"/>${words(240 + index * 56, 22, '#27418a', size, 60, 80)}${words(240 + index * 56, 20, '#40507c', chest, 200, 250)}`,
      );
      return `<path d="M0 0h400v400H0z" fill="#fff"/>${moved(things.harness(brands.Kosimo, honey, '', ''), 120, -18, 0.42)}${words(188, 18, '#27418a', 'Around the chest', 300)}${rows.join('')}`;
    }),
  ],
  [
    'certificate',
    square(
      () =>
        `<path d="M0 0h400v400H0z" fill="#fff8ec"/><rect x="18" y="18" width="364" height="364" rx="18" fill="none" stroke="#ec6c00" stroke-width="5"/>${words(92, 30, '#b45200', 'The real thing', 300)}${words(128, 17, '#6b5b50', 'Brisko vouches for this shop', 300)}${honey(200, 210, 1.5)}<circle cx="200" cy="324" r="32" fill="#ec6c00"/>${paw(200, 324, 0.8, '#fff')}`,
    ),
  ],
  [
    'welcome',
    {
      width: 1080,
      height: 1520,
      draw: () =>
        `${glow('#fff', brands.Brisko.light)}<path d="M0 0h1080v1520H0z" fill="url(#g)"/><circle cx="540" cy="820" r="470" fill="#ec6c00" fill-opacity=".18"/>${paw(170, 200, 2.4, '#ffc48a')}${paw(910, 330, 1.8, '#ffc48a')}${slate(740, 680, 4.8)}${honey(390, 770, 6.4)}${moved(shadow + thingOf(draftOf('brisko-chicken')), 600, 790, 1.3)}${moved(shadow + thingOf(draftOf('glow-ball')), 80, 1030, 0.85)}`,
    },
  ],
  [
    'welcome-button',
    {
      width: 1080,
      height: 220,
      draw: () =>
        `<rect x="60" y="30" width="960" height="150" rx="75" fill="#ec6c00"/><text x="540" y="124" text-anchor="middle" font-size="54" font-weight="700" fill="#fff">Start shopping</text>`,
    },
  ],
];

const drawings = new Map<string, Drawing>([
  ...drafts.flatMap(ofProduct),
  ...Object.entries(posters).map(([handle, shown]): [string, Drawing] => [`banner-${handle}`, wide(() => poster(shown))]),
  ...categories,
  ...others,
]);

export interface WantedSize {
  width?: number;
  height?: number;
}

/** The picture of a file name such as "tug-rope-1.svg" or "tug-rope-1_400x.svg", fitted into the wanted size. */
export function drawPicture(file: string, wanted: WantedSize = {}): string | undefined {
  const [, name = '', width, height] = /^(.+?)(?:_(\d*)x(\d*))?\.svg$/.exec(file) ?? [];
  const drawing = drawings.get(name);
  if (!drawing) return undefined;
  const within = {width: Number(width) || wanted.width, height: Number(height) || wanted.height};
  const scale = Math.min((within.width || Infinity) / drawing.width, (within.height || Infinity) / drawing.height);
  const size = Number.isFinite(scale) ? scale : 2 - Math.min(1, Math.floor(drawing.width / 1000));
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${Math.round(drawing.width * size)}" height="${Math.round(drawing.height * size)}" viewBox="0 0 ${drawing.width} ${drawing.height}" font-family="Inter, Roboto, 'Helvetica Neue', Arial, sans-serif">${drawing.draw()}</svg>`;
}
