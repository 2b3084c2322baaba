/*
 * Shows Loox ratings and leads to the pages for reading and writing reviews. Two actions open two
 * registered pages and hand them the product's id, from which the pages' address templates are
 * filled in. The ratings come with the products as metafields and feed the product blocks and a
 * row on the product page.
 */
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {corvana} from '#/corvana-core/registry/corvana';
import {getOption} from '#/corvana-core/settings/build-config';
import type {PluginDefinition} from '#/corvana-core/types';
import {
  inAddress,
  metafieldOr,
  opening,
  PRODUCT_ID,
  placeOnProductPage,
  readRatings,
  reviewForm,
  reviewsPage,
  reviewsRow,
  staticPage,
  tellBlocks,
} from '../reviews/parts';

const ID = 'loox-reviews';

function registerPages(): void {
  // Builds a template expression and not a value, so the pages name the settings without reading
  // them here.
  const setting = (name: string) => inAddress(`plugins['${ID}'].settings.${name}`);
  // Reads the product_id that the opening actions pass on. Renaming it in one place would leave
  // the address without its product.
  const product = inAddress('shopifyIdHelper(blockData.product_id, true)');
  const list = `${staticPage('loox/reviewList')}?shop=${setting('shop')}&product_id=${product}`;
  const form = `${getOption('looxWidgetBaseUrl', '')}/widget/${setting('loox_id')}/write/${product}?frame_id=looxDialog`;
  corvana.pages.registerPages({
    LooxReviewsList: reviewsPage({source: {uri: list}}),
    LooxAddReview: reviewForm(form),
  });
}

/** The ratings that Loox keeps in the store, and its pages to read and write reviews. */
export const looxReviewsPlugin: PluginDefinition = {
  id: ID,
  name: 'Loox Reviews',
  activate() {
    corvana.actions.registerActions({
      OPEN_LOOX_REVIEWS: opening('LooxReviewsList', (id) => ({product_id: id})),
      OPEN_LOOX_ADD_REVIEW: opening('LooxAddReview', (id) => ({product_id: shopifyIdHelper(id, true)})),
    });
    registerPages();
    // The aliases are repeated in the metafieldOr calls below and must match them.
    readRatings('loox-me', {
      loox_avg_rating: {namespace: 'loox', key: 'avg_rating'},
      loox_num_reviews: {namespace: 'loox', key: 'num_reviews'},
    });
    tellBlocks(['corvana/product-data', 'corvana/product-grid-item'], {average_rating: metafieldOr('loox_avg_rating', '-1')});
    placeOnProductPage('after', 'slot-after-description', () =>
      reviewsRow(ID, {
        count: metafieldOr('loox_num_reviews', '0'),
        corvanaAction: {action: 'OPEN_LOOX_REVIEWS', productId: PRODUCT_ID},
      }),
    );
  },
};
