import {type ReactNode, useState} from 'react';
import {useUser} from '#/corvana-core/state/user';
import type {BlockViewProps} from '#/corvana-core/types';
import {osName} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {useKeyboardIsShown} from '#/platform/input/use-keyboard';
import {PageScrollView, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from '../../design/face';
import {colors} from '../../onboarding/colors';
import {NextButton} from '../../onboarding/parts/next-button';
import {send} from '../../shell/ways';
import {Chevron} from '../form/parts';
import {PetInfoForm} from '../form/pet-info-form';
import {UnsavedChangesModal} from '../form/unsaved-changes';
import {SpeciesIcon} from '../options';
import {EMPTY_PET, petHeading} from '../record';
import {isFormComplete} from '../shared';
import type {PetFormEntry} from '../types';
import {SkipButton} from './skip-button';
import {useFirstPets} from './use-first-pets';

function Section({entry, onToggle, children}: {entry: PetFormEntry; onToggle(): void; children: ReactNode}) {
  const {id, formData: pet, isVisible} = entry;
  return (
    <View style={styles.section}>
      <Touchable
        accessibilityRole="button"
        aria-expanded={isVisible}
        activeOpacity={0.7}
        onPress={onToggle}
        style={styles.sectionHead}
      >
        {id === 1 ? (
          <SpeciesIcon species={pet?.petSpecies} color={colors.text2} />
        ) : (
          <Icon name="plus-circle" size={22} color={colors.text2} />
        )}
        <Text style={styles.sectionTitle}>
          {pet?.petName ? petHeading(pet.petName, pet.petSpecies, pet.petGender) : `Pet ${id}`}
        </Text>
        {id === 1 ? <Icon name="edit-2" size={16} color={colors.text5} /> : <Chevron isTurned={!isVisible} />}
      </Touchable>
      {isVisible ? <View style={styles.sectionBody}>{children}</View> : null}
    </View>
  );
}

/** One section a pet; all are saved together. */
export function AddAnotherPetScreen({currentAction}: BlockViewProps) {
  const {user} = useUser();
  const [entries, setEntries] = useState<PetFormEntry[]>([
    {id: 1, formData: (currentAction?.params?.firstPetData as PetFormEntry['formData']) ?? null, isVisible: false},
    {id: 2, formData: null, isVisible: true},
  ]);
  const [isAsking, setAsking] = useState(false);
  const {isSaving, savePets} = useFirstPets({failure: 'Failed to add pet. Please try again.', liesAboveFirstPet: true});
  const isRaised = useKeyboardIsShown() && osName() === 'android';
  const isComplete = isFormComplete(entries);

  const edit = (id: number, change: Partial<PetFormEntry>) =>
    setEntries((all) => all.map((entry) => (entry.id === id ? {...entry, ...change} : entry)));

  /** Sections cannot be removed, so a second tap must not add a second one. */
  const handleAddPetForm = (lastId: number) =>
    setEntries((all) =>
      all.length > lastId
        ? all
        : [...all.map((entry) => ({...entry, isVisible: false})), {id: lastId + 1, formData: null, isVisible: true}],
    );

  function goBack() {
    setAsking(false);
    send({action: 'GO_BACK'});
  }

  return (
    <View style={styles.screen}>
      <PageScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, {paddingBottom: osName() === 'ios' ? 300 : 100}]}
      >
        <View style={styles.head}>
          <Text accessibilityRole="header" style={styles.title}>{`${user?.firstName ?? ''}’s pets`}</Text>
          <SkipButton onPress={() => setAsking(true)} />
        </View>
        {entries.map((entry) => (
          <Section key={entry.id} entry={entry} onToggle={() => edit(entry.id, {isVisible: !entry.isVisible})}>
            <PetInfoForm
              formData={entry.formData}
              setFormData={(formData) => edit(entry.id, {formData})}
              showAddAnotherPet={entry.id === entries.length}
              handleAddAnotherPet={() => handleAddPetForm(entry.id)}
              showButton={false}
              isStyled={false}
            />
          </Section>
        ))}
      </PageScrollView>
      <View style={[styles.bar, isRaised && styles.raised]}>
        <NextButton
          title="Save"
          disabled={!isComplete}
          isBusy={isSaving}
          onPress={() => savePets(entries.map(({formData}) => ({...EMPTY_PET, ...formData})))}
        />
      </View>
      <UnsavedChangesModal
        isModalVisible={isAsking}
        setShowModal={setAsking}
        handleLeave={() => setAsking(false)}
        handleProceed={goBack}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.backgroundColor},
  content: {gap: 12, padding: 16},
  head: {flexDirection: 'row', alignItems: 'center', gap: 12},
  title: {...face('bold', 'xl', colors.text), flex: 1},
  section: {overflow: 'hidden', borderWidth: 1, borderRadius: 16, borderColor: colors.inputBorder},
  sectionHead: {flexDirection: 'row', alignItems: 'center', gap: 10, padding: 16, backgroundColor: colors.white},
  sectionTitle: {...face('medium', 'semi', colors.text2), flex: 1},
  sectionBody: {borderTopWidth: 1, borderColor: colors.seperatorColor},
  bar: {position: 'absolute', left: 0, right: 0, bottom: 0, padding: 16, backgroundColor: colors.white},
  raised: {bottom: 20},
});
