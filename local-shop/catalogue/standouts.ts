/*
 * Defines products written out by hand, in two lists of drafts: the standouts and the gifts. The
 * plain fields of a draft describe a product; its optional adjust then receives that product,
 * already carrying variants, and changes it in place. What adjust sets therefore wins over what
 * the draft led to, which is why many prices differ slightly from the draft's own. Most of these
 * functions reach variants by position, so they depend on the order of sizes. Gifts all go through
 * one helper, which supplies their adjust.
 */
import type {Variant} from '../types';
import type {Draft} from './draft';
import {json, picture, setMetafield, text, variant} from './draft';

/**
 * Writes the same number into every variant in place, so sizes that need different stock have to
 * be set one by one instead.
 */
function restock(variants: Variant[], stock: number) {
  for (const one of variants) one.stock = stock;
}

/** The brand's three flavours know each other; their ids are fixed because they stand first. */
const flavourFamily: Draft['adjust'] = (product) => {
  // The three ids are literals. A draft put before or between the Brisko entries at the head of
  // standouts would leave them pointing at other products.
  setMetafield(product, json('custom', 'variant_family', [1001, 1002, 1003]));
  setMetafield(product, text('custom', 'alignment_of_variant', 'horizontal'));
};

/**
 * Only the last row varies, and it is also the only one kept out of the highlights.
 */
const pack = (days: string) => [
  {key: 'Protein', value: '26 %', add_to_highlights: true},
  {key: 'Fat', value: '14 %', add_to_highlights: true},
  {key: 'Life stage', value: 'Adult', add_to_highlights: true},
  {key: 'Lasts', value: days, add_to_highlights: false},
];

/** Sold in the shop like the rest, each with something that a screen must cope with. */
export const standouts: Draft[] = [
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
    // A draft has room for one adjust, so this one calls the shared flavourFamily itself, while
    // the lamb and fish drafts pass it directly.
    adjust(product) {
      flavourFamily(product);
      // The names hold only while the variants stand in the order of sizes: 1 kg, 3 kg, 10 kg, 15
      // kg. With fewer variants a name would be undefined, and Object.assign throws on an
      // undefined target.
      const [one, three, ten, fifteen] = product.variants;
      Object.assign(one!, {price: 299, compareAtPrice: 349, stock: 42, weight: 1, weightUnit: 'KILOGRAMS'});
      Object.assign(three!, {price: 799, compareAtPrice: 999, stock: 35});
      // Stock 0 here and 1 on the next size put a sold-out size and a last piece side by side in
      // one product.
      Object.assign(ten!, {price: 2299, compareAtPrice: 2799, stock: 0});
      Object.assign(fifteen!, {price: 3199, compareAtPrice: 3999, stock: 1});
      product.sales = 990;
      setMetafield(product, json('custom', 'table_and_key_highlights', pack('30 days')));
      setMetafield(product, json('custom', 'secondary_labels', ['No added sugar', 'Real chicken']));
      // A list of rows, here a single row of three cells, hence the double brackets.
      setMetafield(product, json('custom', 'seller_details', [['Velmora Retail', 'Bengaluru', 'Sold since 2021']]));
      setMetafield(product, text('custom', 'certificate_of_authenticity', 'certificate.svg'));
      setMetafield(product, text('custom', 'view_more_1', 'dog-food'));
      setMetafield(product, text('custom', 'view_more_2', 'treats'));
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
    handle: 'trail-harness',
    title: 'Trail Harness',
    brand: 'Kosimo',
    type: 'Grooming',
    pet: 'dog',
    kind: 'walking',
    look: 'harness',
    line: 'Blue',
    price: 899,
    tags: ['Larger'],
    // Replaces options, pictures and variants altogether, because this product varies in two
    // directions and sizes alone can't describe that. The pictures must be set before the
    // variants, which pick theirs from product.pictures.
    adjust(product) {
      const sizes = ['S', 'M', 'L'];
      const colours = ['Blue', 'Red', 'Green'];
      product.options = [
        {name: 'Size', values: sizes},
        {name: 'Colour', values: colours},
      ];
      // One picture for each colour, in the order of colours, so that a colour's index is also the
      // index of its picture.
      product.pictures = colours.map((colour) =>
        picture(`trail-harness-${colour.toLowerCase()}.svg`, `Trail Harness, ${colour}`),
      );
      // Three sizes by three colours give nine pairs, and dropping L in Red leaves eight. The
      // filter runs before the numbering, so the variants count from 1 to 8 without a gap. Red and
      // L both stay in the options, so a screen can offer a pair that has no variant. The last
      // one, L in Green, costs 899 + 2 * 100 = 1099 and takes the third picture; only M in Blue
      // has stock 0.
      product.variants = sizes
        .flatMap((size) => colours.map((colour) => ({size, colour})))
        .filter(({size, colour}) => size !== 'L' || colour !== 'Red')
        .map(({size, colour}, index) =>
          variant(product.id, index + 1, {
            options: [
              {name: 'Size', value: size},
              {name: 'Colour', value: colour},
            ],
            price: 899 + sizes.indexOf(size) * 100,
            compareAtPrice: 1299,
            stock: size === 'M' && colour === 'Blue' ? 0 : 12,
            picture: product.pictures[colours.indexOf(colour)],
          }),
        );
      setMetafield(product, text('custom', 'size_chart_button_text', 'Size chart'));
      setMetafield(product, text('custom', 'sizechart_image', 'size-chart.svg'));
      setMetafield(product, text('custom', 'sizechart_callout', 'Between two sizes? Take the larger one.'));
      setMetafield(product, text('custom', 'video_highlight', 'how-to-measure.mp4'));
    },
  },
  {
    handle: 'tug-rope',
    title: 'Tug Rope',
    brand: 'Tandoo',
    type: 'Toys',
    pet: 'dog',
    kind: 'ropes',
    look: 'rope',
    line: 'Red',
    price: 250,
    adjust: ({variants}) => Object.assign(variants[0]!, {price: 249, compareAtPrice: 349, stock: 30}),
  },
  {
    handle: 'plush-duck',
    title: 'Plush Duck',
    brand: 'Jollo',
    type: 'Toys',
    pet: 'dog',
    kind: 'soft-toys',
    look: 'duck',
    line: 'Yellow',
    price: 350,
    sizes: ['Small', 'Large'],
    // Both sizes go to 0, so no variant of this product is left in stock.
    adjust: ({variants}) => restock(variants, 0),
  },
  {
    handle: 'cedar-bed',
    title: 'Cedar Bed',
    brand: 'Oakpup',
    type: 'Beds',
    pet: 'dog',
    kind: 'dog-beds',
    look: 'bed',
    line: 'Cedar green',
    price: 2490,
    sizes: ['M', 'L'],
    adjust({variants: [medium, large]}) {
      // No stock, but backOrder is set: a different case from a size that is simply sold out.
      Object.assign(medium!, {price: 2499, compareAtPrice: 3199, stock: 0, backOrder: true});
      // Object.assign copies undefined too, so this clears any number set before. Undefined stock
      // means uncounted, not zero: placeOrder in context.ts leaves such a variant as it is.
      Object.assign(large!, {price: 2999, compareAtPrice: 3799, stock: undefined});
    },
  },
  {
    handle: 'puppy-bundle',
    title: 'Puppy Starter Bundle',
    brand: 'Oakpup',
    type: 'Food',
    pet: 'dog',
    kind: 'bundles',
    look: 'box',
    line: 'Starter box',
    price: 1490,
    // Builds the large case: 5 sizes, 4 flavours and 3 toys make 60 variants. As with the harness,
    // the pictures come first because the variants read them.
    adjust(product) {
      const sizes = ['Tiny', 'Small', 'Medium', 'Large', 'Giant'];
      const flavours = ['Chicken', 'Lamb', 'Fish', 'Turkey'];
      const toys = ['Ball', 'Rope', 'Duck'];
      product.options = [
        {name: 'Size', values: sizes},
        {name: 'Flavour', values: flavours},
        {name: 'Toy', values: toys},
      ];
      // Forty pictures for sixty variants, so the choice by index % 40 below starts again at the
      // first picture with the 41st variant.
      product.pictures = Array.from({length: 40}, (_, index) =>
        picture(`puppy-bundle-${index + 1}.svg`, `Puppy box, view ${index + 1}`),
      );
      // The toy changes fastest and the size slowest, so the index is size * 12 + flavour * 3 +
      // toy. Giant, Turkey, Duck is 48 + 9 + 2 = 59: price 1499 + 4 * 250 = 2499, stock 3 + 59 % 9
      // = 8, picture 59 % 40 = 19, which is puppy-bundle-20.svg. Stock runs from 3 to 11, and the
      // compared price stays 500 above the price. The "as const" keeps each entry a tuple of three
      // for the destructuring.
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
  },
  {
    handle: 'vet-visit',
    title: 'Vet Visit at Home',
    brand: 'Nuvvet',
    type: 'Services',
    pet: 'dog',
    kind: 'visits',
    look: 'visit',
    line: 'At home',
    price: 799,
    tags: ['Services'],
    // A service has nothing to count, so its stock is cleared to undefined and orders don't lower
    // it.
    adjust: ({variants}) => Object.assign(variants[0]!, {price: 799, stock: undefined}),
  },
  {
    handle: 'glow-ball',
    title: 'Glow Ball',
    brand: 'Furnly',
    type: 'Toys',
    pet: 'dog',
    kind: 'balls',
    look: 'ball',
    line: 'Glows at night',
    price: 350,
    tags: ['LD'],
    adjust: ({variants}) => Object.assign(variants[0]!, {price: 199, compareAtPrice: 399, stock: 24}),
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
    // The metafield is written out in full to give it the type boolean; its value is still the
    // string 'false', which is truthy if tested as it stands.
    adjust(product) {
      restock(product.variants, 18);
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
    handle: 'limited-kennel',
    title: 'Painted Kennel, Limited Edition',
    brand: 'Tandoo',
    type: 'Beds',
    pet: 'dog',
    kind: 'kennels',
    look: 'house',
    line: 'Hand-painted',
    price: 4990,
    // The limit of 2 lies far below the stock of 20, so it is the limit and not the stock that a
    // cart meets first. The undefined compareAtPrice removes any earlier one.
    adjust(product) {
      product.limitPerCart = 2;
      Object.assign(product.variants[0]!, {price: 4999, compareAtPrice: undefined, stock: 20});
    },
  },
  {
    handle: 'hidden-sample',
    title: 'Comb Sample',
    brand: 'Furnly',
    type: 'Grooming',
    pet: 'cat',
    kind: 'brushes',
    look: 'brush',
    line: 'Pink',
    price: 49,
    // Only a metafield marks this product, with the text 'true'; unlisted is not touched, so code
    // that looks at that field alone doesn't see the mark.
    adjust: (product) => setMetafield(product, text('corvana', 'hide_product_status', 'true')),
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
    // Half of 249 is 124.5, a price that is not a whole number of rupees.
    adjust: ({variants}) => Object.assign(variants[0]!, {price: 124.5, compareAtPrice: 249, stock: 40}),
  },
  {
    handle: 'plain-bowl',
    title: 'Plain Bowl',
    brand: 'Kosimo',
    type: 'Grooming',
    pet: 'dog',
    kind: 'bowls',
    look: 'bowl',
    line: 'Plain',
    price: 150,
    // Gives a product with neither pictures nor metafields, on itself or in the metafields of its
    // variant. The variant's own picture field is not changed here.
    adjust(product) {
      product.pictures = [];
      product.metafields = [];
      Object.assign(product.variants[0]!, {price: 149, compareAtPrice: undefined, stock: 9, metafields: []});
    },
  },
  {
    handle: 'broken-picture',
    title: 'Shy Squeaker',
    brand: 'Oakpup',
    type: 'Toys',
    pet: 'dog',
    kind: 'soft-toys',
    look: 'duck',
    line: 'Camera-shy',
    price: 220,
    // Swaps the first picture only and keeps the rest in order. The list is a new array, so a
    // variant that refers to the former first picture keeps it.
    adjust(product) {
      product.pictures = [picture('missing.svg', 'Shy Squeaker'), ...product.pictures.slice(1)];
    },
  },
  {
    handle: 'wand-film',
    title: 'Feather Wand',
    brand: 'Miolo',
    type: 'Toys',
    pet: 'cat',
    kind: 'cat-toys',
    look: 'wand',
    line: 'With feathers',
    price: 299,
    // The cast only tells the compiler that three pictures exist; nothing checks it at run time,
    // so the product must come with at least three.
    adjust(product) {
      const [first, second, third] = product.pictures as [
        (typeof product.pictures)[0],
        (typeof product.pictures)[0],
        (typeof product.pictures)[0],
      ];
      Object.assign(product.variants[0]!, {price: 299, compareAtPrice: 399, stock: 25});
      // The list opens with a video, so the first entry is not an image. Entries share pictures:
      // the first video and the image use one, the next two another. Only the image entry has no
      // file.
      product.media = [
        {kind: 'video', picture: first, file: 'wand-play.mp4'},
        {kind: 'image', picture: first},
        {kind: 'video', picture: second, file: 'how-to-measure.mp4'},
        {kind: 'external-video', picture: second, file: 'https://www.youtube.com/embed/velmora-wand'},
        {kind: 'model', picture: third, file: 'wand.glb'},
      ];
    },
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
    // The compared price is the lower one: 199 against 249 gives a "saving" of -50, which a screen
    // must not show as a discount.
    adjust: ({variants}) => Object.assign(variants[0]!, {price: 249, compareAtPrice: 199, stock: 33}),
  },
  {
    handle: 'gift-card',
    title: 'Velmora Gift Card',
    brand: 'Furnly',
    type: 'Services',
    pet: 'dog',
    kind: 'gift-cards',
    look: 'card',
    line: 'For friends of pets',
    price: 500,
    // The numbers in values serve twice, as the price and, with the rupee sign, as the label. The
    // labels in options and in the variants are built the same way so that they match, for example
    // ₹500 for price 500.
    adjust(product) {
      const values = [500, 1000, 2000, 4000];
      product.isGiftCard = true;
      product.options = [{name: 'Denominations', values: values.map((value) => `₹${value}`)}];
      product.variants = values.map((price, index) =>
        variant(product.id, index + 1, {options: [{name: 'Denominations', value: `₹${price}`}], price}),
      );
    },
  },
];

/**
 * The defaults stand before the spread, so a draft may name its own type or pet, as the mouse does
 * with cat. The adjust stands after it and would replace one given in the draft. The draft's price
 * is what the thing is worth; cost is what the customer pays.
 */
const gift = (draft: Omit<Draft, 'type' | 'pet'> & Partial<Draft>, cost: number, sku?: string): Draft => ({
  type: 'Treats',
  pet: 'dog',
  ...draft,
  adjust(product) {
    product.unlisted = true;
    // The worth becomes the compared price: the rupee treat gets price 1 against 79. Without a sku
    // an empty object is merged, which leaves the variant's sku alone, where a plain undefined
    // would overwrite it.
    Object.assign(product.variants[0]!, {price: cost, compareAtPrice: draft.price, stock: 50}, sku ? {sku} : {});
    // Only a cost of exactly 0 gives 'true', so the one-rupee treat gets 'false'. The metafield
    // sits on the variant, not on the product.
    setMetafield(product.variants[0]!, text('custom', 'free_gift', String(cost === 0)));
  },
});

/** Free, one-rupee and sample products: given with an order, not found by a search. */
export const gifts: Draft[] = [
  gift(
    {
      handle: 'gift-mouse',
      title: 'Gift Mouse',
      brand: 'Miolo',
      type: 'Toys',
      pet: 'cat',
      kind: 'gifts',
      look: 'mouse',
      line: 'A gift',
      price: 99,
      tags: ['free_gift_new', 'free-gift-new'],
    },
    0,
  ),
  gift(
    {
      handle: 'gift-bandana',
      title: 'Gift Bandana',
      brand: 'Tandoo',
      type: 'Grooming',
      kind: 'gifts',
      look: 'bandana',
      line: 'A gift',
      price: 199,
      tags: ['free_gift_new', 'free-gift-new'],
    },
    0,
  ),
  gift(
    {handle: 'rupee-treat', title: 'One Rupee Treat', brand: 'Jollo', kind: 'gifts', look: 'bone', line: 'One rupee', price: 79},
    1,
  ),
  gift(
    {
      handle: 'sample-kibble',
      title: 'Trial Bowl of Kibble',
      brand: 'Brisko',
      type: 'Food',
      kind: 'samples',
      look: 'bag',
      line: 'Trial size',
      price: 49,
      tags: ['Sample_Product'],
    },
    5,
    'VEL-TRIAL-XSAM',
  ),
  gift(
    {
      handle: 'reward-mug',
      title: 'Reward Mug',
      brand: 'Kosimo',
      type: 'Beds',
      kind: 'rewards',
      look: 'mug',
      line: 'Reward',
      price: 399,
      tags: ['rewards'],
    },
    399,
  ),
  gift(
    {
      handle: 'bxgy-biscuit',
      title: 'Thank-You Biscuits',
      brand: 'Oakpup',
      kind: 'gifts',
      look: 'jar',
      line: 'Thank you',
      price: 99,
      tags: ['bxgy'],
    },
    99,
  ),
];
