/*
 * Runs the app as other shops would have it: one with a membership, one with a customiser, and
 * quillby. Stops are grouped by the switch they need, and under adds that switch and the common
 * prefix, so the entries themselves name neither.
 */
import {collection, openAtRest, page, product, type Stop} from '../stop';

/**
 * Both keys follow the spread: a stop's name is prefixed, and switches of its own would be lost.
 * 'membership page' in the membership group becomes 'other-shops membership page' with switches
 * ['membership'].
 */
const under = (name: string, stops: Stop[]): Stop[] =>
  stops.map((stop) => ({...stop, name: `other-shops ${stop.name}`, switches: [name]}));

const guestWithFood = {cart: {'brisko-chicken': 1}, open: {action: 'OPEN_CART'}};
/**
 * Opens the plans from the cart and picks one; 'plan in the cart' goes on from here to add it.
 */
const picking = [{tap: 'membership'}, {tap: 'INR 899.0'}];
const dogFood = collection('dog-food', 'Dog food');
/**
 * Two of these take the quantity from 1 to 3, and 3 × 299 gives the ₹897 expected in the cart.
 */
const oneMore = {tap: 'Increase quantity'};

/**
 * The membership prices hang together: the food costs ₹299, members pay ₹269, and the difference
 * is the ₹30 named in the cart. A new price for the food changes all of these texts. The delivery
 * date pattern accepts Monday to Friday only, so a date on a weekend fails the stop.
 */
export const otherShopStops: Stop[] = [
  ...under('membership', [
    {
      name: 'membership page',
      open: {action: 'OPEN_DRAWER'},
      steps: [{tap: 'Join Orrinel'}, {tap: 'INR 299.0'}],
      shows: ['MEMBER NOW!'],
    },
    {name: 'plans over the cart', ...guestWithFood, steps: picking, shows: ['TO ENJOY']},
    {
      name: 'plan in the cart',
      ...guestWithFood,
      steps: [...picking, {tap: 'ADD TO CART'}],
      shows: ['Orrinel - 12 months', 'Orrinel member discount is ₹30'],
    },
    {name: 'member prices in a list', signedIn: 'member', open: dogFood, shows: ['₹269']},
    {
      name: 'member price of a product',
      signedIn: 'member',
      open: product('brisko-chicken'),
      shows: ['₹269 for', 'extra 10% off'],
    },
    {name: 'rewards row', signedIn: 'member', open: page('MyAccount'), shows: ['View Orrinel details']},
  ]),
  ...under('other-shops', [
    {
      name: 'customiser and delivery date',
      steps: [...openAtRest(product('trail-harness')), {tap: 'Customise'}, {tap: 'Close'}],
      shows: ['Customise your order', /Estimated Delivery Date:(Mon|Tue|Wed|Thu|Fri)/],
    },
  ]),
  ...under('quillby', [
    {name: 'quillby tiles', open: dogFood, steps: [{tap: 'Add to wishlist'}], shows: ['% off']},
    {name: 'quillby product', open: product('brisko-chicken'), shows: ['Brisko Chicken Kibble', 'Quantity']},
    {
      name: 'quillby count in the cart',
      open: product('brisko-chicken'),
      steps: [oneMore, oneMore, {tap: 'Add to Cart'}, {see: 'Added to cart'}, {run: {action: 'OPEN_CART'}}],
      shows: ['₹897'],
    },
    // The built-in product page names another block for its pictures.
    {
      name: 'quillby pictures',
      open: page('sample-product', {params: {productHandle: 'brisko-chicken'}}),
      shows: ['Brisko Chicken Kibble'],
    },
    {name: 'quillby account', signedIn: 'asha', open: page('MyAccount'), shows: ['Orders', 'Log out']},
  ]),
];
