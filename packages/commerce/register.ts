/*
 * Adds the package to the app by calling the registering function of each of its areas.
 * registerCommerce is the way in, and registerBlocks is its step for the block types. The calls
 * pass no arguments and use no results, so their order is the only thing that ties them together
 * here. A new area needs both an import and a call.
 */
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {registerFormBlocks} from '#/corvana-ui/fields/register';
import {registerLibraryBlocks} from '#/corvana-ui/register';
import {registerCommerceActions} from './actions/register';
import {loadShopConfigAtAppLoad} from './cart/app-load';
import {registerCartPageBlocks} from './cart-page/register';
import {registerResponseFilters} from './catalogue/response-filters';
import {registerCheckout} from './checkout/register';
import {registerContentBlocks} from './content/register';
import {registerCouponBlocks} from './coupons/register';
import {registerCustomerBlocks} from './customer/register';
import {followTokens} from './customer/same-customer';
import {followSignOuts} from './customer/sign-out';
import {ShopifyAccessTokenChecker} from './customer/token-checker';
import {registerShopifyDataSource} from './data-source/register';
import {registerFilterBlocks} from './filters/register';
import {registerGridPictures} from './images/grid-pictures';
import {registerShopLinks} from './links/register';
import {followOrders} from './orders/after-order';
import {registerOrderBlocks} from './orders/register';
import {registerSmallBlocks} from './pages/blocks/register';
import {registerPages} from './pages/register';
import {registerProductBlocks} from './product/register';
import {registerProductLists} from './product-lists/register';
import {registerProductWrappers} from './product-wrappers/register';
import {registerReviewBlocks} from './reviews/register';
import {registerSearchBlocks} from './search/register';
import {registerTemplateHelpers} from './template-helpers/helpers';
import {offerArabicTexts} from './texts/arabic';
import {registerWebViewBlock} from './web-view/register';

/**
 * The general library and form blocks come first. By the rule stated at registerCommerce, a shop
 * block of the same name may then take their place, which the reverse order would turn round.
 */
function registerBlocks(): void {
  registerLibraryBlocks();
  registerFormBlocks();
  registerWebViewBlock();
  registerCartPageBlocks();
  registerCouponBlocks();
  registerCustomerBlocks();
  registerOrderBlocks();
  registerProductBlocks();
  registerProductLists();
  registerProductWrappers();
  registerFilterBlocks();
  registerSearchBlocks();
  registerReviewBlocks();
  registerContentBlocks();
  registerSmallBlocks();
  // Entered directly, as a list of one, next to the areas that bring their own registering
  // function.
  registerBlockTypes([blockType('corvana/shopify-access-token-checker', () => ShopifyAccessTokenChecker)]);
}

/** All that the package adds to the app, in the order in which later entries may replace earlier ones. */
export function registerCommerce(): void {
  // No call is awaited, so this runs straight through. If one call throws, those after it do not
  // run and their areas are absent from the app.
  offerArabicTexts();
  registerBlocks();
  loadShopConfigAtAppLoad();
  registerTemplateHelpers();
  registerShopifyDataSource();
  registerResponseFilters();
  registerGridPictures();
  registerCommerceActions();
  registerShopLinks();
  followTokens();
  followSignOuts();
  followOrders();
  registerCheckout();
  // Stands last, so by the same rule what it enters may replace entries of the calls above.
  registerPages();
}
