/*
 * Holds the state of the password sign-in form and sends its checked values on as a LOGIN_USER
 * action. It also collects the buttons that plugins add through the social-login-buttons filter.
 */
import {type ComponentType, useState} from 'react';
import {z} from 'zod';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {useAction} from '#/corvana-screens/actions/use-action';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {useForm, zodForm} from '#/platform/forms';
import {emailField} from '../../customer/fields';

const schema = z.object({email: emailField, password: z.string('Please enter a password')});

/** What a sign-in plugin adds below the form. */
export interface SocialLoginButton {
  name: string;
  component: ComponentType;
}

export function useLogin({defaultValues}: {defaultValues?: Partial<z.infer<typeof schema>>} = {}) {
  const onAction = useAction();
  const {control, handleSubmit, formState, setFocus} = useForm<z.infer<typeof schema>>({
    resolver: zodForm(schema),
    defaultValues,
  });
  const [isLoading, oneAtATime] = useBusy();
  // The initializer runs the filter at mount and keeps the list over later renders. A plugin that
  // registers afterwards shows up after the next mount.
  const [socialButtons] = useState(() => applyFilters<SocialLoginButton[]>('social-login-buttons', []));
  // The action knows the address as username, so the field is renamed here.
  const submitLogin = handleSubmit(({email, password}) =>
    oneAtATime(() => onAction({action: 'LOGIN_USER', params: {username: email, password}})),
  );
  return {control, handleSubmit, formState, setFocus, submitLogin, isLoading, socialButtons};
}
