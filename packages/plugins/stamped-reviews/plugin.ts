/*
 * Connects the app to the reviews of Stamped: a page that shows them, an action that opens it, and
 * ratings for the product blocks. A tap on the row sends the action with a product id, the action
 * turns it into page data, and the page's address takes the id from there. The ratings come from
 * product metafields, which are requested here and then read by templates in the blocks.
 */
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {corvana} from '#/corvana-core/registry/corvana';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import type {PluginDefinition} from '#/corvana-core/types';
import {withQuery} from '#/platform/http/address';
import {
  inAddress,
  metafieldOr,
  opening,
  PRODUCT_ID,
  placeOnProductPage,
  readRatings,
  reviewsPage,
  reviewsRow,
  staticPage,
  tellBlocks,
} from '../reviews/parts';

const ID = 'stamped-reviews';
/**
 * A path inside templates, not a value; it is written into the rating template twice.
 */
const average = 'blockItem.node.stamped_reviews_average';

/**
 * Shows the number of reviews, or 'Add' for a product without that metafield.
 */
const row = () =>
  reviewsRow(ID, {
    count: metafieldOr('stamped_reviews_count', 'Add'),
    corvanaAction: {action: 'OPEN_STAMPED_REVIEWS_LIST', productId: PRODUCT_ID},
  });

/** The ratings that Stamped keeps in the store, and its page of reviews. */
export const stampedReviewsPlugin: PluginDefinition = {
  id: ID,
  name: 'Stamped-reviews',
  activate({settings = {}}) {
    // The product id remains a template, filled from the block data of the opened page, so one
    // registered page serves every product.
    const ofProduct = `${staticPage('stamped/review-detail')}?product_id=${inAddress('blockData.product_id')}`;
    const uri = withQuery(ofProduct, {apiKey: settings.api_key, storeUrl: settings.store_url});
    corvana.pages.registerPage('StampedReviewsPage', reviewsPage({source: {uri}}));
    // The name has to match the action in the row above, and `product_id` the key that the page's
    // address reads.
    corvana.actions.registerActions({
      OPEN_STAMPED_REVIEWS_LIST: opening('StampedReviewsPage', (id) => ({product_id: shopifyIdHelper(id, true)})),
    });
    // Only the row depends on this setting; the page, the action and the ratings are set up
    // regardless.
    if (isLooselyTrue(settings.enable_block_in_pdp)) placeOnProductPage('after', 'slot-before-description', row);
    readRatings('loox-me', {
      stamped_reviews_count: {namespace: 'stamped', key: 'reviews_count'},
      stamped_reviews_average: {namespace: 'stamped', key: 'reviews_average'},
    });
    // An average of '4.56' is shown as '4.6'. A product without the metafield gets '-1', for the
    // rating as for the count.
    tellBlocks(['corvana/product-data', 'corvana/product-grid-item', 'corvana/product-image'], {
      average_rating: `{{ ${average} ? (parseFloat(${average}.value).toFixed(1)) : "-1" }}`,
      reviews_count: metafieldOr('stamped_reviews_count', '-1'),
    });
  },
};
