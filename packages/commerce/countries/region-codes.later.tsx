import type {DeliveryAddress} from '../types';
import {allCountriesList} from './country-records';

/** Forms keep country and province by their names or by their codes. A cart takes codes. */
export function regionCodes({country, province}: DeliveryAddress) {
  const isNamed = (by: unknown) => (region: {name: string; code: string}) => region.name === by || region.code === by;
  const record = allCountriesList.find(isNamed(country));
  return {countryCode: record?.code, provinceCode: record?.zones.find(isNamed(province))?.code};
}
