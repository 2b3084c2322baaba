import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {getUser, isSignedIn} from '#/corvana-core/state/user';
import type {ActionContext} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';

/** Where the shop's `setting` keeps a page for customers, a guest is told so and led to the sign-in. */
export async function isSentToSignIn(setting: string, title: string, context: ActionContext): Promise<boolean> {
  if (!getExtensionAsBoolean('shopify', setting) || isSignedIn(getUser())) return false;
  await tell(context.handleAction, title);
  await context.handleAction({action: 'OPEN_LOGIN_PAGE'}, context);
  return true;
}
