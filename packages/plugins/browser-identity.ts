/** Some shops' services answer only what looks like a script of the shop's web site. A browser drops these headers; phones send them. */
import {textOr} from '#/corvana-core/settings/readings';
import type {AnyRecord} from '#/corvana-core/types';

/**
 * Shared by both default user agents, so that they name the same version.
 */
const ENGINE = 'AppleWebKit/537.36 (KHTML, like Gecko) Chrome/120.0.0.0';

/**
 * Without a site neither Origin nor Referer is sent. The site is expected without a closing slash,
 * since Referer adds one.
 */
function fromSite(site: unknown, userAgent: string, settings: AnyRecord): Record<string, string> {
  const origin = textOr(site, undefined);
  return {
    ...(origin && {Origin: origin, Referer: `${origin}/`}),
    'Accept-Language': textOr(settings.browser_languages, 'en-GB,en-US;q=0.9,en;q=0.8'),
    'User-Agent': userAgent,
  };
}

export const asPhoneBrowser = (site: unknown, settings: AnyRecord): Record<string, string> =>
  fromSite(
    site,
    textOr(settings.phone_user_agent, `Mozilla/5.0 (Linux; Android 10; K) ${ENGINE} Mobile Safari/537.36`),
    settings,
  );

/**
 * The client hints are headers apart from the user agent: a shop that sets desktop_user_agent has
 * to set desktop_client_hint to match, while the platform stays Windows.
 */
export const asDesktopBrowser = (site: unknown, settings: AnyRecord): Record<string, string> => ({
  ...fromSite(
    site,
    textOr(settings.desktop_user_agent, `Mozilla/5.0 (Windows NT 10.0; Win64; x64) ${ENGINE} Safari/537.36`),
    settings,
  ),
  'Sec-Fetch-Dest': 'empty',
  'Sec-Fetch-Mode': 'cors',
  'Sec-Fetch-Site': 'cross-site',
  'sec-ch-ua': textOr(settings.desktop_client_hint, '"Chromium";v="120", "Not_A Brand";v="8"'),
  'sec-ch-ua-mobile': '?0',
  'sec-ch-ua-platform': '"Windows"',
});
