import {parseUrl} from '#/platform/values';
import type {PageState} from './types';

/** What the pages in a frame tell about themselves: where they are and what they have to say. */
export type FrameMessage =
  | {kind: 'message'; data: string; pageKey?: unknown}
  | {kind: 'page'; url: string; title: string}
  /** The shopper follows a link of an inline page, which asks before it goes there. */
  | {kind: 'link'; url: string; pageKey?: unknown};

const isText = (value: unknown): value is string => typeof value === 'string';

/** `origin` is the sender as the browser knows it; an address that a page claims counts only when it lies there. */
export function readFrameMessage(sent: unknown, origin: string): FrameMessage | undefined {
  const {webView, data, pageKey, url, title} = (sent ?? {}) as Record<string, unknown>;
  if (webView === 'message' && isText(data)) return {kind: 'message', data, ...(pageKey !== undefined && {pageKey})};
  if (webView === 'link' && isText(url) && /^https?:/i.test(url)) return {kind: 'link', url, pageKey};
  if (webView !== 'page' || !isText(url) || !/^https?:/i.test(url) || parseUrl(url)?.origin !== origin) return undefined;
  return {kind: 'page', url, title: isText(title) ? title : ''};
}

/**
 * The pages that a frame has shown, the current one last. The browser tells nobody about steps inside a frame, so a page
 * that equals the one before the last is taken for a step back.
 */
export function visit(pages: string[], url: string): string[] {
  if (url === pages.at(-1)) return pages;
  return url === pages.at(-2) ? pages.slice(0, -1) : [...pages, url];
}

export const pageState = (pages: string[], title: string): PageState => ({
  url: pages.at(-1) ?? '',
  title,
  canGoBack: pages.length > 1,
  canGoForward: false,
});
