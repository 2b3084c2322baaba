import {Hono} from 'hono';
import {localKeys} from '../../settings/keys';

const ONE_PIXEL = Buffer.from('R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw==', 'base64');

/** The log sink and the search provider's pixel only listen; what they heard stands in the shop's list of requests. */
export function reportRoutes() {
  const routes = new Hono();
  routes.post('/log/inputs/:token/tag/:tag/', (context) =>
    context.req.param('token') === localKeys.logSinkToken
      ? context.json({response: 'ok'})
      : context.json({response: 'invalid token'}, 403),
  );
  routes.get('/search/v2/1p.jpg', (context) => context.body(ONE_PIXEL, 200, {'content-type': 'image/gif'}));
  return routes;
}
