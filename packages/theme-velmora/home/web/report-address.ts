/*
 * Chooses the address and title of the health report from block data, page data, params and
 * settings, in that order. An address counts only if it is http or https and on an origin of the
 * shop or of the configured address; otherwise the usual one is taken.
 */
import {onShopSite, shopOrigins} from '#/commerce/web-view/shop-origins';
import type {AnyRecord} from '#/corvana-core/types';
import {recordOf, textOf} from '#/corvana-screens/core-blocks/attributes';
import {isOnOrigin} from '#/corvana-screens/web-view/origins';
import {getSettings} from '../../settings/settings';

type Wanted = {url?: unknown; title?: unknown};

/**
 * Throws on broken JSON, so both callers wrap it in a `try`.
 */
const recordIn = (given: unknown) => recordOf<Wanted>(typeof given === 'string' && given ? JSON.parse(given) : given);

/**
 * Catches its own error, so broken page data still leaves the params a chance.
 */
function pageDataOf(params: AnyRecord): Wanted | undefined {
  try {
    const record = recordIn(params.pageData);
    return record?.url ? record : undefined;
  } catch (error) {
    console.error('Error parsing pageData:', error);
    return undefined;
  }
}

/** Any link can name an address, and the page gets the customer's e-mail and may run actions: it has to be the shop's own. */
const isTrusted = (url: string | undefined, configured: string | undefined): url is string =>
  url !== undefined && /^https?:\/\//i.test(url) && isOnOrigin(url, [...shopOrigins(), configured]);

export function reportAddress(blockData: unknown, params: AnyRecord = {}): {url: string; title?: string} {
  const configured = getSettings().PetHealthReportUrl;
  const usual = configured || onShopSite('/pages/pet-health-report');
  try {
    const ofBlock = recordIn(blockData);
    // Block data without an address still serves for its title: `{title: 'A'}` with an address in
    // the params gives that address under the title A.
    const chosen = ofBlock?.url ? ofBlock : (pageDataOf(params) ?? ofBlock);
    const url = textOf(chosen?.url) ?? textOf(params.url);
    return {url: isTrusted(url, configured) ? url : usual, title: textOf(chosen?.title) ?? textOf(params.title)};
  } catch (error) {
    console.error('Error in PET_HEALTH_REPORT_URL:', error);
    return {url: usual};
  }
}
