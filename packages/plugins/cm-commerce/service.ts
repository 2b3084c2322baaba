import {roundHalfUp} from '#/commerce/money/amounts';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {getExtensionConfig} from '#/corvana-core/plugins/settings';
import {getOption} from '#/corvana-core/settings/build-config';
import {request} from '#/platform/http';
import {withQuery} from '#/platform/http/address';

export const serviceAddress = (path: string) => `${getOption('cmCommerceBaseUrl', '')}${path}`;

const account = () => getExtensionConfig('cm-commerce', 'shop', '');

/** Lists draw a product's tile again and again: the service is asked once, and again only after a failure. */
const ratings = new Map<string, Promise<number | undefined>>();

async function askRating(productId: string): Promise<number | undefined> {
  try {
    const query = {user: account(), productId};
    const {data} = await request<{reviewAverage?: number}>('GET', serviceAddress('/widget/productReview/stats'), {query});
    return roundHalfUp(Number(data.reviewAverage));
  } catch {
    // A tile is whole without its badge, and a failing service would fill the log with a line for each.
    ratings.delete(productId);
    return undefined;
  }
}

export function starRatingOf(id: string): Promise<number | undefined> {
  const productId = shopifyIdHelper(id, true);
  const rating = ratings.get(productId) ?? askRating(productId);
  ratings.set(productId, rating);
  return rating;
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
