/*
 * Holds the fields of one pet in a form checked against petInfoSchema, and hands valid values to
 * the parent through handleProceed or handleAddAnotherPet. A choice in a picker passes through
 * change, which first reports the merged record to the parent and then sets and validates the
 * form's own fields. The name input is bound to the form by its control and so only reports.
 * Whether the buttons are enabled is worked out from the watched values in each drawing.
 */
import {useRef, useState} from 'react';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {osName} from '#/platform/device';
import {type Control, useForm, useWatch, zodForm} from '#/platform/forms';
import {useKeyboardIsShown} from '#/platform/input/use-keyboard';
import {KeyboardAvoiding, ScrollView, StyleSheet, View} from '#/platform/views';
import {onboardingRevampApiRequests} from '../../backend/pets';
import {colors} from '../../onboarding/colors';
import {FormTextInput} from '../../onboarding/parts/form-text-input';
import {NextButton} from '../../onboarding/parts/next-button';
import {PetNameIcon} from '../options';
import {PetLink} from '../pet-link';
import {EMPTY_PET} from '../record';
import {petInfoSchema} from '../schema';
import {handleDropdownToggle} from '../shared';
import type {PetFormData} from '../types';
import {birthdayChange} from './birthday';
import {BirthDayDropdown} from './birthday-dropdown';
import {BreedDropdown} from './breed-dropdown';
import {SelectPetGender, SelectPetSpecies} from './selectors';

export interface PetInfoFormProps {
  /** The starting values, and the record into which each change is merged. */
  formData?: Partial<PetFormData> | null;
  /**
   * Gets the whole record, not only the changed fields.
   */
  setFormData?(record: Partial<PetFormData>): void;
  handleProceed?(values: PetFormData): unknown;
  handleAddAnotherPet?(values: PetFormData): unknown;
  showAddAnotherPet?: boolean;
  /** As a sheet with round upper corners. */
  isStyled?: boolean;
  cta?: string;
  /**
   * Without it there is no foot, so handleProceed has no button here that calls it.
   */
  showButton?: boolean;
  onDropdownToggle?(isOpen: boolean): void;
  /**
   * Shows the button as busy and makes further presses on it do nothing.
   */
  isSubmitting?: boolean;
}

/**
 * Gives undefined when there is no reply, which the breed dropdown accepts as having no options
 * yet.
 */
async function readBreeds() {
  return (await onboardingRevampApiRequests.getPetBreeds())?.breeds;
}

export default function PetInfoForm(props: PetInfoFormProps) {
  const {formData, setFormData, handleProceed, handleAddAnotherPet, showAddAnotherPet = true, isStyled = true} = props;
  const {cta = 'Proceed', showButton = true, isSubmitting = false} = props;
  // EMPTY_PET fills in what the starting record lacks. The form reads its default values once, so
  // a later formData does not reset the fields; it only serves as the base for the next report.
  const form = useForm({defaultValues: {...EMPTY_PET, ...formData}, resolver: zodForm(petInfoSchema), mode: 'onChange'});
  const control = form.control as Control<PetFormData>;
  const {errors} = form.formState;
  // Watches all fields, so each change redraws the pickers and birthdayChange compares with the
  // current birthday.
  const values = useWatch({control}) as PetFormData;
  // The library's own flag comes a drawing late.
  const isValid = petInfoSchema.safeParse(values).success;
  const {answer: breeds} = useAnswer([], readBreeds, 'Error fetching pet breeds:');
  // Starts with the saved breed, as the breed input shows this text and not the form's value.
  const [searchText, setSearchText] = useState(formData?.petBreed ?? '');
  const isTyping = useKeyboardIsShown();
  const scrollView = useRef<ScrollView>(null);
  // A parent's own handler takes the place of this one, which hands over the form's scroll view.
  const {onDropdownToggle = () => handleDropdownToggle(true, scrollView, 1)} = props;

  // Builds on the formData prop. A parent that passes setFormData therefore has to give the merged
  // record back as formData; otherwise the next report would lack the change before it.
  const report = (fields: Partial<PetFormData>) => setFormData?.({...formData, ...fields});

  // Fields that change together need to come in one call. Two calls in the same event would both
  // build on the same formData, and the second report would undo the first. Each field is
  // validated as it is set, so that its error appears or goes at once.
  function change(fields: Partial<PetFormData>) {
    report(fields);
    for (const [name, value] of Object.entries(fields)) form.setValue(name as keyof PetFormData, value, {shouldValidate: true});
  }

  // A breed belongs to one species, so going from Dog to Cat empties the breed in the record and
  // in the form. The search text is separate state and has to be emptied too, or the old breed
  // would still stand in the input and filter the new list.
  function changeSpecies(petSpecies: string) {
    change({petBreed: '', petSpecies});
    setSearchText('');
  }

  // The callback runs only when the whole form passes the schema; otherwise the errors are filled
  // in.
  const onSubmit = form.handleSubmit((valid) => handleProceed?.(valid));
  const onAddAnotherPet = form.handleSubmit((valid) => handleAddAnotherPet?.(valid));

  return (
    <KeyboardAvoiding style={[styles.form, isStyled && styles.sheet]}>
      <ScrollView
        ref={scrollView}
        // Without a foot the form is part of a page that scrolls, and that one is to follow the fields. A browser's page would no
        // longer follow a finger on the form.
        scrollEnabled={showButton || osName() === 'web'}
        keyboardShouldPersistTaps="handled"
        // In a browser every scrolling counts as a drag, also the form's own.
        keyboardDismissMode={osName() === 'web' ? 'none' : 'on-drag'}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.fields}
      >
        <FormTextInput
          control={control}
          name="petName"
          label="Pet's Name"
          placeholder="Type your pet's name here..."
          icon={PetNameIcon}
          onFieldChange={(_, petName) => report({petName})}
        />
        <SelectPetSpecies
          value={values.petSpecies}
          error={errors.petSpecies?.message}
          onChange={changeSpecies}
          onDropdownToggle={onDropdownToggle}
        />
        <BreedDropdown
          value={values.petBreed}
          onChange={(petBreed) => change({petBreed})}
          petSpecies={values.petSpecies}
          dropdownOptions={breeds}
          searchText={searchText}
          setSearchText={setSearchText}
          onDropdownToggle={onDropdownToggle}
        />
        <SelectPetGender
          value={values.petGender}
          error={errors.petGender?.message}
          onChange={(petGender) => change({petGender})}
        />
        <BirthDayDropdown
          control={control}
          errors={errors}
          setValue={(field, value) => change(birthdayChange(values, field, value))}
          onDropdownToggle={onDropdownToggle}
        />
        {showAddAnotherPet && handleAddAnotherPet ? (
          <PetLink text="+ Add another pet" isEnabled={isValid} onPress={() => onAddAnotherPet()} />
        ) : null}
      </ScrollView>
      {showButton ? (
        <View style={[styles.foot, isTyping && styles.footAboveKeyboard]}>
          <NextButton title={cta} disabled={!isValid} isBusy={isSubmitting} onPress={() => isSubmitting || onSubmit()} />
        </View>
      ) : null}
    </KeyboardAvoiding>
  );
}

const styles = StyleSheet.create({
  form: {flexGrow: 1, flexShrink: 1, backgroundColor: colors.backgroundColor},
  sheet: {borderTopLeftRadius: 24, borderTopRightRadius: 24, boxShadow: '0px -2px 10px #00000014'},
  fields: {padding: 16, paddingTop: 20, paddingBottom: 8},
  foot: {paddingHorizontal: 16, paddingTop: 8, paddingBottom: 16},
  footAboveKeyboard: {paddingBottom: 0},
});
