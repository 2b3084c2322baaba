import {laterViews} from '#/corvana-screens/blocks/later-views';

/** The views of extensions that few shops switch on. */
export const later = laterViews(() => import('./views.later'));
