/** Changes of the signed-in customer's names, e-mail address, phone number and password. */
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AppUser, OnAction} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {HttpError} from '#/platform/http';
import type {StorefrontResponse} from '../../types';
import {askInTheirName} from '../as-customer';
import {changeCustomer} from '../change-customer';
import {signedInCustomer} from '../signed-in-customer';

export type Profile = Pick<AppUser, 'firstName' | 'lastName' | 'email' | 'phone'>;

/** Nothing when the store has refused the change; the shopper has then been told why. */
export type UpdateResult =
  {status: 'success'; data?: StorefrontResponse} | {status: 'fail'; error: true; message: string; data?: unknown} | undefined;

/**
 * Gives each field a string, so the profile hooks can start their inputs from it. For a guest,
 * where `user` is null, all four are ''.
 */
export function profileOf(user: AppUser | null): Required<Profile> {
  return {firstName: user?.firstName ?? '', lastName: user?.lastName ?? '', email: user?.email ?? '', phone: user?.phone ?? ''};
}

/** The store has answered, but with a status that is no success. */
const isBadAnswer = (error: unknown): error is HttpError => error instanceof HttpError && error.status !== undefined;

function failure(error: unknown): UpdateResult {
  // Spreading `false` adds nothing, so `data` appears only when the store has answered. An
  // HttpError with status 422 gives `data: {status: 422, data: …}`, while one without a status
  // leaves just the general message.
  const answer = isBadAnswer(error) && {data: {status: error.status, data: error.data}};
  return {status: 'fail', error: true, message: SOMETHING_WENT_WRONG, ...answer};
}

/**
 * Shared path of both kinds of change: ask, store what came back, tell the shopper, leave the
 * page. Errors that are thrown pass through to the callers, which log them.
 */
async function update(change: Profile | {password: string}, done: string, onAction?: OnAction): Promise<UpdateResult> {
  // Taken before the request, because the shopper may open another page while it runs, and GO_BACK
  // would then leave the wrong one.
  const isInFront = pageInFront();
  const answer = await askInTheirName((accessToken) => changeCustomer('customerUpdate', {...change, accessToken}));
  if (answer === 'outdated') return undefined;
  // `changed` keeps the customer and, after a new password, the new token; signedInCustomer needs
  // both.
  const {errors, response, ...changed} = answer;
  if (errors[0]) await tell(onAction, errors[0].message);
  if (errors[0] || !changed.customer) return undefined;

  // The token may have been renewed while the answer was on its way. When it was, the answer does not tell.
  appStorageApi().setState(({user}) => ({user: {...user, ...signedInCustomer(user?.accessToken, changed)}}));
  await tell(onAction, done);
  if (isInFront()) await onAction?.({action: 'GO_BACK'});
  return {status: 'success', data: response};
}

export async function saveProfile(profile: Profile, onAction?: OnAction): Promise<UpdateResult> {
  try {
    // The `await` matters: without it a rejected update would slip past this catch.
    return await update(profile, 'Profile updated successfully', onAction);
  } catch (error) {
    console.error('The profile was not updated:', error);
    await tell(onAction, 'Something went wrong, please try again.');
    return failure(error);
  }
}

export async function savePassword(password: string, repeated: string, onAction?: OnAction): Promise<UpdateResult> {
  // Two empty fields are equal, so emptiness is tested on its own. Nothing is sent in either case.
  if (!password || password !== repeated) {
    await tell(onAction, 'Passwords do not match please try again');
    return {status: 'fail', error: true, message: 'Password do not match'};
  }
  try {
    return await update({password}, 'Password Changed Successfully', onAction);
  } catch (error) {
    console.error('The password was not changed:', error);
    if (!isBadAnswer(error)) return undefined;
    await tell(onAction, 'Something went wrong please try again');
    return failure(error);
  }
}
