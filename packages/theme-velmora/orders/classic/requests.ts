import {shopifyIdHelper} from '#/commerce/shop/ids';
import {osName} from '#/platform/device';
import {useQuery} from '#/platform/query';
import {askBackend, Config, type Wrapped} from '../../backend/client';
import {readAdminProduct} from '../../backend/products';
import type {WebOrderPageDataRecord} from './records';

const UNCACHED = {'Cache-Control': 'no-cache'};

/** Asked when a view first shows, and no answer is renewed; without network it fails at once instead of waiting. */
const ON_SHOWING = {gcTime: 0, retry: false, networkMode: 'always', refetchOnWindowFocus: false} as const;

const logging =
  <Answer>(failure: string, ask: () => Promise<Answer>) =>
  () =>
    ask().catch((error) => {
      console.error(failure, error);
      throw error;
    });

export const getOrderStatus = (orderId: string, headers?: Record<string, string>) =>
  askBackend<Wrapped<WebOrderPageDataRecord>>('GET', `/${Config.ORDER_STATUS}${encodeURIComponent(orderId)}`, {headers});

const recordOf = async (orderId: string, headers?: Record<string, string>) =>
  (await getOrderStatus(shopifyIdHelper(orderId, true), headers)).data?.response ?? {};

/** All who show one order share its newest answer, so a list learns of a cancellation. An older answer is not shown first. */
export function useOrderStatus(orderId: string, failure = "The order's status could not be read:") {
  const {data, isFetchedAfterMount} = useQuery({
    queryKey: ['classic-order', shopifyIdHelper(orderId, true)],
    queryFn: logging(failure, () => recordOf(orderId)),
    ...ON_SHOWING,
  });
  return {record: isFetchedAfterMount ? data : undefined, isLoading: !isFetchedAfterMount};
}

/** The same record past every cache on the way: a return asked for a moment ago must be in it. */
export function useReturnState(orderId: string): WebOrderPageDataRecord | undefined {
  const queryFn = logging("The order's returns could not be read:", () => recordOf(orderId, UNCACHED));
  return useQuery({queryKey: ['classic-order-returns', orderId], queryFn, ...ON_SHOWING}).data;
}

/** Whether shoppers may ask for returns themselves. */
export function useSelfServe(enabled: boolean): boolean {
  const queryFn = logging('Error in checking self serve feature flag', async () => {
    const options = {query: {platform: osName()}, headers: UNCACHED};
    return Boolean((await askBackend<{visible?: boolean}>('GET', '/features/self_serve/is-visible', options)).data?.visible);
  });
  return useQuery({queryKey: ['self-serve'], queryFn, enabled, ...ON_SHOWING}).data ?? false;
}

async function isSample(productId: string): Promise<boolean> {
  try {
    const answer = await readAdminProduct<{metafields?: {key: string; value: unknown}[]}>(productId, '/metafields');
    if (!answer?.metafields) return false;
    const type = answer.metafields.find(({key}) => key === 'item_type');
    return !type || type.value === 'Sample';
  } catch (error) {
    console.warn("A product's type could not be read:", error);
    return false;
  }
}

const NONE: Record<string, boolean> = {};

/** Numeric id → true for samples and for products without a type. What could not be read counts as returnable. */
export function useNonReturnable(productIds: string[]): Record<string, boolean> {
  async function queryFn() {
    const samples = await Promise.all(productIds.map(isSample));
    return Object.fromEntries(productIds.filter((_, place) => samples[place]).map((id) => [id, true]));
  }
  return useQuery({queryKey: ['non-returnable', productIds], queryFn, ...ON_SHOWING}).data ?? NONE;
}

const GIFT_TAGS = ['surprise-gift', 'surprise_gift', 'free-gift-new', 'free_gift_new'];

/** Gifts have no page. In doubt, it opens. */
export async function openProductUnlessGift({id}: {id: string}, openProduct: (id: string) => void): Promise<void> {
  try {
    const tags = (await readAdminProduct<{product?: {tags?: string}}>(id))?.product?.tags?.split(', ');
    if (tags?.some((tag) => GIFT_TAGS.includes(tag))) return;
  } catch (error) {
    console.error('Admin API error', error);
  }
  openProduct(id);
}
