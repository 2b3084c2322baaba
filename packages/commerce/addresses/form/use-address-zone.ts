import {useEffect, useMemo, useRef} from 'react';
import {type Control, type FieldValues, type Path, useController} from '#/platform/forms';
import {allCountriesList, getShipsToCountriesV2} from '../../countries/country-records';
import {loadMissingDetails, shopConfig} from '../../shop/shop-config';

type ValueField = 'name' | 'code';

interface AddressZoneProps<Values extends FieldValues> {
  control: Control<Values>;
  /** The names of the two fields in the form. */
  countryName: Path<Values>;
  zoneName: Path<Values>;
  /** What the form keeps of a country and of a zone. */
  countryValueField?: ValueField;
  zoneValueField?: ValueField;
}

export function zonesOf(country: string, countryValueField: ValueField = 'name', zoneValueField: ValueField = 'name') {
  const zones = allCountriesList.find((row) => row[countryValueField] === country)?.zones ?? [];
  return zones.map((zone) => ({label: zone.name, value: zone[zoneValueField]}));
}

/** A country picker and a state picker over two fields of a form. */
export function useAddressZone<Values extends FieldValues>(props: AddressZoneProps<Values>) {
  const {control, countryName, zoneName, countryValueField = 'name', zoneValueField = 'name'} = props;
  const {field: country} = useController({control, name: countryName});
  const {field: zone} = useController({control, name: zoneName});
  const selectedCountry = country.value as string | undefined;

  useEffect(() => void loadMissingDetails(), []);
  const shipsTo = shopConfig.use((config) => config?.shop?.shipsToCountries);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the shop's details can arrive after the form has opened
  const countryList = useMemo(() => getShipsToCountriesV2({valueField: countryValueField}), [countryValueField, shipsTo]);

  // An emptied country leaves the zones of the last one.
  const last = useRef('');
  last.current = selectedCountry || last.current;
  const listed = last.current;
  const zoneList = useMemo(() => zonesOf(listed, countryValueField, zoneValueField), [listed, countryValueField, zoneValueField]);

  return {
    countryList,
    zoneList,
    selectedCountry,
    selectedZone: zone.value as string | undefined,
    setCountry: (value: string) => country.onChange(value),
    setZone: (value: string) => zone.onChange(value),
    countryLabel: 'Country',
    zoneLabel: 'State',
    zoneInputType: 'dropdown',
  };
}
