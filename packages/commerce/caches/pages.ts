/*
 * Answers page reads from the shared resource store, and turns to the shop only for a handle that
 * has no entry there.
 */
import {resourceStore} from '#/corvana-core/state/resource-store';
import {askShop} from '../data-source/ask';

interface ContentPage {
  id: string;
  handle: string;
  title?: string;
  body?: string;
  bodySummary?: string;
  onlineStoreUrl?: string | null;
}

const keyOf = (handle: string | undefined) => `shopify_page_${handle}`;

/** The shop's content pages by handle, kept in memory until the app ends. */
export const pagesStore = {
  async getPage(handle: string): Promise<ContentPage | null> {
    return (resourceStore.get(keyOf(handle)) as ContentPage | null) ?? pagesStore.loadPage(handle);
  },

  addPage(page: Partial<ContentPage> | null | undefined): void {
    // A null answer has no id, so nothing is stored and the next read of that handle asks the shop
    // again.
    if (page?.id) resourceStore.set(keyOf(page.handle), page);
  },

  async loadPage(handle: string): Promise<ContentPage | null> {
    const page = (await askShop<{page?: ContentPage | null}>('page', {handle}))?.page ?? null;
    pagesStore.addPage(page);
    return page;
  },
};
