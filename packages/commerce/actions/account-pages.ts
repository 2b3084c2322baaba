/** The ways to the shopper's own pages, which lead a guest to the sign-in, and the end of an account. */
import {runDataSource} from '#/corvana-core/data-sources/run';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser, isSignedIn} from '#/corvana-core/state/user';
import type {Action, ActionContext, ActionHandler} from '#/corvana-core/types';
import {clearCart} from '../cart/stored-cart';
import {NavigationAction} from '../navigation/navigation-action';
import {PageId} from '../navigation/page-ids';
import {isSentToSignIn} from './forced-sign-in';
import {opening, ownParams} from './open-page';

const forCustomers =
  (open: () => Action): ActionHandler =>
  async (_action, {handleAction}) => {
    await handleAction(isSignedIn(getUser()) ? open() : {action: 'OPEN_LOGIN_PAGE'});
  };

/** What a screen names as `redirectAction` runs after the sign-in; one that names none takes back an earlier wish. */
async function openSignIn({params}: Action, {coreDispatch, handleAction}: ActionContext): Promise<void> {
  coreDispatch?.({type: 'SET_APP_STATE', name: 'loginRedirectAction', value: params?.redirectAction ?? null});
  await handleAction(NavigationAction.openLoginPage());
}

async function openWishlist(_action: Action, context: ActionContext): Promise<void> {
  if (await isSentToSignIn('enable_wishlist_force_login', 'Please login to use Wishlist', context)) return;
  await context.handleAction(NavigationAction.openWishlist());
}

/** Unless the service has taken the request, the customer stays signed in and keeps the cart. */
async function deleteAccount(_action: Action, {handleAction}: ActionContext): Promise<void> {
  const user = getUser();
  if (!isSignedIn(user)) return;
  const params = {email: user.email, accessToken: user.accessToken};
  const [answer] = await runDataSource({dataSource: {source: 'shopify'}}, {methodName: 'deleteUserAccount', params});
  if ((answer as {status?: number} | undefined)?.status !== 200) return;
  appStorageApi().setState({user: null});
  clearCart();
  await handleAction({action: 'GO_BACK'});
  await handleAction({action: 'GO_TO_HOME'});
  await handleAction({action: 'SHOW_MESSAGE', params: {title: 'Account data will be permanently deleted in a week'}});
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
