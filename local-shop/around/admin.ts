/*
 * Answers the store's Admin API from shop.world: a GraphQL query reads a product's variants with
 * their metafields, and two REST routes read a product and its own metafields. A request passes
 * the host redirect, then the token check, then its route. Each route looks the product up anew
 * with findProduct.
 */
import {buildSchema, graphql} from 'graphql';
import {Hono, type MiddlewareHandler} from 'hono';
import {globalId, numberOf} from '../storefront/ids';
import {findProduct} from '../storefront/shelf';
import type {Metafield, ShopContext} from '../types';

const schema = buildSchema(`
  type Query { product(id: ID!): Product }
  type Product { id: ID! variants(first: Int!): VariantConnection! }
  type VariantConnection { edges: [VariantEdge!]! }
  type VariantEdge { node: Variant! }
  type Variant { id: ID! metafields(first: Int!): MetafieldConnection! }
  type MetafieldConnection { edges: [MetafieldEdge!]! }
  type MetafieldEdge { node: Metafield! }
  type Metafield { namespace: String! key: String! value: String! }
`);

/**
 * Returns a function because graphql's default resolver calls a property that is one with the
 * field's arguments: three nodes and {first: 2} give two edges.
 */
const connection =
  <Node>(nodes: Node[]) =>
  ({first}: {first: number}) => ({edges: nodes.slice(0, first).map((node) => ({node}))});

export const needsAdminToken: MiddlewareHandler = async (context, next) =>
  context.req.header('x-shopify-access-token') ? next() : context.json({errors: 'Invalid API key or access token'}, 401);

/** Unlike GraphQL, the REST interface writes a boolean as one. */
const forRest = ({namespace, key, value, type = 'single_line_text_field'}: Metafield) => ({
  namespace,
  key,
  type,
  value: type === 'boolean' ? value === 'true' : value,
});

/**
 * The store answers for its Admin API only under its first name, which "127.0.0.1" plays here. Its own domain, "localhost",
 * leads there, and what is posted gets lost on the way.
 */
const onlyUnderFirstName: MiddlewareHandler = async (context, next) => {
  const address = new URL(context.req.url);
  if (address.hostname !== 'localhost') return next();
  address.hostname = '127.0.0.1';
  // Fetch clients follow a 301 after a POST with a GET, which is how the body gets lost; a 308
  // would keep it.
  return context.redirect(address.href, 301);
};

/** The few things that the app reads from the store's Admin API. */
export function adminRoutes(shop: ShopContext) {
  const routes = new Hono().use(onlyUnderFirstName, needsAdminToken);

  function product({id}: {id: string}) {
    const variants = findProduct(shop.world, numberOf('Product', id))?.variants.map((variant) => ({
      id: globalId('ProductVariant', variant.id),
      metafields: connection(variant.metafields),
    }));
    // An unknown product stays undefined, which graphql answers as null, as Query.product may be.
    // A product with an empty variant list still gets an answer, since an empty array is truthy.
    return variants && {id, variants: connection(variants)};
  }

  routes.post('/:version/graphql.json', async (context) => {
    // A body that is not JSON counts as an empty object, so graphql reports the problem in its
    // result and nothing is thrown here.
    const {query = '', variables} = await context.req.json().catch(() => ({}));
    return context.json(await graphql({schema, source: query, rootValue: {product}, variableValues: variables}));
  });

  routes.get('/:version/products/:file{\\d+\\.json}', (context) => {
    // The parameter holds the whole segment: parseInt reads 42 from "42.json", where Number would
    // give NaN.
    const found = findProduct(shop.world, Number.parseInt(context.req.param('file'), 10));
    if (!found) return context.json({errors: 'Not Found'}, 404);
    return context.json({
      product: {id: found.id, title: found.title, body_html: found.descriptionHtml, tags: found.tags.join(', ')},
    });
  });

  routes.get('/:version/products/:id/metafields.json', (context) => {
    const found = findProduct(shop.world, Number(context.req.param('id')));
    return found ? context.json({metafields: found.metafields.map(forRest)}) : context.json({errors: 'Not Found'}, 404);
  });
  return routes;
}
