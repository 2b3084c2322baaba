/** The settings that tiles, the product page, the cart and the menu ask for through filters. */
import {addFilter} from '#/corvana-core/hooks/hooks';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import type {AnyRecord, Block} from '#/corvana-core/types';

/**
 * The last value of each row applies when the setting is missing, empty or otherwise falsy. The
 * setting names must match the stored ones exactly, and their spelling is not uniform: one has
 * underscores.
 */
const looks: [filter: string, setting: string, usual: string | false][] = [
  ['product-list-type', 'productListDesign', 'type-1'],
  ['product-grid-cta-button', 'productGridCtaButton', 'none'],
  ['product-grid-cta-button-color', 'productGridCtaButtonColor', '#000000'],
  ['product-grid-cta-button-text-color', 'productGridCtaButtonTextColor', '#ffffff'],
  ['zoomable-image-background-color', 'zoomableImageBackgroundColor', '#000000'],
  ['show-product-vendor-name-in-product-list', 'showProductVendorNameInProductList', false],
  ['disable_plp_variation_display', 'disable_plp_variation_display', false],
  ['show-product-options-in-stacked-style', 'showProductOptionsInStackedStyle', false],
];

/**
 * Adds the filters for one settings object. The title's switch is worked out once, here, while the
 * looks are read from the object each time a filter runs.
 */
export function addLookFilters(settings: AnyRecord): void {
  // The setting says when to hide, the filter answers whether to show, hence the negation.
  const showsScriptTitle = !isLooselyTrue(settings.hide_title_from_cart_shopify_script);
  addFilter('condition-for-script-title-showing-in-cart', 'custom-shopify-type', () => showsScriptTitle);
  for (const [filter, setting, usual] of looks) addFilter(filter, 'custom-shopify-type', () => settings[setting] || usual);
  addFilter('nav-menu-type', 'custom-nav-menu-type', () => settings.navMenuTypeDesign || 'type-1');
}

export function addCustomHomeTab({show_custom_home_page: isWanted, custom_home_page_id}: AnyRecord): void {
  // Strictly the text '1' or the value true: the number 1 and the text 'true' leave the home tab
  // as it is.
  if (isWanted !== '1' && isWanted !== true) return;
  addFilter('home-tab-blocks', 'custom-tab-home', (tabs: Block[]) => {
    // In place: the tab bar goes on with the list that it has handed over.
    const [home] = tabs;
    // The other attributes are kept, and only `pageId` is replaced. An empty list of tabs is
    // handed back unchanged.
    if (home) home.attributes = {...home.attributes, pageId: custom_home_page_id};
    return tabs;
  });
}
