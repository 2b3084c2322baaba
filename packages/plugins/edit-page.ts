import {addFilter} from '#/corvana-core/hooks/hooks';
import type {InAppPageDefinition} from '#/corvana-core/types';

/** Has a page edited in place each time that it is loaded. */
export function editPage(
  pageId: string,
  namespace: string,
  edit: (page: InAppPageDefinition) => unknown,
  priority?: number,
): void {
  addFilter(
    'inapp-page-data-response',
    namespace,
    (page: InAppPageDefinition, loaded: {pageId?: string}) => {
      if (loaded.pageId === pageId) edit(page);
      return page;
    },
    priority,
  );
}
