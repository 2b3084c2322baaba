/*
 * Lists foods and treats whose data goes beyond what a plain row can say. The fields describe the
 * draft, and adjust then changes the product made from it in place: prices, stock, options,
 * pictures or metafields. It therefore relies on a product that already has its id and variants.
 * Where adjust sets a price, that figure replaces the draft's for the variant concerned.
 */
import type {Draft} from './draft';
import {fileField, json, picture, restock, setMetafield, text, variant} from './draft';

/** The brand's three flavours know each other; their ids are fixed because they stand first. */
const flavourFamily: Draft['adjust'] = (product) => {
  // Leaves out the product itself: 1002 links to 1001 and 1003. The links are written as ids, so
  // they hold only while the three Brisko flavours keep these numbers.
  const others = [1001, 1002, 1003].filter((id) => id !== product.id);
  setMetafield(
    product,
    json(
      'custom',
      'variant_family',
      others.map((id) => `gid://shopify/Product/${id}`),
    ),
  );
  setMetafield(product, text('custom', 'alignment_of_variant', 'horizontal'));
};

/**
 * The last row carries false, which keeps how long a pack lasts out of the highlights while it
 * stays in the table.
 */
const pack = (days: string) => [
  {key: 'Protein', value: '26 %', add_to_highlights: true},
  {key: 'Fat', value: '14 %', add_to_highlights: true},
  {key: 'Life stage', value: 'Adult', add_to_highlights: true},
  {key: 'Lasts', value: days, add_to_highlights: false},
];

/** Things to eat with something that a screen must cope with. */
export const standoutFood: Draft[] = [
  {
    handle: 'brisko-chicken',
    title: 'Brisko Chicken Kibble',
    brand: 'Brisko',
    type: 'Food',
    pet: 'dog',
    kind: 'dry-food',
    look: 'bag',
    line: 'Chicken',
    price: 299,
    sizes: ['1 kg', '3 kg', '10 kg', '15 kg'],
    tags: ['Bestseller'],
    adjust(product) {
      flavourFamily(product);
      // Follows the order of sizes above, so a size added in between would shift the prices and
      // stock below to the wrong packs.
      const [one, three, ten, fifteen] = product.variants;
      Object.assign(one!, {price: 299, compareAtPrice: 349, stock: 42, weight: 1, weightUnit: 'KILOGRAMS'});
      Object.assign(three!, {price: 799, compareAtPrice: 999, stock: 35});
      // Sold out, while the next size has a single piece left: one product shows plenty, none and
      // the last one side by side.
      Object.assign(ten!, {price: 2299, compareAtPrice: 2799, stock: 0});
      Object.assign(fifteen!, {price: 3199, compareAtPrice: 3999, stock: 1});
      product.sales = 990;
      setMetafield(product, json('custom', 'table_and_key_highlights', pack('30 days')));
      setMetafield(product, json('custom', 'secondary_labels', ['No added sugar', 'Real chicken']));
      setMetafield(product, json('custom', 'seller_details', [['Velmora Retail', 'Bengaluru', 'Sold since 2021']]));
      setMetafield(product, fileField('certificate_of_authenticity', 'certificate.svg'));
      setMetafield(product, text('custom', 'view_more_2', 'Kibble'));
      // Hangs on the 3 kg variant and not on the product, so the other sizes carry no gift.
      setMetafield(three!, text('custom', 'free_gift', 'Free biscuits'));
      setMetafield(product, text('global', 'offer1', 'Free biscuit with every 3 kg'));
    },
  },
  {
    handle: 'brisko-lamb',
    title: 'Brisko Lamb Kibble',
    brand: 'Brisko',
    type: 'Food',
    pet: 'dog',
    kind: 'dry-food',
    look: 'bag',
    line: 'Lamb',
    price: 330,
    sizes: ['1 kg', '3 kg', '10 kg'],
    adjust: flavourFamily,
  },
  {
    handle: 'brisko-fish',
    title: 'Brisko Fish Kibble',
    brand: 'Brisko',
    type: 'Food',
    pet: 'dog',
    kind: 'dry-food',
    look: 'bag',
    line: 'Fish',
    price: 320,
    sizes: ['1 kg', '3 kg', '10 kg'],
    adjust: flavourFamily,
  },
  {
    handle: 'puppy-bundle',
    title: 'Puppy Starter Bundle',
    brand: 'Oakpup',
    type: 'Food',
    pet: 'dog',
    kind: 'bundles',
    look: 'parcel',
    line: 'Starter box',
    price: 1490,
    adjust(product) {
      const sizes = ['Tiny', 'Small', 'Medium', 'Large', 'Giant'];
      const flavours = ['Chicken', 'Lamb', 'Fish', 'Turkey'];
      const toys = ['Ball', 'Rope', 'Duck'];
      // The names and values have to match the options given to the variants below, which are
      // built from the same three lists.
      product.options = [
        {name: 'Size', values: sizes},
        {name: 'Flavour', values: flavours},
        {name: 'Toy', values: toys},
      ];
      // Has to come before the variants, which take their pictures from this list.
      product.pictures = Array.from({length: 40}, (_, index) =>
        picture(`puppy-bundle-${index + 1}.svg`, `Puppy box, view ${index + 1}`),
      );
      // Gives 5 x 4 x 3 = 60 variants, with the toy changing fastest and the size slowest: the
      // first is Tiny, Chicken, Ball, and Small starts at index 12. Prices go from 1499 for Tiny
      // to 2499 for Giant, with the price to compare always 500 higher. Stock runs from 3 to 11,
      // so none is sold out. There are 40 pictures, so variants 41 to 60 use the first 20 again.
      product.variants = sizes
        .flatMap((size) => flavours.flatMap((flavour) => toys.map((toy) => [size, flavour, toy] as const)))
        .map(([size, flavour, toy], index) =>
          variant(product.id, index + 1, {
            options: [
              {name: 'Size', value: size},
              {name: 'Flavour', value: flavour},
              {name: 'Toy', value: toy},
            ],
            price: 1499 + sizes.indexOf(size) * 250,
            compareAtPrice: 1999 + sizes.indexOf(size) * 250,
            stock: 3 + (index % 9),
            picture: product.pictures[index % 40],
          }),
        );
    },
  },
  {
    handle: 'renal-diet',
    title: 'Renal Care Diet',
    brand: 'Nuvvet',
    type: 'Pharmacy',
    pet: 'dog',
    kind: 'veterinary-diet',
    look: 'bag',
    line: 'Renal care',
    price: 1290,
    sizes: ['1.5 kg', '4 kg'],
    tags: ['Veterinary Diet', 'Category type:Pharmacy Diet', 'pharmacy'],
    adjust({variants}) {
      // The two numbers belong to the two sizes by place: 1.5 kg lasts 10 days and 4 kg lasts 26,
      // both about 150 g a day. A third size would need a third number, or its text would read
      // "undefined".
      for (const [place, one] of variants.entries())
        setMetafield(one, text('custom', 'variant_info', `Feeds a dog of 10 kg for about ${[10, 26][place]} days`));
    },
  },
  {
    handle: 'raw-bites',
    title: 'Raw Bites',
    brand: 'Tandoo',
    type: 'Treats',
    pet: 'dog',
    kind: 'frozen-treats',
    look: 'jar',
    line: 'Keep frozen',
    price: 420,
    sizes: ['250 g', '500 g'],
    tags: ['no-COD', 'no-return-exchange', 'DISABLE_REORDER'],
    adjust(product) {
      restock(product.variants, 18);
      // The value is the word false and not a boolean. As a string that isn't empty it counts as
      // true in a condition, so a reader has to compare the text.
      setMetafield(product, {namespace: 'custom', key: 'returnable', value: 'false', type: 'boolean'});
    },
  },
  {
    handle: 'bird-seed',
    title: 'Morning Song Bird Seed',
    brand: 'Jollo',
    type: 'Food',
    pet: 'bird',
    kind: 'seeds',
    look: 'bag',
    line: 'Seeds & millet',
    price: 180,
    sizes: ['500 g', '1 kg'],
    tags: ['_corvana_buy_now_only'],
    adjust: ({variants}) => restock(variants, 20),
  },
  {
    handle: 'cat-dog-2',
    title: 'Cat & Dog #2: 50% off, really.',
    brand: 'Jollo',
    type: 'Treats',
    pet: 'cat',
    kind: 'biscuits',
    look: 'jar',
    line: 'For both',
    price: 250,
    // 124.5 is exactly half of 249, as the title promises, and gives a price that is not a whole
    // number. The handle is written by hand; slug would have made cat-dog-2-50-off-really of this
    // title.
    adjust: ({variants}) => Object.assign(variants[0]!, {price: 124.5, compareAtPrice: 249, stock: 40}),
  },
  {
    handle: 'old-price',
    title: 'Carrot Cookies',
    brand: 'Jollo',
    type: 'Treats',
    pet: 'dog',
    kind: 'biscuits',
    look: 'jar',
    line: 'Carrot',
    price: 250,
    // The price to compare with is below the price, so subtracting gives 199 - 249 = -50, and
    // there is no saving to show.
    adjust: ({variants}) => Object.assign(variants[0]!, {price: 249, compareAtPrice: 199, stock: 33}),
  },
];
