import {parseUrl} from '#/platform/values';
import {INLINE_URL, type WebViewSource} from './types';

/** Each system calls the page that it has made of a text by another address. */
const isInline = (url: string) => /^(about|data):/i.test(url);

/** Empty for pages that cannot be told, such as those that a site has made up. */
function siteOf(url: string): string {
  if (isInline(url)) return INLINE_URL;
  return (/^https?:/i.test(url) && parseUrl(url)?.origin) || '';
}

/**
 * Whose page asks for the next one: phones don't say. They tell an address before its page has come, which may never happen, so
 * one that was asked for counts only together with the page before it.
 */
export function followAskers(source: WebViewSource) {
  const first = 'uri' in source ? siteOf(source.uri) : INLINE_URL;
  let front = first;
  /** What was asked for and has not come, in this order; nothing for a step back. */
  let awaited: (string | undefined)[] = [first];
  return {
    /** All that may stand in the view. */
    get: (): string[] => [...new Set([front, ...awaited.map((site) => site ?? '')])],
    /** No page can lead to a text, and an empty one has nothing to ask for. */
    asked(url: string) {
      if (!isInline(url)) awaited.push(siteOf(url));
    },
    wentBack: () => void awaited.push(undefined),
    /**
     * Phones can be late with it: what was asked for since is still awaited. True when the view is back at the text that it was
     * opened with, or at an empty page.
     */
    came(url: string): boolean {
      const site = siteOf(url);
      const isBack = first === INLINE_URL && site === first && front !== first;
      awaited = awaited.slice(awaited.findIndex((expected) => expected === undefined || expected === site) + 1);
      front = site;
      return isBack;
    },
  };
}
