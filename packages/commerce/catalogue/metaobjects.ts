/** Records of the shop's own kinds, such as product bundles. Packages register what is read of each kind. */
import type {DataSourceContext} from '#/corvana-core/types';
import {answerOf} from '../data-source/answers';
import type {Fragment} from '../data-source/fragments';
import type {ShopifySource} from '../data-source/frame';
import type {PageInfo, StorefrontResponse} from '../types';

export interface MetaObjectQueryEntry {
  /** The selection on one record. */
  itemQuery: string;
  /** The definitions that it spreads. */
  fragments?: Fragment[];
}

/**
 * Shared by the whole module, so a registration serves every source, and registering a type again
 * replaces its entry.
 */
const registered = new Map<string, MetaObjectQueryEntry>();

export function registerMetaObjectQuery(type: string, itemQuery: string, fragments?: Fragment[]): void {
  registered.set(type, {itemQuery, fragments});
}

export function getMetaObjectQueryFromStore(type: string): MetaObjectQueryEntry | undefined {
  return registered.get(type);
}

interface MetaObjectQuery extends Partial<MetaObjectQueryEntry> {
  type: string;
}

/**
 * A selection passed in wins over the registered one, but the fragments of both are defined, the
 * caller's first. With no selection from either side it throws, since there would be nothing to
 * read of a record.
 */
export function getMetaObjectQuery({type, itemQuery, fragments = []}: MetaObjectQuery): string {
  const entry = registered.get(type);
  const selection = itemQuery || entry?.itemQuery;
  if (!selection) throw new Error(`MetaObject query not found for type: ${type} or itemQuery not provided`);
  const definitions = [...fragments, ...(entry?.fragments ?? [])].map(({fragment}) => fragment);
  return `#graphql
${definitions.join('\n')}
query MetaObjects($type: String!, $perPage: Int!, $after: String) {
  metaobjects(type: $type, first: $perPage, after: $after) {
    pageInfo {endCursor hasNextPage}
    nodes {${selection}}
  }
}`;
}

type MetaObjects = StorefrontResponse<{metaobjects?: {pageInfo?: PageInfo}}>;

export const metaObjectMethods = {
  async metaObjects(
    this: ShopifySource,
    {perPage, ...wanted}: MetaObjectQuery & {perPage?: number},
    context?: DataSourceContext,
  ): Promise<StorefrontResponse> {
    // A view that loads its first page again brings along the answer that it shows.
    const answer = context?.page === 1 ? undefined : (context?.prevRawResponse as MetaObjects | undefined);
    // The cursor comes from the answer of the page before. On page 1 that answer is ignored, so
    // the list starts over.
    const previous = answer?.data?.data?.metaobjects?.pageInfo;
    // After the last page no request is made. The old page information is handed on, so a further
    // call that brings this empty answer along ends here too.
    if (previous?.hasNextPage === false) return answerOf({metaobjects: {nodes: [], pageInfo: previous}});
    // A perPage of 0 or none becomes 10, and without an earlier answer the cursor is undefined.
    const variables = {type: wanted.type, perPage: perPage || 10, after: previous?.endCursor};
    return this.gqlQuery({query: getMetaObjectQuery(wanted), variables});
  },
};
