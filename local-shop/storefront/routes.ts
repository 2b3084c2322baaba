/*
 * Answers GraphQL over POST. A request passes the version check, the token check and the reading
 * of its body, in that order, and then goes to `answerOperation` together with the merged root
 * fields. The shop comes from the caller once, while the origin is taken from each request's own
 * address, so answers link back to the host that was asked.
 */
import {Hono} from 'hono';
import type {ShopContext} from '../types';
import {addressBookMutations} from './address-book';
import {cartMutations, cartQueries} from './cart-changes';
import {catalogueQueries} from './catalogue';
import {contentQueries} from './content';
import {nodeQueries} from './nodes';
import {answerOperation, type Operation} from './schema';
import {searchQueries} from './search';
import {shopQueries} from './shop-facts';
import {customerQueries, signInMutations} from './sign-in';

/**
 * Another version in the path is not refused: it gets the same answer plus a header.
 */
const version = '2025-01';

/**
 * Queries and mutations can share one object because it is the root value for both kinds of
 * operation. A later spread replaces an earlier field of the same name, so names must stay unique
 * across the modules.
 */
const rootFields = {
  ...shopQueries,
  ...catalogueQueries,
  ...searchQueries,
  ...nodeQueries,
  ...contentQueries,
  ...cartQueries,
  ...cartMutations,
  ...customerQueries,
  ...signInMutations,
  ...addressBookMutations,
};

function readOperation(text: string): Operation | undefined {
  try {
    // The text `null` is valid JSON, hence the optional chaining on the next line.
    const body = JSON.parse(text) as Partial<Operation> | null;
    // Missing or null variables count as an empty object, while a string such as `first` makes the
    // whole body unreadable.
    return typeof body?.query === 'string' && typeof (body.variables ?? {}) === 'object' ? (body as Operation) : undefined;
  } catch {
    return undefined;
  }
}

/** The store's Storefront API. */
export function storefrontRoutes(shop: ShopContext) {
  const routes = new Hono();
  routes.post('/api/:version/graphql.json', async (request) => {
    // Set before the checks below, so the 401 and 400 answers carry the header too.
    if (request.req.param('version') !== version) {
      request.header('x-shopify-api-deprecated-reason', `https://shopify.dev/api/usage/versioning: use ${version}`);
    }
    if (!request.req.header('x-shopify-storefront-access-token')) {
      return request.json({errors: [{message: '', extensions: {code: 'UNAUTHORIZED'}}]}, 401);
    }
    // Read as text, so that broken JSON ends in the 400 below and not in an exception.
    const operation = readOperation(await request.req.text());
    if (!operation) return request.json({errors: [{message: 'Required parameter missing or invalid: query or variables'}]}, 400);
    const {origin} = new URL(request.req.url);
    return request.json(await answerOperation(operation, rootFields, {shop, origin}));
  });
  return routes;
}
