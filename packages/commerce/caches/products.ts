/** Products for code that stands outside a page. They stay in memory, unchanged, until the app ends. */
import {resourceStore} from '#/corvana-core/state/resource-store';
import {askShop} from '../data-source/ask';
import type {Edges, ProductNode} from '../types';

const type = 'shopify_product';
const handleKey = (handle: string) => ({type, maping_key: 'handle', mapKey: handle});

const withId = (id: string) => resourceStore.getItem({type, key: id}) as ProductNode | false;
/** Null for a handle that the store does not know, false for one that it has not been asked for. */
const withHandle = (handle: string) => resourceStore.getMapedObject(handleKey(handle)) as ProductNode | null | false;
const isProduct = (found: ProductNode | null | false): found is ProductNode => Boolean(found);

function addProduct(product: Partial<ProductNode> | null | undefined): void {
  if (!product?.id) return;
  resourceStore.setItem({type, key: product.id, value: product});
  if (product.handle) resourceStore.setMaping({...handleKey(product.handle), targetObjectId: product.id});
}

async function loadProductByIds(ids: string[] = []): Promise<void> {
  if (ids.length === 0) return;
  const answer = await askShop<{nodes?: (ProductNode | null)[]}>('products', {ids});
  for (const product of answer?.nodes ?? []) addProduct(product);
}

/** Never fails: callers answer from what is known already. */
async function loadProductByHandles(handles: string[] = []): Promise<void> {
  if (handles.length === 0) return;
  try {
    const answer = await askShop<{products?: Edges<ProductNode | null>}>('productsByHandles', {handles});
    if (!answer?.products) throw new Error('The store did not run the request');
    const products = answer.products.edges.map(({node}) => node);
    for (const product of products) addProduct(product);
    const missing = handles.filter((handle) => !products.some((product) => product?.handle === handle));
    for (const handle of missing) resourceStore.setMaping({...handleKey(handle), targetObjectId: null});
  } catch (error) {
    console.error('Products could not be read by their handles:', error);
  }
}

export const productsStore = {
  addProduct,
  loadProductByIds,
  loadProductByHandles,

  async getProduct(id: string): Promise<ProductNode | false> {
    if (!withId(id)) await loadProductByIds([id]);
    return withId(id);
  },

  /** In the order of the ids, without those that the store does not know. */
  async getProducts(ids: string[] = []): Promise<ProductNode[]> {
    await loadProductByIds(ids.filter((id) => !withId(id)));
    return ids.map(withId).filter(isProduct);
  },

  async getProductByHandle(handle: string): Promise<ProductNode | null | false> {
    if (!withHandle(handle)) await loadProductByHandles([handle]);
    return withHandle(handle);
  },

  /** Does not ask again for a handle that the store did not know. */
  async getProductsByHandles(handles: string[]): Promise<ProductNode[]> {
    await loadProductByHandles(handles.filter((handle) => withHandle(handle) === false));
    return handles.map(withHandle).filter(isProduct);
  },
};
