import {laterViews} from '#/corvana-screens/blocks/later-views';

/** What no shopper needs on the way to an order, and what only pages of an older generation name. */
export const later = laterViews(() => import('./views.later'));
