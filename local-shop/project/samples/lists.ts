/*
 * Describes a product page, a grid, a search page and one swipe action, and lists rows that open
 * them. The product page is written once for whatever product is opened: a row puts a handle into
 * the params of its action, and the templates of the page read it back as
 * '{{currentAction.params.productHandle}}'. The grid is likewise told its collection by the row.
 * Renaming a param therefore means changing the row and the templates together.
 */
import {block, heading, ofOpenedProduct, openPage, page, type Samples, withIds} from './sample';

const text = (content: string) => block('corvana/heading', {text: content, fontSize: 14, paddingLeft: 16, paddingBottom: 12});

/**
 * Two queries hand on their results differently. The first names a `rootPath`, and the blocks
 * nested in it read the result as blockItem. The second has no inner blocks and gives the name
 * 'seller', which the heading after it reads as pageState.seller, so the two spellings must stay
 * equal.
 */
const productPage = page(
  'sample-product',
  'Product',
  [
    block('corvana/shopify-variation-listner'),
    block('corvana/product-image'),
    block('corvana/shopify-product-data'),
    block('shopify/product-options'),
    block('shopify/product-description-wrapper'),
    block('shopify/review-summery-wrapper'),
    block('shopify/shopify-review-list-preview'),
    block('shopify/product-recommendation', {title: 'Goes well with it', dataSourceParams: {productID: '{{blockData.node.id}}'}}),
    block(
      'corvana/shopify-graphql-query',
      {
        query: 'query makerOfProduct($handle: String) {product(handle: $handle) {vendor productType}}',
        variables: {handle: '{{currentAction.params.productHandle}}'},
        rootPath: 'data.data.product',
      },
      [heading('Made by {{blockItem.vendor}}'), text('You find it under {{blockItem.productType}}.')],
    ),
    block('shopify/page-meta-graphql-query', {query: 'query nameOfShop {shop {name}}', pageStateName: 'seller'}),
    heading('Sold by {{pageState.seller.data.shop.name}}'),
    block('corvana/layout', {style: {height: 320}}, [block('corvana/shopify-webview', {source: {uri: '{shop}/pages/about'}})]),
  ],
  {
    ...ofOpenedProduct,
  },
);

/**
 * The result is spread into the last argument of `page`, which does not number footers, so the ids
 * are made here: 'sample-grid' gives 'sample-grid-footer-1'. Pass the same id as to `page`, or the
 * prefixes part ways.
 */
const footer = (pageId: string, name: string) => ({stickyFooter: {blocks: withIds([block(name)], `${pageId}-footer`)}});

const gridPage = page('sample-grid', 'Dog food', [block('corvana/upsell-product-grid')], {
  ...footer('sample-grid', 'corvana/shopify-collection-filter'),
  attributes: {insideSafeAreaView: true, rootContainerStyle: {flex: 1}, contentContainerStyle: {flex: 1}},
});

const searchPage = page(
  'sample-search',
  'Ask us',
  [
    block('shopify/search-bar', {label: 'What does your pet need?', corvanaAction: {action: 'OPEN_PRODUCT_LIST', params: {}}}),
    block('shopify/empty-search-query'),
    block('shopify/search-result'),
    block('corvana/shopify-add-review'),
  ],
  {attributes: {renderType: 'normal', renderInScroll: true, rootContainerStyle: {flex: 1}, contentContainerStyle: {flex: 1}}},
);

/**
 * The product to begin with and the list to swipe through are given separately, as a handle and as
 * a query for the collection 'dog-food'. Whoever changes one should look at the other.
 */
export const swipeThroughDogFood = {
  action: 'OPEN_SWIPE_NAVIGATOR_PRODUCT',
  pageId: 'product-swipe-navigator',
  params: {
    initialItemQuery: {productHandle: 'brisko-chicken'},
    listDataSource: {
      source: 'shopify',
      methodName: 'products',
      params: {collectionHandle: 'dog-food', surface: 'product-detail-swipe-nav'},
      mapping: {items: 'data.data.products.edges'},
    },
  },
};

/**
 * Two rows open the same page and differ just in the handle. `openPage` spreads its second
 * argument, so `params` ends up beside `pageId` in the action.
 */
export const listSamples: Samples = {
  title: 'Products, lists and search',
  rows: [
    {title: 'A product with its reviews', action: openPage('sample-product', {params: {productHandle: 'brisko-chicken'}})},
    {title: 'A product without reviews', action: openPage('sample-product', {params: {productHandle: 'plain-bowl'}})},
    {title: 'A grid with a filter bar of its own', action: openPage('sample-grid', {params: {collectionHandle: 'dog-food'}})},
    {title: 'Swipe through the dog food', action: swipeThroughDogFood},
    {title: 'The older search bar and review form', action: openPage('sample-search')},
  ],
  pages: [productPage, gridPage, searchPage],
};
