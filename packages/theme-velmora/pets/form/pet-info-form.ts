import {laterView} from '#/platform/later';
import {Waiting} from '../../onboarding/parts/later-screen';
import type {PetInfoFormProps} from './pet-info-form.later';

/** One pet's profile, entered or changed. Saving it is the parent's work. */
export const PetInfoForm = laterView<PetInfoFormProps>(() => import('./pet-info-form.later'), {standIn: Waiting});
