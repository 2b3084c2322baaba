/** What the checkout asks of the shop's backend. */
import type {LegacyCart} from '#/commerce/types';
import {dropGaps} from '#/corvana-core/data-sources/gaps';
import type {Answer, RequestOptions} from '#/platform/http';
import {isOutage, request} from '#/platform/http/request';
import {pause} from '#/platform/time';
import {isRecord} from '#/platform/values/is-record';
import {backendAddress, type Wrapped} from '../backend/client';

/** Of the carts and requests that the backend takes. */
export const VERSION = 5;

const RETRY_PAUSE = 2000;

/** No attempt has got any answer: nobody can say whether the backend has heard of it. */
export class Unanswered extends Error {}

type Sending = Pick<RequestOptions, 'body' | 'query'> & {method?: 'GET' | 'POST'; mayBeEmpty?: boolean};

/**
 * The first answer that is a success, else whatever the last attempt brings. Every attempt sends the very same text. A success
 * without a word is what Android makes of a connection that breaks before the answer: it counts as none.
 */
export async function retryFetch(
  address: string,
  {method = 'POST', body, query, mayBeEmpty}: Sending,
  tries = 3,
): Promise<Answer<unknown>> {
  const options = {query, body: JSON.stringify(body), headers: {'Content-Type': 'application/json'}, anyStatus: true};
  let wasAnswered = false;
  for (let attempt = 1; ; attempt++) {
    try {
      const answer = await request(method, address, options);
      const isSuccess = answer.status >= 200 && answer.status < 300;
      if (isSuccess && answer.data === '' && !mayBeEmpty) throw new Error('The answer is empty');
      wasAnswered = true;
      if (isSuccess || attempt >= tries) return answer;
    } catch (error) {
      if (attempt >= tries) throw wasAnswered ? error : new Unanswered(messageOf(error));
    }
    await pause(RETRY_PAUSE);
  }
}

/** Rejects unless the backend itself has looked at the request: an overloaded server or a proxy's page says nothing about it. */
export async function readAnswer<Body>(path: string, sending: Sending, tries?: number): Promise<Body> {
  const {status, data} = await retryFetch(backendAddress(path), sending, tries);
  if (isOutage(status)) throw new Error(`The shop answered with status ${status}`);
  if (!isRecord(data)) throw new Error("The shop's answer could not be read");
  return dropGaps(data) as Body;
}

export const ask = async <Payload>(path: string, sending: Sending, tries?: number): Promise<Payload | undefined> =>
  (await readAnswer<Wrapped<Payload>>(path, sending, tries)).response ?? undefined;

export interface CreatedOrder {
  id: string | number;
  name: string;
  token: string;
  customer?: {id?: string | number} | null;
}

export interface OrderCreationReply {
  order?: CreatedOrder | null;
  /** Another amount was paid than is due. There is no order, and the shop refunds. */
  isPaymentMismatch?: boolean;
}

export const messageOf = (failure: unknown): string => (failure instanceof Error ? failure.message : String(failure));

/** Nothing waits for a report, and one that does not arrive is dropped. */
export function reportError(report: {error: unknown; cart?: string; from?: string; source?: string}, tries = 1): void {
  retryFetch(backendAddress('/app/errorLogs'), {body: report, mayBeEmpty: true}, tries).catch((error) =>
    console.warn('A failure of the checkout was not reported:', error),
  );
}

export function reportCaught(failure: unknown, cart: LegacyCart, from: 'overall catch' | 'cod catch', tries?: number): void {
  reportError({error: JSON.stringify({error: {message: messageOf(failure)}}), cart: JSON.stringify(cart), from}, tries);
}

/** Money may have been taken without an order: with the ids in the message the shop can look it up. */
export const reportNoOrder = (error: string): void => reportError({error, source: 'failed order creation or timeout'});
