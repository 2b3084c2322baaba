/** The countries and provinces that address forms offer, with the names and codes that the store takes. */
import {shopConfig} from '../shop/shop-config';
import rows from './data/countries.json';
import provinces from './data/provinces.json';

export interface CountryOption {
  label: string;
  value: string;
}
export type ProvinceOption = CountryOption;

/** Country code → province name → province code, in the order in which they are offered. */
export const provinceCodes: Record<string, Record<string, string> | undefined> = provinces;

export const countries: CountryOption[] = rows.map(({label, code}) => ({label, value: code}));

export const countryState: Record<string, {provinces: ProvinceOption[]} | undefined> = Object.fromEntries(
  rows.map(({code}) => [code, {provinces: Object.entries(provinceCodes[code] ?? {}).map(([label, value]) => ({label, value}))}]),
);

/** No country at all until the shop's details have arrived. */
export const shipsTo = (code: string): boolean => shopConfig.get()?.shop?.shipsToCountries?.includes(code) ?? false;

export function getShipsToCountries(): CountryOption[] {
  return countries.filter(({value}) => shipsTo(value));
}
