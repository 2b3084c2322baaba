import {isDeepStrictEqual} from 'node:util';
import {vi} from 'vitest';
import {openStorefront} from '#/../local-shop/storefront/testing';
import type {ShopContext} from '#/../local-shop/types';
import {pause} from '#/platform/time';
import {type PlainCart, shopCart} from './plain-cart';
import {pick, type Random} from './random';

/** How a request can go wrong. The last four are not carried out. */
const troubles = [
  'slow',
  'answer lost',
  'answer never comes',
  'sent twice',
  'sent twice, answer lost',
  'request lost',
  'refused',
  'busy',
  'nonsense',
] as const;

/** A change that the store has made, and whose own answer nobody has got. */
export interface UnheardChange {
  cartId: string;
  /** As they were when it had been carried out once. */
  lines?: PlainCart['lines'];
}

export interface TroubledStore {
  shop: ShopContext;
  /** What has happened, in the order of time: it explains a seed that fails. */
  story: string[];
  /** Until the store has told a cart that holds it just once. */
  unheardChange(): UnheardChange | undefined;
  /** From now on all goes well; with false, the troubles come back. */
  calm(isCalm?: boolean): void;
}

/** A connection that breaks within an answer is on Android the end of that answer. */
async function lose(answer: Response, way: number): Promise<Response> {
  const text = await answer.text();
  if (way % 3 === 0) throw new TypeError('Failed to fetch');
  return new Response(way % 3 === 1 ? '' : text.slice(0, text.length / 2));
}

/** One for all seeds: the ids of its carts and lines never come twice. */
const store = openStorefront();

/** A store in this process that answers in place of the network, often badly, and then often several times in a row. */
export function openTroubledStore(random: Random): TroubledStore {
  const story: string[] = [];
  let isTroubled = true;
  let isBadMoment = false;
  let unheard: UnheardChange | undefined;
  const linesOf = (cartId: string) => shopCart(store.shop, cartId)?.lines;
  vi.stubGlobal('fetch', async (_url: string, {body}: {body: string}) => {
    const trouble = isTroubled && random(isBadMoment ? 2 : 5) === 0 ? pick(random, troubles) : undefined;
    isBadMoment = trouble !== undefined;
    const [, operation] = /(?:mutation|query) (\w+)/.exec(body) ?? [];
    story.push(`  ${operation}${trouble ? `: ${trouble}` : ''}`);
    if (trouble === 'request lost') throw new TypeError('Failed to fetch');
    if (trouble === 'refused') return new Response('', {status: 503});
    if (trouble === 'busy') return Response.json({errors: [{message: 'Throttled', extensions: {code: 'THROTTLED'}}]});
    if (trouble === 'nonsense') return new Response('<html>');
    let answer = await store.send(body);
    if (trouble && trouble !== 'slow' && operation === 'CartManage') {
      const {cartId} = JSON.parse(body).variables;
      unheard = {cartId, lines: linesOf(cartId)};
    }
    if (trouble?.startsWith('sent twice')) answer = await store.send(body);
    const lines = unheard && linesOf(unheard.cartId);
    await pause(trouble === 'slow' ? 40 : random(8));
    if (trouble?.endsWith('answer lost')) return lose(answer, story.length);
    if (trouble === 'answer never comes') return new Promise(() => {});
    if (!lines || isDeepStrictEqual(lines, unheard?.lines)) unheard = undefined;
    return answer;
  });
  return {
    shop: store.shop,
    story,
    unheardChange: () => unheard,
    calm(isCalm = true) {
      isTroubled = !isCalm;
    },
  };
}
