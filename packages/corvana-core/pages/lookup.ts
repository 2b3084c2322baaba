import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {corvana} from '#/corvana-core/registry/corvana';
import type {InAppPageDefinition} from '#/corvana-core/types';
import {requestPage} from './page-service';
import {reusableBlockStoreApi, templateStoreApi} from './stored-pages';
import {workingCopy} from './working-copy';

/** Ids come from links too, so "constructor" must not find what every record inherits. */
function pageIn(pages: Record<string, InAppPageDefinition>, pageId: string): InAppPageDefinition | undefined {
  return Object.hasOwn(pages, pageId) ? pages[pageId] : undefined;
}

function pageOnDevice(pageId: string): InAppPageDefinition | undefined {
  const withoutTemplates = getExtensionAsBoolean('app-settings', 'disable_dashboard_templates', false);
  return (
    (withoutTemplates ? undefined : pageIn(templateStoreApi().getState().templatePages, pageId)) ||
    pageIn(reusableBlockStoreApi().getState().reusableBlocks, pageId) ||
    pageIn(corvana.pages.getAllPages(), pageId)
  );
}

/** Lets the packages put their blocks and data sources into a page. */
async function completed(page: InAppPageDefinition, pageId: string): Promise<InAppPageDefinition> {
  try {
    return await applyFilters('inapp-page-data-response', workingCopy(page), {pageId});
  } catch (error) {
    console.error(`Page "${pageId}" is shown without the changes of the plugins:`, error);
    return workingCopy(page);
  }
}

/**
 * The definition of a page: from the dashboard's templates, the reusable blocks, the pages registered in code, or else
 * from the page service. With `isShown`, an error of the service rejects, so that the page on screen can stay.
 */
export async function inAppPageById(
  pageId: string,
  {isShown = false}: {isShown?: boolean} = {},
): Promise<InAppPageDefinition | undefined> {
  let page: InAppPageDefinition | null | undefined = pageOnDevice(pageId);
  if (!page || applyFilters('inapp-page-should-load-from-remote', false, {pageId})) {
    page = await requestPage(pageId, {isShown});
  }
  return page ? completed(page, pageId) : undefined;
}
