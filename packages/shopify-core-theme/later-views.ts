import {laterViews} from '#/corvana-screens/blocks/later-views';

/** Another theme replaces most of these blocks. */
export const later = laterViews(() => import('./views.later'));
