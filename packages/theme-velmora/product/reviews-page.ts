import {shopifyIdHelper} from '#/commerce/shop/ids';
import {getOption} from '#/corvana-core/settings/build-config';
import type {Action} from '#/corvana-core/types';
import {withQuery} from '#/platform/http/address';

/** Nothing in a build without an address for ready-made pages. The host that stands there instead belongs to nobody. */
export function reviewsAddress(productId: string, title: string | undefined): string | undefined {
  const pages = getOption('staticPagesBaseUrl', '');
  if (pages.endsWith('.example')) return undefined;
  return withQuery(`${pages}/shopify/judge-me/review-detail`, {
    shop: getOption('myshopifyDomain', ''),
    public_token: getOption('reviewsPublicToken', ''),
    product_id: shopifyIdHelper(productId, true),
    product_title: title ?? '',
  });
}

export const openReviews = (url: string | undefined): Action => ({
  action: 'OPEN_WEBVIEW',
  params: {title: 'Reviews', url},
  withoutBridge: true,
});

/** With one decimal; what is no number stays as it is. */
export function ratingText(rating: number | string | null | undefined) {
  return rating == null || Number.isNaN(Number(rating)) ? rating : Number(rating).toFixed(1);
}
