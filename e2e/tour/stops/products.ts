import {collection, inDefaultTheme, page, product, type Stop} from '../stop';

const dogFood = collection('dog-food', 'Dog food');

export const productStops: Stop[] = inDefaultTheme([
  {name: 'product page', open: product('brisko-chicken'), steps: [{tap: '3 kg'}], shows: ['In-Stock', 'Add to Cart'], screens: 2},
  {
    name: 'product page with options, dark',
    dark: true,
    open: product('trail-harness'),
    steps: [{tap: 'L'}, {tap: 'Red'}, {tap: 'Add to Cart'}],
    shows: ['This combination is not available'],
  },
  // The chart is a picture; it covers the words of the page.
  {
    name: 'product size chart',
    open: product('trail-harness'),
    steps: [{tap: 'Size Chart'}],
    shows: [/^(?![\s\S]*Size Chart)/],
    browserOnly: 'the faked phones still tell what lies under a window',
  },
  {
    name: 'product price details',
    open: product('brisko-chicken'),
    steps: [{tapId: 'price-detail-button'}],
    shows: ['Selling Price'],
  },
  {name: 'product sold out', open: product('plush-duck'), shows: ['Out of Stock']},
  {
    name: 'product viewer',
    open: product('wand-film'),
    steps: [{see: 'In-Stock'}, {tap: 'Enlarge picture'}, {tap: 'Picture 1'}],

    // The viewer has no text of its own; it covers that of the page.
    shows: [/^(?![\s\S]*In-Stock)/],
  },
  {
    name: 'product wishlist',
    open: dogFood,
    steps: [{tap: 'Add to wishlist'}, {tap: 'Add to wishlist'}, {tap: 'Add to wishlist'}, {run: page('WishList')}],
    shows: ['₹'],
  },
  {name: 'product tiles of layout two', switches: ['tile-layout-two'], open: dogFood, shows: ['Brisko']},
  {name: 'product tiles of layout three', switches: ['tile-layout-three'], open: dogFood, shows: ['SELECT OPTION']},
  {
    name: 'product tiles with chips and steppers',
    switches: ['tile-chips', 'grocery-mode'],
    cart: {'brisko-chicken/1 kg': 2},
    open: dogFood,
    shows: ['3 kg', 'ADD'],
  },
]);
