import {collection, inDefaultTheme, page, product, type Stop} from '../stop';

export const basicStops: Stop[] = inDefaultTheme([
  {name: 'basics welcome', firstStart: true, shows: [/happy tails|skip/i]},
  {name: 'basics home', shows: ['Shop by need'], screens: 3},
  {name: 'basics home as android', switches: ['as-android'], shows: ['Shop by need'], browserOnly: 'phones are what they are'},
  {name: 'basics home as ios', switches: ['as-ios'], shows: ['Shop by need'], browserOnly: 'phones are what they are'},
  {name: 'basics list', open: collection('dog-food', 'Dog food'), shows: ['Brisko Chicken Kibble']},
  {name: 'basics product', open: product('brisko-chicken'), shows: ['Brisko Chicken Kibble', /Add to cart/i]},
  {name: 'basics cart', cart: {'tug-rope': 2}, open: {action: 'OPEN_CART'}, shows: ['Tug Rope', 'Price Details']},
  {name: 'basics guide', open: page('sample-guide'), shows: ['Measure first', 'On offer now', 'Pharmacy'], screens: 2},
  {name: 'basics menu data', open: page('sample-for-builders'), shows: ['What a menu block is given']},
  {name: 'basics playground', open: page('sample-playground'), shows: ['Layout playground']},
  {name: 'basics missing page', open: page('nowhere'), shows: ['could not be loaded', 'Reload'], expects: [/nowhere 404/]},
  {name: 'basics samples', open: page('samples'), shows: ['Samples'], screens: 4},
]);
