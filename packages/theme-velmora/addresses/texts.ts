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

/** A number that is pasted, or filled in by the phone, has blanks in it, and a "0" or the country's code before it. */
export const tenDigitsOf = (typed: string): string => /^(?:0|(?:00)?91)?(\d{10})$/.exec(typed.replace(/\D/g, ''))?.[1] ?? typed;

export const removeCountryCode = (phone: Part): string | undefined => phone?.replace(/^\+\d{2}/, '');

export const formatAddressFromShopify = (address: Partial<Record<'address1' | 'city' | 'province' | 'zip' | 'country', Part>>) =>
  joinParts([address.address1, address.city, address.province, joinParts([address.zip, address.country], ' ')]);
