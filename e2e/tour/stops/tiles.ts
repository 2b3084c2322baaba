import type {Block} from '#/corvana-core/types';
import type {Shop} from '../../../local-shop/shop';
import {collection, page, type Stop} from '../stop';

const inDelhi = {localPinCode: '110001'};

/** A page with just these products, so that a stop knows whose button it taps. */
function shelfOf(...handles: string[]): Pick<Stop, 'prepare' | 'open'> {
  return {
    prepare(shop: Shop) {
      const {products, collections} = shop.context().world;
      const shelf = collections.find(({handle}) => handle === 'coming-soon');
      if (shelf) shelf.productIds = handles.flatMap((handle) => products.find((one) => one.handle === handle)?.id ?? []);
    },
    open: collection('coming-soon', 'Picked for you'),
  };
}

const block = (name: string, attributes = {}): Block => ({name, clientId: name, attributes, innerBlocks: []});

const row = (collection: number) =>
  block('velmora/custom-product-slider', {corvanaAction: {collectionId: `gid://shopify/Collection/${collection}`}});

const scroller = (collection: number) =>
  block('corvana/shopify-prebuild-product-scroller', {config: {collectionId: `gid://shopify/Collection/${collection}`}});

export const tileStops: Stop[] = [
  {
    name: 'tiles in a grid',
    ...shelfOf('brisko-chicken', 'trail-harness', 'plush-duck', 'renal-diet', 'plain-bowl', 'tug-rope'),
    stored: inDelhi,
    cart: {'brisko-chicken/1 kg': 2},
    shows: ['Brisko Chicken Kibble', /Superfast/],
    screens: 2,
  },
  {
    name: 'tiles in rows',
    stored: inDelhi,
    prepare: (shop) =>
      shop.page('rows', {
        title: 'Rows',
        blocks: [row(2009), scroller(2002)],
      }),
    open: page('rows'),
    shows: ['(3 sizes available)', '20% OFF'],
  },
  {
    // The sheet shows while the add has not brought a line.
    name: 'tiles quick-add sheet',
    stored: inDelhi,
    prepare(shop) {
      shelfOf('brisko-chicken').prepare?.(shop);
      shop.page('row', {title: 'Row', blocks: [row(2013)]});
      shop.answer('CartCreate', {status: 400});
    },
    open: page('row'),
    steps: [{tap: 'Add to cart'}, {see: '3 kg'}, {tap: '3 kg'}],
    shows: ['Add to Cart', /SAVE 20 %/],
    expects: [/400/],
  },
  {
    name: 'tiles recommendation sheet',
    ...shelfOf('brisko-chicken'),
    stored: {localPinCode: '560001'},
    steps: [{tap: 'Add to cart'}, {see: 'View cart'}],
    shows: ['You might also need', 'Nuvvet Dental Chew', 'View cart'],
  },
  {
    name: 'tiles from the sheet to the cart',
    // A page without a view-cart bar of its own. The last tap only reaches the cart if the sheet has gone.
    prepare(shop) {
      shelfOf('brisko-chicken').prepare?.(shop);
      shop.setStock('brisko-chicken/15 kg', 9);
      shop.page('row', {title: 'Row', blocks: [scroller(2013)]});
    },
    open: page('row'),
    steps: [{tap: 'Add to cart'}, {tap: /^₹\d+ saved$/}, {see: 'Missed something?'}, {tap: 'One more of Brisko Chicken Kibble'}],
    shows: ['Missed something?', /₹6,?398/],
  },
  {
    name: 'tiles buy again in the sheet',
    ...shelfOf('brisko-chicken'),
    signedIn: 'asha',
    steps: [{tap: 'Add to cart'}, {tap: 'Buy again'}],
    shows: ['Added to cart', 'Buy again'],
  },
  {
    name: 'tiles size sheet',
    ...shelfOf('park-harness'),
    stored: inDelhi,
    steps: [{tap: 'Add to cart'}],
    shows: ['Confirm size', '110001, New Delhi'],
  },
  {
    name: 'tiles size sheet of a deal',
    ...shelfOf('miolo-purr-bed'),
    steps: [{tap: 'Add to cart'}],
    // The deal itself begins at noon.
    shows: ['Confirm size', '₹1189'],
  },
  {
    name: 'tiles size chart',
    ...shelfOf('park-harness'),
    steps: [{tap: 'Add to cart'}, {tap: 'Size chart'}],
    shows: ['How to Measure'],
  },
  {
    name: 'tiles one-rupee strip',
    ...shelfOf('tug-rope', 'glow-ball'),
    switches: ['one-rupee-store'],
    shows: [/One Rupee Treat at ₹1/],
  },
  {
    name: 'tiles strips of the cart',
    signedIn: 'asha',
    stored: {localPinCode: '781001'},
    cart: {'brisko-chicken/1 kg': 1},
    open: {action: 'OPEN_CART'},
    shows: ['Missed something?', 'Last minute add ons', 'You might have missed'],
    screens: 3,
  },
];
