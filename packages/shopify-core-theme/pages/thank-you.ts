import type {InAppPageDefinition} from '#/corvana-core/types';
import {block, WHITE} from './parts';

/** The commerce package gives this page its order. */
export const thankYouPage = (): InAppPageDefinition => ({
  attributes: {...WHITE},
  blocks: [
    block('corvana/order-success-banner', 'order-success-banner'),
    block('corvana/order-success-summary', 'order-success-summary'),
    block('corvana/order-success-details', 'order-success-details'),
  ],
  stickyFooter: {blocks: [block('corvana/home-button', 'home-button')]},
});
