import {useCallback, useEffect, useRef, useState} from 'react';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {useReturn} from '#/platform/navigation';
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

  const loadNext = useCallback(async () => {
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
  }, [customerId]);
  const loadOrders = useCallback(() => void askAlone(loadNext), [askAlone, loadNext]);
  useEffect(loadOrders, [loadOrders]);
  // The list is also read again beneath another page, when there may be no network.
  useReturn(hasFailed && !orders ? loadOrders : undefined);

  function handleLoadMore() {
    if (paging.current?.hasNextPage && !hasFailed) loadOrders();
  }
  return {orders, isLoading, hasFailed, handleLoadMore, loadAgain: loadOrders};
}
