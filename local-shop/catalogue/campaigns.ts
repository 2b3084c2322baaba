/** The pictures of Velmora's home and campaign pages. */
import {type BrandName, brands} from './brands';
import {type Drawing, draftOf, glow, shadow, square, thingOf} from './scene';
import {cats, dogs, type Head, moved, paw, words} from './shapes';

/** A pet with two things that it would like. */
type Scene = [brand: BrandName, friend: Head, left: string, right: string];

/**
 * SVG paints in document order, so the shadow has to come before the product. Both go through one
 * call of moved and so keep their places to each other at any size.
 */
const thing = (handle: string, x: number, y: number, size: number) => moved(shadow + thingOf(draftOf(handle)), x, y, size);

/** On a field of 520 by 520. */
const group = ([brand, friend, left, right]: Scene) =>
  `<circle cx="260" cy="260" r="236" fill="${brands[brand].strong}" fill-opacity=".18"/>${friend(260, 190, 3.1)}${thing(left, 6, 216, 0.72)}${thing(right, 226, 216, 0.72)}`;

/**
 * Unlike words, this starts the text at x, with y as its baseline. The text enters the markup as
 * it stands, so it must hold no bare & or <.
 */
const line = (x: number, y: number, size: number, color: string, text: string, weight = 800) =>
  `<text x="${x}" y="${y}" font-size="${size}" font-weight="${weight}" fill="${color}">${text}</text>`;

/**
 * The radius is half the height, which makes the ends round: a size of 34 gives a height of 74.8
 * and a radius of 37.4. The label is centred on the middle of the pill.
 */
const pill = (x: number, y: number, width: number, size: number, color: string, text: string) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${size * 2.2}" rx="${size * 1.1}" fill="${color}"/>${words(y + size * 1.45, size, '#fff', text, width, x + width / 2)}`;

/** Without `inset` the ground reaches the edges; with it, it is a card. */
function drawing(width: number, height: number, brand: BrandName, inside: () => string, {inset = 0, radius = 0} = {}): Drawing {
  // The inset narrows the sides and leaves the height alone: a strip 1080 wide with an inset of 32
  // gets a ground of 1016. The fill refers to the id g, so the markup of glow has to be in the
  // same picture.
  const ground = `<rect x="${inset}" width="${width - 2 * inset}" height="${height}" rx="${radius}" fill="url(#g)"/>`;
  // The callback runs when the picture is drawn, so pets and products passed through it are not
  // looked up while the module loads.
  return {width, height, draw: () => `${glow('#fff', brands[brand].light)}${ground}${inside()}`};
}

const card = {inset: 32, radius: 40};

/** Top and bottom stay free for the player's header and cards, and dark enough for its white. */
const story = (scene: Scene, [first, second]: string[], note: string): Drawing => ({
  width: 540,
  height: 1170,
  // Does not go through drawing, as its ground is a gradient of its own that runs from dark at the
  // top to strong at the bottom. The headline must come as two strings; both are used without a
  // check.
  draw() {
    const {strong, dark, light} = brands[scene[0]];
    // The white disc lies exactly under the tinted circle of group: that circle has its centre at
    // 260, 260, and moving it by 10 and 430 gives 270, 690, with the same radius of 236. Change
    // the offsets and the disc together. The paws come early in the markup so that the words and
    // the scene are painted over them.
    return `<linearGradient id="g" x2="0" y2="1"><stop stop-color="${dark}"/><stop offset="1" stop-color="${strong}"/></linearGradient><path d="M0 0h540v1170H0z" fill="url(#g)"/><g opacity=".2">${paw(470, 190, 1.3, light)}${paw(60, 470, 1, light)}${paw(480, 930, 1.1, light)}</g>${words(270, 58, '#fff', first!, 460, 270)}${words(338, 58, '#fff', second!, 460, 270)}${words(394, 26, light, note, 460, 270)}<circle cx="270" cy="690" r="236" fill="#fff" fill-opacity=".92"/>${moved(group(scene), 10, 430, 1)}`;
  },
});

/**
 * At 0.85 the scene's field of 520 measures 442, so from 80, 148 it ends at 522, 590: inside the
 * 600 square, below the note and nearly centred under the words.
 */
function trend(scene: Scene, headline: string, note: string) {
  const {dark} = brands[scene[0]];
  const inside = () =>
    `${words(84, 50, dark, headline, 520, 300)}${words(130, 28, dark, note, 520, 300)}${moved(group(scene), 80, 148, 0.85)}`;
  return drawing(600, 600, scene[0], inside, {radius: 36});
}

/** The app writes discount, price and button over it: the upper left and the lowest quarter are free. */
const offer = (brand: BrandName, friend: Head, handle: string) =>
  drawing(600, 500, brand, () => {
    // Painted from back to front: disc, paw, pet, product. The product comes last so that it
    // stands before the pet.
    const {strong, light} = brands[brand];
    return `<circle cx="330" cy="196" r="168" fill="${strong}" fill-opacity=".16"/>${paw(545, 52, 0.9, light)}${friend(212, 226, 2.3)}${thing(handle, 190, -44, 1.12)}`;
  });

/** The app writes the menu's words at the left. */
const menu = (scene: Scene) =>
  drawing(
    1080,
    540,
    scene[0],
    () =>
      `${paw(130, 430, 1.6, brands[scene[0]].light)}${paw(260, 470, 1, brands[scene[0]].light)}${moved(group(scene), 560, 24, 0.94)}`,
    {inset: 24, radius: 40},
  );

/**
 * Leaving out the texts gives the scene alone on its card, as strip-health-report does.
 */
function strip(scene: Scene, texts?: [headline: string, note: string, button: string]) {
  const {dark} = brands[scene[0]];
  // Nothing here measures text, so the button's width is estimated at 19 a letter plus 80 for the
  // ends: "Copy WELCOME" has 12 characters and gets 308. The 19 belongs to the font size of 34.
  // The scene starts at 700, so a label has room for 28 characters, which end at 686.
  const written = texts
    ? `${line(74, 106, 54, dark, texts[0])}${line(74, 164, 34, dark, texts[1], 500)}${pill(74, 214, texts[2].length * 19 + 80, 34, dark, texts[2])}`
    : '';
  // At 0.64 the scene is about 333 wide and high. From 700, 14 it ends near 1033, 347, within the
  // card's right edge at 1048 and the height of 360.
  return drawing(1080, 360, scene[0], () => `${moved(group(scene), 700, 14, 0.64)}${written}`, card);
}

/** A head alone in a circle: people, stories and categories. */
export const portrait = (brand: BrandName, inside: string) => {
  // The disc spans 16 to 384 both ways, with a faint tint of the brand over the gradient. The
  // inside is a finished string, so callers wrap the call in square's callback to put off the
  // drawing.
  const {strong, light} = brands[brand];
  return `${glow('#fff', light)}<circle cx="200" cy="200" r="184" fill="url(#g)"/><circle cx="200" cy="200" r="184" fill="${strong}" fill-opacity=".12"/>${inside}`;
};

/**
 * The product follows the head in the markup and so covers its lower right part.
 */
export const category = (brand: BrandName, friend: Head, handle: string) =>
  square(() => portrait(brand, `${friend(164, 190, 2.6)}${moved(thingOf(draftOf(handle)), 190, 160, 0.5)}`));

const alone = (brand: BrandName, handle: string) =>
  square(() => portrait(brand, moved(thingOf(draftOf(handle)), -10, -30, 1.05)));

/**
 * Has its own layout because it shows a bank card in place of a scene.
 */
const bankOffer = drawing(
  1110,
  240,
  'Kosimo',
  () => {
    const {dark, strong} = brands.Kosimo;
    // The card turns about 150, 120, close to its own middle, so it tilts on the spot and stays
    // clear of the text that starts at 290.
    const bankCard = `<g transform="rotate(-8 150 120)"><rect x="56" y="60" width="190" height="122" rx="16" fill="${dark}"/><path d="M56 84h190v22H56z" fill="#ffe2a0"/><path d="M78 152h70" stroke="#fff" stroke-width="10" stroke-linecap="round"/></g>`;
    return `${bankCard}${line(290, 108, 50, dark, '₹200 off with bank cards')}${line(290, 166, 36, strong, 'Use the code ICICI200 in your cart', 600)}`;
  },
  {radius: 32},
);

/**
 * Only the left corners are rounded; the right side is straight. The words turn by a quarter about
 * 30, 180 and read upwards, so their width of 220 runs from 70 to 290, below the paw at 40.
 */
const gameButton: Drawing = {
  width: 60,
  height: 302,
  draw: () =>
    `<path d="M60 0H28Q0 0 0 28v246q0 28 28 28h32z" fill="${brands.Miolo.strong}"/>${paw(31, 40, 0.7, '#ffe2a0')}<g transform="rotate(-90 30 180)">${words(190, 28, '#fff', 'Play and win', 220, 30)}</g>`,
};

const puppy: Scene = ['Oakpup', dogs.cream, 'oakpup-puppy-ball', 'oakpup-puppy-chicken-kibble'];
/**
 * Shared by trend-dog-food, menu-dogs and strip-dog-food-week, so a new handle or head here
 * changes three pictures. The scenes for cat food, cat toys, naps and health serve more than one
 * picture too.
 */
const dogFood: Scene = ['Brisko', dogs.honey, 'plain-bowl', 'brisko-chicken'];
const catFood: Scene = ['Miolo', cats.grey, 'miolo-tuna-in-jelly', 'miolo-salmon-kibble'];
const catToys: Scene = ['Furnly', cats.ginger, 'miolo-felt-mouse', 'miolo-ribbon-wand'];
const naps: Scene = ['Kosimo', cats.cream, 'kosimo-hideaway-house', 'miolo-purr-bed'];
const health: Scene = ['Nuvvet', dogs.grey, 'vet-visit', 'nuvvet-joint-tablets'];

/**
 * The keys are plain strings to the compiler, so a misspelt name is not caught where a picture is
 * looked up. The scene's brand also picks the colours of the ground and the words, not just those
 * behind the pet.
 */
export const campaignPictures: Record<string, Drawing> = {
  'story-deals': story(
    ['Tandoo', dogs.cocoa, 'glow-ball', 'brisko-chicken'],
    ['Up to 50% off', 'until midnight'],
    'Food, toys and treats',
  ),
  'story-puppy': story(puppy, ['A puppy', 'moves in'], 'All you need for the first week'),
  'story-play': story(catToys, ['Ready, steady,', 'pounce'], 'Ten minutes of hunting a day'),
  'story-dinner': story(catFood, ['Tonight on', 'the cat menu'], 'Approved by fussy eaters'),
  'story-naps': story(naps, ['Sixteen hours', 'of sleep a day'], 'They deserve a good bed'),
  'story-bath': story(
    ['Nuvvet', dogs.honey, 'furnly-soft-brush', 'furnly-oatmeal-shampoo'],
    ['A bath without', 'a flood'],
    'Brush first, then lukewarm water',
  ),
  'trend-dog-food': trend(dogFood, 'Dinner is served', 'Dog food up to 25% off'),
  'trend-dog-toys': trend(['Kosimo', dogs.cocoa, 'tug-rope', 'glow-ball'], 'Fetch, tug, repeat', 'Two toys: 5% off both'),
  'trend-dog-treats': trend(
    ['Jollo', dogs.cream, 'tandoo-smoky-chew-bone', 'jollo-peanut-crunchies'],
    'Who is a good dog?',
    'Treats from ₹149',
  ),
  'trend-cat-food': trend(catFood, 'Fish, of course', 'Cat food, wet and dry'),
  'trend-cat-toys': trend(catToys, 'Born to pounce', 'Two toys: 5% off both'),
  'trend-cat-beds': trend(naps, 'Better than a box', 'Beds and hideaways'),
  'offer-kibble': offer('Oakpup', dogs.cream, 'oakpup-puppy-lamb-kibble'),
  'offer-bed': offer('Miolo', cats.ginger, 'miolo-purr-bed'),
  'offer-shampoo': offer('Nuvvet', dogs.cocoa, 'nuvvet-neem-shampoo'),
  'menu-dogs': menu(dogFood),
  'menu-cats': menu(catFood),
  'menu-health': menu(health),
  'strip-welcome': strip(
    ['Jollo', dogs.honey, 'gift-card', 'glow-ball'],
    ['Your first order', 'comes with a discount', 'Copy WELCOME'],
  ),
  'strip-vet-care': strip(health, ['Vet care', 'At a clinic, at home or online', 'See the services']),
  'strip-vet': strip(health, ['Consult a vet', 'From home, until 9:30 at night', 'Book a call']),
  'strip-clinic': strip(
    ['Kosimo', cats.grey, 'nuvvet-skin-coat-oil', 'vet-visit'],
    ['Find a clinic', 'Our vets near you', 'Show the clinics'],
  ),
  'strip-dog-food-week': strip(dogFood, ['Dog food week', '15% off every bag and can', 'See the offer']),
  'strip-health-report': strip(['Oakpup', cats.ginger, 'nuvvet-skin-coat-oil', 'nuvvet-tummy-powder']),
  'category-deals': square(() =>
    portrait(
      'Tandoo',
      `${dogs.honey(164, 190, 2.6)}<circle cx="286" cy="272" r="66" fill="${brands.Tandoo.strong}"/>${words(302, 84, '#fff', '%', 120, 286)}`,
    ),
  ),
  'face-puppy': square(() => portrait('Oakpup', dogs.cream(200, 200, 3.1))),
  'need-dog-beds': alone('Kosimo', 'kosimo-cloud-bed'),
  'need-cat-toys': category('Furnly', cats.ginger, 'miolo-felt-mouse'),
  'need-dog-wet': category('Tandoo', dogs.cocoa, 'brisko-chicken-in-gravy'),
  'need-puppy': category('Oakpup', dogs.cream, 'oakpup-puppy-chicken-kibble'),
  'need-dog-grooming': category('Furnly', dogs.honey, 'furnly-oatmeal-shampoo'),
  'need-cat-dry': category('Brisko', cats.cocoa, 'miolo-salmon-kibble'),
  'need-kitten': category('Oakpup', cats.cream, 'miolo-kitten-kibble'),
  'need-cat-treats': category('Jollo', cats.grey, 'miolo-catnip-pillows'),
  'need-cat-pharmacy': category('Nuvvet', cats.cocoa, 'nuvvet-hairball-paste'),
  'need-vet': alone('Nuvvet', 'vet-visit'),
  'need-report': category('Oakpup', cats.ginger, 'nuvvet-tummy-powder'),
  'banner-bank-offer': bankOffer,
  'game-button': gameButton,
};
