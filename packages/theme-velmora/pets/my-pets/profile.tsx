/*
 * Lets a customer fill in a pet's profile and saves it, as a new pet or as a change to an existing
 * one. The page's params decide which, and the same choice picks the failure text. After a save
 * the list is opened if this page is still in front; otherwise a message reports the success.
 */
import {useState} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import type {PetProfile} from '../../backend/pets';
import {useOpenAfresh} from '../../shell/ways';
import {PetInfoForm} from '../form/pet-info-form';
import {toPetForm} from '../record';
import {addPets, changePet, trackPetsCreated} from '../save';
import type {PetFormData} from '../types';

/** The form of a new pet, or of the one that the page's params hold. */
export function AddMyPetsScreen({currentAction}: BlockViewProps) {
  const {petData, action} = (currentAction?.params ?? {}) as {petData?: PetProfile; action?: string};
  // Turned into form values once, on the first drawing; after that the state holds what the form
  // reports.
  const [formData, setFormData] = useState<Partial<PetFormData>>(() => toPetForm(petData));
  const [isSaving, run] = useBusy();
  const openList = useOpenAfresh('MyPetsScreen');
  // Without action 'ADD' a save changes the pet whose id came with the params.
  const isNew = action === 'ADD';

  async function save(pet: PetFormData) {
    // Taken before the wait, to be asked after it.
    const isInFront = pageInFront();
    try {
      await (isNew ? addPets([pet]) : changePet(petData?.id, pet));
      if (isNew) trackPetsCreated('My Pets', [pet]);
      if (isInFront()) await openList();
      else tell(handleAction, 'Profile updated successfully');
    } catch (error) {
      console.error('Error saving pet:', error);
      tell(handleAction, isNew ? 'Some error occured while adding pet' : 'Some error occured while editing pet');
    }
  }

  return (
    <PetInfoForm
      formData={formData}
      setFormData={setFormData}
      handleProceed={(pet) => run(() => save(pet))}
      isStyled={false}
      cta="Save"
      isSubmitting={isSaving}
    />
  );
}
