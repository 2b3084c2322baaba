import {shopifyIdHelper} from '#/commerce/shop/ids';
import {getOption} from '#/corvana-core/settings/build-config';
import type {Action} from '#/corvana-core/types';
import {withQuery} from '#/platform/http/address';

export const reviewsAddress = (productId: string, title: string | undefined): string =>
  withQuery(`${getOption('staticPagesBaseUrl')}/shopify/judge-me/review-detail`, {
    shop: getOption('myshopifyDomain', ''),
    public_token: getOption('reviewsPublicToken', ''),
    product_id: shopifyIdHelper(productId, true),
    product_title: title ?? '',
  });

export const openReviews = (url: string | undefined): Action => ({
  action: 'OPEN_WEBVIEW',
  params: {title: 'Reviews', url},
  withoutBridge: true,
});

/** With one decimal; what is no number stays as it is. */
export function ratingText(rating: number | string | null | undefined) {
  return rating == null || Number.isNaN(Number(rating)) ? rating : Number(rating).toFixed(1);
}
