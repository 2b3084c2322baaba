/*
 * Lets the shopper pick the country and then the province of an address, where the first choice
 * decides what the second list holds. Both values belong to the form behind control and are read
 * and set through useAddressZone. The state kept here is only which list is open.
 */
import {useState} from 'react';
import type {AddressFormValues} from '#/commerce/addresses/form/schema';
import {useAddressZone, zonesOf} from '#/commerce/addresses/form/use-address-zone';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {type Control, useFormState} from '#/platform/forms';
import {StyleSheet} from '#/platform/views';
import {isHidden} from './hidden-fields';
import {ModalSelector} from './modal-selector';

export function SectionHeading({text}: {text: string}) {
  return (
    <ThemeText role="heading" size="lg" style={styles.heading}>
      {text}
    </ThemeText>
  );
}

export function RegionSelect({control}: {control: Control<AddressFormValues>}) {
  const region = useAddressZone({control, countryName: 'country', zoneName: 'province'});
  const {errors} = useFormState({control, name: ['country', 'province']});
  // One value for both lists, so they can't be open together; undefined means that both are
  // closed.
  const [openList, setOpenList] = useState<'country' | 'province'>();
  // Before a country is chosen the province field shows as well; afterwards it needs a country
  // with zones, so it goes away for Qatar.
  const hasProvinces = !region.selectedCountry || region.zoneList.length > 0;
  const showsProvince = !isHidden('province');

  function chooseCountry(country: string): void {
    // Or the address would go out with another country's province.
    const isForeign = !zonesOf(country).some(({value}) => value === region.selectedZone);
    // A province that the new country also has is kept, so choosing India again leaves Maharashtra
    // in place, while the Emirates clear it. If the shop hides the field, its value is left alone.
    if (showsProvince && region.selectedZone && isForeign) region.setZone('');
    region.setCountry(country);
  }

  const listOf = (field: 'country' | 'province') => ({
    open: openList === field,
    // Closing either list empties the shared value.
    setOpen: (open: boolean) => setOpenList(open ? field : undefined),
    error: errors[field]?.message,
  });

  return (
    <>
      <SectionHeading text="Country and Province" />
      <ModalSelector
        {...listOf('country')}
        label={region.countryLabel}
        items={region.countryList}
        value={region.selectedCountry}
        setValue={chooseCountry}
      />
      {showsProvince && hasProvinces && (
        <ModalSelector
          {...listOf('province')}
          label={region.zoneLabel}
          items={region.zoneList}
          value={region.selectedZone}
          setValue={region.setZone}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({heading: {marginTop: 4, marginBottom: 12}});
