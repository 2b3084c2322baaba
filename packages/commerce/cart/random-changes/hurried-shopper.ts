import {isDeepStrictEqual} from 'node:util';
import {vi} from 'vitest';
import {type CartDriver, type Change, changeAtRandom} from './changes';
import {cutLine, emptyCart, type PlainCart, shopCart} from './plain-cart';
import type {Random} from './random';
import type {TroubledStore, UnheardChange} from './troubled-store';

/** Needs fake timers: hours pass at once. In steps, so that the store gets round to its answers. */
async function settled(work: Promise<unknown>[]): Promise<void> {
  let isOver = false;
  const over = Promise.all(work).finally(() => {
    isOver = true;
  });
  while (!isOver) await vi.advanceTimersByTimeAsync(500);
  await over;
}

/**
 * Starts changes, most of them without waiting for the others, and gives back the cart that must come of what the
 * shopper was told.
 */
export async function changeInHaste(driver: CartDriver, store: TroubledStore, random: Random, count: number): Promise<PlainCart> {
  let cart = emptyCart();
  /** A change that was told as failed, but has happened as only the store knows; and the cart without it. */
  let unheard: {change?: UnheardChange; before?: PlainCart} = {};

  function changed({apply, line}: Change, isCut: boolean): PlainCart {
    const next = {...cart, lines: {...cart.lines}, attributes: {...cart.attributes}};
    apply?.(next);
    if (isCut && line) cutLine(next, line, store.shop);
    return next;
  }

  /** Whether the store has made a change that nobody can know of: then the cart may hold it. */
  function holdsUnheard(next: PlainCart): boolean {
    const change = store.unheardChange();
    if (change === undefined || change === unheard.change) return false;
    unheard = {change};
    const isForgotten = !shopCart(store.shop, change.cartId);
    return !isForgotten && isDeepStrictEqual(change.lines, next.lines);
  }

  /** The cart changes in the order of the calls, and answers in this order. */
  async function follow(change: Change) {
    const told = await change.told;
    store.story.push(`${told}: ${change.name}`);
    if (change.isForgetting && store.unheardChange() === unheard.change) cart = unheard.before ?? cart;
    const next = changed(change, told !== 'done');
    if (told !== 'failed') cart = next;
    else if (holdsUnheard(next)) {
      store.story.push('  (it has happened, but nobody can know)');
      unheard.before = cart;
      cart = next;
    }
  }

  const followed: Promise<void>[] = [];
  for (let place = 0; place < count; place++) {
    const change = changeAtRandom(driver, random, store);
    if (change) followed.push(follow(change));
    if (random(4) === 0) await vi.advanceTimersByTimeAsync(random(40));
    if (random(8) === 0) await settled(followed);
  }
  await settled(followed);
  return cart;
}
