import type {Server} from 'node:http';
import type {AddressInfo} from 'node:net';
import {createAdaptorServer} from '@hono/node-server';
import {localAddresses} from '../settings/local';
import {createContext} from './context';
import {changesTo} from './control/functions';
import {controlRoutes} from './control/routes';
import {createSwitches} from './control/switches';
import {createProject} from './project/routes';
import {shopRoutes} from './routes';
import {endCart} from './storefront/carts';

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
  const {now, ...clock} = createClock();
  const switches = createSwitches();
  const messages: string[] = [];

  const tell = (line: string) => {
    messages.push(line);
    print(line);
  };
  const open = () => {
    const context = createContext(now, tell, endCart);
    const project = createProject();
    return {context, project, routes: shopRoutes(context, project.routes, switches.middleware)};
  };
  let shop = open();

  const controls = {
    answer: switches.answer,
    hold: switches.hold,
    requests: switches.requests,
    /** The seeded shop again, on the same port. */
    reset() {
      switches.clear();
      messages.length = 0;
      clock.set(Date.now());
      shop = open();
    },
    configuration: (...given: Parameters<typeof shop.project.configuration>) => shop.project.configuration(...given),
    page: (...given: Parameters<typeof shop.project.page>) => shop.project.page(...given),
    ...changesTo(() => shop.context),
  };

  const held = new Map<string, () => void>();
  const counter = controlRoutes({
    shop: () => shop.context,
    requests: switches.requests,
    messages,
    functions: {
      ...controls,
      'clock.set': clock.set,
      'clock.advance': clock.advance,
      hold(route: string) {
        held.get(route)?.();
        held.set(route, switches.hold(route));
      },
      release: (route: string) => held.get(route)?.(),
    },
  });

  const server = createAdaptorServer({
    async fetch(request, bindings) {
      const {pathname} = new URL(request.url);
      if (/^\/_shop(\/|$)/.test(pathname)) return counter.fetch(request, bindings);
      const response = await shop.routes.fetch(request, bindings);
      if (request.method !== 'OPTIONS') print(`${request.method} ${pathname} ${response.status}`);
      return response;
    },
  }) as Server;
  await listen(server, port);
  const address = `http://localhost:${(server.address() as AddressInfo).port}`;

  return {
    ...controls,
    address,
    /** Laid over the app's built-in settings, they lead it here. */
    settings: localAddresses(address),
    clock,
    now,
    /** The state itself, to look into and to prepare; another one after each reset. */
    context: () => shop.context,
    async close() {
      switches.clear();
      const closed = new Promise<void>((resolve, reject) => server.close((error) => (error ? reject(error) : resolve())));
      server.closeAllConnections();
      await closed;
    },
  };
}

export type Shop = Awaited<ReturnType<typeof startShop>>;
