import {Missing} from '#/corvana-screens/blocks/later-views';
import {laterView} from '#/platform/later';

/** The tables of all countries come with it. */
export const ShopifyAddAddressWrapper = laterView(() => import('./address-form.later'), {standIn: () => null, missing: Missing});
