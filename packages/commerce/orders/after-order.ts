/** An order changes what the store and other services know of its customer. */
import {onEvent} from '#/corvana-core/hooks/events';
import {queryClient} from '#/platform/query';
import {refreshCustomer} from '../customer/refresh-customer';
import {ShopifyDataSourceConfig} from '../product-lists/queries';
import {useGetCurrentUserQuery} from '../storefront/operations/current-customer';

/** They need a moment to count it, or to tag the buyer of a membership. */
const UNTIL_COUNTED = 3000;

/** For whatever shows something of earlier orders. */
export function onOrderCounted(listener: () => void): void {
  onEvent('orderComplete', () => void setTimeout(listener, UNTIL_COUNTED));
}

function askAgain(): void {
  const {source, methodName} = ShopifyDataSourceConfig.Orders();
  for (const queryKey of [['datasource', source, methodName], useGetCurrentUserQuery.getKey()])
    void queryClient.invalidateQueries({queryKey});
  void refreshCustomer();
}

/** Once, when the app starts. */
export const followOrders = (): void => onOrderCounted(askAgain);
