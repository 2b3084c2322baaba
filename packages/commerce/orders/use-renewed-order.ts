import {usePageStateApi} from '#/corvana-core/state/page-state';
import {useRenewal} from '#/platform/query/use-renewal';
import {askShop} from '../data-source/ask';
import type {OrderNode} from './types';

/** Reads the order of a page again when it is old, also where the page was opened with its record and has never read it. */
export function useRenewedOrder(order: OrderNode | undefined): void {
  const page = usePageStateApi();
  async function renew(): Promise<void> {
    const answer = await askShop<{node?: OrderNode | null}>('orderById', {orderId: order?.id});
    if (answer?.node) page.getState().setBlockData(answer);
  }
  useRenewal(order?.id ? renew : undefined);
}
