/** After a code sign-in a new customer completes the account. The provider of the codes does the store's work. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {Action, OnAction} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG} from '#/corvana-screens/actions/tell';

/** What the provider opens the page with. Members of its own go back to it as `extraData`. */
interface KnownDetails {
  email?: string;
  first_name?: string;
  last_name?: string;
  phone?: string;
  email_disabled?: boolean;
  phone_disabled?: boolean;
  redirectAction?: Action;
}

export interface DetailsProps {
  onAction?: OnAction;
  blockData?: unknown;
}

/** In the place of an error that the shopper has been told already. */
export const TOLD = 'told';

export const knownDetails = (blockData: unknown) => (blockData ?? {}) as KnownDetails;

/** Answers the provider's error, if there is one. */
export async function submitDetails(
  values: object,
  {onAction, blockData}: DetailsProps,
  redirectAction?: Action,
): Promise<unknown> {
  const submission = {onAction, redirectAction, ...values, extraData: {...knownDetails(blockData)}};
  const answer = await applyFilters<object | undefined>('corvana-submit-account-details', submission);
  // Handed back as it was: there is no provider, and nothing was sent.
  return answer === submission ? SOMETHING_WENT_WRONG : (answer as {error?: unknown} | undefined)?.error;
}

export function lockedFields(blockData: unknown) {
  const {email_disabled, phone_disabled} = knownDetails(blockData);
  return {isEmailDisabled: email_disabled ?? false, isPhoneDisabled: phone_disabled ?? false};
}

/** For screens with a form of their own. Messages and the way on are the provider's. */
export function useAccountDetailUpdate(props: DetailsProps) {
  const {email, first_name, last_name, phone, redirectAction} = knownDetails(props.blockData);
  return {
    email: email ?? '',
    firstName: first_name ?? '',
    lastName: last_name ?? '',
    phone: phone ?? '',
    ...lockedFields(props.blockData),
    async updateAccountDetails(values: object): Promise<void> {
      await submitDetails(values, props, redirectAction);
    },
  };
}
