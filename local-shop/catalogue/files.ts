import path from 'node:path';
import {serveStatic} from '@hono/node-server/serve-static';
import {Hono} from 'hono';
import {cubeModel} from './model';
import {drawPicture} from './pictures';

/** Pictures, videos and the one 3D model, under the addresses that the store gives its files. */
export function fileRoutes() {
  const routes = new Hono();
  // Players on iOS refuse videos without byte ranges.
  routes.get(
    '/:file{.+\\.mp4}',
    serveStatic({root: path.join(__dirname, 'videos'), rewriteRequestPath: (file) => path.basename(file)}),
  );
  routes.get('/wand.glb', (context) => context.body(cubeModel(), 200, {'content-type': 'model/gltf-binary'}));
  routes.get('/:file', (context) => {
    const {width, height} = context.req.query();
    const picture = drawPicture(context.req.param('file'), {width: Number(width), height: Number(height)});
    if (!picture) return context.json({message: 'No such file'}, 404);
    return context.body(picture, 200, {'content-type': 'image/svg+xml', 'cache-control': 'public, max-age=3600'});
  });
  return routes;
}
