/** The countries under their present names, with their zones: what the pickers of the newer address form offer. */
import {CountriesDefaultInfo, formatOfCode} from './address-formats';
import {provinceCodes, shipsTo} from './countries';
import rows from './data/country-records.json';
import furtherZones from './data/further-zones.json';

/**
 * The labels every country starts from; ownLabels replaces single ones.
 */
const commonLabels = {
  address1: 'Address',
  address2: 'Apartment, suite, etc.',
  city: 'City',
  company: 'Company',
  country: 'Country/region',
  firstName: 'First name',
  lastName: 'Last name',
  phone: 'Phone',
  postalCode: 'Postal code',
  zone: 'Region',
};
type Labels = typeof commonLabels;

export interface CountryRecord {
  name: string;
  code: string;
  continent: string;
  phoneNumberPrefix: number;
  autocompletionField: string;
  provinceKey: string;
  labels: Labels;
  optionalLabels: {address2: string};
  /** The rows of a form, and the lines of an envelope. */
  formatting: {edit: string; show: string};
  zones: {name: string; code: string}[];
}

/**
 * A country may stand in several rows and collects the labels of each: AU gets Suburb for the
 * city, Postcode and State/territory. No country is given the same label twice, so the order of
 * the rows does not matter.
 */
const ownLabels: [labels: Partial<Labels>, countries: string[]][] = [
  [{address1: 'Street and house number'}, ['AT', 'BR', 'DK', 'DE', 'MX', 'NL', 'ES', 'SE']],
  [{address1: 'Full address'}, ['CN']],
  [{address2: 'Additional address'}, ['AT', 'DE']],
  [{address2: 'Suburb'}, ['NZ', 'ZA']],
  [{city: 'Suburb'}, ['AU']],
  [{city: 'Area'}, ['MO']],
  [{city: 'Ward'}, ['MC']],
  [{city: 'City/town'}, ['SE']],
  [{postalCode: 'Postcode'}, ['AU', 'MY', 'GB']],
  [{postalCode: 'PIN code'}, ['IN']],
  [{zone: 'Province'}, ['AR', 'CA', 'CN', 'CO', 'CR', 'ZA', 'KR', 'ES', 'ID', 'IT', 'TH']],
  [{zone: 'State'}, ['BR', 'MX', 'IN', 'NG', 'US']],
  [{zone: 'State/territory'}, ['AU', 'MY']],
  [{zone: 'Governorate'}, ['EG']],
  [{zone: 'Department'}, ['SV']],
];

/**
 * Looked up by the wording of the zone label, so a label reworded above needs the same change
 * here, or its countries fall back to REGION. Department has no entry and ends there too.
 */
const provinceKeys: Record<string, string> = {
  Province: 'PROVINCE',
  State: 'STATE',
  'State/territory': 'STATE_AND_TERRITORY',
  Governorate: 'GOVERNORATE',
};

const {edit: layouts} = CountriesDefaultInfo.address_format;
/**
 * These win over the layout that the country's format points to. Underscores part the rows, and
 * fields without one between them share a row.
 */
const ownLayouts: Record<string, string | undefined> = {
  BR: '{country}_{firstName}{lastName}_{company}_{zip}_{address1}_{address2}_{city}{province}_{phone}',
  CA: layouts[4],
  CR: '{country}_{firstName}{lastName}_{company}_{address1}_{address2}_{province}{city}{zip}_{phone}',
  SV: '{country}_{firstName}{lastName}_{company}_{address1}_{address2}_{city}{zip}{province}_{phone}',
};

/** By country and zone code, where a zone goes by a newer or an English name. */
const newerZoneNames: Record<string, Record<string, string> | undefined> = {
  AR: {B: 'Buenos Aires Province'},
  CN: {YZ: 'Tibet'},
  ES: {SE: 'Seville'},
  KR: {
    'KR-43': 'North Chungcheong',
    'KR-44': 'South Chungcheong',
    'KR-45': 'North Jeolla',
    'KR-46': 'South Jeolla',
    'KR-47': 'North Gyeongsang',
    'KR-48': 'South Gyeongsang',
  },
};

/**
 * A country found in both tables takes its whole list from the further zones; the two lists are
 * not merged.
 */
const zoneCodes: typeof provinceCodes = {...provinceCodes, ...furtherZones};

/** On an envelope the country stands last, before the phone number. */
const envelopeOf = (layout: string) =>
  layout.replace('{country}_', '').replace('{phone}', '{country}_{phone}').replaceAll('}{', '} {');

/**
 * Joins one row with its labels, layout and zones. A newer zone name replaces only the name and is
 * found by the code, which stays as the store knows it: CN keeps YZ and shows Tibet.
 */
function recordOf(row: (typeof rows)[number]): CountryRecord {
  const {code} = row;
  const labels: Labels = Object.assign(
    {},
    commonLabels,
    ...ownLabels.flatMap(([own, codes]) => (codes.includes(code) ? own : [])),
  );
  // A country without a layout of its own must have a format, or loading this module throws. For
  // BR the envelope becomes {firstName} {lastName}_{company}_{zip}_{address1}_{address2}_{city}
  // {province}_{country}_{phone}.
  const edit = ownLayouts[code] ?? layouts[formatOfCode(code)!.address_format.edit]!;
  return {
    ...row,
    autocompletionField: code === 'BR' || code === 'KR' ? 'zip' : 'address1',
    provinceKey: code === 'DZ' ? 'PROVINCE' : (provinceKeys[labels.zone] ?? 'REGION'),
    labels,
    optionalLabels: {address2: `${labels.address2} (optional)`},
    formatting: {edit, show: envelopeOf(edit)},
    zones: Object.entries(zoneCodes[code] ?? {}).map(([name, zone]) => ({
      name: newerZoneNames[code]?.[zone] ?? name,
      code: zone,
    })),
  };
}

/**
 * Built once on loading and not narrowed to where the shop ships, so an address can be matched to
 * its codes in any case.
 */
export const allCountriesList: CountryRecord[] = rows.map(recordOf);

/**
 * Asks for the shipping countries at each call, so the result is empty until the shop's details
 * are there. The label is the name in each case; valueField picks what a choice yields, the code
 * if left out.
 */
export function getShipsToCountriesV2<Field extends keyof CountryRecord = 'code'>({valueField}: {valueField?: Field}) {
  return allCountriesList
    .filter(({code}) => shipsTo(code))
    .map((country) => ({label: country.name, value: country[valueField ?? ('code' as Field)]}));
}
