/*
 * Loads the map page on demand, with `Waiting` in its place meanwhile.
 */
import {Missing} from '#/corvana-screens/blocks/later-views';
import {laterView} from '#/platform/later';
import {Waiting} from '../parts/waiting';

export const AddressPage = laterView(() => import('./address-page.later'), {standIn: Waiting, missing: Missing});
