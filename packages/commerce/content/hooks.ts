/** What the shop has written besides its products: pages, records of its own kinds, the menu. */
import {useDataSourceV2, useInfiniteDataSource} from '#/corvana-core/data-sources/query';
import type {AnyRecord, Block} from '#/corvana-core/types';
import {getPath} from '#/platform/values';
import type {MetaObjectQueryEntry} from '../catalogue/metaobjects';
import type {PageInfo} from '../types';

interface ShopPage {
  id: string;
  handle: string;
  title: string;
  body: string;
  bodySummary: string;
  onlineStoreUrl: string | null;
}

export function usePage({pageHandle}: {pageHandle?: string; pageId?: string; action?: unknown}) {
  const [, {item: pageData}] = useDataSourceV2<ShopPage | undefined>({
    dataSource: {
      source: 'shopify',
      methodName: 'page',
      params: {handle: pageHandle},
      // An unknown handle is answered with null, which becomes undefined here, the same as a page
      // that has not arrived.
      dataExtractor: (answer) => getPath(answer, 'data.data.page') ?? undefined,
    },
  });
  // The empty object lets the fields be read before there is a page; they are all undefined then.
  const {id, handle, title, body, bodySummary, onlineStoreUrl} = pageData ?? {};
  return {id, handle, title, body, bodySummary, onlineStoreUrl, pageData};
}

export function useMetaObjectListQuery(params: {type?: string; perPage?: number} & Partial<MetaObjectQueryEntry>) {
  const [query, {list}] = useInfiniteDataSource<AnyRecord>({
    dataSource: {source: 'shopify', methodName: 'metaObjects', params, mapping: {items: 'data.data.metaobjects.nodes'}},
    enabled: true,
    // Tells the infinite query whether another page follows. It must point into the same
    // metaobjects answer as the items mapping above.
    pageInfoExtractor: (answer) => getPath(answer, 'data.data.metaobjects.pageInfo') as PageInfo | undefined,
  });
  // The list stays undefined until there is data, so a caller can tell waiting from a kind without
  // records.
  return {...query, items: {list: query.data ? list : undefined}};
}

export function useMenuItems(_props?: unknown) {
  const [query, {item: blocks}] = useDataSourceV2<Block[] | undefined>({
    dataSource: {
      source: 'shopify',
      methodName: 'getNavigationMenu',
      params: {},
      // This answer holds blocks directly under data, not a GraphQL result under data.data as with
      // the other two hooks.
      dataExtractor: (answer) => getPath(answer, 'data.blocks'),
    },
  });
  return {...query, blocks};
}
