/*
 * Answers the helper service over HTTP: GraphQL for reviews and customer notes, the ways that
 * carry a sign-in from the app to the web site, and, as a set of its own, the closing of an
 * account. Customers are found through their access token. For the web site a multipass token is
 * made from the e-mail address and handed over in a link or by itself. The POST handlers read
 * their input through `bodyOf` and `text`, so broken JSON or a field of the wrong type is treated
 * as missing.
 */
import {GraphQLError, getOperationAST, graphql, parse} from 'graphql';
import {type Context, Hono} from 'hono';
import {customerOfToken, endTokensOf, giveMultipassToken} from '../storefront/tokens';
import type {ShopContext} from '../types';
import {answers, schema} from './reviews';

type Body = Record<string, unknown>;

/**
 * A body that is valid JSON but `null` also becomes {}, as the callers take fields out of it at
 * once.
 */
const bodyOf = async ({req}: Context) => ((await req.json().catch(() => null)) ?? {}) as Body;
const text = (value: unknown) => (typeof value === 'string' ? value : '');

/** Both services know their callers by these two. */
const isFromApp = ({req}: Context) =>
  Boolean(req.header('x-shopify-storefront-access-token') && req.header('x-corvana-project-id'));

/**
 * Decides between the two root objects before the request is executed. If a document holds several
 * operations and none is named, this is false and graphql itself reports the error.
 */
function isMutation(source: string, operationName?: string) {
  try {
    return getOperationAST(parse(source), operationName)?.operation === 'mutation';
  } catch (error) {
    if (error instanceof GraphQLError) return false; // told to the caller when it is executed
    throw error;
  }
}

/** Reviews, and sign-ins that lead from the app to the shop's web site. */
export function helperRoutes(shop: ShopContext) {
  const routes = new Hono();

  routes.post('/v1', async (context) => {
    if (!isFromApp(context)) return context.json({errors: [{message: 'No access'}]}, 401);
    const {query, variables, operationName} = await bodyOf(context);
    const source = text(query);
    // An empty name has to become undefined, or graphql would look for an operation called "" and
    // find none.
    const name = text(operationName) || undefined;
    const resolvers = answers(shop, new URL(context.req.url).origin);
    const rootValue = isMutation(source, name) ? resolvers.mutation : resolvers.query;
    return context.json(await graphql({schema, source, rootValue, variableValues: variables as Body, operationName: name}));
  });

  routes.post('/:project/shopify/multipass/redirect-login', async (context) => {
    const {accessToken, redirectPath} = await bodyOf(context);
    const {origin} = new URL(context.req.url);
    const path = text(redirectPath) || '/';
    const customer = customerOfToken(shop, text(accessToken));
    // Without a valid token the app still gets a link, to the same page but with no sign-in.
    if (!customer) return context.json({url: `${origin}${path}`});
    const url = `${origin}/account/login/multipass/${giveMultipassToken(shop, customer.email)}`;
    // Encoded so that the path's own `?` and `&` stay inside `return_to`: "/account?a=1" becomes
    // "%2Faccount%3Fa%3D1".
    return context.json({url: `${url}?return_to=${encodeURIComponent(path)}`});
  });

  routes.get('/v2/:project/shopify/third-party-apps/loyaltylion/redirect-to-loyaltylion', (context) => {
    const customer = customerOfToken(shop, text(context.req.query('accessToken')));
    if (!customer) return context.json({message: 'No access'}, 401);
    return context.redirect(`/svc/other/loyaltylion?customer=${customer.id}`);
  });

  routes.post('/v2/:project/shopify/multipass', async (context) => {
    const {emailId, jwtToken} = await bodyOf(context);
    if (!text(emailId) || !text(jwtToken)) return context.json({message: 'E-mail and identity token are needed'}, 400);
    return context.json({token: giveMultipassToken(shop, text(emailId))});
  });
  return routes;
}

/** The account is closed at once and its tokens end; only its owner can ask for it. */
export function accountDeletion(shop: ShopContext) {
  // Separate from the helper routes because it is reached under another path,
  // `/svc/store/account-delete`.
  const routes = new Hono();
  routes.post('/account-delete', async (context) => {
    if (!isFromApp(context)) return context.json({message: 'No access'}, 401);
    const {customerAccessToken, email} = await bodyOf(context);
    const customer = customerOfToken(shop, text(customerAccessToken));
    // Upper and lower case do not matter in the address. An unknown token and a foreign address
    // get the same answer.
    if (!customer || customer.email.toLowerCase() !== text(email).toLowerCase()) {
      return context.json({message: 'This is not your account'}, 403);
    }
    // The record stays in the world and is only marked, so the list of customers keeps its order
    // and length.
    customer.disabled = true;
    endTokensOf(shop, customer);
    return context.json({});
  });
  return routes;
}
