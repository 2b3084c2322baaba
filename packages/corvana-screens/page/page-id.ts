import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {Action} from '#/corvana-core/types';

interface Opening {
  action?: Action;
  drawerContent?: boolean;
  /** Fixed by the code that draws the screen. */
  _pageId?: string;
  /** From the route. */
  urlPageId?: string;
}

/** The page that a screen shows; without any other hint the home page. */
export function pageIdHelper({action, drawerContent, _pageId, urlPageId}: Opening): string {
  const {pageId, value} = (action?.params ?? {}) as {pageId?: string; value?: string};
  return (
    urlPageId ||
    _pageId ||
    pageId ||
    action?.pageId ||
    (action?.action === 'OPEN_INAPP_PAGE' && value) ||
    (drawerContent ? 'DrawerMenu' : applyFilters('home-page-id', 'home'))
  );
}
