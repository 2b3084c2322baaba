/*
 * Translates between codes and names of countries and provinces, checks postal codes and sets
 * addresses as text. The lookups read one table, so a country added there is also shipped to,
 * found by name and checked. Searches for a code give undefined on a miss, while those for a name
 * hand the code back.
 */
import type {Address} from '../types';

/** The countries that the shop ships to, with the names and codes of their parts. */
const countries: Record<string, {name: string; zip?: RegExp; provinces: Record<string, string>}> = {
  IN: {
    name: 'India',
    zip: /^[1-9]\d{2} ?\d{3}$/,
    provinces: {
      AN: 'Andaman and Nicobar Islands',
      AP: 'Andhra Pradesh',
      AR: 'Arunachal Pradesh',
      AS: 'Assam',
      BR: 'Bihar',
      CH: 'Chandigarh',
      CG: 'Chhattisgarh',
      DN: 'Dadra and Nagar Haveli',
      DD: 'Daman and Diu',
      DL: 'Delhi',
      GA: 'Goa',
      GJ: 'Gujarat',
      HR: 'Haryana',
      HP: 'Himachal Pradesh',
      JK: 'Jammu and Kashmir',
      JH: 'Jharkhand',
      KA: 'Karnataka',
      KL: 'Kerala',
      LA: 'Ladakh',
      LD: 'Lakshadweep',
      MP: 'Madhya Pradesh',
      MH: 'Maharashtra',
      MN: 'Manipur',
      ML: 'Meghalaya',
      MZ: 'Mizoram',
      NL: 'Nagaland',
      OR: 'Odisha',
      PY: 'Puducherry',
      PB: 'Punjab',
      RJ: 'Rajasthan',
      SK: 'Sikkim',
      TN: 'Tamil Nadu',
      TS: 'Telangana',
      TR: 'Tripura',
      UP: 'Uttar Pradesh',
      UK: 'Uttarakhand',
      WB: 'West Bengal',
    },
  },
  AE: {
    name: 'United Arab Emirates',
    provinces: {
      AZ: 'Abu Dhabi',
      AJ: 'Ajman',
      DU: 'Dubai',
      FU: 'Fujairah',
      RK: 'Ras al-Khaimah',
      SH: 'Sharjah',
      UQ: 'Umm al-Quwain',
    },
  },
  // As most countries: without provinces, and as some: without postal codes.
  QA: {name: 'Qatar', provinces: {}},
};

/**
 * Keeps the order of the table: IN, AE, QA.
 */
export const shipsTo = Object.keys(countries);

/**
 * An unknown code stands for itself, so there is text to show in either case.
 */
export const countryName = (code: string) => countries[code]?.name ?? code;

/**
 * Either half of a pair may match, without regard to case or outer blanks: " kerala " and "kl"
 * both give KL.
 */
const findCode = (names: [code: string, name: string][], asked: string) =>
  names.find((both) => both.some((text) => text.toLowerCase() === asked.trim().toLowerCase()))?.[0];

/** The code of a country given by name or code. */
export const countryCodeOf = (asked: string) =>
  findCode(
    Object.entries(countries).map(([code, {name}]) => [code, name]),
    asked,
  );

/**
 * An unknown country and one without provinces both give undefined, so a caller can't tell them
 * apart by this.
 */
export const provinceCodeOf = (countryCode: string, asked: string) =>
  findCode(Object.entries(countries[countryCode]?.provinces ?? {}), asked);

/**
 * The code must be in capitals as in the table; otherwise it comes back unchanged.
 */
export const provinceName = (countryCode: string, code: string) => countries[countryCode]?.provinces[code] ?? code;

/**
 * A country without a pattern, or one not in the table, accepts any text. For IN, "110001" and
 * "110 001" pass, while "011001" fails because the first digit can't be 0.
 */
export const isZipOf = (countryCode: string, zip: string) => countries[countryCode]?.zip?.test(zip.trim()) ?? true;

/**
 * Missing parts leave no stray blank, and without both names the result is an empty text.
 */
export const fullName = ({firstName, lastName}: {firstName?: string; lastName?: string}) =>
  [firstName, lastName].filter(Boolean).join(' ');

/**
 * Drops empty texts as well as missing ones, so an address gets neither blank lines nor doubled
 * separators.
 */
const filled = (parts: (string | undefined)[]) => parts.filter((part): part is string => Boolean(part));

/** The lines of an address as they stand on a parcel. */
export const addressLines = (address: Address, withName: boolean, withCompany: boolean) =>
  filled([
    withName ? fullName(address) : undefined,
    withCompany ? address.company : undefined,
    address.address1,
    address.address2,
    filled([address.zip, address.city, address.province]).join(' '),
    address.country,
  ]);

/**
 * Without a city this gives "Kerala, India", with no comma in front.
 */
export const addressArea = ({city, province, country}: Address) => filled([city, province, country]).join(', ');
