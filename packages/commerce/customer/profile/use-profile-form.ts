/*
 * Keeps the profile form: it starts from the stored customer, checks the fields against the schema
 * and hands valid values to saveProfile. The stored values are returned beside the form's controls
 * and do not follow what is typed.
 */
import {useState} from 'react';
import {z} from 'zod';
import {getUser} from '#/corvana-core/state/user';
import type {OnAction} from '#/corvana-core/types';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {useForm, zodForm} from '#/platform/forms';
import {isEmailAddress} from '../email';
import {filledField} from '../fields';
import {profileOf, saveProfile, type UpdateResult} from './update-customer';

const schema = z.object({
  firstName: filledField('First name is required'),
  lastName: filledField('Last name is required'),
  email: z.string().refine(isEmailAddress, 'Invalid email address'),
});

/** Names and e-mail address of the signed-in customer as a form with rules. The phone number is not sent. */
export function useUserProfileV2({onAction}: {onAction?: OnAction} = {}) {
  const [user] = useState(getUser);
  const stored = profileOf(user);
  const {control, handleSubmit, formState, setError, setFocus} = useForm({resolver: zodForm(schema), defaultValues: stored});
  const [isLoading, oneAtATime] = useBusy();

  async function updateProfile(): Promise<UpdateResult> {
    let result: UpdateResult;
    // handleSubmit only builds the handler, hence the call at the end. When a rule fails the
    // callback does not run, and `result` stays undefined as it does for a refused change.
    await handleSubmit((profile) =>
      oneAtATime(async () => {
        result = await saveProfile(profile, onAction);
      }),
    )();
    return result;
  }

  return {user, ...stored, updateProfile, isLoading, control, handleSubmit, formState, setError, setFocus};
}
