import {laterViews} from '#/corvana-screens/blocks/later-views';

/** The templates of the coupon and blog pages, and the sub-menu. */
export const later = laterViews(() => import('./views.later'));
