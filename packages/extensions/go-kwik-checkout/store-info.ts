/** What the provider's page learns of shop and cart; it finds all of it in its own address. */
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {analytics} from '#/corvana-core/analytics/analytics';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {isSignedIn} from '#/corvana-core/state/user';
import type {AnyRecord} from '#/corvana-core/types';
import {osName} from '#/platform/device';
import {toBase64} from '#/platform/values';
import {checkoutHost, getSettings} from './settings';
import {getUTM} from './utm';

interface StoreFacts {
  /** The global one. */
  storeId?: string;
  shopDomain: string | null;
  storefrontAccessToken?: string;
  cartId: string;
}

/**
 * Sets a value at a path and copies each level on the way, so the record passed in stays
 * unchanged. The path ['a', 'b'] with the value 1 turns {a: {c: 2}} into {a: {c: 2, b: 1}}.
 */
function withValue(record: unknown, [name = '', ...deeper]: string[], value: unknown): AnyRecord {
  // A level that is missing or holds a plain value such as a text is replaced by an empty record,
  // so the path can always be completed.
  const members = (typeof record === 'object' && record ? record : {}) as AnyRecord;
  return {...members, [name]: deeper.length > 0 ? withValue(members[name], deeper, value) : value};
}

/**
 * An empty id and a failed call both end as undefined, which JSON leaves out, so analytics cannot
 * keep the checkout from opening.
 */
async function sessionId(): Promise<string | undefined> {
  try {
    return (await analytics.getCorvanaSessionId()) || undefined;
  } catch (error) {
    console.warn('The checkout opens without a session id:', error);
    return undefined;
  }
}

/**
 * `storeId` is taken out of the facts, since it travels at the top level in its short form; the
 * remaining facts go together under `storeData`.
 */
export async function buildStoreInfo({storeId, ...storeData}: StoreFacts): Promise<AnyRecord> {
  const {environment, mid, config} = getSettings();
  let info: AnyRecord = {
    ...{type: 'merchantInfo', source: 'app', appFlow: 'true', storeData, blockExternalEvents: true, environment, mid},
    storeId: shopifyIdHelper(storeId, true) ?? null,
    tag: `mobile_app_${osName()}`,
    platform: osName(),
    sessionId: await sessionId(),
    utmParams: await getUTM(),
  };
  // A plain key from the settings only fills a gap, such as a missing `mid`. A dotted key is
  // looked up as written, so "storeData.note" is not found and is merged in beside `cartId`.
  for (const [key, value] of Object.entries(config ?? {})) if (!info[key]) info = withValue(info, key.split('.'), value);
  return info;
}

const coded = (record: object) => toBase64(JSON.stringify(record));

/** The provider reads the Base64 texts as they stand: they must not be percent-encoded. */
export function checkoutAddress(storeInfo: AnyRecord): string {
  const {user, kwikpass_core_token: coreToken} = appStorageApi().getState();
  // The token is added only for a signed-in shopper, so one left in the state after signing out
  // does not travel along.
  const token = isSignedIn(user) && coreToken ? `&gk_token=${coded({coreToken})}` : '';
  return `${checkoutHost()}/app/corvana-kwik-checkout.html?storeInfo=${coded(storeInfo)}${token}`;
}
