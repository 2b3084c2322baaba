import type {Server} from 'node:http';
import type {AddressInfo} from 'node:net';
import {createAdaptorServer} from '@hono/node-server';
import {Hono} from 'hono';
import {cors} from 'hono/cors';
import {createContext} from './context';
import {createSwitches} from './control/switches';
import type {ShopContext} from './types';

export interface ShopOptions {
  /** Absent: any free one. */
  port?: number;
  /** Told what happens: requests, codes, links that would be mailed. */
  print?(line: string): void;
}

function createClock() {
  let ahead = 0;
  return {
    now: () => new Date(Date.now() + ahead),
    set(date: Date | string | number) {
      ahead = new Date(date).getTime() - Date.now();
    },
    advance(milliseconds: number) {
      ahead += milliseconds;
    },
  };
}

function listen(server: Server, port: number) {
  return new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, '127.0.0.1', () => {
      server.off('error', reject);
      resolve();
    });
  });
}

/** Starts the shop on this machine. Several can run side by side, each with a world of its own. */
export async function startShop({port = 0, print = () => {}}: ShopOptions = {}) {
  const clock = createClock();
  const switches = createSwitches();

  const open = () => {
    const context = createContext(clock.now, print, () => {});
    return {context, app: routes(context, switches.middleware, print)};
  };
  let shop = open();

  const server = createAdaptorServer({fetch: (request, bindings) => shop.app.fetch(request, bindings)}) as Server;
  await listen(server, port);
  const address = `http://localhost:${(server.address() as AddressInfo).port}`;

  return {
    address,
    clock: {set: clock.set, advance: clock.advance},
    now: clock.now,
    /** The state itself, to look into and to prepare. */
    context: (): ShopContext => shop.context,
    answer: switches.answer,
    hold: switches.hold,
    requests: switches.requests,
    /** The seeded shop again, on the same port. */
    reset() {
      switches.clear();
      clock.advance(Date.now() - clock.now().getTime());
      shop = open();
    },
    close: () =>
      new Promise<void>((resolve, reject) => {
        switches.clear();
        server.close((error) => (error ? reject(error) : resolve()));
        if ('closeAllConnections' in server) server.closeAllConnections();
      }),
  };
}

export type Shop = Awaited<ReturnType<typeof startShop>>;

function routes(
  _context: ShopContext,
  switchMiddleware: ReturnType<typeof createSwitches>['middleware'],
  print: (line: string) => void,
) {
  const app = new Hono();
  app.use('*', async (context, next) => {
    await next();
    print(`${context.req.method} ${context.req.path} ${context.res.status}`);
  });
  app.use(
    '*',
    cors({
      origin: '*',
      allowMethods: ['GET', 'POST', 'PUT', 'DELETE'],
      exposeHeaders: ['x-shopify-api-deprecated-reason'],
      maxAge: 600,
    }),
    switchMiddleware,
  );
  app.notFound((context) => context.json({message: `Nothing answers ${context.req.method} ${context.req.path}`}, 404));
  return app;
}
