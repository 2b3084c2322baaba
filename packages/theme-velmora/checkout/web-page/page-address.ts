/** Which address the page loads, and whether it is one of the shop's own. Any link can name one. */
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {shopOrigins} from '#/commerce/web-view/shop-origins';
import {getOption} from '#/corvana-core/settings/build-config';
import type {Action, AppUser} from '#/corvana-core/types';
import {isOnOrigin} from '#/corvana-screens/web-view/origins';

const isFilled = (data: unknown) => Object.keys(data ?? {}).length > 0;

/** The address, or a record that holds it under `url`. */
export const pageSource = (blockData: unknown, opening: Action | undefined): unknown =>
  [blockData, opening?.params?.pageData].find(isFilled) ?? opening?.params?.url;

/** Only these learn who the customer is, and may send actions or ask for money. */
export const isTrusted = (url: string): boolean =>
  isOnOrigin(url, [...shopOrigins(), getOption('shopBackendBaseUrl'), ...getOption<string[]>('trusted_web_origins', [])]);

/** The empty text when the source names none. The pages read the phone as it stands, so it is not encoded. */
export function getUrlToLoad(source: unknown, user: AppUser | null): string {
  const url = (source as {url?: unknown} | null | undefined)?.url ?? source;
  if (typeof url !== 'string') return '';
  if (!isTrusted(url)) return url;
  return `${url}${url.includes('?') ? '&' : '?'}userId=${shopifyIdHelper(user?.id ?? '', true)}&phone=${user?.phone ?? ''}`;
}
