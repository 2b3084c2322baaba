/*
 * Puts the store's default look into the shared registries: its pages, its block types and its
 * response filters. registerStoreTheme is the way in, and nothing is registered here until it is
 * called. It hands over the page table first, then lets registerBlocks run through the folders,
 * and ends with the filters and the swipe page.
 */
import {addFilter} from '#/corvana-core/hooks/hooks';
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import {registerAccountBlocks} from './account/blocks';
import {registerAddressBlocks} from './addresses/blocks';
import {registerCollectionBlocks} from './collection/register';
import {later} from './later-views';
import {productListAnalyticsHandler} from './list-analytics';
import {registerDrawerMenu} from './menu/register';
import {registerOrderBlocks} from './orders/register';
import {storeThemePages} from './pages/table';
import {registerProductPageBlocks} from './product-page/register';
import {registerProductSwipePage} from './product-swipe/register';
import {registerSearchPageBlocks} from './search/register';
import {registerSignInBlocks} from './sign-in/blocks';
import {registerSmallBlocks} from './small-blocks/register';
import {registerThankYouBlocks} from './thank-you/register';

/** Each folder registers its own. */
function registerBlocks(): void {
  // The view is given by its name, so this module does not import the grid itself.
  registerBlockTypes([blockType('corvana/product-grid-item', later('ProductGridBlock'))]);
  registerProductPageBlocks();
  registerOrderBlocks();
  registerThankYouBlocks();
  registerSmallBlocks();
  registerDrawerMenu();
  registerCollectionBlocks();
  registerSearchPageBlocks();
  registerSignInBlocks();
  registerAccountBlocks();
  registerAddressBlocks();
}

/** What the store looks like unless a theme of its own replaces it. No configuration switches it off. */
export function registerStoreTheme(): void {
  corvana.pages.registerPages(storeThemePages());
  registerBlocks();
  // One handler serves both the product and the collection responses, so a change to
  // productListAnalyticsHandler has to suit the two shapes.
  addFilter('shopify-custom-product-response-analytics', 'analytics-product-list', productListAnalyticsHandler);
  addFilter('shopify-custom-collection-response', 'analytics-product-list', productListAnalyticsHandler);
  registerProductSwipePage();
}
