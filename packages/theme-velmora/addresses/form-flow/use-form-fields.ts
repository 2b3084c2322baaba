import {useEffect, useEffectEvent, useMemo, useRef, useState} from 'react';
import type {useAddAddress} from '#/commerce/addresses/form/use-add-address';
import {isPincode} from '#/commerce/addresses/pincode';
import {countryState} from '#/commerce/countries/countries';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {pause} from '#/platform/time';
import {getSettings} from '../../settings/settings';
import {type AutocompleteReply, askMaps} from '../location/geocoding';
import {lookUpPincode} from '../location/pincode';
import {fieldsOfSuggestion, stateCodeOf, statesOf, withCountryCode} from './rules';

/** A save waits so long for each of its two looks at the pincode. */
const PATIENCE = 7500;
/** And for so many pincodes of a shopper who corrects them meanwhile. */
const MOST_PINCODES = 3;

/** Fills the form, and answers whether the service has said anything. */
interface LookUp {
  fill(): Promise<boolean>;
  latest: Promise<boolean>;
}

async function suggestPlaces(input: string): Promise<string[] | undefined> {
  try {
    const query = {input, types: 'geocode', components: 'country:IN'};
    const {predictions = []} = await askMaps<AutocompleteReply>('GET', 'place/autocomplete', {query});
    return [...new Set(predictions.flatMap(({description}) => description || []))];
  } catch (error) {
    console.warn('No places were suggested:', String(error));
    return undefined;
  }
}

/** The fields that fill others: the street by its suggestions, the pincode by its lookup. Only the newest answer of each counts. */
export function useFormFields({formData, formDataNow, updateForm}: ReturnType<typeof useAddAddress>) {
  const {stateList, enableAutoCompleteAddress} = getSettings();
  const states = useMemo(() => statesOf(stateList, countryState.IN?.provinces ?? []), [stateList]);
  const [suggestions, setSuggestions] = useState<string[]>([]);
  const asked = useRef({places: 0, pincode: 0}).current;
  const lookUp = useRef<LookUp>(undefined);

  const changePhone = (typed: string) => updateForm('phone', withCountryCode(typed));
  const prepare = useEffectEvent(() => {
    updateForm('country', 'IN');
    changePhone(formData.phone);
  });
  useEffect(() => prepare(), []);

  function dropSuggestions(): void {
    asked.places++;
    setSuggestions([]);
  }

  async function changeStreet(typed: string): Promise<void> {
    if (typed === formData.address1) return;
    updateForm('address1', typed);
    if (!isLooselyTrue(enableAutoCompleteAddress)) return;
    const own = ++asked.places;
    const places = await suggestPlaces(typed);
    if (places && own === asked.places) setSuggestions(places);
  }

  function takeSuggestion(description: string): void {
    dropSuggestions();
    asked.pincode++;
    lookUp.current = undefined;
    for (const [name, value] of Object.entries(fieldsOfSuggestion(description, states))) updateForm(name, value);
  }

  function changePincode(typed: string): void {
    const zip = typed.replace(/\D/g, '');
    const own = ++asked.pincode;
    updateForm('zip', zip);
    const before = formDataNow();
    async function fill(): Promise<boolean> {
      const {place, hasFailed} = await lookUpPincode(zip);
      if (own !== asked.pincode || !place?.city || !place.stateFullName) return !hasFailed;
      // The shopper's own words count, and may still be half typed.
      const fillIn = (name: 'city' | 'province', value: unknown) =>
        formDataNow()[name] === before[name] && updateForm(name, value);
      fillIn('city', place.city);
      fillIn('province', stateCodeOf(states, place.stateFullName));
      return true;
    }
    lookUp.current = isPincode(zip) ? {fill, latest: fill()} : undefined;
  }

  /** Until then the form can hold the city of an earlier pincode. A look-up that was lost is made once more. */
  async function untilFilled(): Promise<void> {
    for (let pincodes = 0; pincodes < MOST_PINCODES; pincodes++) {
      const {current} = lookUp;
      const isCorrected = () => current !== lookUp.current;
      if (!current) return;
      if (!(await Promise.race([current.latest, pause(PATIENCE)])) && !isCorrected()) {
        current.latest = current.fill();
        await Promise.race([current.latest, pause(PATIENCE)]);
      }
      if (!isCorrected()) return;
    }
  }

  return {
    states,
    suggestions,
    dropSuggestions,
    takeSuggestion,
    changeStreet,
    changePincode,
    changePhone,
    untilFilled,
  };
}
