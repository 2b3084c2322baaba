import type {HttpBindings} from '@hono/node-server';
import {RESPONSE_ALREADY_SENT} from '@hono/node-server/utils/response';
import type {Context, MiddlewareHandler} from 'hono';
import {matches, readRequest, type ShopRequest} from './requests';

/** How the next request of a route goes, in place of its usual course. */
export interface Answer {
  status?: number;
  /** Text is sent as it is, so broken or empty JSON can be played; anything else as JSON. */
  body?: unknown;
  /** Milliseconds before the answer leaves. */
  delay?: number;
  /** Closed before anything happens, or after the request was carried out. */
  drop?: 'request' | 'answer';
}

interface Hold {
  route: string;
  released: Promise<void>;
  release(): void;
}

function hangUp(context: Context<{Bindings: Partial<HttpBindings>}>) {
  context.env.incoming?.socket.destroy();
  return RESPONSE_ALREADY_SENT;
}

/** A shop that stays open for days must not keep everything. */
const remembered = 5000;

/** Lets tests decide how and when single requests are answered. */
export function createTraffic() {
  const received: ShopRequest[] = [];
  const answers: {route: string; how: Answer; left: number}[] = [];
  let holds: Hold[] = [];
  const refused: string[] = [];
  let underWay = 0;

  const nextAnswer = (request: ShopRequest) => {
    const found = answers.find(({route, left}) => left > 0 && matches(route, request));
    if (found) found.left--;
    return found?.how;
  };

  const middleware: MiddlewareHandler = async (context, next) => {
    const request = await readRequest(context);
    received.push(request);
    if (received.length > remembered) received.shift();
    const how = nextAnswer(request);
    const held = holds.filter(({route}) => matches(route, request));
    if (how?.drop === 'request') return hangUp(context);
    if (how?.status === undefined && how?.body === undefined) {
      underWay++;
      await next().finally(() => underWay--);
      const {status} = context.res;
      if (status >= 400 && refused.length < remembered) refused.push(`${request.method} ${request.path} ${status}`);
    } else {
      const {status = 200, body = ''} = how;
      const json = typeof body !== 'string';
      context.res = new Response(json ? JSON.stringify(body) : body, {
        status,
        headers: {'content-type': 'application/json; charset=utf-8'},
      });
    }
    if (how?.delay) await new Promise((resolve) => setTimeout(resolve, how.delay));
    await Promise.all(held.map(({released}) => released));
    if (how?.drop === 'answer') {
      context.res = undefined; // else its headers would be copied
      context.res = hangUp(context);
    }
  };

  return {
    middleware,
    answer(route: string, how: Answer, times = 1) {
      answers.push({route, how, left: times});
    },
    /** Requests are carried out as they come; their answers wait until the returned function is called. */
    hold(route: string) {
      let release = () => {};
      const released = new Promise<void>((resolve) => {
        release = resolve;
      });
      const hold = {route, released, release};
      holds.push(hold);
      return () => {
        holds = holds.filter((one) => one !== hold);
        release();
      };
    },
    requests: (route = '*') => received.filter((request) => matches(route, request)),
    /** What the services themselves have answered with an error: "GET /nowhere 404". */
    refusals: () => [...refused],
    isBusy: () => underWay > 0,
    clear() {
      refused.length = 0;
      received.length = 0;
      answers.length = 0;
      for (const {release} of holds) release();
      holds = [];
    },
  };
}
