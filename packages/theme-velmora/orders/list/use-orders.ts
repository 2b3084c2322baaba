import {useCallback, useEffect, useRef, useState} from 'react';
import {postOrderRevamp} from '../../backend/orders';
import type {OrderListEntry, OrderListPage} from '../model/records';
import {hasNewReturns} from '../model/version';

const PAGE_SIZE = 10;

/** A customer's orders, page by page. `orders` is absent until the first page has come. */
export function useOrders(customerId: string | undefined) {
  const [orders, setOrders] = useState<OrderListEntry[]>();
  const [isLoading, setLoading] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  const paging = useRef<OrderListPage['pageData']>(undefined);
  // The list can reach its end twice before it is drawn as loading.
  const isAsking = useRef(false);

  const loadOrders = useCallback(async () => {
    if (isAsking.current) return;
    isAsking.current = true;
    setLoading(true);
    setFailed(false);
    try {
      const ask = hasNewReturns() ? postOrderRevamp.getOrderListV2 : postOrderRevamp.getOrderList;
      const {response} = (await ask(PAGE_SIZE, customerId, paging.current?.endCursor, paging.current?.hasNextPage)).data;
      if (response) paging.current = response.pageData;
      setOrders((earlier = []) => [...earlier, ...(response?.orderData ?? [])]);
    } catch (error) {
      console.error('Error fetching data:', error);
      setFailed(true);
    }
    setLoading(false);
    isAsking.current = false;
  }, [customerId]);

  useEffect(() => void loadOrders(), [loadOrders]);

  function handleLoadMore() {
    if (paging.current?.hasNextPage && !hasFailed) void loadOrders();
  }
  return {orders, isLoading, hasFailed, handleLoadMore, loadAgain: () => void loadOrders()};
}
