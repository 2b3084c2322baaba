import {laterView} from '#/platform/later';
import {Waiting} from '../parts/waiting';

export const ScreenAddAddress = laterView(() => import('./add-address.later'), {standIn: Waiting});
