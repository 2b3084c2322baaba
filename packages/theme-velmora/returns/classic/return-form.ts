/** The form that returns one item. */
import type {AppUser} from '#/corvana-core/types';
import {dayjs} from '#/platform/time';
import {askBackend} from '../../backend/client';
import {changingOrder} from '../../orders/changes';
import {readPrice} from '../../orders/model/lines';
import {PAST_THE_TUNNEL} from '../eligibility/service';
import {numericId} from '../lines';
import type {ReturnImageRecord} from '../photos/use-photo-upload';
import type {StoredOrder} from '../stored-order';
import type {ChosenItem} from './use-return-steps';

/**
 * All fields are optional, so the functions below must cope with a page opened without some of
 * them.
 */
export type ConfirmParams = Partial<
  Pick<ChosenItem, 'variant' | 'count'> & {reason: string; issueDetail: string; description: string; images: ReturnImageRecord[]}
>;

/** Nothing while the price is unknown. Prices end at paise, so cutting there removes only the noise of binary fractions. */
export function refundAmountOf({variant, count}: ConfirmParams, {priceMap}: StoredOrder): number | undefined {
  const price = variant && priceMap?.[variant.id];
  // A count of 0 gives undefined just as an unknown price does, whereas a price of 0 is a known
  // amount. For a unit price of 0.1 and a count of 3, the product 0.30000000000000004 becomes 0.3.
  return price === undefined || price === null || !count ? undefined : Number((readPrice(price) * count).toFixed(2));
}

/**
 * The item and the shopper's answers come from params; the order, the reason ids, the returnable
 * value and the SKU come from the stored order, so earlier pages must have stored them before this
 * runs. The price and SKU maps are looked up by the full variant id, while the form sends the
 * numeric one.
 */
export function returnForm(params: ConfirmParams, order: StoredOrder, user: AppUser | null) {
  const {variant} = params;
  return {
    imageUrls: params.images?.map(({firebaseUri}) => firebaseUri).join(','),
    email: user?.email,
    name: user?.displayName,
    phone: user?.phone,
    source: 'APP',
    orderId: order.orderId,
    returnReasonId: order.returnReasonId,
    returnable: order.returnable,
    clickpostReasonId: order.clickpostReasonId,
    productId: numericId(variant?.product?.id),
    productName: variant?.itemName,
    variantId: numericId(variant?.id),
    quantity: params.count,
    awb: order.awbNumber,
    refundAmount: refundAmountOf(params, order),
    sku: variant && order.skus?.[variant.id],
    comment: params.description,
    returnReason: params.reason,
    pickupDate: dayjs().format('YYYY-MM-DD'),
    subReason: params.issueDetail,
  };
}

export type ReturnInitiateForm = ReturnType<typeof returnForm>;

/** Rejects unless the backend has taken the return. A missing value goes as the empty text. */
export async function sendReturnForm(fields: ReturnInitiateForm) {
  const body = new FormData();
  // Keys whose value is undefined are still listed by Object.entries, so each field of the form is
  // sent. Only null and undefined become empty; a refund of 0 goes as "0".
  for (const [name, value] of Object.entries(fields)) body.append(name, String(value ?? ''));
  type Reply = {data?: {returnId?: string | number}} | null;
  const request = askBackend<Reply>('POST', '/self-serve/initiate', {body, headers: PAST_THE_TUNNEL});
  const {data: reply} = await changingOrder(request);
  // A request that succeeds but brings no data counts as a failure too, so callers can rely on
  // getting an object back, though its returnId may be absent.
  if (!reply?.data) throw new Error('The answer holds no return');
  return reply.data;
}
