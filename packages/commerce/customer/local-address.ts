import {store} from '#/platform/storage';
import type {DeliveryAddress} from '../types';

const KEY = 'shopify-local-address';

/** The address of a shopper who has not signed in. It stays on the device. */
export function getLocalAddress(): Promise<DeliveryAddress | undefined> {
  return store.get<DeliveryAddress>(KEY);
}

/** Replaces the whole address: a company or floor of the one before must not stay. */
export function setLocalAddress(address: DeliveryAddress): Promise<void> {
  return store.save(KEY, address);
}
