import type {Server} from 'node:http';
import type {AddressInfo} from 'node:net';
import {createAdaptorServer} from '@hono/node-server';
import {localAddresses} from '../settings/local';
import {gatewayOf, type PaymentOutcome} from './around/gateway';
import {createContext} from './context';
import {changesTo} from './control/functions';
import {controlRoutes} from './control/routes';
import {createTraffic} from './control/traffic';
import {createProject} from './project/routes';
import {shopRoutes} from './routes';
import {endCart} from './storefront/carts';
import {turnOn} from './switches/turn-on';

export interface ShopOptions {
  /** Absent: any free one. */
  port?: number;
  /** Names of the switches that are on from the start. */
  switches?: string[];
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
export async function startShop({port = 0, switches: first = [], print = () => {}}: ShopOptions = {}) {
  const {now, ...clock} = createClock();
  const traffic = createTraffic();
  const messages: string[] = [];

  const tell = (line: string) => {
    messages.push(line);
    print(line);
  };
  const open = (switches: string[]) => {
    const context = createContext(now, tell, endCart);
    const project = createProject(now);
    const builtIn = turnOn(switches, context, project);
    return {context, project, switches, builtIn, routes: shopRoutes(context, project.routes, traffic.middleware)};
  };
  let shop = open(first);

  const controls = {
    answer: traffic.answer,
    hold: traffic.hold,
    requests: traffic.requests,
    refusals: traffic.refusals,
    /** The seeded shop again, on the same port; with the switches that it started with, unless others are named. */
    reset(switches = first) {
      traffic.clear();
      messages.length = 0;
      clock.set(Date.now());
      shop = open(switches);
    },
    configuration: (...given: Parameters<typeof shop.project.configuration>) => shop.project.configuration(...given),
    page: (...given: Parameters<typeof shop.project.page>) => shop.project.page(...given),
    ...changesTo(() => shop.context),
  };

  const payment = {
    /** The gateway's next sheet ends so by itself. */
    next: (outcome: PaymentOutcome) => void gatewayOf(shop.context).nextOutcomes.push(outcome),
    /** Seconds by the shop's clock from a payment until the backend hears of it from the gateway, and makes the order. */
    newsAfter(seconds: number) {
      gatewayOf(shop.context).newsAfter = seconds;
    },
  };

  const held = new Map<string, () => void>();
  const counter = controlRoutes({
    shop: () => shop.context,
    switched: () => shop,
    turnOn: controls.reset,
    requests: traffic.requests,
    messages,
    functions: {
      ...controls,
      'payment.next': payment.next,
      'payment.newsAfter': payment.newsAfter,
      'clock.set': clock.set,
      'clock.advance': clock.advance,
      hold(route: string) {
        held.get(route)?.();
        held.set(route, traffic.hold(route));
      },
      release: (route: string) => held.get(route)?.(),
    },
  });

  const server = createAdaptorServer({
    async fetch(request, bindings) {
      const {pathname} = new URL(request.url);
      shop.context.catchUp();
      if (/^\/_shop(\/|$)/.test(pathname)) return counter.fetch(request, bindings);
      const response = await shop.routes.fetch(request, bindings);
      if (request.method !== 'OPTIONS') print(`${request.method} ${pathname} ${response.status}`);
      return response;
    },
  }) as Server;
  // A client in this very process can be too busy to notice that an idle connection was closed, and would lose its next request.
  server.keepAliveTimeout = 120_000;
  await listen(server, port);
  const address = `http://localhost:${(server.address() as AddressInfo).port}`;

  return {
    ...controls,
    address,
    /** Laid over the app's built-in settings, they lead it here. */
    settings: localAddresses(address),
    /** What the switches change in the app's built-in settings: the app takes it from `globalThis.velmoraSettings`. */
    builtInSettings: (): object => JSON.parse(JSON.stringify(shop.builtIn).replaceAll('{shop}', address)),
    isBusy: traffic.isBusy,
    payment,
    clock,
    now,
    /** The state itself, to look into and to prepare; another one after each reset. */
    context() {
      shop.context.catchUp();
      return shop.context;
    },
    async close() {
      traffic.clear();
      const closed = new Promise<void>((resolve, reject) => server.close((error) => (error ? reject(error) : resolve())));
      server.closeAllConnections();
      await closed;
    },
  };
}

export type Shop = Awaited<ReturnType<typeof startShop>>;
