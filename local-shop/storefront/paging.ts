/*
 * Cuts one page out of a list and wraps it as edges, nodes and page info. `connection` checks the
 * sizes, applies `reverse`, narrows the range by the cursors and only then by `first` or `last`.
 * Each edge gets a cursor that a later request hands back, so no state is kept between pages.
 */
import {GraphQLError} from 'graphql';

export interface PagingArguments {
  first?: number | null;
  last?: number | null;
  after?: string | null;
  before?: string | null;
  reverse?: boolean | null;
}

const longestPage = 250;

/** Names the entry itself, so that it holds while others come and go; its place only counts once it is gone. */
interface Cursor {
  last_id: string | number;
  place: number;
}

const writeCursor = (cursor: Cursor) => Buffer.from(JSON.stringify(cursor)).toString('base64');

function readCursor(text: string): Cursor {
  try {
    const cursor = JSON.parse(Buffer.from(text, 'base64').toString()) as Partial<Cursor> | null;
    // JSON keeps text and numbers apart, so `last_id` returns with the type that the strict
    // comparison in `placeOf` needs.
    if (cursor?.last_id !== undefined && Number.isInteger(cursor.place)) return cursor as Cursor;
  } catch {
    // Not one of ours: refused below.
  }
  throw new GraphQLError('Invalid cursor for current pagination sort.');
}

/**
 * Both ends are allowed: 0 gives an empty page and 250 is the longest.
 */
function checkSize(name: string, size: number) {
  if (size < 0) throw new GraphQLError(`${name} cannot be less than 0`);
  if (size > longestPage) throw new GraphQLError(`${name} cannot exceed ${longestPage}`);
}

/**
 * One page of a list, as every list field of the store gives it.
 * `answer` makes an entry's node; `idOf` tells entries apart.
 */
export function connection<Entry>(
  entries: readonly Entry[],
  {first, last, after, before, reverse}: PagingArguments,
  idOf: (entry: Entry) => string | number,
  answer: (entry: Entry, place: number) => unknown,
) {
  // Exactly one of the two must be given. Null counts as missing, while 0 counts as given.
  if (first == null && last == null) throw new GraphQLError('you must provide one of first or last');
  if (first != null && last != null) throw new GraphQLError('providing both first and last is not supported');
  checkSize(first == null ? 'last' : 'first', first ?? last ?? 0);

  // Copied first, because `reverse` changes an array in place and the entries belong to the
  // caller.
  const ordered = reverse ? [...entries].reverse() : entries;
  const placeOf = (cursor: Cursor) => ordered.findIndex((entry) => idOf(entry) === cursor.last_id);

  let start = 0;
  let end = ordered.length;
  if (after != null) {
    const cursor = readCursor(after);
    const place = placeOf(cursor);
    // A found entry is skipped, so place 4 starts the page at 5. If it is gone, its follower has
    // moved up to 4, and the page starts there.
    start = Math.min(place < 0 ? cursor.place : place + 1, end);
  }
  if (before != null) {
    const cursor = readCursor(before);
    const place = placeOf(cursor);
    // The end is exclusive, so the entry's own place serves in both cases; `Math.max` keeps the
    // range from turning negative.
    end = Math.max(start, Math.min(place < 0 ? cursor.place : place, end));
  }
  // `last` counts back from the end: in 10 entries with a start of 3, a `last` of 3 moves the
  // start to 7.
  if (first != null) end = Math.min(end, start + first);
  else if (last != null) start = Math.max(start, end - last);

  // Places count within the whole ordered list, not within the page, as `start` and `end` do when
  // a cursor is read.
  const edges = ordered.slice(start, end).map((entry, index) => ({
    cursor: writeCursor({last_id: idOf(entry), place: start + index}),
    node: answer(entry, start + index),
  }));
  return {
    edges,
    nodes: edges.map(({node}) => node),
    pageInfo: {
      hasNextPage: end < ordered.length,
      hasPreviousPage: start > 0,
      startCursor: edges[0]?.cursor ?? null,
      endCursor: edges.at(-1)?.cursor ?? null,
    },
  };
}
