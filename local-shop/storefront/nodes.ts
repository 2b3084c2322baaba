/*
 * Answers the root fields `node` and `nodes` by turning global ids back into records. An id is
 * split into kind, number and key; the kind picks a finder from the table, which searches the
 * shop's world and passes the record to its answer function. Carts go round the table, because
 * `cartById` takes the whole id text and not a number.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import {cartAnswer} from './cart-answer';
import {cartById} from './cart-state';
import {articleAnswer, blogAnswer, metaobjectAnswer, pageAnswer} from './content';
import {readGlobalId} from './ids';
import {orderAnswer} from './orders';
import {collectionAnswer, productAnswer, variantAnswer} from './products';
import type {RootFields, StorefrontRequest} from './schema';
import {findProduct, findVariant} from './shelf';

/** Records that can be asked for by id alone. */
const kinds: Record<string, (id: number, request: StorefrontRequest, key?: string) => unknown> = {
  // Like the other finders, this gives undefined for a miss, which `findNode` turns into null.
  Product(id, request) {
    const product = findProduct(request.shop.world, id);
    return product && productAnswer(product, request);
  },
  ProductVariant(id, request) {
    const found = findVariant(request.shop.world, id);
    return found && variantAnswer(found.variant, found.product, request);
  },
  Collection(id, request) {
    const collection = request.shop.world.collections.find((candidate) => candidate.id === id);
    return collection && collectionAnswer(collection, request);
  },
  /** Whoever knows an order's key may see it without a sign-in. */
  Order(id, request, key) {
    // A wrong key gives the same undefined as an unknown number, so the two can't be told apart
    // from outside.
    const order = request.shop.world.orders.find((candidate) => candidate.id === id);
    return order && order.key === key ? orderAnswer(order, request) : undefined;
  },
  Page(id, request) {
    const page = request.shop.world.pages.find((candidate) => candidate.id === id);
    return page && pageAnswer(page, request);
  },
  Blog(id, request) {
    const blog = request.shop.world.blogs.find((candidate) => candidate.id === id);
    return blog && blogAnswer(blog, request);
  },
  Article(id, request) {
    // Articles are kept inside their blogs, and the answer needs the blog as well, so the search
    // goes blog by blog.
    for (const blog of request.shop.world.blogs) {
      const article = blog.articles.find((candidate) => candidate.id === id);
      if (article) return articleAnswer(article, blog, request);
    }
    return undefined;
  },
  Metaobject(id, request) {
    const metaobject = request.shop.world.metaobjects.find((candidate) => candidate.id === id);
    return metaobject && metaobjectAnswer(metaobject, request);
  },
};

function findNode(text: string, request: StorefrontRequest) {
  const {kind, id, key} = readGlobalId(text);
  if (kind === 'Cart') {
    const cart = cartById(request.shop, text);
    return cart ? cartAnswer(cart, request) : null;
  }
  // `Object.hasOwn` keeps a kind such as `constructor` from picking up a function inherited from
  // `Object.prototype`. Text that is no global id has the kind '' and ends as null. An id that
  // isn't numeric becomes NaN, which equals no id in the comparisons above.
  return Object.hasOwn(kinds, kind) ? (kinds[kind]?.(Number(id), request, key) ?? null) : null;
}

export const nodeQueries: RootFields<Storefront.QueryRoot> = {
  node: ({id}: Storefront.QueryRootNodeArgs, request) => findNode(id, request),
  // The result has one entry for each id, in the same order, with null for those not found.
  nodes: ({ids}: Storefront.QueryRootNodesArgs, request) => ids.map((id) => findNode(id, request)),
};
