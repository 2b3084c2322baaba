/** From the cart to the paid order. */
import {anchored, block, FILL, FULL_SCREEN, type Pages, whenOn} from '#/commerce/pages/parts';
import type {AnyRecord, InAppPageDefinition} from '#/corvana-core/types';
import {own, pageOf, WHOLE_SCREEN} from './layouts';

const recommendation = (setting: string, title: string, asked: AnyRecord) =>
  anchored('widget-description', 'shopify/product-recommendation', {
    __display: `{{themeSettings.${setting} == 1}}`,
    isInsideCartPage: true,
    title,
    dataSourceParams: {...asked, surface: 'CART'},
  });

const cartPage = (): InAppPageDefinition => ({
  title: 'Cart',
  attributes: {
    loadingLayout: 'product',
    insideSafeAreaView: true,
    showLoadingTillData: true,
    reloadOnFocus: true,
    rootContainerStyle: FILL,
    contentContainerStyle: {flex: 1, marginHorizontal: 16},
  },
  stickyHeader: {
    blocks: [
      block('corvana/cart-address-summary', {__display: '{{shouldShowCartAddressSummary()}}'}),
      own('cart-address-summary-v2', {__display: '{{shouldShowCartAddressSummaryV2()}}'}),
    ],
  },
  blocks: [
    own('out-of-stock-card'),
    own('deliveries-count-card'),
    block('shopify/cart-line-items'),
    own('missed-something'),
    own('prescription-card'),
    own('icici-banner'),
    own('free-gift-v2'),
    block('corvana/free-gift'),
    block('shopify/apply-coupon', {blockdata: '{{blockItem}}'}),
    block('corvana/summary-table'),
    own('last-minute-add-ons'),
    own('you-might-have-missed'),
    recommendation('newcartrecommendation1', 'Frequently purchased together', {
      lineItems: '{{ appStorageState.checkout.lineItems }}',
      slot: 'cart-findify-rec-4',
    }),
    recommendation('newcartrecommendation2', 'Popular among pet parents', {slot: 'cart-findify-rec-6'}),
  ],
  stickyFooter: {
    blocks: [
      block('shopify/apply-coupon-modal', {__display: whenOn('show_apply_coupon')}),
      block('corvana/cart-savings'),
      anchored('checkout-sumbit', 'corvana/checkout-button', {type: 'type-1', show: true, viewCartText: 'Checkout'}),
    ],
  },
});

export const buyingPages = (): Pages => ({
  cartPageCheckout: cartPage(),
  CartLoader: {attributes: {headerShown: false}, blocks: [block('corvana/cart-loader')]},
  WebViewPage: {...pageOf('web-view-page', WHOLE_SCREEN, 'Consult a vet'), toolBarItems: []},
});

const MAP_FLOW = {...WHOLE_SCREEN, reloadOnFocus: true};

export const addressPages = (): Pages => ({
  MyAccountAddress: pageOf('my-address', {reloadOnFocus: true, renderInScroll: true, ...FULL_SCREEN}, 'My Addresses'),
  addressFields: pageOf('add-new-address-form', {renderInScroll: true, ...FULL_SCREEN}),
  AddressPage: pageOf('address-page', MAP_FLOW),
  ScreenSearchAddress: pageOf('serach-address-page', {...MAP_FLOW, backgroundColor: 'white'}),
  ScreenAddAddress: pageOf('add-address-page', MAP_FLOW),
  MyAddressesNew: pageOf('address-display-new', MAP_FLOW, 'My Addresses'),
});
