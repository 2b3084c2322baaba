/** Where the pages of cancelling and returning lead. */
import {useEffect, useRef} from 'react';
import type {Action} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {openUrl} from '#/platform/links';
import {useScreenFocus} from '#/platform/navigation';
import {sitePage, useOpenAfresh} from '../orders/ways';

export const RETURN_TITLE = 'Return Order';

/** A page that a link has opened may lack any of them. */
export const paramsOf = <Params>(action: Action | undefined) => (action?.params ?? {}) as Partial<Params>;

export function openPolicy(): void {
  openUrl(sitePage('/policies/refund-policy')).then(
    () => console.info('View Policy Opened'),
    (error) => console.warn('Something went wrong', error),
  );
}

/** Opens a confirmation in the place of this page; on top, when the shopper has gone on to another page meanwhile. */
export function useOpenConfirmation(): (pageId: string, params: object) => Promise<unknown> {
  const isCurrent = useRef(false);
  useScreenFocus(() => {
    isCurrent.current = true;
    return () => {
      isCurrent.current = false;
    };
  });
  return (pageId, params) =>
    handleAction({action: 'OPEN_INAPP_PAGE', pageId, params: {...params, ...(isCurrent.current && {replacePage: true})}});
}

/** For the last button of a flow: a double tap opens one list. */
export function useLeaveForOrders(beforeList?: () => void): () => Promise<void> {
  const openOrderList = useOpenAfresh('OrderList', beforeList);
  const [, oneAtATime] = useBusy();
  return () => oneAtATime(openOrderList);
}

/** Answers that come after their page has closed are dropped. */
export function useIsOpen(): {readonly current: boolean} {
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return isOpen;
}
