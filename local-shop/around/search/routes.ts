/*
 * Mounts three search providers under one router, each with its own paths and its own check of the
 * caller. The smallest of them is written out here: it checks a bearer token, searches the shared
 * shelf and sends one page of short results. The picture route sends the same card for any file
 * name and asks for no key.
 */
import {Hono} from 'hono';
import type {ShopContext} from '../../types';
import {findifyRoutes, promotion} from './findify';
import {found} from './shelf';
import {unbxdRoutes} from './unbxd';

function searchTapRoutes({world}: ShopContext) {
  return new Hono().post('/', async (context) => {
    if (context.req.header('authorization') !== 'Bearer local-searchtap-token')
      return context.json({message: 'Unknown token'}, 401);
    // A body without paging fields gives the first 15 results; `skip` 15 with `count` 15 gives the
    // 16th to the 30th.
    const {query = '', skip = 0, count = 15} = await context.req.json<{query?: string; skip?: number; count?: number}>();
    const {origin} = new URL(context.req.url);
    // The search puts products for sale first, and the page is cut after that, so sold-out ones
    // gather on the last pages.
    const results = found(world, query)
      .slice(skip, skip + count)
      .map(({id, title, pictures}) => ({
        id,
        title,
        images: pictures.map(({file}) => ({src: `${origin}/cdn/shop/files/${file}`})),
      }));
    return context.json({results});
  });
}

/** Three search providers over the shop's own products. */
export const searchRoutes = (shop: ShopContext) =>
  new Hono()
    .route('/search', unbxdRoutes(shop))
    .get('/other/findify/pictures/:file', (context) => context.body(promotion, 200, {'content-type': 'image/svg+xml'}))
    .route('/other/findify/v3', findifyRoutes(shop))
    .route('/other/searchtap', searchTapRoutes(shop));
