/*
 * Serves the shop's prescription texts and takes in the files that shoppers send. A file that is
 * posted goes into a map under a fresh key, and the answer carries a link built on that key.
 * Opening the link looks the key up in the same map, so it works only while this set of routes
 * lives.
 */
import {Hono} from 'hono';
import type {ShopContext} from '../types';

const LARGEST_UPLOAD = 10 * 1024 * 1024;

const onProductPage = {
  isAdded: 'Your prescription is <b>attached</b>. Our vet checks it before the order leaves.',
  isNotAdded: 'No prescription? Get a <b>free vet consultation</b> after you order.',
};

const inCart = {
  isAdded: 'Our vet will <b>verify your prescription</b> once you have ordered.',
  isNotAdded: 'Our vet will call you for a <b>free consultation</b> once you have ordered.',
};

/** Prescriptions: what shoppers are told about them, and the files that they send. */
export function pharmacyRoutes(shop: ShopContext) {
  const routes = new Hono();
  // By the key in the link; the name in the link is never looked at.
  const uploads = new Map<string, {type: string; bytes: ArrayBuffer}>();

  routes.get('/pharmacy/appointmentStatusMsg/pdp', (context) => context.json({msg: onProductPage}));
  routes.get('/pharmacy/appointmentStatusMsg/cart', (context) => context.json({msg: inCart}));

  routes.post('/upload', async (context) => {
    const {file} = await context.req.parseBody();
    if (!file || typeof file === 'string') return context.json({message: 'No file was sent'}, 400);
    // A file of exactly 10485760 bytes still passes.
    if (file.size > LARGEST_UPLOAD) return context.json({message: 'The file is larger than 10 MB'}, 413);
    const key = shop.secret('upload');
    uploads.set(key, {type: file.type, bytes: await file.arrayBuffer()});
    // Resolved against the address of the request, so a post to /x/upload gives
    // /x/uploads/key/name under any prefix. Encoding keeps a slash in the name from adding a
    // segment, which the route below would not match.
    return context.json({url: new URL(`uploads/${key}/${encodeURIComponent(file.name)}`, context.req.url).href});
  });

  routes.get('/uploads/:key/:name', (context) => {
    const upload = uploads.get(context.req.param('key'));
    if (!upload) return context.json({message: 'No such file'}, 404);
    // A page that somebody has uploaded must not run as one of the shop's.
    const isSafe = /^(image\/(?!svg)|video\/|application\/pdf$)/.test(upload.type);
    return context.body(upload.bytes, 200, {
      'content-type': isSafe ? upload.type : 'text/plain',
      'x-content-type-options': 'nosniff',
    });
  });
  return routes;
}
