/** The ways to the shopper's own pages, which lead a guest to the sign-in, and the end of an account. */
import {runDataSource} from '#/corvana-core/data-sources/run';
import {getUser, isSignedIn} from '#/corvana-core/state/user';
import type {Action, ActionContext, ActionHandler, AnyRecord} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {t} from '#/corvana-screens/texts/translations';
import {showAlert} from '#/platform/overlays';
import {refreshCustomer} from '../customer/refresh-customer';
import {forThisCustomer} from '../customer/same-customer';
import {explainEndedSignIn, logoutUserLocally} from '../customer/sign-out';
import {NavigationAction} from '../navigation/navigation-action';
import {PageId} from '../navigation/page-ids';
import {forgetCart} from '../sign-in/logout';
import {awaitSignIn} from '../sign-in/redirect';
import {isSentToSignIn} from './forced-sign-in';
import {opening, ownParams} from './open-page';

const forCustomers =
  (open: () => Action): ActionHandler =>
  async (_action, {handleAction}) => {
    await handleAction(isSignedIn(getUser()) ? open() : {action: 'OPEN_LOGIN_PAGE'});
  };

/** What a screen names as `redirectAction` runs after the sign-in; one that names none takes back an earlier wish. */
async function openSignIn({params}: Action, {coreDispatch, handleAction}: ActionContext): Promise<void> {
  explainEndedSignIn();
  awaitSignIn(params?.redirectAction as Action | undefined, coreDispatch);
  await handleAction(NavigationAction.openLoginPage());
}

async function openWishlist(_action: Action, context: ActionContext): Promise<void> {
  if (await isSentToSignIn('enable_wishlist_force_login', 'Please login to use Wishlist', context)) return;
  await context.handleAction(NavigationAction.openWishlist());
}

/** Whoever asks for a deletion, a person has said yes to it. The screens that have asked say so. */
const isMeant = ({isConfirmed}: AnyRecord): Promise<boolean> =>
  new Promise((resolve) => {
    if (isConfirmed === true) return resolve(true);
    showAlert(
      t('Delete account'),
      t('Your account will be permanently deleted and you will lose access to your orders and other data.'),
      [
        {text: t('Cancel'), style: 'cancel', onPress: () => resolve(false)},
        {text: t('Delete account anyway'), style: 'destructive', onPress: () => resolve(true)},
      ],
    );
  });

/** Whether the service has taken the request. */
async function askForDeletion(): Promise<boolean> {
  const {email, accessToken} = getUser() ?? {};
  const asked = {methodName: 'deleteUserAccount', params: {email, accessToken}};
  try {
    const [answer] = await runDataSource({dataSource: {source: 'shopify'}}, asked);
    if ((answer as {status?: number} | undefined)?.status === 200) return true;
  } catch (error) {
    console.error('The account could not be deleted:', error);
  }
  // The service only says no. The store also knows whether the sign-in has ended.
  await refreshCustomer();
  return false;
}

/** Unless the service has taken the request, the customer stays signed in, keeps the cart, and is told. */
async function deleteAccount({params = {}}: Action, {handleAction}: ActionContext): Promise<void> {
  if (!isSignedIn(getUser()) || !(await isMeant(params))) return;
  const answer = await forThisCustomer(askForDeletion);
  if (answer === 'outdated') return;
  if (!answer) return tell(handleAction, SOMETHING_WENT_WRONG);
  logoutUserLocally();
  forgetCart();
  await handleAction({action: 'GO_BACK'});
  await handleAction({action: 'GO_TO_HOME'});
  await tell(handleAction, 'Account data will be permanently deleted in a week');
}

export const accountPageActions: Record<string, ActionHandler> = {
  OPEN_LOGIN_PAGE: openSignIn,
  OPEN_REGISTER: opening(PageId.customer.register),
  OPEN_FORGET_PASSWORD: opening(PageId.customer.reset_password),
  OPEN_RESET_PASSWORD: opening('ResetPassword', ownParams),
  OPEN_MY_ACCOUNT: forCustomers(NavigationAction.openMyAccount),
  LIST_ORDER: forCustomers(NavigationAction.openOrderList),
  OPEN_WISHLIST: openWishlist,
  DELETE_ACCOUNT: deleteAccount,
};
