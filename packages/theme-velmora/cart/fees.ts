/** The fees that the shop's backend asks on top of a cart: delivery, platform, samples, checking a prescription. */
import type {LegacyCart} from '#/commerce/types';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {askOnce, replaceEqualDeep} from '#/platform/query';
import {createStore, sameMembers} from '#/platform/state';
import {isRecord} from '#/platform/values/is-record';
import {FEES_PATIENCE, type OrderFeesReply, variousFees} from '../backend/cart';
import {totalUpdatedPrice, useAddressStateStore} from '../stores/stores';
import {cartFigures, linesOf, sumOf, tagsOf} from './figures';

export type OrderFeesRequest = Parameters<typeof variousFees.getFees>[0];

/** The checkout stays held so long after an answer, until all that depends on it has been drawn. */
const SETTLING = 500;
const IS_AMOUNT = /^-?\d+(\.\d+)?$/;

let totalFees = 0;

export function _g_setTotalFeesValue(total: number): void {
  totalFees = total;
}

export const _g_getTotalFeesValue = (): number => totalFees;

const feesIn = (reply: OrderFeesReply | null | undefined) =>
  Object.values(reply?.response ?? {}).flatMap((entry) => (entry ? [entry.fee] : []));

const totalOf = (reply: OrderFeesReply | null | undefined) => sumOf(feesIn(reply), Number);

/** An order without its fees is refused after it was paid. Only an empty record means that there are none. */
function requireReadable(reply: OrderFeesReply | null | undefined): void {
  const isReadable = isRecord(reply?.response) && !Array.isArray(reply.response);
  if (!isReadable || !feesIn(reply).every((fee) => IS_AMOUNT.test(String(fee)))) throw new Error('The answer tells no fees');
}

/** The first answer of so many tries, else null. After a silence there is no other try. */
export async function variousFeesRetryHelper(request: OrderFeesRequest, tries = 5): Promise<OrderFeesReply | null> {
  const end = Date.now() + FEES_PATIENCE;
  for (let left = tries; left > 0 && Date.now() < end; left--) {
    try {
      const reply = await variousFees.getFees(request);
      requireReadable(reply);
      _g_setTotalFeesValue(totalOf(reply));
      return reply;
    } catch (error) {
      console.warn('The order fees were not told:', error);
    }
  }
  return null;
}

export const feesRequest = (cart: LegacyCart): OrderFeesRequest => ({
  cart_items: [{tags: linesOf(cart).flatMap(tagsOf)}],
  cart_total: cartFigures(cart).roundedTotal,
});

/** How the newest request ended. After a failure the amounts on screen lack the fees: no order may start from them. */
export const useOrderFees = createStore({reply: null as OrderFeesReply | null, hasFailed: false, askedFor: ''});

/** Equal for carts that have the same fees. `askedFor` is that of the newest request. */
export const feesKey = (cart: LegacyCart): string => JSON.stringify(feesRequest(cart));

/** Summary, button and gateway get one and the same total. */
function publishFees(): void {
  const total = totalOf(useOrderFees.getState().reply);
  _g_setTotalFeesValue(total);
  totalUpdatedPrice.getState().setTotalVariousFees(total);
}

/** All that may change the fees, though the backend is told only a part of it. */
function circumstances(): unknown[] {
  const {shopifyCart, user, selectedPaymentMethod} = appStorageApi().getState();
  return [shopifyCart, user?.id, selectedPaymentMethod, useAddressStateStore.getState().addressDetails];
}

/** The cart's page is built in steps: the price summary is drawn a moment after the checkout bar, which has asked. */
const SAME_MOMENT = 2000;

let answered = {at: 0, under: [] as unknown[]};

/** Whether the fees on screen have just been told for this cart, and nothing has changed since the question. */
export function haveJustBeenTold(cart: LegacyCart): boolean {
  const {askedFor, reply} = useOrderFees.getState();
  if (!reply || askedFor !== feesKey(cart) || Date.now() - answered.at > SAME_MOMENT) return false;
  return sameMembers(answered.under, circumstances());
}

let newest = 0;

/** Asks for this cart's fees and shows them, unless a later request has begun meanwhile. False when there was no answer. */
export async function fetchFees(cart: LegacyCart): Promise<boolean> {
  const mine = ++newest;
  const under = circumstances();
  const {setIsVariousFeesLoading} = totalUpdatedPrice.getState();
  setIsVariousFeesLoading(true);
  useOrderFees.setState({askedFor: feesKey(cart)});
  // Summary and checkout bar both ask when the page opens: a request that is under way serves the second.
  const reply = await askOnce(['order-fees', feesKey(cart)], () => variousFeesRetryHelper(feesRequest(cart)));
  if (mine === newest) {
    answered = {at: Date.now(), under};
    useOrderFees.setState((last) => ({reply: replaceEqualDeep(last.reply, reply), hasFailed: reply === null}));
  }
  // Also after an overtaken request, whose answer the helper has summed up.
  publishFees();
  setTimeout(() => mine === newest && setIsVariousFeesLoading(false), SETTLING);
  return reply !== null;
}

/** What was asked for another cart than this one no longer counts. */
export function forgetOtherFees(cart: LegacyCart): void {
  if (useOrderFees.getState().askedFor === feesKey(cart)) return;
  newest++;
  useOrderFees.setState({reply: null, hasFailed: false, askedFor: ''});
  totalUpdatedPrice.getState().setIsVariousFeesLoading(false);
  publishFees();
}

/**
 * What the backend asks for this cart at the moment, without a change on screen. Money is about to move: each call is sent, even
 * while an older question is under way. Undefined when the backend does not say.
 */
export async function feesNow(cart: LegacyCart): Promise<number | undefined> {
  try {
    const reply = await variousFees.getFees(feesRequest(cart));
    requireReadable(reply);
    return totalOf(reply);
  } catch (error) {
    console.warn('The present fees are not known:', error);
    return undefined;
  }
}
