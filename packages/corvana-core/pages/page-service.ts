import {deviceQuery, getInAppPageBaseUrl} from '#/corvana-core/configuration/project';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {currentLanguage} from '#/corvana-core/state/language';
import type {InAppPageDefinition} from '#/corvana-core/types';
import {untilAnswered} from '#/platform/app/in-front';
import {HttpError, isOutage, request} from '#/platform/http/request';

/** A shopper who waits longer than this rather sees that the page is missing, and can load it again. */
const TIMEOUT = 30_000;

interface PageList {
  inAppPages: InAppPageDefinition[];
}

function pageAddress(pageId: string): string {
  const query = Object.entries({language: currentLanguage(), ...deviceQuery()})
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value ?? ''))}`)
    .join('&');
  return `${getInAppPageBaseUrl()}/${encodeURIComponent(pageId)}?${query}`;
}

/**
 * The service's answer counts as the page whatever its status is, so that a shop can lay out its own error page. Only a
 * page that is on screen already is not given up for an error, and a service that is down has not answered. Where the page is read
 * again by itself, only a page with blocks takes its place: nobody has asked for a message or an error page.
 */
export async function requestPage(
  pageId: string,
  {isShown, isRenewal}: {isShown: boolean; isRenewal: boolean},
): Promise<InAppPageDefinition | null | undefined> {
  const address = applyFilters('inapp-page-url', pageAddress(pageId), {pageId});
  const ask = () => request<InAppPageDefinition | null>('GET', address, {anyStatus: true, timeout: TIMEOUT});
  const {status, data} = await untilAnswered(ask);
  const isAnswer = isRenewal
    ? status < 400 && data?.blocks?.length
    : status < 400 || Array.isArray(data?.blocks) || !(isShown || isOutage(status));
  if (isAnswer && typeof data !== 'string') return data;
  throw new HttpError(`The page service answered with status ${status} and no page.`, status);
}

async function requestPageList(type: string): Promise<PageList> {
  const {data} = await request<PageList>('GET', getInAppPageBaseUrl(), {query: {type}, timeout: TIMEOUT});
  return data;
}

export const getPageTemplates = () => requestPageList('template');
export const getReusableBlocks = () => requestPageList('reusable-blocks');
