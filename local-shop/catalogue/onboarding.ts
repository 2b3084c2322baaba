/** The four slides of the app's first screen, and the picture of its login. */
import {freeDeliveryFrom} from '../content/delivery';
import {type BrandName, brands} from './brands';
import {type Drawing, draftOf, glow, shadow, thingOf} from './scene';
import {cats, dogs, moved, paw, things} from './shapes';

/**
 * Centred on 390, the middle of a slide 780 wide.
 */
const line = (y: number, size: number, weight: number, color: string, text: string) =>
  `<text x="390" y="${y}" text-anchor="middle" font-size="${size}" font-weight="${weight}" fill="${color}">${text}</text>`;

/**
 * The shadow goes in first so that the thing stands on top of it, and both move and scale
 * together.
 */
const product = (handle: string, x: number, y: number, size: number) => moved(shadow + thingOf(draftOf(handle)), x, y, size);

/**
 * The pair holds the two lines of the heading, painted in different colours. The scene is a
 * function, called only when the slide is drawn, so building the list of slides looks up no
 * product.
 */
const slide = (brand: BrandName, [first, second]: [string, string], note: string, scene: () => string): Drawing => ({
  width: 780,
  height: 1168,
  draw() {
    const {light, strong} = brands[brand];
    // Later strings paint over earlier ones: panel, circle and paws come first, then the scene.
    // The panel ends at 840, so the text from 950 down stays clear of it.
    return [
      `${glow('#fff', light)}<rect x="40" y="20" width="700" height="820" rx="72" fill="${light}" fill-opacity=".35"/>`,
      `<rect x="40" y="20" width="700" height="820" rx="72" fill="url(#g)" fill-opacity=".8"/>`,
      `<circle cx="390" cy="430" r="290" fill="${strong}" fill-opacity=".16"/>`,
      `<g opacity=".4">${paw(130, 120, 1.5, strong)}${paw(655, 165, 1, strong)}</g>`,
      scene(),
      line(950, 60, 800, '#27364e', first),
      line(1024, 60, 800, '#ec6c00', second),
      line(1100, 30, 400, '#5a6066', note),
    ].join('');
  },
});

/**
 * The position in this list becomes the number in the file name, so moving a slide changes which
 * picture "onboarding-2" shows.
 */
const slides = [
  slide('Brisko', ['Everything for', 'happy tails'], 'Food, treats and toys from brands you trust', () =>
    [
      cats.grey(530, 320, 3.3),
      dogs.honey(300, 390, 4.4),
      product('brisko-chicken', 380, 430, 0.95),
      product('glow-ball', 90, 560, 0.62),
    ].join(''),
  ),
  slide('Oakpup', ['At your door', 'before dinner'], `Quick delivery, free on orders from ₹${freeDeliveryFrom}`, () =>
    [
      dogs.cocoa(390, 300, 3.8),
      moved(shadow + things.parcel(brands.Oakpup, dogs.cocoa, 'Velmora', 'With love'), 120, 290, 1.35),
    ].join(''),
  ),
  slide('Nuvvet', ['A vet,', 'one tap away'], 'At a clinic, at home or online', () =>
    [dogs.cream(390, 330, 4.4), product('vet-visit', 70, 460, 0.86), product('nuvvet-joint-tablets', 380, 470, 0.83)].join(''),
  ),
  slide('Miolo', ['A welcome gift', 'is waiting'], 'Tell us about your pet to unlock it', () =>
    [cats.ginger(390, 320, 4.4), product('miolo-felt-mouse', 70, 490, 0.78), product('puppy-bundle', 340, 430, 0.95)].join(''),
  ),
];

/** Stands at the foot of the login page. */
const waitingFriends: Drawing = {
  width: 1080,
  height: 620,
  // The white path covers the whole drawing, and the friends come after the panel, which starts at
  // 270, so their heads can rise above its edge.
  draw: () =>
    [
      '<path d="M0 0h1080v620H0z" fill="#fff"/><rect x="36" y="270" width="1008" height="330" rx="56" fill="#fff1e3"/>',
      `${paw(110, 180, 1.3, '#ffdcb8')}${paw(975, 160, 1, '#ffdcb8')}`,
      `${cats.ginger(280, 320, 2.5)}${cats.grey(800, 320, 2.5)}${dogs.honey(540, 260, 3.7)}`,
      '<text x="540" y="530" text-anchor="middle" font-size="42" font-weight="700" fill="#27364e">Your orders, offers and pets in one place</text>',
    ].join(''),
};

/**
 * Pairs of name and drawing, ready for the Map in pictures.ts.
 */
export const onboardingPictures: [string, Drawing][] = [
  ...slides.map((drawing, index): [string, Drawing] => [`onboarding-${index + 1}`, drawing]),
  ['login-friends', waitingFriends],
];
