/*
 * Connects the reviews of CM Commerce with the app in two separate steps. Registering the pages
 * sets up a list and a form, each with an action that fills the page's blockData from a product
 * id. Activating the plugin adds the star badge to tiles and product data and places a row on the
 * product page, whose buttons call those same actions.
 */
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {corvana} from '#/corvana-core/registry/corvana';
import type {Block, PluginDefinition} from '#/corvana-core/types';
import {inAddress, opening, PRODUCT_ID, placeOnProductPage, reviewForm, reviewsPage, reviewsRow} from '../reviews/parts';
import {CmCommerceReview} from './badge';
import {reviewListScript, serviceAddress} from './service';

/**
 * The review script replaces only the body, so these styles in the head stay in force and hide the
 * header and the paging of the list that it loads.
 */
const EMPTY_PAGE =
  '<meta name="viewport" content="width=device-width, initial-scale=1.0">' +
  '<style>.rf-productreviews-container-header, .rf-pagination-pages {display: none !important;}</style>';

/** Pages of the shop may open these whether or not the plugin is active. */
export function registerCmCommercePages(): void {
  const form = `/product/review/widget/${inAddress("plugins['cm-commerce']?.settings?.shop")}/${inAddress('blockData.product_id')}`;
  // The placeholders are filled from blockData when a page opens, so its field names must match
  // what the actions below hand over: injectedJavaScript for the list and product_id for the form.
  corvana.pages.registerPages({
    CmCommerceReviewsList: reviewsPage({
      source: 'html',
      html: EMPTY_PAGE,
      injectedJavaScript: '{{blockData.injectedJavaScript}}',
    }),
    CmCommerceAddReview: reviewForm(serviceAddress(form)),
  });
  corvana.actions.registerActions({
    OPEN_CM_REVIEWS: opening('CmCommerceReviewsList', (id) => ({injectedJavaScript: reviewListScript(id)})),
    OPEN_CM_ADD_REVIEW: opening('CmCommerceAddReview', (id) => ({product_id: shopifyIdHelper(id, true)})),
  });
}

const row = (): Block => ({
  ...reviewsRow('cm-commerce-reviews', {
    buttonTitle: 'Add Review',
    buttonAction: {action: 'OPEN_CM_ADD_REVIEW', productId: PRODUCT_ID},
    corvanaAction: {action: 'OPEN_CM_REVIEWS', productId: PRODUCT_ID},
  }),
  dependencies: {pageState: ['filter']},
});

/** The stars that CM Commerce has counted, on tiles and product pages. */
export const cmCommercePlugin: PluginDefinition = {
  id: 'cm-commerce',
  name: 'Cm Commerce',
  activate() {
    // The filters hand back the component itself, not a drawn element; whoever applies them
    // supplies the attributes.
    addFilter('corvana-product-grid-reviews', 'cm-commerce-reviews', () => CmCommerceReview);
    addFilter('corvana-product-data-reviews', 'cm-commerce-reviews', () => CmCommerceReview);
    placeOnProductPage('before', 'widget-description', row);
  },
};
