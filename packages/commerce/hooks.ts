/** The shop's hooks for themes and plugins, each under its own name and together as `hooks`. */

export {useAddress} from './addresses/book/use-address';
export {useAddressItem} from './addresses/book/use-address-item';
export {useAddressActions, useAddressList} from './addresses/book/use-address-list';
export {useAddAddress} from './addresses/form/use-add-address';
export {useAddressForm} from './addresses/form/use-address-form';
export {useAddressZone} from './addresses/form/use-address-zone';
export {useCartActions} from './cart-page/cart-actions';
export {useCartLineItem, useCurrentCart} from './cart-page/current-cart';
export {useFreeGift} from './cart-page/free-gift';
export {useCartLineItemAttributes, useLineItemAttributes} from './cart-page/line-attributes';
export {useLocalCart, useShopifyCart} from './cart-page/local-cart';
export {useOrderNote} from './cart-page/order-note';
export {useCart} from './cart-page/use-cart';
export {useCartProduct} from './cart-page/use-cart-product';
export {useMenuItems, useMetaObjectListQuery, usePage} from './content/hooks';
export {useBackHandler, useResetInAppPage} from './content/screen-hooks';
export {useDeliveryInfoByPincode} from './content/use-delivery-info';
export {useSizeChart} from './content/use-size-chart';
export {useCountry} from './countries/market-country';
export {useCouponItem} from './coupons/use-coupon-item';
export {useDiscount} from './coupons/use-discount';
export {useUserProfileV2} from './customer/profile/use-profile-form';
export {useUserProfile} from './customer/profile/use-user-profile';
export {useCurrentUser} from './customer/use-current-user';
export {useShopifyAccessToken, useShopifyUser, useUser} from './customer/use-user';
export {useCollectionSortActions, useFilterModal, useSortModal} from './filters/modals';
export {useCollectionFilterActions, useProductFilterActions, useProductFilters, useQuickFilters} from './filters/quick-filters';
export {useIsAnySortSelected, useProductSort, useSortValue} from './filters/sort';
export {useFilterOptions, useIsAnyFilterSelected, useSelectedFilterItem, useSelectedFiltersCount} from './filters/store';
export {useCollectionFilter} from './filters/use-collection-filter';
export {useNavigationActions} from './navigation/use-navigation-actions';
export {useFulfillments, useFullfillmentStatus} from './orders/fulfillment';
export {useOrderItem} from './orders/use-order-item';
export {useOrderLineItem} from './orders/use-order-line-item';
export {useOrders} from './orders/use-orders';
export {useProductImages} from './product/gallery/use-product-images';
export {useProductOptions} from './product/options/use-product-options';
export {useShopifyProductVariants} from './product/options/use-product-variants';
export {useProductVariations} from './product/options/use-product-variations';
export {useAppPrice} from './product/prices/app-price';
export {useShopifyProduct, useShopifyProductV2} from './product/prices/card-prices';
export {useProductCartQuantity, useProductQuantity} from './product/purchase/cart-quantity';
export {useProductDetail} from './product/purchase/use-product-detail';
export {useProductDetailV2} from './product/purchase/use-product-detail-v2';
export {
  useCollection,
  useCollectionListV2,
  useFlashListLayoutConfig,
  usePageHeader,
  useProductList,
} from './product-lists/page-list';
export {useProducts} from './product-lists/use-products';
export {useProductReviewSummary, useReviewListItem, useReviewSummary, useReviewsList} from './reviews/reading';
export {useAddReview} from './reviews/use-add-review';
export {useRecentSearch} from './search/recent-searches';
export {usePredictiveSearch, useSearchQuery, useSearchResult} from './search/suggestions';
export {useSearch, useSearchSuggest} from './search/use-search';
export {useStoreDetails} from './shop/shop-config';
export {useAccountDetailUpdateV2} from './sign-in/forms/use-account-details-form';
export {useForgotPassword} from './sign-in/forms/use-forgot-password';
export {useLogin} from './sign-in/forms/use-login';
export {useRegister} from './sign-in/forms/use-register';
export {useAccountDetailUpdate} from './sign-in/one-time-code/account-details';
export {useEmailOtpLogin} from './sign-in/one-time-code/use-email-otp-login';
export {useOtpLogin} from './sign-in/one-time-code/use-otp-login';
export {useProductListItem} from './tile/use-product-list-item';
export {useProductWishList} from './wishlist/use-product-wishlist';
