/** Where the pages of cancelling and returning lead. */
import {onShopSite} from '#/commerce/web-view/shop-origins';
import type {Action} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {usePageInFront} from '#/corvana-screens/navigation/page-in-front';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {openUrl} from '#/platform/links';
import {useOpenAfresh} from '../shell/ways';

export const RETURN_TITLE = 'Return Order';

/** A page that a link has opened may lack any of them. */
export const paramsOf = <Params>(action: Action | undefined) => (action?.params ?? {}) as Partial<Params>;

export function openPolicy(): void {
  openUrl(onShopSite('/policies/refund-policy'), {byPress: true}).then(
    () => console.info('View Policy Opened'),
    (error) => console.warn('Something went wrong', error),
  );
}

/** Opens a confirmation in the place of this page. A shopper who has gone on to another page is only told, with the words given. */
export function useOpenConfirmation(): (pageId: string, params: object, told?: string) => Promise<unknown> {
  const isInFront = usePageInFront();
  return async (pageId, params, told) => {
    if (isInFront()) await handleAction({action: 'OPEN_INAPP_PAGE', pageId, params: {...params, replacePage: true}});
    else if (told) await tell(handleAction, told);
  };
}

/** For the last button of a flow: a double tap opens one list. */
export function useLeaveForOrders(beforeList?: () => void): () => Promise<void> {
  const openOrderList = useOpenAfresh('OrderList', beforeList);
  const [, oneAtATime] = useBusy();
  return () => oneAtATime(openOrderList);
}
