/*
 * Reads the countries that the shop offers and the shopper's current one, through a hook for one
 * answer and a paged hook over the same document.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import {pagedQueryHook, queryHook} from '../operation-hooks';

export interface Country {
  currency: {isoCode: Storefront.CurrencyCode; name: string; symbol: string};
  isoCode: Storefront.CountryCode;
  name: string;
  unitSystem: Storefront.UnitSystem;
}

export interface CountryListData {
  /** The countries that the shop sells to, and the one that it takes the shopper to be in. */
  localization: {availableCountries: Country[]; country: Country};
}

/**
 * One selection for both fields, since both are typed as `Country`: a field added here belongs in
 * that interface too.
 */
const country = `{
  currency {isoCode name symbol}
  isoCode
  name
  unitSystem
}`;

export const CountryListDocument = `
query CountryList {
  localization {
    availableCountries ${country}
    country ${country}
  }
}
`;

/**
 * Lets callers pass `{}` but no named variable.
 */
type NoVariables = Record<string, never>;

export const useCountryListQuery = queryHook<CountryListData, NoVariables>('CountryList', CountryListDocument);
export const useInfiniteCountryListQuery = pagedQueryHook<CountryListData, NoVariables>('CountryList', CountryListDocument);
