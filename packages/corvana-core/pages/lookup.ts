import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {corvana} from '#/corvana-core/registry/corvana';
import type {InAppPageDefinition} from '#/corvana-core/types';
import {refreshReusableBlocks, refreshTemplates} from './config-loader';
import {requestPage} from './page-service';
import {reusableBlockStoreApi, templateStoreApi} from './stored-pages';
import {workingCopy} from './working-copy';

/** Ids come from links too, so "constructor" must not find what every record inherits. */
function pageIn(pages: Record<string, InAppPageDefinition>, pageId: string): InAppPageDefinition | undefined {
  return Object.hasOwn(pages, pageId) ? pages[pageId] : undefined;
}

function templatePage(pageId: string): InAppPageDefinition | undefined {
  const withoutTemplates = getExtensionAsBoolean('app-settings', 'disable_dashboard_templates', false);
  return withoutTemplates ? undefined : pageIn(templateStoreApi().getState().templatePages, pageId);
}

const reusableBlock = (pageId: string) => pageIn(reusableBlockStoreApi().getState().reusableBlocks, pageId);

/** Of the shop's own pages those that the device keeps. */
export const storedPage = (pageId: string): InAppPageDefinition | undefined => templatePage(pageId) || reusableBlock(pageId);

/** As it is kept or registered, without the changes of the packages. */
export const pageOnDevice = (pageId: string): InAppPageDefinition | undefined =>
  storedPage(pageId) || pageIn(corvana.pages.getAllPages(), pageId);

type Found = InAppPageDefinition | undefined;

interface Lookup {
  /** An error of the service rejects, so that the page on screen can stay. */
  isShown?: boolean;
  /** The page on screen is read again by itself, which is no further visit. */
  isRenewal?: boolean;
}

/** Lets the packages put their blocks and data sources into a page. One that has to wait for something answers later. */
function completed(page: InAppPageDefinition, pageId: string, isRenewal: boolean): Found | Promise<Found> {
  const unchanged = (error: unknown) => {
    console.error(`Page "${pageId}" is shown without the changes of the plugins:`, error);
    return workingCopy(page);
  };
  try {
    const changed = applyFilters<Found | Promise<Found>>('inapp-page-data-response', workingCopy(page), {pageId, isRenewal});
    return changed instanceof Promise ? changed.catch(unchanged) : changed;
  } catch (error) {
    return unchanged(error);
  }
}

/**
 * The definition of a page: from the dashboard's templates, the reusable blocks, the pages registered in code, or else
 * from the page service. What the device has is answered at once.
 */
export function lookUpPage(pageId: string, {isShown = false, isRenewal = false}: Lookup = {}): Found | Promise<Found> {
  try {
    const page = pageOnDevice(pageId);
    if (page && !applyFilters('inapp-page-should-load-from-remote', false, {pageId})) return completed(page, pageId, isRenewal);
  } catch (error) {
    console.error(`Page "${pageId}" could not be looked up:`, error);
    return Promise.reject(error);
  }
  return requestPage(pageId, {isShown, isRenewal}).then((answer) => (answer ? completed(answer, pageId, isRenewal) : undefined));
}

export async function inAppPageById(pageId: string): Promise<Found> {
  return lookUpPage(pageId);
}

/**
 * One of the shop's own pages as it is by now. Nothing for one that is built in. Plugins put reusable blocks into any page: it waits
 * for them, too, and where they can't be read it has the earlier ones. The app's root tells of that, and asks again.
 */
export async function renewedPage(pageId: string): Promise<Found> {
  const refreshOwn = templatePage(pageId) ? refreshTemplates : reusableBlock(pageId) && refreshReusableBlocks;
  if (!refreshOwn && pageOnDevice(pageId)) return undefined;
  await Promise.all([refreshOwn?.(), refreshReusableBlocks().catch(() => undefined)]);
  return lookUpPage(pageId, {isRenewal: true});
}
