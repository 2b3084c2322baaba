/*
 * Creates the state that the shop's parts share: the seeded world, counters for ids and secrets,
 * and a list of planned actions. Time comes from the now passed in, and planned actions run only
 * when catchUp is called, not by a timer.
 */
import {createHash} from 'node:crypto';
import {welcomeMember} from './people/members';
import type {Order, ShopContext} from './types';
import {seedWorld} from './world';

/** The seeded numbers end below these. */
const firstIds: Record<string, number> = {order: 8015, orderNumber: 1015, customer: 3101, address: 5101};

export function createContext(
  now: () => Date,
  tell: (line: string) => void,
  endCart: (context: ShopContext, token: string) => void,
) {
  const counts = new Map<string, number>();
  const count = (kind: string, first: number) => {
    const next = counts.get(kind) ?? first;
    counts.set(kind, next + 1);
    return next;
  };

  let planned: {at: number; happen(): void}[] = [];

  const context: ShopContext = {
    world: seedWorld(now()),
    now,
    tell,
    nextId: (kind) => count(kind, firstIds[kind] ?? 9001),
    // Hashes the kind with its own running number, so the same order of calls gives the same 32
    // hex characters in every run.
    secret: (kind) =>
      createHash('sha256')
        .update(`${kind} ${count(`secret ${kind}`, 1)}`)
        .digest('hex')
        .slice(0, 32),
    later: (seconds, happen) => void planned.push({at: now().getTime() + seconds * 1000, happen}),
    catchUp() {
      const due = planned.filter(({at}) => at <= now().getTime());
      // Due actions leave the list before they run, so one that plans another or calls catchUp
      // itself is neither lost nor repeated.
      planned = planned.filter((one) => !due.includes(one));
      for (const {happen} of due) happen();
    },
    placeOrder(given, paid) {
      const {orders, products} = context.world;
      // One cart gives one order: a second call with the same token returns the first order and
      // takes no stock again.
      const earlier = given.cartToken && orders.find(({cartToken}) => cartToken === given.cartToken);
      if (earlier) return earlier;
      const order: Order = {
        ...given,
        id: context.nextId('order'),
        number: context.nextId('orderNumber'),
        key: context.secret('order'),
        createdAt: now(),
        shipments: [{status: 'Order placed', lines: given.lines.map(({variantId, quantity}) => ({variantId, quantity}))}],
        financialStatus: paid ? 'PAID' : 'PENDING',
      };
      for (const {variantId, quantity} of order.lines) {
        const variant = products.flatMap(({variants}) => variants).find(({id}) => id === variantId);
        // Stock stops at 0, so 3 ordered of 1 leaves 0; uncounted stock stays undefined.
        if (variant?.stock !== undefined) variant.stock = Math.max(0, variant.stock - quantity);
      }
      orders.unshift(order);
      if (paid) welcomeMember(context.world, order);
      if (order.cartToken) endCart(context, order.cartToken);
      return order;
    },
  };
  return context;
}
