/*
 * Validates the registration form and sends it as a REGISTER_USER action. One refusal comes back
 * into the form: an address that is already registered is shown as an error at the email field.
 */
import {z} from 'zod';
import {useAction} from '#/corvana-screens/actions/use-action';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {useForm, zodForm} from '#/platform/forms';
import {emailField} from '../../customer/fields';
import type {RegisterResult} from '../registration';

/**
 * Both passwords are trimmed before they are compared, so "abc " and "abc" match. The terms must
 * be exactly true; false or a missing value fails. The mismatch is reported at repeat_password,
 * since an error of the whole object would belong to no input.
 */
const schema = z
  .object({
    first_name: z.string('Please enter your first name'),
    last_name: z.string('Please enter your last name'),
    email: emailField,
    // The store takes no password with outer blanks.
    password: z.string('Please enter a password').trim(),
    repeat_password: z.string('Please confirm your password').trim(),
    phone: z.string().optional(),
    agree_terms: z.literal(true, 'Please agree to the Terms of Service'),
    accepts_marketing: z.boolean().optional(),
  })
  .refine(({password, repeat_password}) => password === repeat_password, {
    path: ['repeat_password'],
    error: 'Passwords do not match',
  });

export function useRegister({defaultValues}: {defaultValues?: Partial<z.infer<typeof schema>>} = {}) {
  const onAction = useAction();
  const {control, handleSubmit, formState, setFocus, setError} = useForm<z.infer<typeof schema>>({
    resolver: zodForm(schema),
    defaultValues,
  });
  const [isLoading, oneAtATime] = useBusy();
  const submitRegister = handleSubmit((customFormData) =>
    oneAtATime(async () => {
      const result = (await onAction({action: 'REGISTER_USER', customFormData})) as RegisterResult;
      // This can't be a schema rule, because the answer is known only after the request. The
      // result may be missing, hence the optional access.
      if (result?.emailTaken) setError('email', {type: 'manual', message: 'This email is already registered'});
    }),
  );
  return {control, handleSubmit, formState, setFocus, submitRegister, isLoading};
}
