import {Missing} from '#/corvana-screens/blocks/later-views';
import {laterView} from '#/platform/later';
import {Waiting} from '../parts/waiting';

/** The form stands on the tables of all countries, which the first screen does not wait for. */
export const ShopifyAddAddressWrapper = laterView(() => import('./address-form.later'), {standIn: Waiting, missing: Missing});
