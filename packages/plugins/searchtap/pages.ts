/*
 * Describes two pages as data: one that lists matches while the shopper types, and one that shows
 * the products of a finished search. Both read from the source "searchTap", the name under which
 * the plugin registers it. On the first page, the bar and the rows meet in pageState.searchKey;
 * the second takes its text from the action that opened it.
 */
import {anchored, block, ON_WHITE, whenOn} from '#/commerce/pages/parts';
import {savedProducts} from '#/commerce/pages/shopping/product';
import type {DataSourceDescriptor, InAppPageDefinition} from '#/corvana-core/types';

/**
 * The items path must fit the method: searchProduct's records lie at data.results, while
 * searchProductList answers like the store, with data.data.products.edges.
 */
const fromSearchTap = (methodName: string, params: string, items: string): DataSourceDescriptor => ({
  source: 'searchTap',
  attributes: {methodName, params, mapping: {items}},
  repeatable: 'Yes',
  repeatItem: 'DataSource',
});

/**
 * The bar's name, the template in params and both dependencies must spell searchKey alike;
 * otherwise typing would no longer renew the rows. The title "Result" is replaced by the searched
 * text when the bar sends its action.
 */
export const searchPage = (): InAppPageDefinition => ({
  title: 'Search',
  attributes: {reloadOnFocus: true, ...ON_WHITE},
  blocks: [
    block('searchtap/search-bar', {
      label: 'Search Product',
      topBarView: false,
      debounceInterval: 500,
      name: 'searchKey',
      corvanaAction: {action: 'OPEN_SEARCHTAP_RESULT', params: {title: 'Result'}},
    }),
    block(
      'corvana/actionbar',
      {
        dataSource: {
          ...fromSearchTap('searchProduct', '{{pageState.searchKey}}', 'data.results'),
          responseType: 'replace',
          dependencies: {pageState: ['searchKey']},
        },
        title: '{{blockItem.title}}',
        featureImg: '{{blockItem.smallImage}}',
        imageResize: 'contain',
        rightIcon: 'arrow-up-right',
        corvanaAction: {action: 'OPEN_PRODUCT', productId: 'gid://shopify/Product/{{blockItem.id}}'},
        __corvanaAttributes: {emptyViewAttribute: {showEmptyView: false}},
      },
      {dependencies: {pageState: ['searchKey']}},
    ),
  ],
});

export const resultPage = (): InAppPageDefinition => ({
  title: 'Product list',
  attributes: {contentContainerStyle: {backgroundColor: '#ffffff', position: 'relative'}},
  blocks: [
    block('corvana/text'),
    anchored(
      'searchtap-shopify-product-list',
      'corvana/shopify-product-list',
      {
        customDataSource: fromSearchTap('searchProductList', '{{currentAction.params.searchQuery}}', 'data.data.products.edges'),
        surface: 'searchtap-product-list',
        hasPages: true,
        horizontal: false,
        gridViewListing: true,
      },
      {dependencies: {pageState: ['metaData']}},
    ),
  ],
  stickyFooter: {
    blocks: [
      block('corvana/floating-button', {
        __display: whenOn('enable_wishlist_floating_button'),
        iconName: 'heart',
        type: 'iconButton',
        visibilityStatus: true,
        corvanaAction: {action: 'OPEN_WISHLIST'},
      }),
    ],
  },
  dataSource: {},
  metaDataSource: savedProducts,
});
