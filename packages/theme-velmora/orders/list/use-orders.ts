import {useCallback, useEffect, useRef, useState} from 'react';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {useRenewal} from '#/platform/query/use-renewal';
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

  const ask = useCallback(
    async ({endCursor, hasNextPage}: Partial<NonNullable<OrderListPage['pageData']>> = {}) => {
      const read = hasNewReturns() ? postOrderRevamp.getOrderListV2 : postOrderRevamp.getOrderList;
      return (await read(PAGE_SIZE, customerId, endCursor, hasNextPage)).data.response;
    },
    [customerId],
  );
  const loadNext = useCallback(async () => {
    try {
      const asked = ask(paging.current);
      // After a failure a later page comes only at a press.
      const response = await (paging.current ? asked : watch(asked));
      if (response) paging.current = response.pageData;
      setOrders((earlier = []) => [...earlier, ...(response?.orderData ?? [])]);
      setFailed(false);
    } catch (error) {
      console.error('Error fetching data:', error);
      setFailed(true);
    }
  }, [ask, watch]);
  const loadOrders = useCallback(() => void askAlone(loadNext), [askAlone, loadNext]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a retry asks for the first page again, behind the button
  useEffect(loadOrders, [loadOrders, retries]);

  /** As many as are shown; the shopper may reach further ones meanwhile. */
  async function renew(): Promise<void> {
    const known = paging.current;
    const now: OrderListEntry[] = [];
    let place: OrderListPage['pageData'];
    do {
      const page = await ask(place);
      if (!page?.orderData?.length) break;
      now.push(...page.orderData);
      place = page.pageData;
    } while (place?.hasNextPage && now.length < (orders?.length ?? 0));
    if (paging.current !== known) throw new Error('Further orders have come meanwhile');
    if (now.length === 0) return;
    paging.current = place;
    setOrders(now);
  }
  useRenewal(orders && renew);

  function handleLoadMore() {
    if (paging.current?.hasNextPage && !hasFailed) loadOrders();
  }
  function loadAgain() {
    setFailed(false);
    loadOrders();
  }
  return {orders, isLoading, hasFailed, handleLoadMore, loadAgain};
}
