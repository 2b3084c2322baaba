import type {ShopifySource} from '../data-source/frame';
import type {Edges, ProductNode, StorefrontResponse} from '../types';
import {productsByIds} from './product-documents';

/** The store takes no longer list of ids. */
const MOST_IDS = 250;

type IdsAnswer = StorefrontResponse<{nodes: unknown[]; products: Edges<ProductNode>}>;

/** Products in the order of their ids, on one page. Saved lists can hold more ids than one request may. */
export async function productsWithIds(source: ShopifySource, ids: string[], params: unknown): Promise<StorefrontResponse> {
  const query = productsByIds(source);
  const parts: string[][] = [];
  for (let start = 0; start === 0 || start < ids.length; start += MOST_IDS) parts.push(ids.slice(start, start + MOST_IDS));
  const answers = (await Promise.all(
    parts.map((part) =>
      source.gqlQuery({query, variables: {...source.contextVariables, ids: part}}, {transformFn: source.convertToNodes, params}),
    ),
  )) as IdsAnswer[];
  const [first] = answers;
  if (answers.length === 1) return first!;
  const lists = answers.map(({data}) => data.data!);
  const nodes = lists.flatMap((list) => list.nodes);
  const edges = lists.flatMap((list) => list.products.edges);
  return {...first, data: {...first!.data, data: {...lists[0], nodes, products: {...lists[0]!.products, edges}}}};
}
