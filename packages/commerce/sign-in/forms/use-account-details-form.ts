/*
 * Checks a new customer's account details and hands them to the provider of the sign-in codes
 * through submitDetails. The answer comes back as an error value, which submit turns into one
 * message for the shopper, or into none when they have been told already. The block data in props
 * also decides which inputs are locked.
 */
import {z} from 'zod';
import type {Action} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {useForm, zodForm} from '#/platform/forms';
import {isEmailAddress} from '../../customer/email';
import {filledField} from '../../customer/fields';
import {type DetailsProps, lockedFields, submitDetails, TOLD} from '../one-time-code/account-details';
import {errorText} from '../one-time-code/use-code-steps';

const schema = z.object({
  email: filledField("Email can't be empty").refine(isEmailAddress, 'Invalid email address'),
  first_name: filledField("First name can't be empty"),
  last_name: filledField("Last name can't be empty"),
  phone: filledField("Phone can't be empty"),
});
type Details = z.infer<typeof schema>;

interface DetailsFormProps {
  defaultValues?: Partial<Details>;
  redirectAction?: Action;
  props: DetailsProps;
}

export function useAccountDetailUpdateV2({defaultValues, redirectAction, props}: DetailsFormProps) {
  const {control, handleSubmit, formState, setError, setFocus} = useForm<Details>({resolver: zodForm(schema), defaultValues});
  const [isLoading, oneAtATime] = useBusy();

  async function submit(details: Details): Promise<void> {
    // A thrown error goes to the log and becomes the general message, so its raw text never
    // reaches the shopper.
    const error = await submitDetails(details, props, redirectAction).catch((thrown) => {
      console.error('The account details were not sent:', thrown);
      return SOMETHING_WENT_WRONG;
    });
    // Neither a second error nor the success message may follow here.
    if (error === TOLD) return;
    // No error means success. An error in which errorText finds no text falls back to the general
    // message.
    await tell(props.onAction, error ? (errorText(error) ?? SOMETHING_WENT_WRONG) : 'User has been registered successfully');
  }

  return {
    ...{control, formState, setError, setFocus, isLoading},
    handleSubmit: handleSubmit((details) => oneAtATime(() => submit(details))),
    ...lockedFields(props.blockData),
  };
}
