/*
 * Signs the shopper out on the device, at once or after a "Yes" in an alert, as the
 * show_modal_on_logout setting decides. Both roads end in signOut, which reports the customer,
 * drops the local user and the cart, starts the way to the next screen and then emits the event.
 * Failures on the way are logged.
 */
import {redactAction} from '#/corvana-core/analytics/redact-action';
import {emitEvent} from '#/corvana-core/hooks/events';
import {getUser} from '#/corvana-core/state/user';
import type {Action, ActionContext, AppUser} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {runCartStep} from '../cart/queue';
import {clearCart, clearRestoreCart} from '../cart/stored-cart';
import {takeTurn} from '../cart-changes/turns';
import {logoutUserLocally} from '../customer/sign-out';
import {namesAnAction} from './redirect';
import {trackCustomer} from './reports';
import {isSwitchedOn} from './settings';

const logFailure = (error: unknown) => console.error('logout_error', error);

/** A change that is under way may still store a cart of the customer who leaves; so the cart is cleared once more behind it. */
export function forgetCart(): void {
  // Clears at once, so that the next screen finds no old cart. The second clearing waits its turn
  // behind running changes and also drops the restore cart.
  clearCart();
  takeTurn(() =>
    runCartStep(async () => {
      clearCart();
      clearRestoreCart();
    }),
  ).catch(logFailure);
}

async function signOut(user: AppUser | null, {params}: Action, context: ActionContext, message?: string): Promise<void> {
  const {handleAction} = context;
  // Reported from the user that was handed in, before the local sign-out. With nobody signed in
  // the id is undefined.
  trackCustomer('user_logout', redactAction(user), {id: user?.id});
  logoutUserLocally();
  forgetCart();
  if (message) await tell(handleAction, message);
  const redirect = params?.redirectAction as Action | undefined;
  // The event below is told whatever becomes of the way on.
  if (namesAnAction(redirect)) {
    // Not awaited. The redirect starts once going back has succeeded; if that fails, it is skipped
    // and logged.
    handleAction({action: 'GO_BACK'})
      .then(() => handleAction(redirect, context))
      .catch(logFailure);
  } else handleAction({action: 'GO_TO_HOME'}).catch(logFailure);
  emitEvent('user.logout', {});
}

export async function logout(action: Action, context: ActionContext): Promise<void> {
  // Read before the alert opens, so a later "Yes" reports the customer of this moment.
  const user = getUser();
  if (!isSwitchedOn('show_modal_on_logout')) return signOut(user, action, context).catch(logFailure);

  const onPress = () => signOut(user, action, context, 'You have been logged out successfully').catch(logFailure);
  const params = {
    title: 'Logout',
    message: 'Are you sure you want to log out?',
    buttons: [
      {text: 'Yes', onPress},
      {text: 'Cancel', style: 'cancel'},
    ],
    options: {cancelable: true},
  };
  await context.handleAction({action: 'SHOW_ALERT', params}).catch(logFailure);
}
