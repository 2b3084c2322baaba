import {multipleProductParams} from '#/commerce/catalogue/product-analytics';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import type {Edges, ProductNode, StorefrontResponse} from '#/commerce/types';
import {analytics} from '#/corvana-core/analytics/analytics';

type ListAnswer = StorefrontResponse<{
  products?: Edges<ProductNode>;
  collection?: {id?: string; title?: string; handle?: string} | null;
}>;

interface ListParams {
  headless?: unknown;
  surface?: string;
  search?: string;
}

/** These read a list on the side: the shopper has not opened it. */
const QUIET_SURFACES = ['product-scroller', 'product-detail-swipe-nav'];

function trackList(answer: ListAnswer | undefined, params: ListParams): void {
  const data = answer?.data?.data;
  if (!data?.products?.edges) return;
  const {id, title, handle} = data.collection ?? {};
  const list = {item_list_name: title, item_list_id: id ? shopifyIdHelper(id, true) : handle, item_list_handle: handle};
  analytics.track('view_item_list', multipleProductParams(data.products.edges, list), {
    data,
    query: params.search,
    extraParams: params,
  });
}

/** Reports the first page of a product list as seen, and hands the answer on as it came. */
export async function productListAnalyticsHandler(
  given: ListAnswer | Promise<ListAnswer | undefined> | undefined,
  params: ListParams = {},
  {page}: {page?: number} = {},
): Promise<ListAnswer | undefined> {
  const answer = await given;
  try {
    const isSeen = !params.headless && !QUIET_SURFACES.includes(params.surface ?? '') && (page ?? 1) === 1;
    if (isSeen) trackList(answer, params);
  } catch (error) {
    console.error('analytics error ', error);
  }
  return answer;
}
