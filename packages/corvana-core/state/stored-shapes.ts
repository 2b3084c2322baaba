import {isRecord} from '#/platform/values/is-record';

type Check = (stored: unknown) => boolean;

const isWritten =
  (pattern: RegExp) =>
  (stored: unknown): stored is string =>
    typeof stored === 'string' && pattern.test(stored);

/** "en", "zh-Hant", "pt-BR". Anything else would make the phone's own formats for numbers and dates throw. */
export const isLanguageTag = isWritten(/^[a-z]{2,3}(-[a-z\d]{2,8})*$/i);
const isCountryCode = isWritten(/^[A-Z]{2}$/);
const orNull =
  (check: Check): Check =>
  (stored) =>
    stored === null || check(stored);
const member = (stored: unknown, name: string) => (isRecord(stored) ? stored[name] : undefined);

/** Each entry of the list is a record that holds one under that name. */
const allHold = (list: unknown, name: string) => Array.isArray(list) && list.every((entry) => isRecord(member(entry, name)));

const isCart: Check = (cart) => allHold(member(member(cart, 'lines'), 'nodes'), 'merchandise');

/** The cart in its older shape; an empty record before there is one. */
const isCheckout: Check = (view) => isRecord(view) && (!view.lineItems || allHold(member(view.lineItems, 'edges'), 'node'));

/** What views rely on in the members that they read from the first screen on. */
export const storedShapes: Record<string, Check> = {
  user: orNull(isRecord),
  settings: isRecord,
  language: orNull(isLanguageTag),
  country: orNull(isCountryCode),
  shopifyCart: orNull(isCart),
  shopifyCartRestore: orNull(isCart),
  checkout: orNull(isCheckout),
};
