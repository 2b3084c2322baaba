/*
 * Draws a labelled row of boxes of which one can be chosen, once for species and once for gender.
 * Both exports feed the same Selector with a fixed list of choices, and the chosen value stays
 * with the parent, which passes it back as value. The species variant also signals
 * onDropdownToggle after a choice.
 */
import type {ComponentType} from 'react';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from '../../design/face';
import {colors} from '../../onboarding/colors';
import {PET_GENDERS, PetGenders, type PetIconProps, speciesData} from '../options';
import {Field, look} from './parts';

interface SelectorProps {
  value: string;
  onChange(value: string): void;
  error?: string;
}

/**
 * The key is compared with the value and handed to onChange; the text is only shown.
 */
type Choice = {key: string; text: string; Icon?: ComponentType<PetIconProps>};

/**
 * The chosen style comes last, so a chosen box keeps its accent border even while an error turns
 * the others red.
 */
function Selector({label, choices, value, onChange, error}: SelectorProps & {label: string; choices: Choice[]}) {
  return (
    <Field label={label} message={error}>
      <View accessibilityRole="radiogroup" accessibilityLabel={label} style={look.row}>
        {choices.map(({key, text, Icon}) => {
          const isChosen = key === value;
          return (
            <Touchable
              key={key}
              accessibilityRole="radio"
              aria-checked={isChosen}
              activeOpacity={0.7}
              onPress={() => onChange(key)}
              style={[look.box, styles.choice, error ? look.wrong : null, isChosen && styles.chosen]}
            >
              {Icon ? <Icon size={26} color={isChosen ? colors.accent : colors.disabled} /> : null}
              <Text style={face('medium', 'base', isChosen ? colors.link : colors.text5)}>{text}</Text>
            </Touchable>
          );
        })}
      </View>
    </Field>
  );
}

const SPECIES = speciesData.map(({species, Icon}) => ({key: species, text: species, Icon}));
/**
 * Here the two differ: a press on "Good Boy" hands over 'Male'.
 */
const GENDERS = PET_GENDERS.map((key) => ({key, text: PetGenders[key]}));

export function SelectPetSpecies({
  onChange,
  onDropdownToggle,
  ...props
}: SelectorProps & {onDropdownToggle(isOpen: boolean): void}) {
  // The parent learns the species first, and the signal follows once the change has been asked
  // for.
  function choose(species: string) {
    onChange(species);
    onDropdownToggle(true);
  }
  return <Selector {...props} label="Pet's species" choices={SPECIES} onChange={choose} />;
}

export const SelectPetGender = (props: SelectorProps) => <Selector {...props} label="Pet's gender" choices={GENDERS} />;

const styles = StyleSheet.create({
  choice: {flex: 1, justifyContent: 'center', gap: 6, paddingHorizontal: 4},
  chosen: {borderColor: colors.accent, backgroundColor: colors.selectBackground},
});
