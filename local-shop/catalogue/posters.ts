/*
 * Draws the wide banners that pictures.ts offers under "banner-" and the key of the table. Each
 * entry names colours, words, two products and a friend; poster looks the products up by handle,
 * sets the words on the left and puts the friend behind the products on the right. Its coordinates
 * are fixed for a canvas of 1080 by 540, so the words of an entry have to fit the layout.
 */
import {type BrandName, brands} from './brands';
import {draftOf, glow, shadow, thingOf} from './scene';
import {cats, dogs, type Head, moved, paw} from './shapes';

interface Poster {
  /**
   * Lends only its colours; the products shown may belong to other brands.
   */
  brand: BrandName;
  /** One or two short lines. */
  title: string[];
  note: string;
  /** Products in front of the friend, from left to right. */
  shows: string[];
  friend: Head;
}

export const posters: Record<string, Poster> = {
  all: {
    brand: 'Brisko',
    title: ['Happy pets,', 'happy home'],
    note: 'Everything they need',
    shows: ['kosimo-cloud-bed', 'brisko-chicken'],
    friend: dogs.honey,
  },
  'dog-food': {
    brand: 'Brisko',
    title: ['Bowls empty', 'in a minute'],
    note: 'Dog food up to 25% off',
    shows: ['plain-bowl', 'brisko-chicken'],
    friend: dogs.honey,
  },
  'cat-food': {
    brand: 'Miolo',
    title: ['For those who', 'know best'],
    note: 'Cat food, wet and dry',
    shows: ['miolo-tuna-in-jelly', 'miolo-salmon-kibble'],
    friend: cats.grey,
  },
  treats: {
    brand: 'Jollo',
    title: ['Sit. Stay.', 'Snack.'],
    note: 'Treats from ₹149',
    shows: ['tandoo-smoky-chew-bone', 'jollo-peanut-crunchies'],
    friend: dogs.cream,
  },
  toys: {
    brand: 'Kosimo',
    title: ['Chase, tug,', 'squeak, repeat'],
    note: 'Two toys: 5% off both',
    shows: ['tug-rope', 'plush-duck'],
    friend: dogs.cocoa,
  },
  beds: {
    brand: 'Oakpup',
    title: ['Soft places for', 'long naps'],
    note: 'Beds and houses',
    shows: ['limited-kennel', 'miolo-purr-bed'],
    friend: dogs.cream,
  },
  grooming: {
    brand: 'Furnly',
    title: ['Clean paws,', 'shiny coats'],
    note: 'Shampoo, brushes, harnesses',
    shows: ['furnly-soft-brush', 'furnly-oatmeal-shampoo'],
    friend: cats.cream,
  },
  pharmacy: {
    brand: 'Nuvvet',
    title: ['What the', 'vet ordered'],
    note: 'Diets and supplements',
    shows: ['renal-diet', 'nuvvet-joint-tablets'],
    friend: dogs.grey,
  },
  deals: {
    brand: 'Tandoo',
    title: ['Today only,', 'tails wagging'],
    note: 'Up to 50% off',
    shows: ['brisko-chicken', 'glow-ball'],
    friend: dogs.cocoa,
  },
  recommended: {
    brand: 'Jollo',
    title: ['Goes well', 'with it'],
    note: 'Others took these too',
    shows: ['tug-rope', 'jollo-peanut-crunchies'],
    friend: cats.ginger,
  },
  gifts: {
    brand: 'Furnly',
    title: ['A little', 'thank-you'],
    note: 'Gifts with your order',
    shows: ['bxgy-biscuit', 'gift-card'],
    friend: cats.cocoa,
  },
  'coming-soon': {
    brand: 'Kosimo',
    title: ['Good things', 'take longer'],
    note: 'Coming soon',
    shows: ['kosimo-hideaway-house', 'puppy-bundle'],
    friend: dogs.grey,
  },
};

export function poster({brand, title, note, shows, friend}: Poster) {
  const {strong, dark, light} = brands[brand];
  // Both places need a handle that draftOf knows; a third would be looked up but not shown.
  const [left, right] = shows.map((handle) => thingOf(draftOf(handle)));
  // Baselines lie at 206 and 284. A third line would land at 362, inside the box of the note,
  // which starts at 336.
  const lines = title.map(
    (line, index) => `<text x="64" y="${206 + index * 78}" font-size="72" font-weight="800" fill="${dark}">${line}</text>`,
  );
  // The text is not measured, so the box allows 15 units per character plus 56. "Coming soon" has
  // 11 characters, which makes the box 221 wide and puts the text's centre at 174.5, the middle of
  // the box. The friend comes before the products so that they stand in front.
  return `${glow('#fff', light)}<path d="M0 0h1080v540H0z" fill="url(#g)"/><circle cx="842" cy="300" r="262" fill="${strong}" fill-opacity=".2"/>${paw(600, 92, 1.3, light)}${paw(70, 78, 0.9, strong)}${friend(842, 214, 3.2)}${moved(shadow + left, 592, 250, 0.72)}${moved(shadow + right, 800, 250, 0.72)}${lines.join('')}<rect x="64" y="336" width="${note.length * 15 + 56}" height="62" rx="31" fill="${strong}"/><text x="${92 + note.length * 7.5}" y="377" text-anchor="middle" font-size="29" font-weight="700" fill="#fff">${note}</text>`;
}
