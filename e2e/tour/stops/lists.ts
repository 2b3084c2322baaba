/*
 * Exercises lists of products: filters, sorting, deals, search, swiping, and the sample product
 * page with its reviews. Two stops build their page in the shop themselves, from the blocks
 * declared at the top, to see a row or a section with nothing else around it. The list passes
 * through inDefaultTheme as a whole.
 */
import {swipeThroughDogFood} from '../../../local-shop/project/samples/lists';
import {collection, inDefaultTheme, page, type Stop} from '../stop';

/**
 * Used as the open of several stops and also as the action behind each block in needs.
 */
const dogFood = collection('dog-food', 'Dog food');
const sampleProduct = (productHandle: string) => page('sample-product', {params: {productHandle}});
/**
 * The only block of its page, so the products expected there can come from nowhere else.
 */
const row = {
  name: 'corvana/shopify-prebuild-product-scroller',
  clientId: 'row',
  attributes: {config: {collectionId: 'gid://shopify/Collection/2002'}},
};
/**
 * place runs from 0 to 19, so the titles run from 'Need 1' to 'Need 20'. The stop looks for the
 * first and the last; a new length means a new last title there.
 */
const needs = Array.from({length: 20}, (_, place) => ({
  name: 'corvana/actionbar',
  attributes: {title: `Need ${place + 1}`, corvanaAction: dogFood},
}));
/**
 * Holds the twenty blocks as innerBlocks, so the page itself has one block only.
 */
const section = {name: 'corvana/app-condition-block', clientId: 'section', attributes: {}, innerBlocks: needs};
const searchField = 'Search for products, brands etc.';

/**
 * /^chicken$/i must match a whole text, so the tap lands on the suggestion and not on a longer
 * name such as 'Brisko Chicken Kibble'. The reviews stop starts at a bowl without reviews and then
 * opens those of product 1001 by id, so 'Verified' cannot come from the bowl. 'Submit Review' is
 * tapped with no rating chosen, which is what brings up the message.
 */
export const listStops: Stop[] = inDefaultTheme([
  {
    name: 'lists filter by brand',
    open: dogFood,
    steps: [{tapId: 'filter-button'}, {tap: 'Brand'}, {tapId: 'filter-option-0'}],
    shows: ['Clear All', 'Apply Filters'],
  },
  {
    name: 'lists filter by price',
    dark: true,
    open: dogFood,
    steps: [{tapId: 'filter-button'}, {tap: 'Price'}, {tap: 'Highest price'}],
    shows: ['Apply Filters'],
  },
  {name: 'lists sort', open: dogFood, steps: [{tapId: 'sort-button'}], shows: ['Sort By', 'Best Selling']},
  {name: 'lists deals', open: page('deals'), shows: ['These prices end at midnight', 'Filter'], screens: 2},
  {
    name: 'lists row alone on its page',
    // The handle 'row' has to be the one that open asks for.
    prepare: (shop) => shop.page('row', {title: 'Row', blocks: [row]}),
    open: page('row'),
    shows: ['Brisko Chicken Kibble'],
  },
  {
    name: 'lists section alone on its page',
    prepare: (shop) => shop.page('needs', {title: 'Needs', blocks: [section]}),
    open: page('needs'),
    shows: ['Need 1', 'Need 20'],
  },
  {name: 'lists own filter bar', open: page('sample-grid', {params: {collectionHandle: 'dog-food'}}), shows: ['Sort']},
  {name: 'lists suggestions', open: page('searchPage'), steps: [{type: 'dog', into: searchField}], shows: ['Collections']},
  {
    name: 'lists search results',
    open: page('searchPage'),
    steps: [{type: 'chick', into: searchField}, {tap: /^chicken$/i}],
    shows: ['Brisko Chicken Kibble', 'Filter'],
  },
  {name: 'lists swipe page', open: swipeThroughDogFood, shows: ['Brisko Chicken Kibble']},
  {name: 'lists older search bar', open: page('sample-search'), shows: ['EmptySearchQuery', 'Write review']},
  {name: 'lists sample product', open: sampleProduct('brisko-chicken'), shows: ['Brisko Chicken Kibble'], screens: 4},
  {
    name: 'lists all reviews',
    open: sampleProduct('plain-bowl'),
    steps: [
      {see: 'Be the first to write a review'},
      {run: {action: 'OPEN_REVIEWS_LIST', params: {pageData: {productId: 'gid://shopify/Product/1001'}}}},
    ],
    shows: ['Verified'],
  },
  {
    name: 'lists write a review',
    signedIn: 'asha',
    open: sampleProduct('plain-bowl'),
    steps: [{tap: 'Add Review'}, {tap: 'Submit Review'}],
    shows: ['Please select a rating between 1 and 5'],
  },
]);
