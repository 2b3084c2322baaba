/*
 * Holds the strip's on/off flag, and whether the last deals answer was empty; a failed request
 * counts as empty.
 */
import {createStore} from '#/platform/state';

/** Where the one-rupee strip can stand. */
export const PageName = {Home: 'home', Pdp: 'pdp', ProductList: 'product-list'} as const;
export type PageName = (typeof PageName)[keyof typeof PageName];

export const useOneRupeeStore = createStore({isOneRupeeStoreActive: true, isOneRupeeResponseEmpty: false});
