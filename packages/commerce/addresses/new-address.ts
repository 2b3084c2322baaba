import {getUser, isSignedIn} from '#/corvana-core/state/user';
import type {ActionContext} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {forThisCustomer} from '../customer/same-customer';
import type {AddressRecord} from './book/mailing-address';
import {changeAddresses, makeDefault, refusalText, tellCheckout} from './changes';
import {deliverToGuest} from './guest-address';

/** The fields that the store takes, and the e-mail address, which belongs to the order. */
function splitAddress({id, formatted, email, ...address}: AddressRecord) {
  return {address, email};
}

/** The rules come with their library when the first address is checked. */
export async function faultsIn(address: AddressRecord, optional?: string[]): Promise<string[]> {
  try {
    const {faultsOf} = await import('./rules.later');
    return faultsOf(address, optional);
  } catch (error) {
    console.error('The address could not be checked:', error);
    return [refusalText()];
  }
}

/** Stays on the screen, with everything that was typed, until the address is saved. Answers whether it is. */
export async function saveNewAddress(
  given: AddressRecord,
  context: ActionContext,
  {setDefault, optional}: {setDefault?: boolean; optional?: string[]} = {},
): Promise<boolean> {
  const isInFront = pageInFront(context.navigationRoute);
  const refuse = (reason: string) => tell(context.handleAction, reason).then(() => false);
  const faults = await faultsIn(given, optional);
  if (faults.length > 0) return refuse(faults.join(' '));

  const {address, email} = splitAddress(given);
  const outcome = await changeAddresses('customerAddressCreate', {address});
  if (outcome === 'outdated') return false;
  const {answer, refusal = refusalText(), isSaved} = outcome;
  if (!isSaved) return refuse(refusal);

  const orderEmail = isSignedIn(getUser()) ? undefined : email;
  if ((await forThisCustomer(() => tellCheckout(context, address, orderEmail))) === 'outdated') return false;
  if (!(await deliverToGuest(address, context.handleAction))) return false;
  if (setDefault) await makeDefault(answer?.customerAddress?.id);
  await tell(context.handleAction, 'Address Updated');
  if (isInFront()) await context.handleAction({action: 'GO_BACK'});
  return true;
}
