/** What the app does when somebody follows an address of the shop. */

import {analytics} from '#/corvana-core/analytics/analytics';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getExtensionConfig} from '#/corvana-core/plugins/settings';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import type {Action} from '#/corvana-core/types';
import {isOnOrigin} from '#/corvana-screens/web-view/origins';
import {parseUrl} from '#/platform/values';
import {shopOrigins} from '../web-view/shop-origins';
import {extractPathname, fetchShopifyRedirects, redirected} from './redirects';
import {onShop} from './relative';
import {plainText, shopAction} from './shop-links';

interface Options {
  /** The shop's own address, which asks for nothing. */
  shopifyURL?: string;
  /** A page in a web view goes on loading what the app has no screen for. */
  isWebView?: boolean;
}

const CAMPAIGN_KEYS = ['utm_source', 'utm_medium', 'utm_campaign', 'utm_id', 'utm_term', 'utm_content'];

/** What comes along when a link is copied, as it stands there or encoded. */
const PASTED_END = /(?:\s|%(?:20|0[9ad]|c2%a0))+$/i;

const isWebAddress = (address: string) => /^https?:$/.test(parseUrl(address)?.protocol ?? '');

async function redirectOf(url: string): Promise<string | undefined> {
  if (!isLooselyTrue(getExtensionConfig('deep-linking', 'activate_shopify_redirects', false))) return undefined;
  try {
    const path = extractPathname(url);
    return path && (await fetchShopifyRedirects(path));
  } catch (error) {
    console.error('something went wrong', error);
    return undefined;
  }
}

async function reportCampaign(url: string): Promise<void> {
  try {
    const query = new URLSearchParams(/\?(.*)/.exec(url)?.[1]);
    const keys = await applyFilters<string[] | Promise<string[]>>('corvana-deeplink-utm-keys', [...CAMPAIGN_KEYS]);
    const found = keys.map((key) => [key, query.get(key)]).filter(([, value]) => value);
    analytics.trackSystemEvents('campaign_details', Object.fromEntries(found));
  } catch (error) {
    console.error('Error extracting UTM parameters:', error);
  }
}

/** Nothing where the app has no answer. The action is for the caller to run. */
export async function getActionFromURL(
  given: string | null | undefined,
  {shopifyURL, isWebView = false}: Options = {},
): Promise<Action | undefined> {
  if (!given) return undefined;
  const address = onShop(given.trim().replace(PASTED_END, ''));
  const plain = plainText(address);
  const target = await redirectOf(plain);
  const url = target ? redirected(plain, plainText(target)) : plain;
  reportCampaign(url);
  const ask = async (filter: string) => (await applyFilters<unknown>(filter, false, {url})) as Action | false | undefined;

  const claimed = await ask('deeplink-url-custom-action');
  if (claimed) return claimed;
  if (url === shopifyURL || parseUrl(url)?.pathname === '/') return {action: 'NO_ACTION'};
  const found = shopAction(url) || (await ask('deeplink-url-fallback-action'));
  if (found) return found;
  if (isWebView || !isWebAddress(url)) return undefined;

  // Decoded, a query would mean something else, and a signed link would no longer hold.
  const asItCame = isWebAddress(address) ? address : plain;
  const opened = target ? redirected(asItCame, target) : asItCame;
  return {action: 'OPEN_WEBVIEW', url: opened, ...(!isOnOrigin(opened, [shopifyURL, ...shopOrigins()]) && {withoutBridge: true})};
}
