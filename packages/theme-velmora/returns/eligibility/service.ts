/** Whether the shop takes a product back, and which reasons it offers. Each screen asks afresh. */
import {askOnce} from '#/platform/query';
import {askBackend} from '../../backend/client';
import {getAdminMetafields} from '../../backend/products';

export interface IssueDetail {
  'Reason Id': string | number;
  Reasons: string;
}

export interface ReturnReasonOption {
  id?: string | number;
  name: string;
  clickpostReasonId: string | number;
  subReasons?: IssueDetail[] | null;
}

interface ReasonsReply {
  data?: ReturnReasonOption[];
}

/** The backend can stand behind a tunnel, which would otherwise answer with a warning page of its own. */
export const PAST_THE_TUNNEL = {'ngrok-skip-browser-warning': 'any'};

export const readAfresh = async <Body>(path: string, query: Record<string, unknown>): Promise<Body> =>
  (await askBackend<Body>('GET', path, {query, headers: {'Cache-Control': 'no-cache', ...PAST_THE_TUNNEL}})).data;

/** The raw value of the metafield "returnable". Lines of one product that ask together share the request. */
export async function fetchProductReturnable(productId: string): Promise<unknown> {
  const metafields = await askOnce(['admin-metafields', productId], () => getAdminMetafields(productId));
  return metafields.find(({key}) => key === 'returnable')?.value;
}

/** The backend's metafields are all texts, the store's own keep their kinds. */
export const isReturnableValue = (value: unknown): boolean => Boolean(value) && value !== 'false';

export const categoryOf = (returnable: unknown) => (isReturnableValue(returnable) ? 'non-food' : 'food');

export const fetchReturnReasons = (category: 'non-food' | 'food') => readAfresh<ReasonsReply>('/self-serve/reasons', {category});
