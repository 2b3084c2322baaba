/** The countries by themselves, without the long table of their provinces. */
import {shopConfig} from '../shop/shop-config';
import rows from './data/countries.json';

export interface CountryOption {
  label: string;
  value: string;
}

export const countries: CountryOption[] = rows.map(({label, code}) => ({label, value: code}));

/** No country at all until the shop's details have arrived. */
export const shipsTo = (code: string): boolean => shopConfig.get()?.shop?.shipsToCountries?.includes(code) ?? false;

export function getShipsToCountries(): CountryOption[] {
  return countries.filter(({value}) => shipsTo(value));
}
