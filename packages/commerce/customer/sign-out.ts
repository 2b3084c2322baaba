/** How a sign-in ends on the device: by the customer, or by the shop, as a new password on its web site does. The cart stays. */
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {isSignedIn} from '#/corvana-core/state/user';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {clearCookies} from '#/platform/cookies';
import {identity} from '#/platform/identity';
import {navigationRef} from '#/platform/navigation';

/** The last sign-in, where the shop has ended it; nothing after the next one, which can also happen in another tab. */
let ended: {customer?: string; isTold: boolean} | undefined;

export const hasShopEndedSignIn = (): boolean => ended !== undefined;

/** Once, at the start: whichever tab of the browser ends the sign-in, each tells it to whoever misses the customer there. */
export function followSignOuts(): void {
  appStorageApi().subscribe(({user, signInRefusedAt}, before) => {
    if (isSignedIn(user) === isSignedIn(before.user)) return;
    const isRefused = !isSignedIn(user) && signInRefusedAt !== before.signInRefusedAt;
    ended = isRefused ? {customer: before.user?.id, isTold: false} : undefined;
  });
}

/** The app, its web pages and the sign-in providers forget the customer; the shop is told nothing. */
function forgetCustomer(members: {signInRefusedAt?: number} = {}): void {
  appStorageApi().setState({...members, user: null});
  void clearCookies();
  void identity.signOut();
}

export const logoutUserLocally = (): void => forgetCustomer();

/** Nobody is disturbed with it until something misses the customer. */
export const endRefusedSignIn = (): void => forgetCustomer({signInRefusedAt: Date.now()});

/** Tells the shopper once why nobody is signed in any more. True for whoever was the first to need it. */
export function explainEndedSignIn(): boolean {
  if (!ended || ended.isTold) return false;
  ended.isTold = true;
  void tell(handleAction, 'Your sign-in has ended. Please sign in again.');
  return true;
}

/**
 * For what misses the customer: a page for customers, or a change that was asked for. The first of them opens the sign-in page,
 * from which the customer comes back to the page in front. Another one does not.
 */
export function askToSignInAgain(): boolean {
  if (!explainEndedSignIn()) return false;
  const route = navigationRef.current?.getCurrentRoute?.();
  const redirectAction = route && {action: 'NAVIGATE_SCREEN', params: route, onlyFor: ended?.customer};
  handleAction({action: 'OPEN_LOGIN_PAGE', params: {redirectAction}}).catch((error) =>
    console.error('The sign-in page did not open:', error),
  );
  return true;
}
