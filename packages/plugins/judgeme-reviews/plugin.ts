/*
 * Brings Judge.me ratings and reviews into the shop. Activation has the rating metafields read
 * with the products, offers them to templates and to the shared rating filter, and, if the
 * settings ask for it, puts a reviews entry on the product page and registers an action that opens
 * the web form for a new review.
 */
import {useShopifyAccessToken as readAccessToken} from '#/commerce/customer/use-user';
import type {Rating} from '#/commerce/product/rating';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {getProjectId} from '#/corvana-core/configuration/project';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {findBlockIndex} from '#/corvana-core/pages/edit-blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import {isExactlyOne, isSet, wholeNumber} from '#/corvana-core/settings/readings';
import type {Action, ActionContext, AnyRecord, Block, PluginDefinition} from '#/corvana-core/types';
import {withQuery} from '#/platform/http/address';
import {getPath} from '#/platform/values';
import {editPage} from '../edit-page';
import {metafieldOr, PRODUCT_ID, readRatings, reviewsRow, staticPage} from '../reviews/parts';
import {type JudgedProduct, judgedRating, judgemeReviewHelper} from './rating';

const ID = 'judgeme-reviews';

/**
 * Gives either the two native blocks or a single row that opens the reviews in a web view. Both
 * carry ID, by which placeReviews finds them again.
 */
function reviewBlocks({shop, public_token, show_judgeme_review_native}: AnyRecord): Block[] {
  if (isExactlyOne(show_judgeme_review_native)) {
    return [
      {name: 'shopify/review-summery-wrapper', clientId: ID, attributes: {}},
      {name: 'shopify/shopify-review-list-preview', attributes: {}},
    ];
  }
  const page = withQuery(staticPage('judge-me/review-detail'), {shop: shop ?? '', public_token});
  // The product is not known while the row is being built, so its id stays a template. It is
  // joined on with "&" because withQuery has already begun the query.
  const url = `${page}&product_id={{shopifyIdHelper(blockItem.node.id,true)}}&product_title=People`;
  const row = reviewsRow(ID, {
    __display: `{{checkIfTrueFalse(plugins['${ID}'].settings.force_inject_judgeme_reviews_button_in_pdp)}}`,
    count: metafieldOr('judgeme_reviews_count', '0'),
    corvanaAction: {action: 'OPEN_WEBVIEW', params: {url}, productId: PRODUCT_ID, withoutBridge: true},
  });
  return [row];
}

function placeReviews(settings: AnyRecord): void {
  const {force_inject_judgeme_reviews_button_in_pdp: isWanted, judgeme_reviews_button_in_pdp_block_index: place} = settings;
  // Both settings are needed: the wish for the entry and the place for it.
  if (!isSet(isWanted) || !isSet(place)) return;
  editPage('productDetail', 'bold-sub', ({blocks = []}) => {
    // The check keeps a page that already has the entry from getting a second one. The list is
    // changed in place; place 0 puts the entry first, and a place past the end puts it last, as
    // splice limits the index.
    if (findBlockIndex(blocks, ID) < 0) blocks.splice(wholeNumber(place, 0), 0, ...reviewBlocks(settings));
  });
}

/**
 * The settings are bound once at activation, while the product, project and access token are read
 * anew each time the action runs.
 */
const openWebForm =
  ({shop, public_token}: AnyRecord) =>
  ({params}: Action, {handleAction}: ActionContext) => {
    const url = withQuery(staticPage('judge-me/add-review'), {
      shop,
      public_token,
      product_id: shopifyIdHelper(getPath(params, 'pageData.productId'), true),
      corvana_project_id: getProjectId(),
      shopify_storefront_access_token: readAccessToken().shopifyAccessToken,
      product_title: '',
    });
    return handleAction({action: 'OPEN_IN_WEB_VIEW', params: {title: 'Add Review', url}});
  };

/** The ratings that Judge.me keeps in the store, on tiles and product pages. */
export const judgemeReviewsPlugin: PluginDefinition = {
  id: ID,
  name: 'Judgeme Reviews',
  activate({settings = {}}) {
    // Earlier helpers are spread in first, so those of other plugins remain.
    addFilter('parse-helper-functions', 'add-judgeme-helper', (helpers: AnyRecord) => ({...helpers, judgemeReviewHelper}));
    // These aliases are the property names that judgedRating and the row's count look up, so they
    // must change together.
    readRatings('judge-me', {
      judgeme_reviews_count: {namespace: 'reviews', key: 'rating_count'},
      judgeme_reviews_rating: {namespace: 'reviews', key: 'rating'},
    });
    // A product whose rating metafield is null gets "0", while one that has no such field keeps
    // the average already known.
    addFilter('product-review-data', 'judgeme-review-data', (known: Rating, {product}: {product?: {node?: JudgedProduct}} = {}) =>
      judgedRating(known, product?.node),
    );
    placeReviews(settings);
    if (isSet(settings.add_review_page_in_webview)) corvana.actions.registerActions({OPEN_ADD_REVIEW: openWebForm(settings)});
  },
};
