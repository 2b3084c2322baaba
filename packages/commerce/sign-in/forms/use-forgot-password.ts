/*
 * Asks for a password recovery mail for a checked e-mail address and remembers whether that
 * worked. The form's values go out as the params of a FORGOT_PASSWORD action, and its result sets
 * isSuccess.
 */
import {useState} from 'react';
import {z} from 'zod';
import {useAction} from '#/corvana-screens/actions/use-action';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {useForm, zodForm} from '#/platform/forms';
import {emailField} from '../../customer/fields';
import type {RecoveryResult} from '../password-recovery';

const schema = z.object({email: emailField});

export function useForgotPassword({defaultValues}: {defaultValues?: Partial<z.infer<typeof schema>>} = {}) {
  const onAction = useAction();
  const {control, handleSubmit, formState} = useForm<z.infer<typeof schema>>({resolver: zodForm(schema), defaultValues});
  const [isLoading, oneAtATime] = useBusy();
  const [isSuccess, setIsSuccess] = useState(false);
  const submit = handleSubmit((params) =>
    oneAtATime(async () => {
      const result = (await onAction({action: 'FORGOT_PASSWORD', params})) as RecoveryResult;
      // A missing result or a falsy status leaves isSuccess as it was. The setter is returned too,
      // so the screen can put the flag back.
      if (result?.status) setIsSuccess(true);
    }),
  );
  return {control, handleSubmit, formState, submit, isLoading, isSuccess, setIsSuccess};
}
