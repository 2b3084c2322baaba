/*
 * Puts the shop's control functions, its switches and the control page under `/_shop`. Every
 * request first passes the check of its origin; then the page is drawn, a switch is turned on, or
 * a function is looked up by name and called with the arguments from the body.
 */
import {Hono} from 'hono';
import {setCookie} from 'hono/cookie';
import {switches} from '../switches/table';
import type {ShopContext} from '../types';
import {controlPage} from './page';
import type {ShopRequest} from './requests';

// biome-ignore lint/suspicious/noExplicitAny: each function says itself what it takes
export type Functions = Record<string, (...given: any[]) => unknown>;

/**
 * `shop`, `switched` and `requests` are asked anew when needed, but `messages` and `functions` are
 * taken once, so the owner must go on filling the same array and object.
 */
interface Counter {
  shop(): ShopContext;
  switched(): {switches: string[]; builtIn: object};
  turnOn(switches: string[]): void;
  functions: Functions;
  requests(): ShopRequest[];
  messages: string[];
}

/** `POST /_shop/<name>` with a JSON list of arguments. Pages of other origins are kept out. */
export function controlRoutes({shop, switched, turnOn, functions, requests, messages}: Counter) {
  const routes = new Hono().basePath('/_shop');

  routes.use('*', async (context, next) => {
    // Commands such as curl send no `Origin` header and pass.
    const origin = context.req.header('origin');
    if (origin && origin !== new URL(context.req.url).origin) return context.json({message: 'Not from another page'}, 403);
    return next();
  });

  routes.get('/', (context) => {
    const {origin} = new URL(context.req.url);
    // Cookies know no ports, so the app can read this one before it has asked anybody.
    setCookie(context, 'velmora-settings', JSON.stringify(switched().builtIn).replaceAll('{shop}', origin));
    return context.html(controlPage(origin, shop(), requests(), messages, Object.keys(functions), switched().switches));
  });

  // Has to stand before `/:name`, which would take a bare `/switches` for a function.
  routes.post('/switches/:name?', (context) => {
    const name = context.req.param('name');
    if (name && !Object.hasOwn(switches, name)) return context.json({message: `There is no switch ${name}`}, 404);
    turnOn(name ? [name] : []);
    // With 303 the browser fetches the page by GET, so a reload does not post again.
    return context.redirect('/_shop', 303);
  });

  routes.post('/:name', async (context) => {
    const name = context.req.param('name');
    // Looks at own properties only, so `toString` is answered with 404.
    const act = Object.hasOwn(functions, name) ? functions[name] : undefined;
    if (!act) return context.json({message: `There is no ${name}. There are: ${Object.keys(functions).join(', ')}`}, 404);
    try {
      // An empty body means no arguments, and a single value needs no list: `"FLAT50"` calls the
      // same as `["FLAT50"]`.
      const given: unknown = JSON.parse((await context.req.text()) || '[]');
      const answer = await act(...(Array.isArray(given) ? given : [given]));
      return context.json(answer ?? {});
    } catch (error) {
      return context.json({message: error instanceof Error ? error.message : String(error)}, 400);
    }
  });
  return routes;
}
