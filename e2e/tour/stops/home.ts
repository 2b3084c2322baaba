/*
 * Shows the home screen as different visitors meet it: new, returning, with a cat or a dog, with
 * large texts. Further stops open its stories, game, categories and deals, and the last ones open
 * landing, report and sample pages directly. Stops without open start at home, and what they show
 * is steered by the customer, the switches and the values put on the device.
 */
import {page, type Stop} from '../stop';

/**
 * Belongs to the returning customer, whose stop also sets a name and a cart line.
 */
const withPincode = {localPinCode: '400001'};

/**
 * The dogs and cats stops reach their tab in two ways: one finds 'Dogs' already chosen on the
 * device, the other picks Cats in the sheet. In the game stop, the m flag lets ^ and $ match at
 * line ends, so /^X$/m needs a line holding nothing but X; an X inside a word does not count. The
 * dog food week takes its collection by id through the page's params.
 */
export const homeStops: Stop[] = [
  {
    name: 'home asks for the pet',
    device: {is_category_selected: '', selected_tab: ''},
    shows: ['Who are you shopping for today?'],
  },
  {
    name: 'home for a customer',
    onMainRoad: true,
    signedIn: 'ravi',
    stored: withPincode,
    cart: {'miolo-purr-bed': 1},
    shows: ['Hi Ravi, what does Bruno need today?', 'Buy again'],
    screens: 4,
  },
  {name: 'home before the first order', signedIn: 'new', shows: ['Hi there, what does your pet need today?'], screens: 5},
  {
    name: 'home with large texts',
    shows: ['Dogs'],
    whenLarge: ['All', 'Dogs', 'Cats'],
    browserOnly: 'phones have large texts at every stop',
  },
  {name: 'home for dogs', onMainRoad: true, device: {selected_tab: 'Dogs'}, shows: ['What dogs need'], screens: 3},
  {
    name: 'home for cats, chosen in the sheet',
    device: {is_category_selected: ''},
    steps: [{tapId: 'pet-picker-Cats'}],
    shows: ['What cats need'],
    screens: 3,
  },
  {name: 'home story with products', steps: [{tapId: 'story-puppy'}], shows: ['View Details']},
  {name: 'home story to swipe up', steps: [{tapId: 'story-deals'}], shows: ['Shop the deals']},
  {name: 'home story with a video', steps: [{tapId: 'story-play'}], shows: ['Playtime']},
  {name: 'home game', switches: ['game-button'], steps: [{tap: 'Play the game'}], shows: [/^X$/m]},
  {
    name: 'home categories',
    steps: [{tapId: 'tab-Categories'}, {tap: 'Food, treats, toys and a place to sleep it off'}],
    shows: ['Puppy food', 'Health'],
    screens: 2,
  },
  {name: 'home deals', steps: [{tapId: 'tab-Deals'}], shows: ['Deal Ends In', 'Onwards'], screens: 3},
  {
    name: 'home dog food week',
    open: page('landing-dogs', {params: {collectionId: 'gid://shopify/Collection/2002'}}),
    shows: [/FOOD15/, 'Brisko Chicken Kibble'],
  },
  {
    name: 'home health report',
    signedIn: 'asha',
    open: page('PetHealthReport', {params: {title: 'Pet health report'}}),
    shows: ['Pet health report'],
  },
  {
    name: 'home samples of the theme',
    switches: ['one-rupee-store'],
    signedIn: 'asha',
    cart: {'brisko-chicken/1 kg': 1},
    open: page('theme-samples'),
    shows: ['Delivery to your door', 'Offers for you', /SAVE 14 %/],
    screens: 3,
  },
];
