import type {Pages} from '#/commerce/pages/parts';
import {accountPages, onboardingPages} from './account';
import {addressPages, buyingPages} from './buying';
import {orderPages, returnPages} from './orders';
import {shoppingPages} from './shopping';

export const pageGroups = [shoppingPages, buyingPages, addressPages, orderPages, returnPages, accountPages, onboardingPages];

/** Built once the toolbar icons are there, which the pages list. */
export const themePages = (): Pages => Object.assign({}, ...pageGroups.map((group) => group()));
