/*
 * Plays the personalisation service on one GraphQL address without a schema. The caller first
 * begins a session, then sends its id with each later request, be it an update or a question for
 * recommendations.
 */
import {Hono} from 'hono';
import type {ShopContext} from '../types';

/** Made up, in the form of a real one. */
export const NOSTO_TOKEN = 'localNostoToken0'.repeat(4);

/**
 * The order counts: products are told in this one, and a handle that the shop does not have is
 * left out.
 */
const recommended = ['tug-rope', 'kosimo-cloud-bed', 'glow-ball', 'cedar-bed', 'jollo-peanut-crunchies'];

/** A personalisation service: it begins sessions, takes their events, and recommends the same to all. */
export function nostoRoutes(shop: ShopContext) {
  return new Hono().post('/v1/graphql', async (context) => {
    // Basic sign-in with an empty user name and the token as password, hence the colon in front.
    if (context.req.header('authorization') !== `Basic ${btoa(`:${NOSTO_TOKEN}`)}`)
      return context.json({message: 'Unauthorized'}, 401);
    const {query = '', variables} = await context.req.json<{query?: string; variables?: {id?: string}}>();
    // Told apart by the text of the query. This comes before the check for an id, as a new session
    // has none yet.
    if (query.includes('newSession(')) return context.json({data: {newSession: shop.secret('nosto session')}});
    if (!variables?.id) return context.json({data: null, errors: [{message: 'A session is needed'}]});
    if (query.includes('updateSession(')) return context.json({data: {updateSession: {id: variables.id}}});
    const primary = recommended
      .flatMap((wanted) => shop.world.products.filter(({handle}) => handle === wanted))
      .map(({id, title}) => ({productId: String(id), name: title}));
    return context.json({
      data: {session: {pages: {forFrontPage: [{divId: 'frontpage-nosto-2', resultId: 'favourites', primary}]}}},
    });
  });
}
