/*
 * Gives the products of a bundle in the bundle's order, each replaced by its renewed copy once the
 * shop has answered.
 */
import {useState} from 'react';
import {askShop} from '#/commerce/data-source/ask';
import type {Edges, ProductNode} from '#/commerce/types';
import {isFromOldPage, useRenewal} from '#/platform/query/use-renewal';
import {type ProductBundleMetaobject, productsOf} from '../bundle';

/** As the page was opened with them, until it is old: prices change overnight. */
export function useBundledProducts(bundle: ProductBundleMetaobject): ProductNode[] {
  const [newest, setNewest] = useState<Map<string, ProductNode>>();
  // Read once, on the first render, so the verdict holds while the page stays mounted.
  const [isOld] = useState(isFromOldPage);
  const products = productsOf(bundle).map((product) => newest?.get(product.id) ?? product);
  async function renew(): Promise<void> {
    const wanted = {ids: products.map(({id}) => id), showHiddenProducts: true};
    const answer = await askShop<{products?: Edges<ProductNode>}>('products', wanted);
    // Without an answer the map is empty, and the products from the opening stay.
    setNewest(new Map(answer?.products?.edges.map(({node}) => [node.id, node])));
  }
  useRenewal(renew, isOld);
  return products;
}
