import {useEffect} from 'react';
import {getUser} from '#/corvana-core/state/user';
import {needsUpdate, startFlexibleUpdate} from '#/platform/app-update';
import {getLastUsedShippingAddress} from './last-address';

async function offerUpdate() {
  if (await needsUpdate()) await startFlexibleUpdate();
}

/** Draws nothing. Neither failure is the shopper's concern. */
export function InAppUpdate() {
  useEffect(() => {
    offerUpdate().catch((error) => console.warn('The store could not be asked for a newer app:', error));
    // The error may hold the request, and with it the customer's token.
    getLastUsedShippingAddress(getUser()?.accessToken).catch(() => console.warn('The last shipping address could not be read'));
  }, []);
  return null;
}
