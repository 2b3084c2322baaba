/*
 * Covers both halves of a forgotten password: asking the shop to mail a link, and setting the new
 * password once that link has been opened. Each half checks what the shop answered, tells the
 * shopper the result and turns an exception into a general message. After a reset the shopper is
 * signed in at once with the password just typed.
 */
import type {Action, ActionContext} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {changeCustomer} from '../customer/change-customer';
import type {StorefrontResponse} from '../types';
import {manageLogin} from './manage-login';

/**
 * `status: false` means that the shop answered with errors; `undefined` means that the request
 * threw or its answer was empty.
 */
export type RecoveryResult = {status: boolean; response?: StorefrontResponse} | undefined;

/** Has the shop mail a link with which a new password can be set. */
export async function mailResetLink({params}: Action, {pageState, handleAction}: ActionContext): Promise<RecoveryResult> {
  try {
    const {errors, response} = await changeCustomer('customerRecover', {email: pageState?.email || params?.email});
    // An answer with neither errors nor a result must not be reported as a mail sent, so it goes
    // to the catch.
    if (errors.length === 0 && !response?.data.data?.customerRecover) throw new Error('The answer is empty');
    await tell(handleAction, errors[0] ? errors[0].message : 'Password reset email sent successfully');
    return {status: errors.length === 0, response};
  } catch (error) {
    console.error('The reset link was not asked for:', error);
    await tell(handleAction, SOMETHING_WENT_WRONG);
    return undefined;
  }
}

/** The parameters come from the mailed link, the password from the page. */
export async function resetPasswordByLink({params}: Action, context: ActionContext): Promise<void> {
  const {handleAction, appState, coreDispatch} = context;
  const {password, repeat_password} = (context.pageState ?? {}) as {password?: string; repeat_password?: string};
  if (!password || !repeat_password) return tell(handleAction, 'Please enter Password and Repeat Password');
  if (password !== repeat_password) return tell(handleAction, 'Passwords do not match');
  try {
    const reset = {id: `gid://shopify/Customer/${params?.id}`, resetToken: params?.token, password};
    const {customer, errors} = await changeCustomer('resetPassword', reset, 'customerReset');
    if (errors.length > 0 || !customer) return await tell(handleAction, errors[0]?.message ?? SOMETHING_WENT_WRONG);
    await tell(handleAction, 'Password reset successfully');
    // The page holds no e-mail address, so the one in the shop's answer is used.
    await manageLogin({username: customer.email, password, handleAction, appState, coreDispatch, dependencies: context});
  } catch (error) {
    console.error('The password was not reset:', error);
    await tell(handleAction, SOMETHING_WENT_WRONG);
  }
}
