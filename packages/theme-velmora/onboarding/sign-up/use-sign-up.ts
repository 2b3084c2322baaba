/*
 * Prepares the state behind the sign-up forms: details already known fill the fields, and the
 * returned groups are ready to spread onto inputs, terms row and submit button. The tick starts
 * unset, which keeps the button disabled until `onToggle` runs.
 */
import {useState} from 'react';
import {useAccountDetailUpdateV2} from '#/commerce/sign-in/forms/use-account-details-form';
import {knownDetails} from '#/commerce/sign-in/one-time-code/account-details';
import type {Action, BlockViewProps} from '#/corvana-core/types';

/** What both sign-up forms hold. `redirectAction` runs after the sign-in, unless the login was opened with one of its own. */
export function useSignUp(props: BlockViewProps, redirectAction: Action) {
  const {email, first_name, last_name, phone} = knownDetails(props.blockData);
  // A missing detail becomes an empty string, so an input starts with a text rather than
  // undefined.
  const defaultValues = {email: email ?? '', first_name: first_name ?? '', last_name: last_name ?? '', phone: phone ?? ''};
  const {control, setFocus, handleSubmit, isLoading} = useAccountDetailUpdateV2({defaultValues, redirectAction, props});
  const [isAccepted, setAccepted] = useState(false);
  return {
    control,
    // Typed by the keys of `defaultValues`, so a misspelt field name fails to compile.
    leadsTo: (name: keyof typeof defaultValues) => ({returnKeyType: 'next' as const, onSubmitEditing: () => setFocus(name)}),
    terms: {isAccepted, onToggle: () => setAccepted((was) => !was), onAction: props.onAction},
    submit: {disabled: !isAccepted, isBusy: isLoading, onPress: () => handleSubmit()},
  };
}
