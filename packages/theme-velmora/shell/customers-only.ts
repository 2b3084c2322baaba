import {useRef} from 'react';
import {useUser} from '#/corvana-core/state/user';
import type {Action, OnAction} from '#/corvana-core/types';
import {useScreenFocus} from '#/platform/navigation';

/** A guest who opens the page is sent to sign in, and then to `redirectAction`; one who comes back without goes on backwards. */
export function useCustomersOnly(redirectAction: Action, onAction: OnAction): void {
  const {isLoggedin} = useUser();
  const wasInFront = useRef(false);
  useScreenFocus(() => {
    const way = wasInFront.current
      ? {action: 'GO_BACK'}
      : {action: 'OPEN_LOGIN_PAGE', params: {replacePage: true, redirectAction}};
    wasInFront.current = true;
    if (!isLoggedin) onAction(way).catch((error) => console.error('The page for customers could not be left:', error));
  });
}
