import type {InAppPageDefinition} from '#/corvana-core/types';
import {debounce} from '#/platform/time';
import {trackBoth} from './track';

/** They have events of their own. */
const UNTRACKED_PAGES = ['home', 'cartPageCheckout', 'productDetail', 'productList', 'tabHome'];

/** Of pages that load in quick succession the shopper sees only the last. */
const trackScreen = debounce(
  (title: string | undefined, pageId: string) => trackBoth('screen_view', {title: title || 'Unknown Page', page_id: pageId}),
  500,
);

export function trackLoadedPage(page: InAppPageDefinition | undefined, pageId: string): void {
  if (page && 'title' in page && page.title !== 'All Page' && !UNTRACKED_PAGES.includes(pageId)) trackScreen(page.title, pageId);
}
