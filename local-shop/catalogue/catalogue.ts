/*
 * Turns the drafts into the shop's products and sorts these into collections. seedProducts comes
 * first, because seedCollections works on finished products and refers to them by id. A shelf
 * either names its handles or gives a rule that is tried on each product. Ids follow from
 * position, starting at 1001 for products and at 2001 for collections, so the order of both lists
 * matters.
 */
import type {Collection, Product} from '../types';
import {json, makeProduct, picture, setMetafield} from './draft';
import {gifts} from './gifts';
import {everyday} from './shelf';
import {standoutFood} from './standout-food';
import {sizedHarness, standoutThings} from './standout-things';
import {unevenSizes} from './uneven-sizes';

/**
 * The third draft becomes product 1003, so a draft put in the middle shifts the ids of those after
 * it. Shelves with a rule show their products in this order too.
 */
export const drafts = [...standoutFood, ...standoutThings, ...everyday, ...gifts, sizedHarness, ...unevenSizes];

/** One bed in three colours: each is a product of its own, and knows them all. */
const bedColours = ['kosimo-cloud-bed', 'tandoo-fireside-bed', 'jollo-sunny-bed'];

export function seedProducts(now: Date): Product[] {
  const products = drafts.map((draft, index) => makeProduct(draft, 1001 + index, now));
  // Needs a second pass, as the ids exist only once the products are made. The beds keep the order
  // of the drafts, not that of bedColours, and a handle without a product is passed over.
  const beds = products.filter(({handle}) => bedColours.includes(handle));
  const ids = beds.map(({id}) => `gid://shopify/Product/${id}`);
  // The same list goes to each bed, its own id included. The beds are the very objects in
  // products, so the change shows in what is returned.
  for (const bed of beds) setMetafield(bed, json('my_fields', 'product_colors', ids));
  return products;
}

interface Shelf {
  handle: string;
  title: string;
  description?: string;
  /** Without a picture of its own. */
  plain?: boolean;
  /** The shelf whose picture it shares. */
  partOf?: string;
  /**
   * A list keeps the order in which it is written and its handles must exist; a rule may match
   * nothing.
   */
  holds: string[] | ((product: Product) => boolean);
}

/**
 * The pet is looked for among the tags, so food tagged for two pets stands on both shelves.
 */
const food = (pet: string) => (product: Product) => product.type === 'Food' && product.tags.includes(pet) && !product.unlisted;
const ofType = (type: string) => (product: Product) => product.type === type && !product.unlisted;

const foodShelf = (pet: string, handle: string, title: string, fits: (product: Product) => boolean): Shelf => ({
  handle,
  title,
  partOf: `${pet}-food`,
  // The extra test narrows the pet's food and cannot widen it: a puppy ball has Puppy in its title
  // at most, but is no food and stays out of puppy-food.
  holds: (product) => food(pet)(product) && fits(product),
});

/**
 * The place in this list decides the id: all is 2001, dog-food 2002. A new shelf at the end leaves
 * the others' ids as they are.
 */
const shelves: Shelf[] = [
  {
    handle: 'all',
    title: 'Everything',
    description: 'All that we sell, for all who live with you.',
    holds: ({unlisted}) => !unlisted,
  },
  {handle: 'dog-food', title: 'Dog food', description: 'Bowls that are empty in a minute.', holds: food('dog')},
  {handle: 'cat-food', title: 'Cat food', description: 'For those who know what they like.', holds: food('cat')},
  {handle: 'treats', title: 'Treats', description: 'Small rewards for great deeds.', holds: ofType('Treats')},
  {handle: 'toys', title: 'Toys', description: 'Chase, tug, squeak, repeat.', holds: ofType('Toys')},
  {handle: 'beds', title: 'Beds', description: 'Soft places for long naps.', holds: ofType('Beds')},
  {handle: 'grooming', title: 'Grooming & walks', description: 'Clean paws, shiny coats.', holds: ofType('Grooming')},
  {handle: 'pharmacy', title: 'Pharmacy', description: 'What the vet ordered.', holds: ofType('Pharmacy')},
  {
    handle: 'deals',
    title: "Today's deals",
    description: 'Good prices that will not wait.',
    holds: [
      'brisko-chicken',
      'glow-ball',
      'miolo-purr-bed',
      'tug-rope',
      'tandoo-lamb-rice-kibble',
      'trail-harness',
      'miolo-tuna-in-jelly',
      'cat-dog-2',
      'furnly-oatmeal-shampoo',
      'raw-bites',
      'cedar-bed',
      'kosimo-floating-bone',
    ],
  },
  {
    handle: 'recommended',
    title: 'Goes well with it',
    description: 'Others took these too.',
    holds: [
      'jollo-peanut-crunchies',
      'tug-rope',
      'nuvvet-dental-chew',
      'brisko-training-bites',
      'wand-film',
      'miolo-catnip-pillows',
      'furnly-soft-brush',
      'kosimo-squeaky-ball',
    ],
  },
  {handle: 'gifts', title: 'Gifts', description: 'With our thanks.', holds: ({unlisted}) => unlisted === true},
  {handle: 'new-arrivals', title: 'New arrivals', plain: true, holds: ['kosimo-hideaway-house']},
  {handle: 'coming-soon', title: 'Coming soon', description: 'Good things take a little longer.', holds: []},
  foodShelf('dog', 'dry-dog-food', 'Dry dog food', ({tags}) => tags.includes('dry-food')),
  foodShelf('dog', 'wet-dog-food', 'Wet dog food', ({tags}) => tags.includes('wet-food')),
  foodShelf('dog', 'puppy-food', 'Puppy food', ({title}) => title.includes('Puppy')),
  foodShelf('cat', 'dry-cat-food', 'Dry cat food', ({tags}) => tags.includes('dry-food')),
  foodShelf('cat', 'wet-cat-food', 'Wet cat food', ({tags}) => tags.includes('wet-food')),
  foodShelf('cat', 'kitten-food', 'Kitten food', ({title}) => title.includes('Kitten')),
  {handle: 'bird-food', title: 'Bird food', plain: true, holds: food('bird')},
];

export function seedCollections(products: Product[]): Collection[] {
  const idOf = (handle: string) => {
    const found = products.find((product) => product.handle === handle);
    // A misspelt handle stops the seeding here, with its name in the message, instead of leaving a
    // gap on the shelf.
    if (!found) throw new Error(`No product is called ${handle}`);
    return found.id;
  };
  // Without partOf a shelf uses its own handle for the picture: toys gets banner-toys.svg, while
  // dry-dog-food shares banner-dog-food.svg. A plain shelf gets none. An empty list, as for
  // coming-soon, gives a collection without products that still has its banner.
  return shelves.map(({handle, title, description = '', plain, partOf = handle, holds}, index) => ({
    id: 2001 + index,
    handle,
    title,
    description,
    picture: plain ? undefined : picture(`banner-${partOf}.svg`, title, 1080, 540),
    productIds: Array.isArray(holds) ? holds.map(idOf) : products.filter(holds).map(({id}) => id),
  }));
}
