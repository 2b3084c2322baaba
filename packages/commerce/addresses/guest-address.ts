import {getUser, isSignedIn} from '#/corvana-core/state/user';
import type {OnAction} from '#/corvana-core/types';
import type {AddressRecord} from './book/mailing-address';

/**
 * A guest has no address book: the address that they save is the one for their cart. False when the cart has not got it; the
 * shopper has heard of that by then.
 */
export async function deliverToGuest(address: AddressRecord, onAction: OnAction): Promise<boolean> {
  if (isSignedIn(getUser())) return true;
  const {regionCodes} = await import('../countries/region-codes.later');
  const params = {address: {...address, ...regionCodes(address)}, skipSettingBlockData: true};
  return (await onAction({action: 'SET_SHIPPING_ADDRESS_V2', params})) === true;
}
