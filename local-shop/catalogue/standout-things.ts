/*
 * Lists toys, beds, gear and services that bring unusual data to a page, with sizedHarness
 * exported on its own beside the list. As with the foods, adjust receives a product that already
 * has variants and pictures and changes it in place. Some entries replace whole lists of options
 * and variants, others touch just the first variant or a metafield. The two harnesses share their
 * help with sizes through helpWithSizes.
 */
import type {Product} from '../types';
import type {Draft} from './draft';
import {fileField, picture, restock, setMetafield, text, variant} from './draft';

/**
 * Writes to the product and not to its variants, so the advice is the same whichever size is
 * chosen.
 */
function helpWithSizes(product: Product) {
  setMetafield(product, text('custom', 'size_chart_button_text', 'Size chart'));
  setMetafield(product, fileField('sizechart_image', 'size-chart.svg'));
  setMetafield(product, text('custom', 'sizechart_callout', 'Between two sizes? Take the larger one.'));
  setMetafield(product, fileField('video_highlight', 'how-to-measure.mp4'));
}

/** Size is its only option, as the theme's size sheet needs it; its gallery shows thumbnails. */
export const sizedHarness: Draft = {
  handle: 'park-harness',
  title: 'Park Harness',
  brand: 'Oakpup',
  type: 'Grooming',
  pet: 'dog',
  kind: 'walking',
  look: 'harness',
  line: 'Moss green',
  price: 750,
  sizes: ['S', 'M', 'L'],
  tags: ['Larger'],
  adjust(product) {
    for (const [place, one] of product.variants.entries()) {
      // Reads the price the variant already has, so that must be set before adjust runs.
      Object.assign(one, {compareAtPrice: one.price + 250, stock: 15});
      // The place in sizes sets the range: S is 40 to 55, M 55 to 70 and L 70 to 85. Neighbours
      // share a limit, the case that the callout about two sizes speaks to.
      setMetafield(one, text('custom', 'variant_info', `Fits a chest of ${40 + 15 * place} to ${55 + 15 * place} cm`));
    }
    helpWithSizes(product);
    setMetafield(product, text('custom', 'scroller', 'image'));
  },
};

/** Toys, beds, gear and services with something that a screen must cope with. */
export const standoutThings: Draft[] = [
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
    adjust(product) {
      const sizes = ['S', 'M', 'L'];
      const colours = ['Blue', 'Red', 'Green'];
      // Red and L are both offered here although no variant joins them, so a valid choice of
      // values may still lead to nothing.
      product.options = [
        {name: 'Size', values: sizes},
        {name: 'Colour', values: colours},
      ];
      // One picture for each colour, in the order of colours, because the variants look theirs up
      // by that position.
      product.pictures = colours.map((colour) =>
        picture(`trail-harness-${colour.toLowerCase()}.svg`, `Trail Harness, ${colour}`),
      );
      // Nine pairs less the red L leave eight. The filter runs before the numbering, so the
      // numbers go from 1 to 8 without a gap. S costs 899, M 999 and L 1099, against 1299 for all
      // of them. The blue M is the one that is sold out.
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
      helpWithSizes(product);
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
    // Relies on the order of sizes, M before L.
    adjust({variants: [medium, large]}) {
      // Nothing in stock, yet backOrder is set, which makes this a different case from a variant
      // that is merely sold out.
      Object.assign(medium!, {price: 2499, compareAtPrice: 3199, stock: 0, backOrder: true});
      // Object.assign copies undefined too, so this clears a stock figure that was there before.
      // No figure is not the same as 0.
      Object.assign(large!, {price: 2999, compareAtPrice: 3799, stock: undefined});
    },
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
    // A visit has no pieces to count, so the stock is cleared and not set to a number.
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
    handle: 'limited-kennel',
    title: 'Painted Kennel, Limited Edition',
    brand: 'Tandoo',
    type: 'Beds',
    pet: 'dog',
    kind: 'kennels',
    look: 'house',
    line: 'Hand-painted',
    price: 4990,
    adjust(product) {
      // The limit of 2 is far below the stock of 20, so it is the limit and not the stock that
      // stops a larger order.
      product.limitPerCart = 2;
      // Clears the price to compare with, leaving the plain price of 4999.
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
    adjust: (product) => setMetafield(product, text('corvana', 'hide_product_status', 'true')),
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
    // Strips the product to the least it can have: no pictures, and no metafields on either the
    // product or its first variant. starsOf knows the same handle and returns no stars, so the
    // rating is 0.0 from 0 reviews. A change of the handle has to be made there as well.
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
    adjust(product) {
      // Swaps the first picture and keeps the rest in their places. It builds a new list, so the
      // old array is left as it was.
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
    adjust(product) {
      // The cast merely quiets the compiler. With fewer than three pictures an undefined would end
      // up in the media below.
      const [first, second, third] = product.pictures as [
        (typeof product.pictures)[0],
        (typeof product.pictures)[0],
        (typeof product.pictures)[0],
      ];
      Object.assign(product.variants[0]!, {price: 299, compareAtPrice: 399, stock: 25});
      // Five entries share three pictures: first and second serve twice, third once. The plain
      // image is the one kind without a file, since its picture is already what is shown; for the
      // others the picture accompanies the file.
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
    handle: 'gift-card',
    title: 'Velmora Gift Card',
    brand: 'Furnly',
    type: 'Services',
    pet: 'dog',
    kind: 'gift-cards',
    look: 'card',
    line: 'For friends of pets',
    price: 500,
    adjust(product) {
      const values = [500, 1000, 2000, 4000];
      product.isGiftCard = true;
      // The option's values and those of the variants are made from the same numbers with the same
      // sign in front, so they match letter for letter.
      product.options = [{name: 'Denominations', values: values.map((value) => `₹${value}`)}];
      // The amount is also the price, so the four variants cost 500, 1000, 2000 and 4000.
      product.variants = values.map((price, index) =>
        variant(product.id, index + 1, {options: [{name: 'Denominations', value: `₹${price}`}], price}),
      );
    },
  },
];
