import {roundHalfUp} from '#/commerce/money/amounts';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {getExtensionConfig} from '#/corvana-core/plugins/settings';
import {getOption} from '#/corvana-core/settings/build-config';
import {request} from '#/platform/http';
import {withQuery} from '#/platform/http/address';
import {A_SESSION, askOnce} from '#/platform/query';

export const serviceAddress = (path: string) => `${getOption('cmCommerceBaseUrl', '')}${path}`;

const account = () => getExtensionConfig('cm-commerce', 'shop', '');

async function askRating(productId: string): Promise<number> {
  const query = {user: account(), productId};
  const {data} = await request<{reviewAverage?: number}>('GET', serviceAddress('/widget/productReview/stats'), {query});
  return roundHalfUp(Number(data.reviewAverage));
}

/** Lists draw a product's tile again and again: the service is asked once, and again only after a failure. */
export function starRatingOf(id: string): Promise<number | undefined> {
  const productId = shopifyIdHelper(id, true);
  // A tile is whole without its badge, and a failing service would fill the log with a line for each.
  return askOnce(['star-rating', productId], () => askRating(productId), {reuseFor: A_SESSION}).catch(() => undefined);
}

/** Fills the app's own empty page with the product's reviews, and leaves alone the pages that their links lead to. */
export function reviewListScript(id: string): string {
  const productId = shopifyIdHelper(id, true).replace(/\D/g, '');
  const address = withQuery(serviceAddress('/widget/productReview'), {
    user: account(),
    slug: 'all-reviews-0',
    page: '1',
    productId,
  });
  return `if (!window.location.href.includes('http')) {
  fetch(${JSON.stringify(address)}, {mode: 'cors'})
    .then(function (answer) { return answer.json(); })
    .then(function (list) { if (list.html) document.body.innerHTML = list.html; })
    .catch(function () {});
}
true;`;
}
