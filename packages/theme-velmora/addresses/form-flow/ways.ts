/*
 * Opens the address form or a renewed address list by sending navigation actions.
 */
import type {OnAction} from '#/corvana-core/types';

/**
 * Without pageData, as for a new address, the key is left out altogether.
 */
export const openAddressForm = (onAction: OnAction, title: string, pageData?: object) =>
  onAction({action: 'OPEN_INAPP_PAGE', pageId: 'addressFields', params: {title, ...(pageData && {pageData})}});

/** A fresh list, right above the home page. */
export async function reopenAddressList(onAction: OnAction): Promise<void> {
  await onAction({action: 'GO_TO_HOME'});
  await onAction({action: 'OPEN_INAPP_PAGE', pageId: 'MyAccountAddress', params: {title: 'My address'}});
}
