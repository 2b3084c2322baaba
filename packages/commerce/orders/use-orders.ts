/*
 * Loads the order history of the signed-in customer page by page and finds the page info inside
 * each raw answer. The token comes from app storage.
 */
import {useInfiniteDataSource} from '#/corvana-core/data-sources/query';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import {getPath} from '#/platform/values';
import {useLastKnown} from '../customer/use-last-known';
import {ShopifyDataSourceConfig} from '../product-lists/queries';
import type {PageInfo} from '../types';
import type {OrderEdge} from './types';

const pageInfoExtractor = (answer: unknown) => getPath(answer, 'data.data.customer.orders.pageInfo') as PageInfo | undefined;

/** The customer's orders, newest first, `limit` a page. `orderList` is absent until the first page has come. */
export function useOrders({limit}: {limit?: number} = {}) {
  const accessToken = useAppStorage((state) => state.user?.accessToken);
  // A limit of 0 is left out like a missing one, so the query's own default applies.
  const [query, {list}] = useInfiniteDataSource<OrderEdge>({
    dataSource: ShopifyDataSourceConfig.Orders({accessToken, ...(limit ? {ordersLimit: limit} : {})}),
    enabled: true,
    pageInfoExtractor,
  });
  // The list counts only once there is data, which keeps "still loading" apart from "no orders".
  return {...query, orderList: useLastKnown(query.data ? list : undefined)};
}
