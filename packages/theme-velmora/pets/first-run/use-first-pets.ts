/*
 * Saves a list of pets, stores their species, reports them to tracking and then opens the
 * submitted page with their names. A throw at any step lands in the catch, which logs it and tells
 * the failure text the caller gave.
 */
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {onboardingSource} from '../../onboarding/source';
import {addPets, trackPetsCreated} from '../save';
import {handleSavePetSpecies} from '../shared';
import type {PetFormData} from '../types';

/** Saves a new customer's pets and welcomes them, in the place of the first pet's screen. */
export function useFirstPets({failure, liesAboveFirstPet = false}: {failure: string; liesAboveFirstPet?: boolean}) {
  const [isSaving, run] = useBusy();
  async function save(pets: PetFormData[]) {
    const isInFront = pageInFront();
    try {
      await addPets(pets);
      // Asked before the species are stored, so the answer tells whether the page was still in
      // front when the pets were saved.
      const isAwaited = isInFront();
      await handleSavePetSpecies(pets.map(({petSpecies}) => petSpecies));
      trackPetsCreated(onboardingSource(), pets);
      if (!isAwaited) return;
      // Going back first takes away the screen above, so that replacePage then acts on the first
      // pet's screen.
      if (liesAboveFirstPet) await handleAction({action: 'GO_BACK'});
      const params = {petNames: pets.map(({petName}) => petName), replacePage: true};
      await handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'PetInfoSubmittedScreen', params});
    } catch (error) {
      console.error('Error adding pets:', error);
      tell(handleAction, failure);
    }
  }
  return {isSaving, savePets: (pets: PetFormData[]) => run(() => save(pets))};
}
