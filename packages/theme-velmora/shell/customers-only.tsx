import {type ComponentType, useEffect, useEffectEvent, useRef} from 'react';
import {askToSignInAgain, hasShopEndedSignIn} from '#/commerce/customer/sign-out';
import {useUser} from '#/corvana-core/state/user';
import type {Action, BlockViewProps, OnAction} from '#/corvana-core/types';
import {usePageInFront} from '#/corvana-screens/navigation/page-in-front';
import {useScreenFocus} from '#/platform/navigation';

/**
 * A guest who opens the page is sent to sign in, and then to `redirectAction`; one who comes back without goes on backwards. The
 * page is left when its customer's sign-in ends. Where the shop has ended it, the customer is asked to sign in again.
 */
export function useCustomersOnly(redirectAction: Action | undefined, onAction: OnAction): void {
  const {isLoggedin} = useUser();
  const wasInFront = useRef(false);
  const leave = (way: Action) =>
    void onAction(way).catch((error) => console.error('The page for customers could not be left:', error));

  useScreenFocus(() => {
    const isNew = !wasInFront.current;
    const isAsked = !isLoggedin && !isNew && askToSignInAgain();
    // The page of a tab stays, and its next guest is sent to sign in again.
    wasInFront.current = isLoggedin || isNew || isAsked;
    if (isLoggedin || isAsked) return;
    leave(isNew ? {action: 'OPEN_LOGIN_PAGE', params: {replacePage: true, redirectAction}} : {action: 'GO_BACK'});
  });

  const isInFront = usePageInFront();
  const onSignInEnded = useEffectEvent(() => {
    // A change on this page may have asked already.
    if (isInFront() && !askToSignInAgain() && !hasShopEndedSignIn()) leave({action: 'GO_TO_HOME'});
  });
  const wasLoggedin = useRef(isLoggedin);
  useEffect(() => {
    if (wasLoggedin.current && !isLoggedin) onSignInEnded();
    wasLoggedin.current = isLoggedin;
  }, [isLoggedin]);
}

type BlockView = ComponentType<BlockViewProps>;

function ForCustomers({view, ...props}: BlockViewProps & {view(): BlockView}) {
  const {currentAction, onAction} = props;
  const again = currentAction && {...currentAction, params: {...currentAction.params, resetNavigation: true}};
  useCustomersOnly(again, onAction);
  const View = view();
  return useUser().isLoggedin ? <View {...props} /> : null;
}

/**
 * For tables of blocks: the view fills a page that means nothing without an account. Links, banners and messages lead guests
 * there too, past the menu that would have sent them to sign in. It goes with its customer.
 */
export function forCustomers(view: () => BlockView): () => BlockView {
  const guarded: BlockView = (props) => <ForCustomers {...props} view={view} />;
  return () => guarded;
}
