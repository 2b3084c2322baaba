import {dropGaps} from '#/corvana-core/data-sources/gaps';
import type {AnyRecord} from '#/corvana-core/types';
import type {Edges, StorefrontResponse} from '../types';

/** For every list that is read page after page. */
export const PAGE_INFO = 'pageInfo {hasNextPage hasPreviousPage endCursor}';

/** Where the page after this one begins; nothing when the list does not tell, as an empty one. */
export function cursorAfter(list: Edges<unknown> | null | undefined): string | undefined {
  return list?.pageInfo?.endCursor || list?.edges?.at(-1)?.cursor || undefined;
}

const isConnection = (list: string) => ['edges', 'nodes', 'filters', 'values'].includes(list);

/**
 * Products, orders and lines come in connections, whose damaged entries are dropped. Other lists have one entry for each
 * thing that was asked for, and a null in its place: `nodes(ids:)` at the root, and `metafields(identifiers:)`.
 */
export function dropConnectionGaps<Root>(root: Root): Root {
  for (const member of Object.values(root ?? {})) dropGaps(member, isConnection);
  return root;
}

/** An answer that was made without asking the store. */
export function answerOf(data: AnyRecord): StorefrontResponse {
  return {data: {data}};
}

/** What was asked for; without any of it the answer holds only the reason. A null without a reason says that there is none. */
export function rootOf({data}: StorefrontResponse): AnyRecord {
  const {data: root, errors} = data;
  if (root && !(errors?.length && Object.values(root).every((member) => member === null))) return root;
  throw new Error(errors?.[0]?.message ?? 'The store sent no data');
}
