/**
 * The public names of the commerce package, for themes and plugins that a shop builds into the app: remote bundles cannot ask for
 * them. What only they use is in no build of this app.
 */

export {styles} from '#/corvana-ui/theme/tokens';
export * from '#/platform/safe-area';
export {AddressModalContent} from './addresses/book/address-chooser';
export {fetchUser} from './caches/fetch-user';
export {pagesStore} from './caches/pages';
export {productsStore} from './caches/products';
export {checkShopifyCartValidity, migrateCheckoutToCart} from './cart/app-load';
export * from './cart/documents/buyer-identity';
export * from './cart/documents/create';
export * from './cart/documents/current';
export * from './cart/documents/delivery-addresses';
export * from './cart/documents/discount-codes';
export {
  CartErrorFragmentDoc,
  CartProductVariantFragmentFragmentDoc,
  CartResponseFragmentDoc,
  SimpleProductFragmentFragmentDoc,
  SimpleProductVariantFragmentFragmentDoc,
} from './cart/documents/fragments';
export * from './cart/documents/lines';
export {CartManageDocument, useCartManageMutation} from './cart/documents/manage';
export {convertCartLineItemsToLegacyLineItems, shopifyCartToLegacyCart} from './cart/legacy-cart';
export {clearCart, getCart} from './cart/stored-cart';
export {getCartSum, hasVariantInCart} from './cart-changes/helpers';
export {setCheckoutId} from './cart-page/adopt-checkout';
export {convertFilterParams} from './catalogue/applied-filters';
export {registerMetaObjectQuery} from './catalogue/metaobjects';
export {getCartParams, multipleProductParams, singleProductContext, singleProductParams} from './catalogue/product-analytics';
export {trackAddToCartWithoutData, trackProductViewedWithoutData} from './catalogue/unloaded-products';
export {syncCartFromId} from './checkout/options';
export {createQueryStore, ShopifyQueryStateProvider, useShopifyQueryState, useShopifyQueryStateApi} from './content/query-store';
export {countries, getShipsToCountries} from './countries/countries';
export {logoutUserLocally} from './customer/sign-out';
export {
  addFieldsToCartLineItem,
  addFieldsToCollection,
  addFieldsToOrderItem,
  addFieldsToOrderProductLineItem,
  addFieldsToProduct,
  addMetafieldsToProduct,
  addMetafieldsToProductDescription,
  addMetafieldsToVariant,
  fieldsHelper,
  metafieldsHelper,
} from './data-source/extra-fields';
export {FragmentRegistry} from './data-source/fragments';
export {ShopifyFilterProviderWrapper} from './filters/provider';
export * from './hooks';
export * as hooks from './hooks';
export {imageResize, imageResize as shopifyCdnImageResizeHelper, imageResizeHelper} from './images/resize';
export {regexCollection, regexProduct} from './links/shop-links';
export {getActionFromURL} from './links/url-to-action';
export {currencyHelper, stripHtmlTags} from './money/price';
export {NavigationAction} from './navigation/navigation-action';
export {ShopifyPages} from './navigation/page-ids';
export {ShopifyNavigation} from './navigation/shopify-navigation';
export {OrderList} from './orders/order-list';
export {customStyles} from './pages/shopping/custom-styles';
export {allPages, initialPages} from './pages/table';
export {ToolBarIcons} from './pages/toolbar-icons';
export {ProductBadge} from './product/badges/product-badge';
export {variationConvertor} from './product/options/variation-options';
export {SlotBlock} from './product/slot-block';
export {ProductList} from './product-lists/product-list';
export {ShopifyDataSourceConfig} from './product-lists/queries';
export {isCartApiEnabled, isShopifyCheckoutSheetEnabled} from './settings/switches';
export {extractDomainFromUrl, getMyShopifyDomainName, getShopifyConfig} from './shop/domains';
export {shopifyIdHelper} from './shop/ids';
export {getStoreDomain, shopConfig} from './shop/shop-config';
export * from './storefront/operations/collection-products';
export * from './storefront/operations/countries';
export * from './storefront/operations/current-customer';
export * from './storefront/operations/enumerations';
export {runCachedMutation, runCachedQuery, shopifyGqlRequestFetcher} from './storefront/request';
export {renderRichText, richToHTML} from './template-helpers/rich-text';
export {getWishlistProductIds, useWishlistProductIds, useWishlistStore, wishlistStoreApi} from './wishlist/store';
export {useVariantWishlist} from './wishlist/use-variant-wishlist';
export {useWishlistProducts} from './wishlist/use-wishlist-products';
export {
  getVariantWishlistProductIdForVariant,
  getVariantWishlistVariantIdsForProduct,
  isVariantSaved,
  useVariantWishlistProductIds,
  useVariantWishlistStore,
  useVariantWishlistVariantIds,
  variantWishlistStoreApi,
} from './wishlist/variant-store';
