/** Forms on Calvetto's web site set up a garment. Their fields become the properties of the line that is bought. */
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {textOr} from '#/corvana-core/settings/readings';
import {getUser, isSignedIn} from '#/corvana-core/state/user';
import {calvettoSettings} from '../settings';

export interface Garment {
  onlineStoreUrl?: string | null;
  handle?: string;
  vendor?: string;
  productType?: string;
  global_meta_custom_attributes?: {value?: string} | null;
}

export const garmentOf = (edge: unknown): Garment | undefined => (edge as {node?: Garment} | null | undefined)?.node;

export type Field = {name?: unknown; value?: unknown} | null;

const PREFIX = 'properties[';

export function getProductProperties(fields: Field[]): Record<string, string> {
  return Object.fromEntries(
    fields.flatMap((field) =>
      typeof field?.name === 'string' && field.name.startsWith(PREFIX)
        ? [[field.name.slice(PREFIX.length).replace(']', ''), String(field.value ?? '')]]
        : [],
    ),
  );
}

/** Pages and metafields hold what they like: what is no JSON is nothing. */
export function readJson(text: string | undefined): unknown {
  try {
    return JSON.parse(text ?? '');
  } catch {
    return undefined;
  }
}

/** The first value of each design attribute, which holds until the shopper has chosen. */
export function defaultDesign(text: string | undefined, {vendor, productType}: Garment): Field[] | undefined {
  const given = (readJson(text) as {designAttributes?: unknown} | null | undefined)?.designAttributes;
  if (!Array.isArray(given)) return undefined;
  const attributes = (given as ({attributeName?: string; values?: unknown} | null)[])
    .filter((one) => vendor !== 'Tessaly' || one?.attributeName !== 'Fabric Care')
    .map((one) => ({...one, values: Array.isArray(one?.values) ? one.values.slice(0, 1) : []}));
  return [
    {name: 'properties[_attributes]', value: JSON.stringify({attributes})},
    {name: 'properties[_product_type]', value: productType},
  ];
}

const FORMS = {
  customiser: {view: 'picarioview', tessalyView: 'tessaly-customise'},
  sizing: {view: 'appview', tessalyView: 'tessaly-appview'},
};

export type Form = keyof typeof FORMS;

/** The address holds the customer's token: it must not reach a log. */
export function getBookingUrl(form: Form, {onlineStoreUrl, handle = '', vendor}: Garment): string {
  const settings = calvettoSettings();
  const user = getUser();
  const customer = form === 'sizing' ? {customerId: shopifyIdHelper(user?.id, true), email: user?.email} : {};
  const query = [
    ['preview_theme_id', settings[onlineStoreUrl ? `${form}_theme_id` : `${form}_fallback_theme_id`]],
    ['view', FORMS[form].view],
    ...(isSignedIn(user) ? Object.entries({accessToken: user.accessToken, ...customer}) : []),
    ...(vendor === 'Tessaly' ? [['view', FORMS[form].tessalyView]] : []),
  ];
  const base = onlineStoreUrl || `${textOr(settings.storefront_url, '')}/products/${encodeURIComponent(handle)}`;
  return `${base}/?${query.map(([key, value]) => `${key}=${encodeURIComponent(String(value ?? ''))}`).join('&')}`;
}
