/*
 * Finds products to recommend in two steps: the tags of product and customer yield a collection
 * id, and that id yields the product list. isLoading covers both steps.
 */
import {useMemo} from 'react';
import {firstVariantForSale, isPurchaseDisabled, type ProductEdge} from '#/commerce/product/product';
import {useProducts} from '#/commerce/product-lists/use-products';
import {useUser} from '#/corvana-core/state/user';
import {useGetOnePostATC} from './after-add';

export const canBeBought = ({node}: ProductEdge): boolean => Boolean(firstVariantForSale(node)) && !isPurchaseDisabled(node);

/** The products of the collection that the backend names for these tags. */
export function useRecommendedFor(product_tags: string[] | undefined, surface: string) {
  const customer_tags = useUser().user?.tags as string[] | undefined;
  // Missing or empty product tags leave the question disabled.
  const answer = useGetOnePostATC({product_tags, customer_tags, enabled: Boolean(product_tags?.length)});
  const collectionId = answer.data?.postATCRecommendations?.input;
  const {productList, isLoading} = useProducts({query: {collectionId}, surface});
  // Memoised so that consumers get the same array, even an empty one, until productList changes.
  const products = useMemo(() => productList?.filter(canBeBought) ?? [], [productList]);
  return {products, isLoading: answer.isLoading || isLoading};
}
