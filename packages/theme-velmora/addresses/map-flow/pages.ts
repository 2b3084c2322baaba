import type {Action} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';

/** Of a web page that has asked for an address. Each screen hands them on to the next. */
export interface AddressFlowParams {
  isWeb?: boolean;
  /** Leads back to the web page after a save. */
  onSuccess?(): void;
  isEdit?: boolean;
  addressId?: number | string;
}

export type AddressPageId = 'AddressPage' | 'ScreenSearchAddress' | 'ScreenAddAddress' | 'MyAddressesNew' | 'addressFields';

export function flowParamsOf(opening: Action | undefined): AddressFlowParams {
  const {isWeb, onSuccess, isEdit, addressId} = (opening?.params ?? {}) as AddressFlowParams;
  // A link can name parameters too, but no function.
  return {isWeb, onSuccess: typeof onSuccess === 'function' ? onSuccess : undefined, isEdit, addressId};
}

export async function openFlowPage(pageId: AddressPageId, params?: object): Promise<void> {
  await handleAction({action: 'OPEN_INAPP_PAGE', pageId, ...(params && {params: {...params}})});
}

export const openSearchInstead = (flow: AddressFlowParams) => openFlowPage('ScreenSearchAddress', {replacePage: true, ...flow});
