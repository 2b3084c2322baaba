/** The one request that returns several items of a parcel. */
import {fullName} from '#/corvana-core/state/user';
import type {AppUser} from '#/corvana-core/types';
import {askBackend} from '../../backend/client';
import {changingOrder} from '../../orders/changes';
import {readPrice} from '../../orders/model/lines';
import type {Amount, OrderId} from '../../orders/model/records';
import type {answersForReview, ChosenItems} from '../items/answers';
import {numericId, type ReturnLineItem} from '../lines';

/**
 * The answers are records keyed by variant id, and any of them may be missing.
 */
export type ReviewParams = Partial<ChosenItems & ReturnType<typeof answersForReview> & {orderId: OrderId; awbNumber: string}>;

/** 199.99 and "₹199.00" give 199; null for what holds no digit. */
const integerPart = (amount: Amount | null | undefined) => (/\d/.test(String(amount)) ? Math.trunc(readPrice(amount)) : null);

/**
 * `id` looks up the answers exactly as the order has it; just the ids that are sent become
 * numbers. The `||` turns a reason id of 0 or an empty text into 1 as well, not merely a missing
 * one. A missing comment goes as an empty text, missing pictures as an empty list.
 */
function itemOf({title, variant, discountedTotalPrice, originalTotalPrice}: ReturnLineItem, review: ReviewParams) {
  const {id} = variant;
  return {
    sku: review.skus?.[id],
    quantity: review.itemCount?.[id],
    productId: integerPart(numericId(variant.product?.id)),
    price: integerPart(discountedTotalPrice?.amount),
    originalTotalPrice: integerPart(originalTotalPrice?.amount),
    variantId: integerPart(numericId(id)),
    clickpostReasonId: review.clickPostReasonId?.[id] || 1,
    productName: title,
    returnReason: review.reasons?.[id],
    comment: review.descriptions?.[id] ?? '',
    imageUrls: review.images?.[id]?.map(({firebaseUri}) => firebaseUri) ?? [],
  };
}

/**
 * `Number.isFinite` does not convert, so a request id given as text becomes null, just like NaN or
 * a missing one.
 */
export const returnRequest = (review: ReviewParams, user: AppUser | null) => ({
  name: fullName(user),
  phone: user?.phone ?? '',
  email: user?.email ?? '',
  return_request_id: Number.isFinite(review.return_request_id) ? review.return_request_id : null,
  orderId: review.orderId ?? '',
  trackingId: review.awbNumber ?? '',
  source: 'APP',
  items: (review.selectedItems ?? []).map((line) => itemOf(line, review)),
});

export type ReturnInitiateV2Request = ReturnType<typeof returnRequest>;

/** Rejects on a refusal, and on an answer that is no JSON: that comes from something else than the backend. */
export async function sendReturn(body: ReturnInitiateV2Request): Promise<{refundAmount?: Amount}> {
  // Asked for as text so that the parsing happens here. A refusal rejects on this line, outside
  // the `try`, and keeps its own error.
  const {data} = await changingOrder(askBackend<string>('POST', '/self-serve/initiate/v2', {body, as: 'text'}));
  try {
    // The body `null` is valid JSON but cannot be destructured, hence the `{}`. An answer without
    // an amount still counts as filed.
    const {refundAmount} = JSON.parse(data) ?? {};
    return {refundAmount};
  } catch (error) {
    throw new Error(`Response is not valid JSON: ${error}`);
  }
}
