/** The countries and provinces that address forms offer, with the names and codes that the store takes. */
import rows from './data/countries.json';
import provinces from './data/provinces.json';
import type {CountryOption} from './ships-to';

export {type CountryOption, countries, getShipsToCountries, shipsTo} from './ships-to';

export type ProvinceOption = CountryOption;

/** Country code → province name → province code, in the order in which they are offered. */
export const provinceCodes: Record<string, Record<string, string> | undefined> = provinces;

export const countryState: Record<string, {provinces: ProvinceOption[]} | undefined> = Object.fromEntries(
  rows.map(({code}) => [code, {provinces: Object.entries(provinceCodes[code] ?? {}).map(([label, value]) => ({label, value}))}]),
);
