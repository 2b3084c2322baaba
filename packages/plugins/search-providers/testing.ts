/** For the tests: the data source "shopify" with a search provider of the local shop before it. */
import type {Shop} from '#/../local-shop/shop';
import type {ProductEdge} from '#/commerce/product/product';
import type {ProductFilter, StorefrontResponse} from '#/commerce/types';
import {runDataSource} from '#/corvana-core/data-sources/run';
import type {AnyRecord} from '#/corvana-core/types';

interface Answered {
  products: {edges: ProductEdge[]; pageInfo?: unknown; totalCount?: number};
  collection: AnyRecord & {products: {filters: ProductFilter[]}};
  productRecommendations: ProductEdge[];
  predictiveSearch: {queries: {text: string}[]};
  [member: string]: unknown;
}

interface Place {
  page?: number;
  filter?: unknown;
  sort?: unknown;
  /** What the page before has answered. */
  after?: unknown;
  /** Something is shown already. */
  hasAnswer?: boolean;
}

export async function read(
  methodName: string,
  params: unknown,
  {page, after, hasAnswer, ...filterParams}: Place = {},
): Promise<Answered> {
  const source = {dataSource: {source: 'shopify', attributes: {}}, page, filterParams};
  const [answer] = await runDataSource(source, {methodName, params}, {hasAnswer}, after && {data: {data: after}});
  return (answer as StorefrontResponse<Answered>).data.data!;
}

export const titles = (edges: ProductEdge[]) => edges.map(({node}) => node.title);

/** As the filter sheet stores it. */
export function choose(filters: ProductFilter[], filterId: string, ...valueIds: string[]) {
  const values = filters.find(({id}) => id === filterId)!.values.filter(({id}) => valueIds.includes(id));
  return {[filterId]: Object.fromEntries(values.map((value) => [value.id, value]))};
}

export const seeded = (shop: Shop, handle: string) => shop.context().world.products.find((one) => one.handle === handle)!;
