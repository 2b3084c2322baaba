import {useCallback, useEffect, useRef, useState} from 'react';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {useRetries} from '#/platform/query/use-retries';
import {postOrderRevamp} from '../../backend/orders';
import type {OrderListEntry, OrderListPage} from '../model/records';
import {hasNewReturns} from '../model/version';

const PAGE_SIZE = 10;

/** A customer's orders, page by page. `orders` is absent until the first page has come. */
export function useOrders(customerId: string | undefined) {
  const [orders, setOrders] = useState<OrderListEntry[]>();
  // The list can reach its end twice before it is drawn as loading.
  const [isLoading, askAlone] = useBusy();
  const [hasFailed, setFailed] = useState(false);
  const paging = useRef<OrderListPage['pageData']>(undefined);
  const [retries, watch] = useRetries();

  const loadNext = useCallback(async () => {
    try {
      const ask = hasNewReturns() ? postOrderRevamp.getOrderListV2 : postOrderRevamp.getOrderList;
      const {endCursor, hasNextPage} = paging.current ?? {};
      const asked = ask(PAGE_SIZE, customerId, endCursor, hasNextPage).then(({data}) => data.response);
      // After a failure a later page comes only at a press.
      const response = await (paging.current ? asked : watch(asked));
      if (response) paging.current = response.pageData;
      setOrders((earlier = []) => [...earlier, ...(response?.orderData ?? [])]);
      setFailed(false);
    } catch (error) {
      console.error('Error fetching data:', error);
      setFailed(true);
    }
  }, [customerId, watch]);
  const loadOrders = useCallback(() => void askAlone(loadNext), [askAlone, loadNext]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a retry asks for the first page again, behind the button
  useEffect(loadOrders, [loadOrders, retries]);

  function handleLoadMore() {
    if (paging.current?.hasNextPage && !hasFailed) loadOrders();
  }
  function loadAgain() {
    setFailed(false);
    loadOrders();
  }
  return {orders, isLoading, hasFailed, handleLoadMore, loadAgain};
}
