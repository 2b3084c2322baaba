/** Which fields an address has in each country, in which order, and what they are called there. */
import {type ProvinceOption, provinceCodes} from './countries';
import rows from './data/countries.json';

/** "_" ends a row of the form. */
const layouts: Record<number, string> = {
  1: '{country}_{firstName}{lastName}_{company}_{address1}_{address2}_{zip}{city}_{phone}',
  2: '{country}_{firstName}{lastName}_{company}_{address1}_{address2}_{city}_{phone}',
  3: '{country}_{firstName}{lastName}_{company}_{address1}_{address2}_{zip}{city}{province}_{phone}',
  4: '{country}_{firstName}{lastName}_{company}_{address1}_{address2}_{city}{province}{zip}_{phone}',
  5: '{firstName}{lastName}_{company}_{address1}_{address2}_{city}_{country}{province}{zip}_{phone}',
  6: '{country}_{firstName}{lastName}_{company}_{address1}_{address2}_{zip}{city}_{province}_{phone}',
  7: '{country}_{firstName}{lastName}_{company}_{address1}_{address2}_{phone}',
  8: '{country}_{firstName}{lastName}_{company}_{address1}_{address2}_{city}{province}_{phone}',
  9: '{country}_{firstName}{lastName}_{company}_{zip}{city}_{address1}_{address2}_{phone}',
  10: '{country}_{firstName}{lastName}_{company}_{address1}_{address2}_{city}_{province}{zip}_{phone}',
  11: '{country}_{lastName}{firstName}_{company}_{zip}{province}_{city}_{address1}_{address2}_{phone}',
  12: '{country}_{zip}{city}_{address2}_{address1}_{company}_{firstName}{lastName}_{phone}',
  13: '{country}_{firstName}{lastName}_{company}_{address1}_{address2}_{zip}_{city}_{phone}',
  14: '{country}_{firstName}{lastName}_{company}_{address1}_{address2}_{zip}_{phone}',
  15: '{country}_{company}_{lastName}{firstName}_{zip}_{province}{city}_{address1}_{address2}_{phone}',
  16: '{country}_{zip}{city}_{firstName}{lastName}_{company}_{address1}_{address2}_{phone}',
  17: '{country}_{firstName}{lastName}_{company}_{address1}_{address2}_{city}{zip}_{phone}',
};

export const defaultLabels = {
  address1: 'Address',
  address2: 'Apartment, suite, etc. (optional)',
  city: 'City',
  company: 'Company (optional)',
  country: 'Country/region',
  firstName: 'First name (optional)',
  lastName: 'Last name',
  phone: 'Phone (optional)',
  province: 'Region',
  zip: 'Postal code',
};

const {firstName, lastName, ...otherLabels} = defaultLabels;
const fieldsOf = (layout: string): string[] => layout.match(/[a-z\d]+/gi) ?? [];

export const CountriesDefaultInfo = {
  labels: {...otherLabels, first_name: firstName, last_name: lastName},
  address_format: {
    edit: layouts,
    items: Object.fromEntries(Object.entries(layouts).map(([number, layout]) => [number, fieldsOf(layout)])),
  },
};

export interface CountryAddressFormat {
  code: string;
  address_format: {edit: number};
  flag_path: string;
  autocompletion_field: string;
  labels?: Partial<typeof defaultLabels>;
  provinces?: Record<string, {code: string}>;
}

/** The app carries no flags; the path only has the form that outside readers of the table expect. */
const flagPath = (code: string) => `/assets/flags/${code.toLowerCase()}-${'0'.repeat(64)}.svg`;

function formatOf({code, layout, labels}: (typeof rows)[number]): CountryAddressFormat {
  const provinces = Object.entries(provinceCodes[code] ?? {}).map(([name, province]) => [name, {code: province}]);
  return {
    code,
    address_format: {edit: layout},
    flag_path: flagPath(code),
    autocompletion_field: 'address1',
    ...(labels && {labels}),
    ...(provinces.length > 0 && {provinces: Object.fromEntries(provinces)}),
  };
}

/** By the country's name, as `countries` spells it. */
export const Countries: Record<string, CountryAddressFormat> = Object.fromEntries(rows.map((row) => [row.label, formatOf(row)]));

export const formatOfCode = (code: unknown) => Object.values(Countries).find((country) => country.code === code);

/** The rows of its form. The older forms keep a country by its code, or by the name that it has here. */
export function formRowsOf(country: unknown): string | undefined {
  const found = Object.entries(Countries).find(([name, {code}]) => name === country || code === country);
  return found && layouts[found[1].address_format.edit];
}

/** For forms that keep a province by its name. */
export function provinceNames(country: CountryAddressFormat | undefined): ProvinceOption[] {
  return Object.keys(country?.provinces ?? {}).map((name) => ({label: name, value: name}));
}
