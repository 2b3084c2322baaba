import {vi} from 'vitest';
import {openStorefront} from '#/../local-shop/storefront/testing';
import type {ShopContext} from '#/../local-shop/types';
import {pick, type Random} from './random';

/** How a request can go wrong. Only the first three are carried out. */
const troubles = ['slow', 'answer lost', 'answer never comes', 'request lost', 'refused', 'busy', 'nonsense'] as const;

const after = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

export interface TroubledStore {
  shop: ShopContext;
  /** What has happened, in the order of time: it explains a seed that fails. */
  story: string[];
  /** The place in the story of a change that the store has made, when nobody has heard from it since. */
  unheardChange(): number | undefined;
  /** From now on all goes well. */
  calm(): void;
}

/** One for all seeds: the ids of its carts and lines never come twice. */
const store = openStorefront();

/** A store in this process that answers in place of the network, often badly, and then often several times in a row. */
export function openTroubledStore(random: Random): TroubledStore {
  const story: string[] = [];
  let isTroubled = true;
  let isBadMoment = false;
  let unheard: number | undefined;
  vi.stubGlobal('fetch', async (_url: string, {body}: {body: string}) => {
    const trouble = isTroubled && random(isBadMoment ? 2 : 5) === 0 ? pick(random, troubles) : undefined;
    isBadMoment = trouble !== undefined;
    const [, operation] = /(?:mutation|query) (\w+)/.exec(body) ?? [];
    story.push(`  ${operation}${trouble ? `: ${trouble}` : ''}`);
    if (trouble === 'request lost') throw new TypeError('Failed to fetch');
    if (trouble === 'refused') return new Response('', {status: 503});
    if (trouble === 'busy') return Response.json({errors: [{message: 'Throttled'}]});
    if (trouble === 'nonsense') return new Response('<html>');
    const answer = await store.send(body);
    const isLost = trouble === 'answer lost' || trouble === 'answer never comes';
    if (isLost && operation === 'CartManage') unheard = story.length;
    await after(trouble === 'slow' ? 40 : random(8));
    if (trouble === 'answer lost') throw new TypeError('Failed to fetch');
    if (isLost) return new Promise(() => {});
    unheard = undefined;
    return answer;
  });
  return {
    shop: store.shop,
    story,
    unheardChange: () => unheard,
    calm() {
      isTroubled = false;
    },
  };
}
