/** The pictures of the vet page and of the invitation to friends. */
import {type BrandName, brands} from './brands';
import {type Drawing, draftOf, glow, square, thingOf} from './scene';
import {cats, dogs, type Head, moved, paw, words} from './shapes';

/**
 * Drawn around 0, 0, so x and y give the centre of the badge. At a size of 0.7 its radius of 30
 * becomes 21.
 */
const cross = (x: number, y: number, size: number, color: string) =>
  moved(
    `<circle r="30" fill="${color}"/><path d="M-15 0h30M0-15v30" stroke="#fff" stroke-width="11" stroke-linecap="round"/>`,
    x,
    y,
    size,
  );

/**
 * Also drawn around the origin, with the roof's line after the walls so that it covers their upper
 * edge. The walls stay white; the color is for the roof.
 */
const house = (color: string) =>
  `<path d="M-110 130V-20L0-120 110-20v150z" fill="#fff"/><path d="M-134-4 0-126 134-4" fill="none" stroke="${color}" stroke-width="22" stroke-linecap="round" stroke-linejoin="round"/>`;

/**
 * Centred across but not down: it reaches from 118 above the origin to 182 below, so it has to be
 * placed somewhat higher than its middle.
 */
const phone = (color: string) =>
  `<rect x="-92" y="-118" width="184" height="300" rx="28" fill="#fff" stroke="${color}" stroke-width="12"/><path d="M-22-96h44" stroke="${color}" stroke-width="8" stroke-linecap="round"/>`;

/** The app writes on the left half, and a badge into the upper right corner. */
const card = (brand: BrandName, height: number, inside: (color: string) => string): Drawing => ({
  width: 732,
  height,
  // The ground takes its height from the argument, so the tall clinic card of 470 and the others
  // of 310 are both filled to the edge. The brand's strong colour is handed on, so that badge,
  // roof or phone matches the card.
  draw() {
    const {strong, light} = brands[brand];
    return `${glow('#fff', light)}<path d="M0 0h732v${height}H0z" fill="url(#g)"/>${inside(strong)}`;
  },
});

/**
 * The circle reaches to 246 both ways, past the frame of 200 by 150, so its right and lower parts
 * are cut off on purpose of the layout.
 */
const tile = (brand: BrandName, friend: Head, handle: string): Drawing => ({
  width: 200,
  height: 150,
  draw: () =>
    `<circle cx="130" cy="130" r="116" fill="${brands[brand].light}"/>${friend(84, 88, 1.3)}${moved(thingOf(draftOf(handle)), 92, 36, 0.33)}`,
});

/**
 * The paths are written on a grid of 24, and 24 times 16.667 is 400, the field of a square. The
 * stroke grows along with it, from 2 to about 33.
 */
const icon = (path: string, color: string) =>
  square(
    () =>
      `<path d="${path}" transform="scale(16.667)" fill="none" stroke="${color}" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"/>`,
  );

/**
 * Order counts inside a card: the house or phone comes first, then the pet before it, then the
 * badge on top. The vet routes build an address with icon-care, so that key and the address must
 * change together.
 */
export const carePictures: Record<string, Drawing> = {
  'care-clinic': card(
    'Kosimo',
    470,
    (color) => `${dogs.honey(500, 146, 1.6)}${cats.grey(612, 156, 1.35)}${cross(420, 100, 0.7, color)}`,
  ),
  'care-at-home': card(
    'Brisko',
    310,
    (color) => `${moved(house(color), 560, 200, 0.9)}${dogs.cocoa(560, 232, 1.6)}${cross(664, 268, 0.8, color)}`,
  ),
  'care-online': card(
    'Nuvvet',
    310,
    (color) => `${moved(phone(color), 560, 204, 0.95)}${cats.ginger(560, 220, 1.7)}${cross(654, 150, 0.8, color)}`,
  ),
  'care-check-up': tile('Nuvvet', dogs.cream, 'vet-visit'),
  'care-vaccination': tile('Miolo', cats.ginger, 'nuvvet-skin-coat-oil'),
  'care-dental': tile('Jollo', dogs.cocoa, 'tandoo-smoky-chew-bone'),
  'care-grooming': tile('Furnly', cats.cream, 'furnly-soft-brush'),
  clinic: {
    width: 800,
    height: 320,
    // The parts are joined from back to front. The faces must follow the windows, in whose middle
    // they look out: the left one starts at 216 and is 116 wide, which puts the dog at 274, and
    // the right one puts the cat at 526.
    draw: () =>
      [
        '<path d="M0 0h800v320H0z" fill="#e4f1fb"/><path d="M0 280h800v40H0z" fill="#cfe3c4"/>',
        '<g fill="#9cc98a"><circle cx="96" cy="214" r="66"/><circle cx="712" cy="224" r="58"/></g>',
        '<path d="M190 70h420v214H190z" fill="#fff"/><rect x="170" y="40" width="460" height="70" rx="14" fill="#646db0"/>',
        `${cross(238, 75, 0.8, '#ec6c00')}${words(88, 36, '#fff', 'Velmora Clinic', 320, 420)}`,
        '<g fill="#cfe0f5"><rect x="216" y="140" width="116" height="96" rx="10"/><rect x="468" y="140" width="116" height="96" rx="10"/><path d="M358 140h84v144h-84z"/></g>',
        `${dogs.honey(274, 190, 0.95)}${cats.grey(526, 192, 0.95)}${paw(400, 200, 0.8, '#fff')}`,
      ].join(''),
  },
  'icon-care': icon('M9 3h6v6h6v6h-6v6H9v-6H3V9h6z', '#4a4a4a'),
  'icon-clock': icon('M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18zm0 4v5l3 2', '#1b7f1b'),
  'icon-chevron': {
    width: 10,
    height: 20,
    // Drawn straight in its narrow frame of 10 by 20, because icon gives a square.
    draw: () =>
      '<path d="M2 3l6 7-6 7" fill="none" stroke="#ef6c00" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"/>',
  },
  'banner-invite-friends': {
    width: 780,
    height: 600,
    draw() {
      // The big circle rises from the lower edge to 220, below the words. The gift card is painted
      // last, so it lies over both pets.
      const {dark, light, strong} = brands.Brisko;
      return `${glow('#fff', light)}<path d="M0 0h780v600H0z" fill="url(#g)"/><circle cx="390" cy="560" r="340" fill="${strong}" fill-opacity=".14"/>${words(108, 58, dark, 'Good friends share', 640, 390)}${words(166, 32, dark, 'They get 10% off their first order', 640, 390)}${dogs.honey(220, 400, 3.2)}${cats.grey(566, 410, 3)}${moved(thingOf(draftOf('gift-card')), 250, 340, 0.7)}`;
    },
  },
};
