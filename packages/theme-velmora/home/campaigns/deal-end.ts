import {readTime} from '#/platform/time';

const BUILT_IN_END = '2026-01-19T00:00:00';
/** The built-in end is held against a clock that is five and a half hours ahead. */
const CLOCK_AHEAD = 19_800_000;

/** In milliseconds; not a number, and so never in the future, for an end that cannot be read. */
export const dealEndOf = (ownEnd: string | undefined): number =>
  ownEnd ? readTime(ownEnd).valueOf() : readTime(BUILT_IN_END).valueOf() - CLOCK_AHEAD;

const two = (count: number) => String(Math.floor(count)).padStart(2, '0');

/** Whole days are not shown. */
export const clockOf = (remaining: number) => ({
  Hours: two((remaining % 86_400_000) / 3_600_000),
  Minutes: two((remaining % 3_600_000) / 60_000),
  Seconds: two((remaining % 60_000) / 1000),
});
