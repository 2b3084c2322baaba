import {loggable, withQuery} from './address';
import type {Answer, RequestOptions} from './types';

/** Without `status` when there was no answer. Its message names method, host, path and status only. */
export class HttpError extends Error {
  override name = 'HttpError';
  status?: number;
  data?: unknown;

  constructor(message: string, status?: number, data?: unknown) {
    super(message);
    this.status = status;
    // Answers can hold what no log may hold, and logs print every listed member of an error.
    Object.defineProperty(this, 'data', {value: data, enumerable: false});
  }
}

/** What a service that is down, or has too much to do, answers to anything: it says nothing about the request. */
export const isOutage = (status: number): boolean => status >= 500 || status === 408 || status === 429;

/** The service itself has said no, and would again. */
export function isRefusal(error: unknown): boolean {
  const status = (error instanceof HttpError && error.status) || 0;
  return status >= 400 && !isOutage(status);
}

/** Phones have no limit of their own: whatever waits behind a hanging request would wait until the app is closed. */
const TIMEOUT = 60_000;

function encodeBody(body: unknown, given: Record<string, string> = {}): {headers: Record<string, string>; body?: BodyInit} {
  const typed = Object.keys(given).find((name) => name.toLowerCase() === 'content-type');
  const as = (type: string) => (typed ? given : {...given, 'Content-Type': type});
  if (body === undefined || body === null) return {headers: given};
  if (body instanceof FormData) {
    // Only the system knows the boundary between the parts.
    const {[typed ?? '']: _, ...headers} = given;
    return {headers, body};
  }
  if (body instanceof URLSearchParams) {
    return {headers: as('application/x-www-form-urlencoded;charset=UTF-8'), body: body.toString()};
  }
  if (typeof body === 'string' || body instanceof Blob || body instanceof ArrayBuffer) return {headers: given, body};
  return {headers: as('application/json'), body: JSON.stringify(body)};
}

/** Some services answer a plain "OK" where others send JSON. */
function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** Where the connection breaks within an answer, Android hands over what had come as if it were all. */
const isCutShort = (text: string, data: unknown) => data === text && /^\s*[{[]/.test(text);

export async function request<T = unknown>(
  method: 'GET' | 'POST' | 'PUT' | 'DELETE',
  url: string,
  {query, headers, body, timeout = TIMEOUT, signal, anyStatus, as = 'json'}: RequestOptions = {},
): Promise<Answer<T>> {
  const place = `${method} ${loggable(url)}`;
  const address = withQuery(url, query);
  const content = encodeBody(body, headers);
  const controller = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let cancel = () => {};
  const ended = new Promise<never>((_, reject) => {
    const end = (reason: string) => {
      reject(new HttpError(`${place}: ${reason}`));
      controller.abort();
    };
    cancel = () => end('cancelled');
    if (timeout > 0 && timeout < Number.POSITIVE_INFINITY) {
      timer = setTimeout(end, timeout, `no answer within ${timeout / 1000} s`);
    }
    if (signal?.aborted) cancel();
    else signal?.addEventListener('abort', cancel);
  });

  async function exchange(): Promise<Answer<T>> {
    const response = await fetch(address, {method, ...content, signal: controller.signal});
    const text = await response.text();
    const data = as === 'text' ? text : parse(text);
    if (!response.ok && !anyStatus) throw new HttpError(`${place}: ${response.status}`, response.status, data);
    if (response.ok && as === 'json' && isCutShort(text, data)) throw new HttpError(`${place}: half an answer`);
    const received: Record<string, string> = {};
    response.headers.forEach((value, name) => {
      received[name.toLowerCase()] = value;
    });
    return {status: response.status, headers: received, data: data as T, url: response.url || address};
  }

  try {
    return await Promise.race([ended, exchange()]);
  } catch (error) {
    if (error instanceof HttpError) throw error;
    throw new HttpError(`${place}: no answer`);
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener('abort', cancel);
  }
}
