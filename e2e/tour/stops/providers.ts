import {collection, product, type Stop} from '../stop';

const dogFood = collection('dog-food', 'Dog food');
const cart = {action: 'OPEN_CART'};

export const providerStops: Stop[] = [
  {
    name: 'providers list by brand and price',
    open: dogFood,
    steps: [{tap: 'Filter'}, {tap: /^Brisko/}, {tap: 'Price'}, {tap: /^₹0 - ₹500/}, {tap: /^Apply/i}],
    shows: [/Brisko/],
  },
  {
    name: 'providers list while the provider is down',
    prepare: (shop) => shop.answer('GET /svc/search/*', {status: 500}, 100),
    open: dogFood,
    shows: [/Chicken Kibble/],
    expects: [/500/],
  },
  {name: 'providers list of findify', switches: ['findify'], open: dogFood, shows: [/Chicken Kibble/, 'Filter']},
  {name: 'providers strip of a product', open: product('tug-rope'), shows: ['Tug Rope'], screens: 4},
  {
    name: 'providers cart bar',
    cart: {'brisko-chicken/1 kg': 1},
    open: cart,
    shows: ['Add ₹301 more for free delivery'],
    screens: 4,
  },
  {
    name: 'providers cart bar reached',
    cart: {'brisko-chicken/1 kg': 2},
    open: cart,
    steps: [{see: 'Add ₹2 more for free delivery'}, {tap: 'One more of Brisko Chicken Kibble'}],
    shows: ['Free delivery unlocked'],
  },
  {
    name: 'providers cart bar with steps',
    switches: ['progress-steps'],
    cart: {'brisko-chicken/1 kg': 3},
    open: cart,
    shows: [/more for priority packing/],
  },
];
