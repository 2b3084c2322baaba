import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser} from '#/corvana-core/state/user';
import type {AppUser} from '#/corvana-core/types';
import {replaceEqualDeep} from '#/platform/query';
import {askShop} from '../data-source/ask';
import {whileSameCustomer} from './same-customer';

/** Orders, and the tags that services give, change the customer without the app. Never rejects. */
export async function refreshCustomer(): Promise<void> {
  try {
    await appStorageApi().loaded;
    const {accessToken} = getUser() ?? {};
    if (!accessToken) return;
    const answer = await whileSameCustomer(() => askShop<{customer?: AppUser | null}>('getCustomerInfo', {accessToken}));
    const customer = answer === 'outdated' ? undefined : answer?.customer;
    // A change of the profile may have overtaken the answer.
    const isNewer = (customer?.updatedAt ?? '') >= (getUser()?.updatedAt ?? '');
    if (customer && isNewer) appStorageApi().setState(({user}) => ({user: replaceEqualDeep(user, {...user, ...customer})}));
  } catch (error) {
    console.error('The customer could not be read anew:', error);
  }
}
