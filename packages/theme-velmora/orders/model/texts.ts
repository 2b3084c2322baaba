/** How the order pages read the backend's sentences and dates. */
import {readTime} from '#/platform/time';

/** "Arriving by Tue, 5 Mar" → "Arriving by" and "Tue, 5 Mar". The letters may also end a longer word. */
export function splitPromise(message?: string | null): {lead: string; promise: string} {
  const text = message ?? '';
  const found = /(on|by|within|in)\s(.*)/.exec(text);
  if (!found) return {lead: text, promise: ''};
  const [, word = '', promise = ''] = found;
  return {lead: text.slice(0, found.index) + word, promise};
}

type Given = string | null | undefined;

/** In the device's time; empty for a date that is absent or unreadable. */
export function localDate(given: Given, pattern: string): string {
  const time = readTime(given);
  return time.isValid() ? time.format(pattern) : '';
}

const ZONE = /:\d\d(?:\.\d+)? *(?:[ap]m)? *(?:z|gmt|utc|[+-]\d\d)/i;

/** Couriers' times are shown in UTC, and a time without a zone is in UTC already. */
export function utcDate(given: Given, pattern: string): string {
  const time = readTime(typeof given === 'string' && !ZONE.test(given) ? `${given} UTC` : given);
  return time.isValid() ? time.utc().format(pattern) : '';
}

/** "21st Jan" */
export const formatDate = (given: Given): string => utcDate(given, 'Do MMM');
