import {createContext} from '../context';
import {endCart} from './carts';
import {storefrontRoutes} from './routes';

/** A seeded shop whose Storefront is asked without a port. */
export function openStorefront(now = () => new Date()) {
  const told: string[] = [];
  const shop = createContext(now, (line) => told.push(line), endCart);
  const app = storefrontRoutes(shop);

  const send = (body: unknown, version = '2025-01', headers: Record<string, string> = {}) =>
    app.request(`http://shop.test:4010/api/${version}/graphql.json`, {
      method: 'POST',
      headers: {'content-type': 'application/json', 'x-shopify-storefront-access-token': 'test', ...headers},
      body: typeof body === 'string' ? body : JSON.stringify(body),
    });

  return {
    shop,
    told,
    send,
    /** The data of an operation that must not fail. */
    async ask(query: string, variables: Record<string, unknown> = {}) {
      const {data, errors} = (await (await send({query, variables})).json()) as {data: never; errors?: unknown};
      if (errors) throw new Error(JSON.stringify(errors));
      // biome-ignore lint/suspicious/noExplicitAny: the test knows what it asked for.
      return data as any;
    },
  };
}
