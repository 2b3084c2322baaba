/** Collections, and lists of products. */
import type {BlockAttributes, InAppPageDefinition} from '#/corvana-core/types';
import {color} from '#/corvana-ui/theme/tokens';
import {FOLLOWS_CHOICES} from '../../product-lists/read-for-list';
import {anchored, block, FILL, fromShop, ON_WHITE, openPage, type Pages, setting, shopIcons, whenOn} from '../parts';

/**
 * A path without braces, so that it can take a suffix inside a template: with `.url` it becomes
 * `{{blockItem.collection.image.url}}`, and bare it hands over the whole image record for
 * `thumbnail_meta`.
 */
const collectionImage = 'blockItem.collection.image';

/**
 * Called without `list`, the page leaves its product list to build its own data source, which by
 * default waits for the page's collection or search. Callers that pass `atOnce` hand over a
 * `customDataSource`, which the list takes instead. `isSearch` follows `params.showSearch`, which
 * the search page below sends with `LIST_PRODUCT`.
 */
function productList(title: string, list: BlockAttributes = {}): InAppPageDefinition {
  return {
    title,
    attributes: {insideSafeAreaView: true, ...ON_WHITE},
    toolBarItems: shopIcons(),
    blocks: [
      block('corvana/banner', {
        image: {url: `{{${collectionImage}.url}}`},
        uri: `{{${collectionImage}.url}}`,
        thumbnail_meta: `{{${collectionImage}}}`,
        viewSingle: true,
        __display: whenOn('show_collection_banner'),
      }),
      block('corvana/page-head', {
        title: '{{blockItem.collection.title}}',
        layoutSelector: false,
        viewSingle: true,
        __display: `{{${setting('show_collection_title')}}}`,
      }),
      anchored('product-list', 'corvana/shopify-product-list', list),
    ],
    stickyFooter: {
      blocks: [
        block('shopify/collection-sort-filter', {isSearch: '{{checkIfTrueFalse(currentAction.params.showSearch)}}'}),
        block('corvana/floating-button', {
          iconName: 'heart',
          type: 'iconButton',
          visibilityStatus: true,
          aboveFooter: true,
          corvanaAction: {action: 'OPEN_WISHLIST'},
          __display: whenOn('enable_wishlist_floating_button'),
        }),
      ],
    },
  };
}

/** For pages that read no collection: their list has nothing to wait for. */
const atOnce = {
  customDataSource: fromShop('products', '{{currentAction.params}}', 'data.data.products.edges', {attributes: FOLLOWS_CHOICES}),
};

/**
 * Templates, not values: each tile resolves them against its own `blockItem`. That item is an edge
 * of the answer, hence the `.node` in each path.
 */
const collection = {id: '{{blockItem.node.id}}', title: '{{blockItem.node.title}}', picture: '{{blockItem.node.image.url}}'};
/**
 * The grid and the home page take this same object as their `dataSource`, so a change here reaches
 * both. The path must end at the edges, because `collection` reads `.node` of each item.
 */
const allCollections = fromShop('collections', '{{currentAction.params}}', 'data.data.collections.edges');

/**
 * A tap sends `OPEN_COLLECTION` with the title in `params` and the id under `OPEN_COLLECTION_ID`.
 * The cards of `collectionsHome` differ: they open `productList` themselves and pass the id as
 * `collectionId`.
 */
const collectionGrid = (): InAppPageDefinition => ({
  title: 'Home page - Collections list',
  blocks: [
    anchored('93f1e29b-5995-47b1-9c4d-952acb7c410f', 'corvana/grid-item', {
      dataSource: allCollections,
      hasPages: false,
      numColumns: '3',
      showText: true,
      enableGap: true,
      text: collection.title,
      title: collection.title,
      uri: collection.picture,
      imageContainerStyle: {width: 350, height: 350},
      corvanaAction: {
        action: 'OPEN_COLLECTION',
        params: {title: collection.title},
        OPEN_COLLECTION_ID: {id: collection.id, label: collection.title},
      },
    }),
  ],
});

/** A home page for a shop that has laid out none. */
export const collectionsHome = (): InAppPageDefinition => ({
  title: 'Home page - Collections list',
  blocks: [
    anchored('973a144a-2b29-4bb3-869f-467f16f37a1c', 'corvana/card', {
      dataSource: allCollections,
      hasPages: false,
      numColumns: '2',
      title: collection.title,
      featureImg: collection.picture,
      corvanaAction: openPage('productList', {pageData: '{{blockItem}}', collectionId: collection.id, title: collection.title}),
    }),
  ],
});

/**
 * The key must match the search bar's `name` and the template `{{pageState.searchKey}}`; renaming
 * one of them alone would cut the results off from what is typed. Both the data source and the
 * block that shows the results name it.
 */
const followsSearch = {pageState: ['searchKey']};
/**
 * Stands in for a zod schema with the one method given here. Its result has `success` but neither
 * `data` nor `error`. An empty or missing search fails, while a single space passes, since its
 * length is 1.
 */
const someText = {safeParse: (given: unknown) => ({success: typeof given === 'string' && given.length > 0})};

/**
 * Text from the bar reaches the results through the page state, so they change while the shopper
 * stays on this page; the bar's own action leads on to the full product list. `replace` puts a new
 * answer in place of the last one instead of adding to it, and with the empty view off a search
 * without matches shows no message.
 */
const search = (): InAppPageDefinition => ({
  title: 'Search',
  attributes: {rootContainerStyle: FILL, contentContainerStyle: {flex: 1, backgroundColor: color.light}},
  blocks: [
    block('corvana/SearchBar', {
      label: 'Search Product',
      topBarView: false,
      debounceInterval: 500,
      name: 'searchKey',
      corvanaAction: {action: 'LIST_PRODUCT', params: {showSearch: true, replacePage: true, title: 'Result'}},
    }),
    block(
      'corvana/actionbar',
      {
        dataSource: fromShop('searchProduct', '{{pageState.searchKey}}', 'data.data.products.edges', {
          paramsValidations: {zodSchema: someText},
          responseType: 'replace',
          dependencies: followsSearch,
        }),
        title: '{{blockItem.node.title}}',
        featureImg: '{{blockItem.node.images.edges[0].node.url}}',
        imageResize: 'contain',
        rightIcon: 'arrow-up-right',
        corvanaAction: {action: 'OPEN_PRODUCT', productId: '{{blockItem.node.id}}'},
        __corvanaAttributes: {emptyViewAttribute: {showEmptyView: false}},
      },
      {dependencies: followsSearch},
    ),
  ],
});

/**
 * A function, because `shopIcons()` is called while the pages are built, so the icons must be
 * drawn before this runs. The three pages given `atOnce` share one data source object, which must
 * therefore not be changed through one of them.
 */
export const listPages = (): Pages => ({
  productList: productList('Product list'),
  productsByCollection: productList('Product list', atOnce),
  productsByCollectionHandle: productList('Product list', atOnce),
  productByTags: productList('By Tags', atOnce),
  CollectionList: collectionGrid(),
  searchPage: search(),
  WishList: {
    title: 'Wishlist',
    attributes: {insideSafeAreaView: true, ...ON_WHITE},
    blocks: [anchored('973a144a-2b29-4bb3-869f-467f16f37a1c', 'corvana/shopify-wishlist')],
  },
});
