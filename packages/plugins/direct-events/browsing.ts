/*
 * Reports how customers move through the shop: searches, banners, menus, icons, sorting and
 * filters. Apart from the search, each function turns its input into a sendClick call with an
 * event name, a screen and an action. Some screens are fixed, others come from the caller or from
 * the page's id.
 */
import {CATEGORY, getScreenName, HOME, send, sendClick} from './log-event';

type Banner = {bannerName?: string};

export const logSearchQuery = (term: string) => send('search', {search_term: term});

/**
 * A banner without a name is reported with an empty text, so the parameter is present in any case.
 */
export const logBannerClick = ({bannerName}: Banner) =>
  sendClick('BannerClick', HOME, 'Banner Click', {banner_name: bannerName ?? ''});

export const logNavbarClicks = ({bannerName}: Banner) =>
  sendClick('NavbarClicks', HOME, 'Navbar Clicks', {category_name: bannerName ?? ''});

export const logBestSellersCategory = ({category, action, bannerName}: Banner & {category?: string; action?: string}) =>
  sendClick('BestSellersCategory', category, action, {best_sellers_category: bannerName});

export const logHamburgerCategory = ({bannerName}: Banner) =>
  sendClick('HamburgerCategory', HOME, 'Hamburger Category Clicks', {category_name: bannerName});

export const logCartIconClick = ({pageId}: {pageId?: string}) =>
  sendClick('CartIconClick', getScreenName(pageId), 'Cart Icon Click');

export const logUserIconClick = () => sendClick('UserIconClick', HOME, 'User Icon Click');

export const logSortClick = ({label, value}: {label?: string; value?: unknown}) =>
  sendClick('SortClick', CATEGORY, 'Sort Clicks', {label, value});

export async function logFilterClick({filterItem}: {filterItem?: unknown}): Promise<void> {
  // JSON.stringify throws on circular data or a BigInt. Because the call is awaited inside the
  // try, a failed report ends in a warning and does not reach the filter screen.
  try {
    await sendClick('FilterClick', CATEGORY, 'Filter Clicks', {filter_click_item: JSON.stringify(filterItem)});
  } catch (error) {
    console.warn('The filter has no JSON text to report:', error);
  }
}

export const logSubCategoryClick = ({category, subCategoryName}: {category?: string; subCategoryName?: string}) =>
  sendClick('SubCategoryClick', category, 'SubCategory Clicks', {sub_category_name: subCategoryName});

/**
 * Shares the event name SubCategoryClick with the function above; the action and the fixed home
 * screen tell the two apart.
 */
export const logDrawerCategoryClick = ({title}: {title?: string}) =>
  sendClick('SubCategoryClick', HOME, 'Drawer Category Clicks', {sub_category_name: title});
