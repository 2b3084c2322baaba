/** The country whose prices and currency the store answers with. */
import {useEffect, useMemo, useState} from 'react';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {store} from '#/platform/storage';
import {type Country, useCountryListQuery} from '../storefront/operations/countries';

const KEY = 'local_country';

export const localCountry = {
  /** What is stored but is no country counts as none. */
  async getCountry(): Promise<Country | null> {
    const stored = await store.get<Country | null>(KEY);
    return stored?.isoCode && stored.currency ? stored : null;
  },
  // The app state takes the country and currency first, so they hold for this session even if
  // saving fails. The returned promise stands for the device record alone.
  setCountry(country: Country): Promise<void> {
    const {setkeyValue} = appStorageApi().getState();
    setkeyValue('country', country.isoCode);
    setkeyValue('currency', country.currency.isoCode);
    setkeyValue('currencySymbol', country.currency.symbol);
    return store.save(KEY, country);
  },
};

/**
 * Reads the kept country once on mounting and saves each one set after that. Every use of the hook
 * has its own current country.
 */
export function useCountry() {
  const {data, isLoading, isError, status} = useCountryListQuery();
  const [currentCountry, setCurrentCountry] = useState<Country | null>(null);
  // Starts true and ends even after a failed read, so that a null country is not taken for "none
  // chosen" too early.
  const [isRestoring, setIsRestoring] = useState(true);

  useEffect(() => {
    localCountry
      .getCountry()
      // A choice that was made meanwhile is the newer one.
      .then((stored) => setCurrentCountry((chosen) => chosen ?? stored))
      .catch((error) => console.error('The chosen country could not be read:', error))
      .finally(() => setIsRestoring(false));
  }, []);
  useEffect(() => {
    // Skips the initial null. A restored country passes here too, which is how the app state gets
    // its currency after a start.
    if (currentCountry)
      localCountry.setCountry(currentCountry).catch((error) => console.error('The country was not kept:', error));
  }, [currentCountry]);

  const available = data?.localization.availableCountries;
  const lists = useMemo(() => {
    const countries = available ?? [];
    const availableCountriesDict: Record<string, Country> = Object.fromEntries(countries.map((one) => [one.isoCode, one]));
    return {countries, availableCountriesDict, countryCodes: countries.map(({isoCode}) => isoCode)};
  }, [available]);

  function setCurrentCountryByCode(code: string): void {
    // An unknown code, or any code before the list has arrived, leaves the current country as it
    // is.
    const country = lists.countries.find(({isoCode}) => isoCode === code);
    if (country) setCurrentCountry(country);
  }

  return {
    ...lists,
    currentCountry,
    setCurrentCountry,
    setCurrentCountryByCode,
    isLoading: isLoading || isRestoring,
    isError,
    status,
  };
}
