/*
 * Holds the actions by which blocks open the membership pages or put a plan straight into the
 * cart. Adding first turns members away, then leaves the replacing of an older plan and the
 * closing message to `putPlanInCart`.
 */
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {getUser} from '#/corvana-core/state/user';
import type {Action, ActionContext, OnAction} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {showAlert} from '#/platform/overlays';
import {isMember} from './membership';
import {putPlanInCart} from './replace-plan';

/**
 * `page` is spread last, so a tapped action can bring params but cannot change which page opens.
 */
const opening =
  (page: Action) =>
  ({params}: Action, {handleAction}: ActionContext): void =>
    void handleAction({action: 'OPEN_INAPP_PAGE', params, ...page});

async function ADD_TO_CART_XENO_PRODUCT({variantId}: Action, context: ActionContext): Promise<void> {
  const {handleAction, coreDispatch, appState, runDataSource, appStorageState, pageState} = context;
  // Without the page's state: what the shopper has set up there belongs to the page's own product.
  const onAction: OnAction = (action) =>
    handleAction(action, {handleAction, coreDispatch, appState, runDataSource, appStorageState});
  try {
    // Awaited inside the `try`, so that a failure of the message also ends in the alert below.
    if (isMember(getUser())) return await tell(onAction, 'You are already an Orrinel Member');
    const adding = {params: {variant: {node: {id: shopifyIdHelper(variantId)}}}, dependencies: {appStorageState}};
    await putPlanInCart(adding, {onAction, blockData: pageState?.blockData});
  } catch (error) {
    showAlert(String(error));
  }
}

export const membershipActions = {
  OPEN_DOVRANE_ORRINEL_PAGE: opening({pageId: 'DovraneOrrinelPage'}),
  OPEN_DOVRANE_ORRINEL_PAGE_CART: opening({pageId: 'DovraneOrrinelCartPage', openInModal: true, closeButton: true}),
  ADD_TO_CART_XENO_PRODUCT,
};
