/*
 * Walks through finding and studying products: search, category chips, filters, a buy-again page,
 * the product page with its sheets, and the classic product page. A stop opens a page or product,
 * taps or types its way on through steps in the order given, and is then judged by the texts in
 * shows. Stops without open, such as the first search, begin on the home page. State a stop
 * depends on, such as the search history, a pin code or a signed-in customer, is declared on the
 * stop itself.
 */
import {openClassicProduct} from '../../../local-shop/project/samples/buying';
import {page, product, type Stop} from '../stop';

/**
 * Written out as an action with the collection's id, and shared by the two chip stops. Both tap
 * 'Wet food' next, so the collection behind this id has to offer that chip.
 */
const dogFood = {action: 'OPEN_COLLECTION', title: 'Dog food', collectionId: 'gid://shopify/Collection/2002'};
/**
 * Steps find the input by this text, so it must match the wording on the search page. Both search
 * stops type into it, one after tapping 'Search' at home, the other straight on searchPage.
 */
const searchField = 'Search for products, brands etc.';

/**
 * In the stop with filters under a chip, 'Brisko Lamb Stew' is awaited between the two taps: it
 * belongs to the wet food list, so Filter is tapped for the chip's list and not for the one before
 * it. The certificate pattern uses \s+ so that a line break between '100%' and 'Authentic' still
 * matches.
 */
export const browsingStops: Stop[] = [
  {
    name: 'browse search from the home page',
    onMainRoad: true,
    device: {'search.history': '["Cat Food","toys"]'},
    steps: [{tap: 'Search'}, {type: 'kib', into: searchField}],
    shows: ['Kibble', 'Recent Searches', 'Most Searched And Bought'],
  },
  {
    name: 'browse search results',
    onMainRoad: true,
    open: page('searchPage'),
    steps: [{type: 'kib', into: searchField}, {tap: 'Kibble'}],
    shows: ['"Kibble"', /Chicken Kibble/],
  },
  {
    name: 'browse category chips',
    open: dogFood,
    stored: {localPinCode: '110001'},
    steps: [{tap: 'Wet food'}],
    shows: ['Puppy food', 'Brisko Lamb Stew'],
  },
  {
    name: 'browse filters under a chip',
    onMainRoad: true,
    open: dogFood,
    steps: [{tap: 'Wet food'}, {see: 'Brisko Lamb Stew'}, {tap: 'Filter'}],
    shows: ['Brand', 'Price'],
  },
  {
    name: 'browse buy again',
    signedIn: 'asha',
    stored: {localPinCode: '560001'},
    // The page has to exist in the shop before open asks for it, under the same handle,
    // 'buy-again'. The banner gets no attributes; the only collection named is 'toys', which comes
    // with the page's params. The seal stands last, so its 'Secure Payments' also shows that the
    // blocks above did not stop the page from rendering.
    prepare: (shop) =>
      shop.page('buy-again', {
        title: 'For you',
        blocks: [
          {name: 'theme-velmora/collection-banner', clientId: 'banner', attributes: {}},
          {name: 'theme-velmora/reorder', clientId: 'reorder', attributes: {title: 'Buy again'}},
          {name: 'corvana/trust-seal', clientId: 'seal', attributes: {}},
        ],
      }),
    open: page('buy-again', {params: {collectionHandle: 'toys'}}),
    shows: [/Ordered on/, 'Secure Payments'],
  },
  {
    name: 'browse product with highlights',
    onMainRoad: true,
    open: product('brisko-chicken'),
    shows: ['Key Attributes', 'Velmora Assured'],
  },
  {
    name: 'browse product in Arabic',
    arabic: true,
    open: product('brisko-chicken'),
    // The panel with the highlights may not lie over the heart.
    steps: [{see: 'Key Attributes'}, {tap: 'Add to wishlist'}],
    shows: ['Key Attributes'],
  },
  {
    name: 'browse product sections',
    open: product('park-harness'),
    steps: [{tap: 'How to Measure'}, {tap: 'Product Description'}, {tap: 'Manufacturer Details'}],
    shows: [/Country of Origin/, 'See more', 'More from Oakpup'],
  },
  {name: 'browse product thumbnails', open: product('park-harness'), steps: [{tapId: 'image-pagination-1'}], shows: ['Walking']},
  {name: 'browse certificate', open: product('brisko-chicken'), steps: [{tap: 'Certified'}], shows: ['100% Authentic']},
  {
    name: 'browse certificate of the shop',
    open: product('tug-rope'),
    steps: [{tap: /100%\s+Authentic/}],
    shows: [/Authorised Signatory/],
  },
  {
    name: 'browse return policy',
    open: product('tug-rope'),
    steps: [{tap: 'Easy return policy'}],
    shows: ['Terms & conditions applied'],
  },
  {name: 'browse why a prescription', open: product('renal-diet'), steps: [{tap: 'Why?'}], shows: ['Provide right medicines']},
  {
    name: 'browse classic product',
    open: openClassicProduct('renal-diet'),
    shows: ['#Nuvvet', 'Renal Care Diet'],
    screens: 2,
  },
  {
    name: 'browse classic return steps',
    open: openClassicProduct('tug-rope'),
    steps: [{tap: /10 Days Returns/}],
    shows: ['Pickup & Refund'],
  },
  {name: 'browse reviews', open: product('cat-dog-2'), steps: [{tap: 'Product Reviews'}], shows: ['Reviews']},
];
