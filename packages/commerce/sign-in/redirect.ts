import type {Action, ActionContext, AppUser} from '#/corvana-core/types';
import {untilHomeStands} from '#/corvana-screens/navigation/onboarding';

/** Some pages hand over a record with parameters alone, which would lead nowhere. */
export const namesAnAction = (redirect: Action | null | undefined): redirect is Action =>
  Boolean(redirect?.action || redirect?.type);

/** What is to follow a sign-in that was asked for outside any view. */
let awaited: Action | undefined;

/** For the sign-in page. Each time that it opens, what was to follow before is taken back. */
export function awaitSignIn(redirect: Action | undefined, coreDispatch: ActionContext['coreDispatch']): void {
  awaited = coreDispatch ? undefined : redirect;
  coreDispatch?.({type: 'SET_APP_STATE', name: 'loginRedirectAction', value: redirect ?? null});
}

export interface LoginRedirect extends Pick<ActionContext, 'handleAction' | 'appState' | 'coreDispatch'> {
  customer?: AppUser | null;
  shouldGoBack?: boolean;
  redirectAction?: Action | null;
  /** The context of the sign-in, which the redirect runs in. */
  dependencies?: Partial<ActionContext>;
}

/** Sends a shopper on who has signed in: to what had asked for the sign-in, else to where the caller says, else home. */
export async function handleLoginRedirect(redirect: LoginRedirect): Promise<void> {
  const {handleAction, appState, coreDispatch, customer, shouldGoBack, redirectAction, dependencies} = redirect;
  if (Object.keys(customer ?? {}).length === 0) return;
  await untilHomeStands();

  const waiting = awaited ?? (appState?.loginRedirectAction as Action | null | undefined);
  // The page of one customer does not open for the next.
  const isAwaited = namesAnAction(waiting) && (!waiting.onlyFor || waiting.onlyFor === customer?.id);
  awaited = undefined;
  if (isAwaited) await handleAction(waiting, dependencies);
  if (waiting) coreDispatch?.({type: 'SET_APP_STATE', name: 'loginRedirectAction', value: null});
  if (isAwaited) return;

  if (namesAnAction(redirectAction)) {
    handleAction(redirectAction, dependencies).catch((error) => console.error('The action after the sign-in failed:', error));
  } else if (shouldGoBack) {
    await handleAction({action: 'GO_TO_HOME'});
    await handleAction({action: 'OPEN_HOME', params: {replacePage: true}});
  }
}
