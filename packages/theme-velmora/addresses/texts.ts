import {indianDigits} from '#/platform/input/indian-digits';
import {joinParts} from '#/platform/values';

type Part = string | null | undefined;

export const trimmed = (text: Part): string => text?.trim() ?? '';

/** A place as the screens show it, in two lines. */
export interface PlaceTexts {
  mainText: string;
  secondaryText: string;
}

const isHouseNumber = (part: string) => /^\d+[a-z]?$/i.test(part.replace(/\s/g, ''));

/** The number that the maps guess for a pin is seldom the shopper's own, so it is left out. */
export function extractMainAndSecondaryText(address: string): PlaceTexts {
  const [mainText = '', ...others] = address
    .split(',')
    .map((part) => part.trim())
    .filter((part) => !isHouseNumber(part));
  return {mainText, secondaryText: others.join(', ')};
}

/** What the forms take for an Indian number. Any other stays as it is, for the shopper to see and to replace. */
export const tenDigitsOf = (typed: string): string => indianDigits(typed) ?? typed;

export const removeCountryCode = (phone: Part): string | undefined => (phone ? tenDigitsOf(phone) : undefined);

export const formatAddressFromShopify = (address: Partial<Record<'address1' | 'city' | 'province' | 'zip' | 'country', Part>>) =>
  joinParts([address.address1, address.city, address.province, joinParts([address.zip, address.country], ' ')]);
