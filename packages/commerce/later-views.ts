import {laterViews} from '#/corvana-screens/blocks/later-views';

/** What the shop's own theme replaces or does without on the way to an order. */
export const later = laterViews(() => import('./views.later'));
