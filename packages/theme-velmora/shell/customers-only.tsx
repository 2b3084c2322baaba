import {type ComponentType, useEffect, useEffectEvent, useRef, useState} from 'react';
import {useUser} from '#/corvana-core/state/user';
import type {Action, BlockViewProps, OnAction} from '#/corvana-core/types';
import {usePageInFront} from '#/corvana-screens/navigation/page-in-front';
import {useScreenFocus} from '#/platform/navigation';

/** A guest who opens the page is sent to sign in, and then to `redirectAction`; one who comes back without goes on backwards. */
export function useCustomersOnly(redirectAction: Action | undefined, onAction: OnAction): void {
  const {isLoggedin} = useUser();
  const wasInFront = useRef(false);
  useScreenFocus(() => {
    const way = wasInFront.current
      ? {action: 'GO_BACK'}
      : {action: 'OPEN_LOGIN_PAGE', params: {replacePage: true, redirectAction}};
    // The page of a tab stays, and its next guest is sent to sign in again.
    wasInFront.current = isLoggedin || !wasInFront.current;
    if (!isLoggedin) onAction(way).catch((error) => console.error('The page for customers could not be left:', error));
  });
}

type BlockView = ComponentType<BlockViewProps>;

function ForCustomers({view, ...props}: BlockViewProps & {view(): BlockView}) {
  const {currentAction, onAction} = props;
  const again = currentAction && {...currentAction, params: {...currentAction.params, resetNavigation: true}};
  useCustomersOnly(again, onAction);
  const {isLoggedin} = useUser();
  const [wasLoggedin] = useState(isLoggedin);
  const hasEnded = wasLoggedin && !isLoggedin;
  const isInFront = usePageInFront();
  const leave = useEffectEvent(() => void (isInFront() && onAction({action: 'GO_TO_HOME'})));
  useEffect(() => {
    if (hasEnded) leave();
  }, [hasEnded]);
  const View = view();
  return isLoggedin ? <View {...props} /> : null;
}

/**
 * For tables of blocks: the view fills a page that means nothing without an account. Links, banners and messages lead guests
 * there too, past the menu that would have sent them to sign in. It goes with its customer, also when the shop ends the sign-in.
 */
export function forCustomers(view: () => BlockView): () => BlockView {
  const guarded: BlockView = (props) => <ForCustomers {...props} view={view} />;
  return () => guarded;
}
