import {laterView} from '#/platform/later';

/** The tables of all countries come with it. */
export const ShopifyAddressListener = laterView(() => import('./address-listener.later'), {standIn: () => null});
