/** Finding a product and looking at it. */
import {anchored, block, FULL_SCREEN, ON_WHITE, type Pages, shopIcons, slot, whenOn} from '#/commerce/pages/parts';
import type {InAppPageDefinition} from '#/corvana-core/types';
import {own} from './layouts';

const recommendation = (setting: string, title: string, place: string) =>
  anchored('widget-description', 'shopify/product-recommendation', {
    __display: `{{themeSettings.${setting} == 1}}`,
    title,
    dataSourceParams: {productID: '{{ blockData.node.id }}', slot: place, surface: 'PRODUCT'},
  });

const productDetail = (): InAppPageDefinition => ({
  title: '',
  toolBarItems: shopIcons(),
  attributes: {loadingLayout: 'product', insideSafeAreaView: true, ...FULL_SCREEN},
  blocks: [
    block('corvana/shopify-variation-listner'),
    own('use-metafields'),
    own('product-header'),
    own('pdp-product-images-v2', {displayWishlist: true, displayShareButton: true}),
    slot('slot-after-product-data'),
    slot('slot-before-product-counter'),
    own('variants-and-coupons-with-edd'),
    slot('slot-before-variation'),
    own('product-size-note'),
    own('prescription-pdp-v2'),
    slot('slot-before-description'),
    own('how-to-measure', {
      __display: '{{blockItem.node.custom_video_highlight ? true : false}}',
      title: 'How to Measure',
      icon: 'chevron-down',
      activeIcon: 'chevron-up',
    }),
    slot('slot-before-description'),
    own('product-details'),
    own('rec-scroller', {widget: 0}),
    slot('slot-before-description'),
    slot('slot-before-description'),
    own('multiple-view-more-options'),
    own('product-description'),
    own('product-manufacturer-details'),
    own('product-reviews'),
    own('rec-scroller', {widget: 1}),
    own('rec-scroller', {widget: 2}),
    recommendation('newpdprecommendation1', 'Frequently purchased together', 'product-findify-rec-3'),
    recommendation('newpdprecommendation2', 'You might also like', 'product-findify-rec-5'),
  ],
  stickyFooter: {
    blocks: [own('one-rupee-store', {pageName: 'pdp'}), block('corvana/shopify-product-pbp-buttons', {fixedFooter: '1'})],
  },
});

const barButton = {activeColor: '#EF6C00', bgColor: '#ffffff', textColor: '#000000', outline: '#EBEAEA'};

/** Has no data source: its grid reads the products itself. */
const productList = (): InAppPageDefinition => ({
  _id: 'productList',
  title: '',
  renderType: 'normal',
  toolBarItems: shopIcons(),
  attributes: {insideSafeAreaView: true, ...ON_WHITE},
  blocks: [
    own('enter-pincode-block'),
    own('icici-banner-pdp'),
    block('corvana/search-head', {__display: '{{ checkIfTrueFalse(blockItem.searchResult) }}', viewSingle: true}),
    anchored(
      'product-list',
      'velmora/shopify-product-list',
      {__experimentalParse: true},
      {isValid: true, surface: 'collection-page'},
    ),
  ],
  stickyFooter: {
    blocks: [
      own('one-rupee-store', {pageName: 'product-list'}),
      block('shopify/collection-sort-filter', {
        shouldRunDataSourceByDefault: true,
        sortButtonStyle: barButton,
        filterButtonStyle: barButton,
      }),
      block('corvana/floating-button', {
        shouldRunDataSourceByDefault: true,
        __display: whenOn('enable_wishlist_floating_button'),
        iconName: 'heart',
        type: 'iconButton',
        visibilityStatus: true,
        aboveFooter: true,
        corvanaAction: {action: 'OPEN_WISHLIST'},
      }),
    ],
  },
});

export const searchPage = (): InAppPageDefinition => ({
  title: 'Search',
  attributes: {backgroundColor: '#fff', headerShown: false},
  stickyHeader: {blocks: [block('shopify/search-block', {headerShown: false})]},
  blocks: [
    block(
      'shopify/search-terms',
      {rightIcon: 'arrow-up-right', headerShown: false, viewSingle: true},
      {dependencies: {pageState: ['searchKey']}},
    ),
    block('corvana/recent-search-wrapper', {headerShown: false}),
    block('corvana/trending-search', {headerShown: false}),
  ],
});

export const shoppingPages = (): Pages => ({
  productDetail: productDetail(),
  productList: productList(),
  searchPage: searchPage(),
  PetHealthReport: {
    attributes: {headerShown: true, rootContainerStyle: {flex: 1}, contentContainerStyle: {flex: 1}},
    blocks: [own('pet-health-report')],
  },
});
