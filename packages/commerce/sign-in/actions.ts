/*
 * Connects the names of the sign-in actions with what carries them out. The two logins first
 * gather their options from the action and its context and then share manageLogin; other handlers
 * are mostly entered as they are.
 */
import type {Action, ActionContext, ActionHandler} from '#/corvana-core/types';
import {logout} from './logout';
import {type LoginOptions, manageLogin, refuseLogin} from './manage-login';
import {mailResetLink, resetPasswordByLink} from './password-recovery';
import {registerUser} from './registration';
import {renewAtStart, renewNow} from './renewal';

type LoginAction = {params?: Partial<LoginOptions>};

function placeOf(context: ActionContext) {
  const {handleAction, appState, coreDispatch} = context;
  return {handleAction, appState, coreDispatch, dependencies: context};
}

function loginWithPassword({params = {}}: LoginAction, context: ActionContext) {
  // Params and page state are never mixed: params with a username but no password are refused,
  // even if the page state holds one.
  const {username, password} = (params.username ? params : (context.pageState ?? {})) as Partial<LoginOptions>;
  const options = {username, password, headless: params.headless, isSignup: params.isSignup, ...placeOf(context)};
  return username && password ? manageLogin(options) : refuseLogin(options, 'Please enter Username and Password');
}

function loginWithMultipass({params = {}}: LoginAction, context: ActionContext) {
  // The three named params are held back from manageLogin. The context is spread last, so that
  // params cannot replace its members.
  const {username, password, headless, ...options} = params;
  return manageLogin({...options, ...placeOf(context)});
}

export const shopifyLoginActions: Record<string, ActionHandler> = {
  LOGIN_USER: loginWithPassword,
  LOGIN_USER_MULTIPASS: loginWithMultipass,
  CHECK_LOGIN_STATUS: renewAtStart,
  // The wrapper keeps the action and its context from reaching renewNow as arguments.
  CHECK_LOGIN_EXPIRED: () => renewNow(),
  LOGOUT: logout,
  REGISTER_USER: registerUser,
  FORGOT_PASSWORD: mailResetLink,
  RESET_PASSWORD_USING_LINK: resetPasswordByLink,
  OPEN_MY_PROFILE: (_: Action, {handleAction}: ActionContext) => handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'MyProfile'}),
};
