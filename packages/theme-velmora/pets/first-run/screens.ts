/*
 * Hands laterScreen an import function for each of two screens.
 */
import {laterScreen} from '../../onboarding/parts/later-screen';

export const PetInfoScreen = laterScreen(() => import('./first-pet.later'));

export const PetInfoSubmittedScreen = laterScreen(() => import('./pets-saved.later'));
