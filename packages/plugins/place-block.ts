/** The places at which extensions put their block into a page, as their settings name them. */
import {addFilter} from '#/corvana-core/hooks/hooks';
import {insertBlock} from '#/corvana-core/pages/edit-blocks';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {asList} from '#/corvana-core/templates/values';
import type {Block, InAppPageDefinition} from '#/corvana-core/types';

/** A block that reads nothing from its page. */
export const plainBlock = (name: string, clientId = name): Block => ({name, clientId, attributes: {}});

/** Behind the block with the index `position`. A position of 0 counts as none. */
export function insertBehind({blocks}: InAppPageDefinition, position: unknown, usual: number, block: Block): void {
  if (blocks) insertBlock(blocks, {at: (wholeNumber(position) || usual) + 1}, block);
}

interface StickyPlace {
  /** As the editor lists chosen pages: each entry's `value` is a page id. */
  pages: unknown;
  area: 'stickyHeader' | 'stickyFooter';
}

/** First in that area of each chosen page. A page without the area stays as it is. */
export function addToStickyArea(namespace: string, {pages, area}: StickyPlace, block: Block): void {
  const pageIds = asList<{value?: string} | null>(pages).map((page) => page?.value);
  addFilter('inapp-page-data-response', namespace, (page: InAppPageDefinition, {pageId}: {pageId?: string}) => {
    const blocks = pageId && pageIds.includes(pageId) ? page[area]?.blocks : undefined;
    if (blocks) insertBlock(blocks, {at: 0}, {...block});
    return page;
  });
}
