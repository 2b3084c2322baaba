/*
 * Answers requests for SVG files by name, drawing them from shapes, brand colours and product
 * drafts. At load, one map is filled with the drawings of products, posters, categories,
 * onboarding, campaigns, care and membership; its keys are file names without size or ending.
 * drawPicture splits a requested name into key and size, finds the drawing and asks it for its
 * markup on each call. The names of ordinary products must agree with those that makeProduct gives
 * its pictures: the handle, a hyphen and a number from 1 to 3.
 */
import {type Brand, type BrandName, brands} from './brands';
import {campaignPictures, category, portrait} from './campaigns';
import {carePictures} from './care';
import {drafts} from './catalogue';
import type {Draft} from './draft';
import {membershipPictures} from './membership';
import {onboardingPictures} from './onboarding';
import {poster, posters} from './posters';
import {type Drawing, draftOf, glow, headOf, shadow, square, thingOf, wide} from './scene';
import {cats, dogs, type Head, moved, paw, things, words} from './shapes';

/** Products lie edge to edge in grids: the room around the card keeps them apart. */
const card = '<rect x="8" y="8" width="384" height="384" rx="30" fill="url(#g)"/>';

/** From the front, with room for a label at the upper left; with a friend who would like it; on the brand's own colour. */
const views = [
  (thing: string, {light}: Brand) =>
    `${glow('#fff', light)}${card}${paw(340, 62, 1, light)}${moved(shadow + thing, -16, -3, 1.08)}`,
  (thing: string, {light, strong}: Brand, head: Head) =>
    `${glow(light, '#fff')}${card}<circle cx="158" cy="196" r="138" fill="${strong}" fill-opacity=".18"/>${head(146, 186, 2.4)}${moved(shadow + thing, 160, 154, 0.6)}`,
  (thing: string, {light, strong}: Brand) =>
    `${glow(light, strong)}${card}${paw(330, 70, 0.9, '#fff')}${paw(64, 330, 0.7, '#fff')}<circle cx="200" cy="206" r="150" fill="#fff" fill-opacity=".85"/>${moved(shadow + thing, 50, 46, 0.75)}`,
];

/**
 * The harness borrows the colours of three brands; the keys also end its file names, as in
 * "trail-harness-blue".
 */
const harnessColors: Record<string, Brand> = {blue: brands.Kosimo, red: brands.Tandoo, green: brands.Oakpup};

/** The bundle has many pictures: each shows another thing out of the box. */
const unpacked = drafts.filter(({type}) => type !== 'Services').slice(0, 40);

function ofProduct(draft: Draft): [string, Drawing][] {
  // Unless told otherwise, a picture shows the draft itself in its brand's colours. The remainder
  // lets the three views repeat along a longer list: place 4 uses the view with the friend again.
  const view = (place: number, shown = draft, colors = brands[shown.brand]) =>
    square(() => views[place % views.length]!(thingOf(shown, colors), colors, headOf(shown)));
  if (draft.handle === 'trail-harness')
    return Object.entries(harnessColors).map(([color, colors]) => [`trail-harness-${color}`, view(0, draft, colors)]);
  // The first picture shows the bundle itself, in the place of the first unpacked product; each
  // later one shows the product at its index.
  if (draft.handle === 'puppy-bundle')
    return unpacked.map((shown, index) => [`puppy-bundle-${index + 1}`, index ? view(index, shown) : view(0)]);
  // With pictureBySize the size takes the place of the line on the pack, in the order in which
  // makeProduct ties pictures to variants. For sizes of 1 kg and 3 kg the first two pictures name
  // them, and the third keeps the line.
  const shownAt = (place: number) => (draft.pictureBySize ? {...draft, line: draft.sizes?.[place] ?? draft.line} : draft);
  return views.map((_, index) => [`${draft.handle}-${index + 1}`, view(index, shownAt(index))]);
}

const categories: [string, Drawing][] = [
  ['category-dog-food', category('Brisko', dogs.honey, 'brisko-chicken')],
  ['category-cat-food', category('Miolo', cats.grey, 'miolo-tuna-in-jelly')],
  ['category-beds', square(() => portrait('Kosimo', moved(things.bed(brands.Kosimo, cats.ginger, '', ''), -10, -26, 1.05)))],
  ['category-treats', category('Jollo', dogs.cream, 'tandoo-smoky-chew-bone')],
  ['category-toys', category('Oakpup', dogs.cocoa, 'glow-ball')],
  ['category-grooming', category('Furnly', cats.cream, 'furnly-oatmeal-shampoo')],
  ['category-pharmacy', category('Nuvvet', dogs.grey, 'nuvvet-joint-tablets')],
  ['face-max', square(() => portrait('Brisko', dogs.honey(200, 205, 3.3)))],
  ['face-bella', square(() => portrait('Miolo', cats.grey(200, 210, 3.3)))],
];

/**
 * The friend is painted before the product, which therefore stands in front where they overlap.
 */
const article = (brand: BrandName, friend: Head, handle: string) =>
  wide(() => {
    const {light, strong} = brands[brand];
    return `${glow('#fff', light)}<path d="M0 0h1080v540H0z" fill="url(#g)"/><circle cx="540" cy="300" r="290" fill="${strong}" fill-opacity=".18"/>${friend(450, 260, 4.8)}${moved(shadow + thingOf(draftOf(handle)), 560, 130, 1.05)}${paw(120, 120, 1.4, light)}${paw(960, 420, 1.8, light)}`;
  });

const sizes = [
  ['S', '40–50 cm'],
  ['M', '50–65 cm'],
  ['L', '65–80 cm'],
] as const;

const others: [string, Drawing][] = [
  ['paw', {width: 64, height: 64, draw: () => paw(32, 34, 1.1, brands.Brisko.strong)}],
  ['article-dog', article('Brisko', dogs.cocoa, 'tug-rope')],
  ['article-cat', article('Miolo', cats.ginger, 'miolo-felt-mouse')],
  ['article-food', article('Oakpup', dogs.honey, 'plain-bowl')],
  ['article-care', article('Furnly', cats.cream, 'furnly-soft-brush')],
  [
    'size-chart',
    square(() => {
      // Rows are 48 high and start 56 apart, which leaves a gap of 8. The third runs from 320 to
      // 368; a fourth would end at 424, beyond the chart's 400.
      const rows = sizes.map(
        ([size, chest], index) =>
          `<rect x="24" y="${208 + index * 56}" width="352" height="48" rx="12" fill="${index % 2 ? '#eef2fc' : '#dfe7fa'}"/>${words(240 + index * 56, 22, '#27418a', size, 60, 80)}${words(240 + index * 56, 20, '#40507c', chest, 200, 250)}`,
      );
      return `<path d="M0 0h400v400H0z" fill="#fff"/>${moved(things.harness(brands.Kosimo, dogs.honey, '', ''), 104, -18, 0.48)}${words(188, 18, '#27418a', 'Around the chest', 300)}${rows.join('')}`;
    }),
  ],
  [
    'certificate',
    square(
      () =>
        `<path d="M0 0h400v400H0z" fill="#fff8ec"/><rect x="18" y="18" width="364" height="364" rx="18" fill="none" stroke="#ec6c00" stroke-width="5"/>${words(92, 30, '#b45200', 'The real thing', 300)}${words(128, 17, '#6b5b50', 'Brisko vouches for this shop', 300)}${dogs.honey(200, 210, 1.5)}<circle cx="200" cy="324" r="32" fill="#ec6c00"/>${paw(200, 324, 0.8, '#fff')}`,
    ),
  ],
  [
    'welcome',
    {
      width: 1080,
      height: 1520,
      draw: () =>
        `${glow('#fff', brands.Brisko.light)}<path d="M0 0h1080v1520H0z" fill="url(#g)"/><circle cx="540" cy="820" r="470" fill="#ec6c00" fill-opacity=".18"/>${paw(170, 200, 2.4, '#ffc48a')}${paw(910, 330, 1.8, '#ffc48a')}${cats.grey(740, 680, 4.8)}${dogs.honey(390, 770, 6.4)}${moved(shadow + thingOf(draftOf('brisko-chicken')), 600, 790, 1.3)}${moved(shadow + thingOf(draftOf('glow-ball')), 80, 1030, 0.85)}`,
    },
  ],
  [
    'cosy-corner',
    {
      width: 800,
      height: 1000,
      // The floor begins at 540; the white strip from 520 to 544 is painted after it and covers
      // the seam with the wall.
      draw: () =>
        [
          `${glow('#fff8f1', brands.Brisko.light)}<path d="M0 0h800v1000H0z" fill="url(#g)"/><path d="M0 540h800v460H0z" fill="#d9b48f"/>`,
          `<path d="M0 520h800v24H0z" fill="#fff"/>${paw(130, 130, 1.6, '#ffc48a')}${paw(680, 100, 1.1, '#ffc48a')}`,
          moved(shadow + thingOf(draftOf('kosimo-cloud-bed')), 40, 40, 1.8),
          moved(shadow + thingOf(draftOf('plain-bowl')), 20, 620, 0.95),
          moved(shadow + thingOf(draftOf('glow-ball')), 460, 670, 0.75),
        ].join(''),
    },
  ],
  [
    'deals-button',
    square(
      () =>
        `<circle cx="200" cy="200" r="190" fill="#ec6c00" stroke="#fff" stroke-width="18"/>${paw(200, 145, 2.6, '#fff')}${words(305, 96, '#fff', 'Deals', 270)}`,
    ),
  ],
  [
    'doctor',
    {
      width: 400,
      height: 400,
      // The order builds the portrait from back to front: hair behind the head, coat, collar and
      // neck, face, then the hair over the forehead. The group for the stroked lines opens in one
      // string and closes in the next, so those two must stay together.
      draw: () =>
        [
          '<path d="M112 150c0-70 36-112 88-112s88 42 88 112v84H112z" fill="#3b2a22"/>',
          '<path d="M50 400c0-96 50-146 150-146s150 50 150 146z" fill="#fff" stroke="#c9d8e8" stroke-width="6"/>',
          '<path d="M162 258h76l-38 112z" fill="#2ba7a0"/><path d="M176 214h48v46l-24 30-24-30z" fill="#d99a6c"/>',
          '<ellipse cx="200" cy="156" rx="68" ry="78" fill="#e8b084"/>',
          '<path d="M128 148c0-60 32-88 72-88s72 28 72 88c-34-8-62-26-78-50-14 24-38 42-66 50z" fill="#3b2a22"/>',
          '<g fill="#3b2a22"><circle cx="174" cy="162" r="7"/><circle cx="226" cy="162" r="7"/></g>',
          '<g fill="none" stroke-width="8" stroke-linecap="round"><path d="M178 196q22 18 44 0" stroke="#a8503a"/>',
          '<path d="M152 264c-22 30-24 62-14 84m110-84c22 24 28 50 20 72" stroke="#44546a"/></g>',
          '<circle cx="140" cy="358" r="15" fill="#c9d8e8" stroke="#44546a" stroke-width="7"/>',
          paw(286, 366, 0.7, '#ec6c00'),
        ].join(''),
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

/**
 * A name that occurs twice keeps the drawing listed last. The keys of posters get "banner-" in
 * front, so "dog-food" answers to "banner-dog-food.svg".
 */
const drawings = new Map<string, Drawing>([
  ...drafts.flatMap(ofProduct),
  ...Object.entries(posters).map(([handle, shown]): [string, Drawing] => [`banner-${handle}`, wide(() => poster(shown))]),
  ...categories,
  ...onboardingPictures,
  ...others,
  ...Object.entries(campaignPictures),
  ...Object.entries(carePictures),
  ...Object.entries(membershipPictures),
]);

/**
 * Undefined, 0 and NaN all mean no limit on that side; fileRoutes passes NaN when the query lacks
 * a number.
 */
interface WantedSize {
  width?: number;
  height?: number;
}

/** The picture of a file name such as "tug-rope-1.svg" or "tug-rope-1_400x.svg", fitted into the wanted size. */
export function drawPicture(file: string, wanted: WantedSize = {}): string | undefined {
  // The name matches as little as it can, which leaves a size suffix to its own groups:
  // "tug-rope-1_400x.svg" gives the name "tug-rope-1", width "400" and an empty height.
  const [, name = '', width, height] = /^(.+?)(?:_(\d*)x(\d*))?\.svg$/.exec(file) ?? [];
  const drawing = drawings.get(name);
  if (!drawing) return undefined;
  // A size in the file name wins over the wanted one; an empty or absent group becomes 0 or NaN
  // and so gives way.
  const within = {width: Number(width) || wanted.width, height: Number(height) || wanted.height};
  // The tighter side decides, which keeps the proportions: a slide of 780 by 1168 with a width of
  // 390 gets 0.5 and comes out at 390 by 584. Small drawings can also be enlarged.
  const scale = Math.min((within.width || Infinity) / drawing.width, (within.height || Infinity) / drawing.height);
  // Without limits the scale is infinite, and the drawing's width decides instead: below 1000
  // units it is doubled, so the doctor is 800 by 800, and from 1000 on it keeps its size, as the
  // login picture does at 1080.
  const size = Number.isFinite(scale) ? scale : 2 - Math.min(1, Math.floor(drawing.width / 1000));
  // The viewBox keeps the drawing's own units, so draw never needs to know the final size.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${Math.round(drawing.width * size)}" height="${Math.round(drawing.height * size)}" viewBox="0 0 ${drawing.width} ${drawing.height}" font-family="Inter, Roboto, 'Helvetica Neue', Arial, sans-serif">${drawing.draw()}</svg>`;
}
