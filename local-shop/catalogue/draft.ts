/*
 * Turns a short draft into a full product: variants with prices and stock, metafields, pictures,
 * description and media. makeProduct is the way in; it passes one id to variantsOf and
 * metafieldsOf, so their SKUs share a stem, and hands the assembled product to the draft's own
 * adjust before it fills in media. The handle ties the parts together: it goes into seeded for the
 * drawn numbers, looks up the rating and starts the picture file names.
 */
import {seeded} from '../seeded';
import type {Metafield, Picture, Product, Variant} from '../types';
import type {BrandName} from './brands';
import {ratingOf} from './reviews';

export type Pet = 'dog' | 'cat' | 'bird';

/** What a product's pictures show. */
export type Look =
  | 'bag'
  | 'can'
  | 'jar'
  | 'ball'
  | 'rope'
  | 'duck'
  | 'mouse'
  | 'wand'
  | 'bone'
  | 'bed'
  | 'house'
  | 'bowl'
  | 'bottle'
  | 'brush'
  | 'harness'
  | 'bandana'
  | 'box'
  | 'parcel'
  | 'mug'
  | 'card'
  | 'visit';

/** The few facts from which a whole product is made. */
export interface Draft {
  handle: string;
  title: string;
  brand: BrandName;
  type: 'Food' | 'Treats' | 'Toys' | 'Beds' | 'Grooming' | 'Pharmacy' | 'Services';
  pet: Pet;
  /** Its tag: "dry-food". */
  kind: string;
  look: Look;
  /** Flavour or colour; stands on the pack. */
  line: string;
  /** Of the smallest size, in rupees. */
  price: number;
  /**
   * The first is the one that price applies to, and the others are priced from it. Missing or
   * empty gives a single variant named Default Title.
   */
  sizes?: string[];
  /** Each of the sizes, at most three, has a picture of its own, which names it. */
  pictureBySize?: true;
  tags?: string[];
  /** What is special about it. */
  adjust?(product: Product): void;
}

const day = 24 * 60 * 60 * 1000;

const capital = (word: string) => word.charAt(0).toUpperCase() + word.slice(1);
const words = (tag: string) => capital(tag.replaceAll('-', ' '));

export const picture = (file: string, alt?: string, width = 800, height = 800): Picture => ({file, alt, width, height});

export const text = (namespace: string, key: string, value: string): Metafield => ({
  namespace,
  key,
  value,
  type: 'single_line_text_field',
});

export const json = (namespace: string, key: string, value: unknown): Metafield => ({
  namespace,
  key,
  value: JSON.stringify(value),
  type: 'json',
});

/** The store writes a file into a metafield as a whole address, which depends on how the shop is reached. */
export const fileField = (key: string, file: string): Metafield => text('custom', key, `{shop}/cdn/shop/files/${file}`);

export const valueAt = ({value}: Metafield, origin: string) => value.replace(/^\{shop\}/, origin);

/**
 * Namespace and key together identify a metafield: an entry with the same pair is dropped and the
 * new one goes to the end. The owner gets a new array, so a list taken from it earlier does not
 * change.
 */
export function setMetafield(owner: {metafields: Metafield[]}, metafield: Metafield) {
  const others = owner.metafields.filter(({namespace, key}) => namespace !== metafield.namespace || key !== metafield.key);
  owner.metafields = [...others, metafield];
}

export function restock(variants: Variant[], stock: number) {
  for (const one of variants) one.stock = stock;
}

/** "3 kg" and "85 g" in grams; other sizes have no weight. */
function gramsOf(size: string) {
  // The whole string must match, with one space before the unit: "1.5 kg" gives 1500, while "400
  // ml" falls back to the empty array and gives undefined.
  const [, amount, unit] = /^([\d.]+) (kg|g)$/.exec(size) ?? [];
  return amount ? Number(amount) * (unit === 'kg' ? 1000 : 1) : undefined;
}

/** Bigger packs cost less per kilogram; prices end in 9 and stay between 49 and 4,999. */
function priceOf(base: number, sizes: string[], index: number) {
  const first = gramsOf(sizes[0] ?? '');
  const here = gramsOf(sizes[index] ?? '');
  // With weights for both sizes, the price grows by their ratio to the power of 0.88; otherwise
  // each step adds 30% of the base. From 300 for 1 kg, 3 kg has a factor of about 2.63 and costs
  // 789; a third size without a weight has 1.6 and costs 479.
  const factor = first && here ? (here / first) ** 0.88 : 1 + index * 0.3;
  // Both limits end in 9 themselves, so clamping after the rounding keeps the ending. A base of 40
  // becomes 39 and is then raised to 49.
  return Math.min(4999, Math.max(49, Math.round((base * factor) / 10) * 10 - 1));
}

/**
 * The spread comes last, so a value in given replaces the one made here, including the whole
 * metafields list. The id leaves two digits for the place: product 12, place 3 gives 1203, so
 * places must stay below 100 to keep the ids of different products apart.
 */
export function variant(productId: number, place: number, given: Partial<Variant> & Pick<Variant, 'options' | 'price'>): Variant {
  return {
    id: productId * 100 + place,
    sku: `VEL-${productId}-${place}`,
    title: given.options.map(({value}) => value).join(' / '),
    metafields: [text('custom', 'variant_info', given.options.map(({value}) => value).join(', '))],
    ...given,
  };
}

function variantsOf(id: number, {handle, price, sizes = []}: Draft): Variant[] {
  const choose = seeded(handle);
  // The reduction and the extra half rupee are settled once per product and hold for each of its
  // sizes.
  const reduced = choose.chance(0.67);
  const half = choose.chance(0.12) ? 0.5 : 0;
  const names = sizes.length ? sizes : ['Default Title'];
  return names.map((value, index) => {
    const cost = priceOf(price, names, index) + half;
    // The compare-at price is the cost raised by a drawn percentage and rounded up to an ending of
    // 9: a cost of 299 with a draw of 120 gives 35.88, then 36, then 359.
    return variant(id, index + 1, {
      options: [{name: sizes.length ? 'Size' : 'Title', value}],
      price: cost,
      compareAtPrice: reduced ? Math.ceil((cost * choose.between(112, 145)) / 1000) * 10 - 1 : undefined,
      stock: choose.chance(0.06) ? 0 : choose.between(2, 60),
      weight: gramsOf(value),
      weightUnit: gramsOf(value) ? 'GRAMS' : undefined,
    });
  });
}

function metafieldsOf(id: number, {handle, brand, type, pet, kind, line}: Draft): Metafield[] {
  const food = type === 'Food';
  const {rating, count} = ratingOf(handle);
  return [
    text('custom', 'category', type),
    text('custom', 'pet_type', capital(pet)),
    text('custom', 'sub_category', words(kind)),
    text('custom', 'category_l4', line),
    text('custom', 'category_l5', brand),
    text('custom', 'tax', food ? '18' : '12'),
    text('custom', 'item_type', words(kind)),
    text('custom', 'variant_name', line),
    text('custom', 'primary_label', type === 'Pharmacy' ? 'Vet Recommended' : 'Velmora Assured'),
    text('custom', 'show_ratings', 'yes'),
    text('custom', 'view_more_1', brand),
    text('custom', 'view_more_2', type),
    json('custom', 'table_and_key_highlights', [
      {key: 'Brand', value: brand, add_to_highlights: false},
      {key: 'Made for', value: `${capital(pet)}s`, add_to_highlights: false},
      {key: 'Kind', value: words(kind), add_to_highlights: false},
      {key: 'Variety', value: line, add_to_highlights: false},
    ]),
    {namespace: 'custom', key: 'returnable', value: String(!food), type: 'boolean'},
    text('global', 'marketed_by', `${brand} Pet Care, 12 Garden Road, Bengaluru 560001`),
    text('global', 'manufactured_by', `${brand} Pet Care`),
    text('global', 'country_of_origin', 'India'),
    text('my_fields', 'sku', `VEL-${id}`),
    ...(count
      ? [
          {namespace: 'reviews', key: 'rating', value: JSON.stringify({value: rating, scale_max: '5.0'}), type: 'rating'},
          {namespace: 'reviews', key: 'rating_count', value: String(count), type: 'number_integer'},
        ]
      : []),
  ];
}

const promises: Record<Draft['type'], string> = {
  Food: 'Whole ingredients, gently cooked, with the vitamins and minerals of a complete meal.',
  Treats: 'A small reward with a short list of ingredients, baked slowly until it snaps.',
  Toys: 'Made for long afternoons: soft on teeth, hard to destroy and easy to wash.',
  Beds: 'A quiet place of their own, with a cover that comes off for the wash.',
  Grooming: 'Kind to skin and coat, and quick enough for those who would rather be elsewhere.',
  Pharmacy: 'For use as your vet advises. Keep out of reach of children and curious noses.',
  Services: 'Booked in a minute, done with patience.',
};

export function makeProduct(draft: Draft, id: number, now: Date): Product {
  const {handle, title, brand, type, pet, kind, line, sizes} = draft;
  const choose = seeded(`${handle} facts`);
  const pictures = [1, 2, 3].map((place) => picture(`${handle}-${place}.svg`, place === 1 ? title : `${title}, view ${place}`));
  const food = type === 'Food';
  const product: Product = {
    id,
    handle,
    title,
    vendor: brand,
    type,
    tags: [pet, kind, brand, ...(food ? ['Category Type:Food', 'food'] : ['Category type: Non-food']), ...(draft.tags ?? [])],
    descriptionHtml: `<p>${promises[type]}</p><ul><li>${words(kind)} for ${pet}s</li><li>${line.replaceAll('&', '&amp;')}</li></ul>`,
    options: [{name: sizes?.length ? 'Size' : 'Title', values: sizes?.length ? sizes : ['Default Title']}],
    variants: variantsOf(id, draft),
    pictures,
    media: [],
    metafields: metafieldsOf(id, draft),
    createdAt: new Date(now.getTime() - choose.between(20, 900) * day),
    sales: choose.between(10, 900),
  };
  // Sizes and pictures are matched by position, and the variant points at the same object that the
  // product lists. There are three pictures, so a fourth size would get none.
  if (draft.pictureBySize) for (const [place, one] of product.variants.entries()) one.picture = pictures[place];
  // Runs once variants, pictures and metafields exist, so adjust can change them; the gifts rely
  // on this to reprice their first variant.
  draft.adjust?.(product);
  // Comes after adjust so that pictures it swaps in also reach media, and media it sets itself are
  // kept.
  if (!product.media.length) product.media = product.pictures.map((shown) => ({kind: 'image', picture: shown}));
  return product;
}
