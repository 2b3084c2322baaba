/*
 * Offers the breeds of the chosen species in a list that narrows while the customer types. The
 * search text belongs to the parent and is separate from the chosen breed: typing changes the text
 * alone, and only a press on an option calls onChange. Whether the list is open is kept here, and
 * nothing is drawn until a species is chosen.
 */
import {useState} from 'react';
import {hideKeyboard, TextInput} from '#/platform/input';
import {textsOf} from '#/platform/values';
import {StyleSheet, Touchable, View} from '#/platform/views';
import type {PetBreeds} from '../../backend/pets';
import {face} from '../../design/face';
import {colors} from '../../onboarding/colors';
import {PetSpecies} from '../options';
import {getPlaceholderTextForDropdown} from '../shared';
import {Chevron, Field, look, OptionList} from './parts';

interface BreedDropdownProps {
  value: string;
  onChange(breed: string): void;
  petSpecies: string;
  dropdownOptions?: PetBreeds;
  /**
   * Held by the parent so that it can be emptied together with the breed when the species changes.
   */
  searchText: string;
  setSearchText(text: string): void;
  onDropdownToggle(isOpen: boolean): void;
}

/** Typing only searches: a breed is always one of the list. */
export function BreedDropdown(props: BreedDropdownProps) {
  const {value, onChange, petSpecies, dropdownOptions, searchText, setSearchText, onDropdownToggle} = props;
  const [isOpen, setOpen] = useState(false);
  // Has to stay below useState: the species can be chosen later, and React needs the same hooks in
  // each drawing.
  if (!petSpecies) return null;

  // The table's keys are in lower case: 'Dog' looks under 'dog'.
  const breeds = textsOf(dropdownOptions?.[petSpecies.toLowerCase()]);
  // Case is ignored and the text may stand anywhere in the name, so 'dor' finds 'Labrador'.
  const matches = breeds.filter((breed) => breed.toLowerCase().includes(searchText.toLowerCase()));
  const isOptional = petSpecies === PetSpecies.Dog || petSpecies === PetSpecies.Cat;

  // Opens the list again when typing goes on after a choice, which had closed it.
  function search(text: string) {
    setSearchText(text);
    setOpen(true);
  }

  function toggle() {
    setOpen(!isOpen);
    onDropdownToggle(true);
  }

  // The full name goes into the search text too, so the input shows the choice. A list opened
  // again is then narrowed to the names that contain it.
  function handleSelect(breed: string) {
    onChange(breed);
    setSearchText(breed);
    setOpen(false);
    hideKeyboard();
  }

  return (
    <Field label={isOptional ? "Pet's breed (optional)" : undefined}>
      <View style={[look.box, styles.box, isOpen && look.open]}>
        {/* Behind the input, not around it: in a browser a click into the input would open the list and close it again. */}
        <Touchable accessible={false} focusable={false} onPress={toggle} style={StyleSheet.absoluteFill} />
        <TextInput
          accessibilityLabel="Pet's breed"
          value={searchText}
          placeholder={getPlaceholderTextForDropdown(petSpecies, isOpen)}
          placeholderTextColor={colors.disabled}
          autoCorrect={false}
          onChangeText={search}
          onFocus={() => setOpen(true)}
          style={styles.input}
        />
        <Touchable accessibilityRole="button" accessibilityLabel="Breeds" aria-expanded={isOpen} onPress={toggle}>
          <Chevron isTurned={isOpen} />
        </Touchable>
      </View>
      {isOpen ? <OptionList options={matches} chosen={value} emptyText="No matches found" onChoose={handleSelect} /> : null}
    </Field>
  );
}

const styles = StyleSheet.create({
  /** The input is as high as that. */
  box: {height: 48},
  input: {
    ...face('book', 'base', colors.text3),
    position: 'relative',
    flex: 1,
    minWidth: 0,
    height: '100%',
    padding: 0,
    marginEnd: 12,
  },
});
