/** How a stop goes, in the browser and on a phone alike. */

import type {Action} from '#/corvana-core/types';
import {variantId} from '../../local-shop/catalogue/variant-id';
import type {Shop} from '../../local-shop/shop';
import {blocksWithoutView} from './exceptions';
import type {Step, Stop, Words} from './stop';

/** The running app. */
export interface Visitor {
  /** Waits for the first screen, then for the action's end unless told otherwise. */
  run(action: Action, how?: {awaited: boolean}): Promise<unknown>;
  act(step: Exclude<Step, {see: Words} | {run: Action}>): Promise<void>;
  /** The texts of the screen in front, a line each. */
  text(): Promise<string>;
}

export const PATIENCE = 45_000;
/** So often the page must look as before. Counted, since one look at a busy page can take longer than the pauses between. */
const SAME_LOOKS = 2;
const LEAKS = /\bundefined\b|\bnull\b|\bNaN\b|\{\{|\[object Object\]|Invalid Date/;
/** One product's picture is missing on purpose, and some built-in pages name blocks that only other shops bring. */
const USUAL = [
  /\/cdn\/shop\/files\/missing/,
  ...Object.keys(blocksWithoutView).map((name) => RegExp(`no package has a block "${name}"`)),
];

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
const holds = (text: string, words: Words) => (typeof words === 'string' ? text.includes(words) : words.test(text));

/** What the device holds when the app starts. */
export function deviceTexts({firstStart, stored, device, arabic}: Partial<Stop>, shop?: Shop): Record<string, string> {
  const members = typeof stored === 'function' ? shop && stored(shop) : stored;
  const state = {...(!firstStart && {onboardingComplete: true}), ...(arabic && {language: 'ar'}), ...members};
  const pet = !firstStart && {is_category_selected: 'true', selected_tab: 'All'};
  return {'app-Storage': JSON.stringify({state, version: 0}), ...pet, ...(arabic && {'velmora.rtl': '1'}), ...device};
}

export async function see(visitor: Visitor, wanted: Words[]): Promise<void> {
  for (const end = Date.now() + PATIENCE; ; await pause(120)) {
    const text = await visitor.text();
    const missing = wanted.filter((words) => !holds(text, words));
    if (missing.length === 0) return;
    if (Date.now() > end) throw new Error(`The screen lacks ${missing.join(', ')}. It holds: ${text.replaceAll('\n', ' | ')}`);
  }
}

/** Until the shop is asked nothing more and the texts stay, but for the digits of countdowns. */
export async function rest(visitor: Visitor, shop: Shop): Promise<void> {
  let before = '';
  let same = 0;
  for (const end = Date.now() + PATIENCE; same < SAME_LOOKS; await pause(140)) {
    if (Date.now() > end) throw new Error(`The page does not come to rest. Last request: ${shop.requests().at(-1)?.path}`);
    const now = `${shop.requests().length} ${(await visitor.text()).replace(/\d/g, '')}`;
    same = now === before && !shop.isBusy() ? same + 1 : 0;
    before = now;
  }
}

async function signIn(visitor: Visitor, shop: Shop, name: string) {
  const {email, password} = shop.context().world.customers.find((one) => one.email?.startsWith(name)) ?? {};
  const answer = await visitor.run({action: 'LOGIN_USER', params: {username: email, password, headless: true}});
  if ((answer as {status?: string})?.status !== 'success') throw new Error(`${name} is not signed in: ${JSON.stringify(answer)}`);
}

export async function visit({signedIn, cart, open, steps = [], shows}: Stop, visitor: Visitor, shop: Shop): Promise<void> {
  if (signedIn) await signIn(visitor, shop, signedIn);
  if (cart) {
    const lineItemsToAdd = Object.entries(cart).map(([name, quantity]) => ({variantId: variantId(shop, name), quantity}));
    await visitor.run({action: 'MANAGE_CART', params: {lineItemsToAdd}});
  }
  if (open) await visitor.run(typeof open === 'function' ? open(shop) : open, {awaited: false});
  for (const step of steps) {
    if ('see' in step) await see(visitor, [step.see]);
    else {
      await rest(visitor, shop);
      await ('run' in step ? visitor.run(step.run, {awaited: false}) : visitor.act(step));
    }
  }
  await see(visitor, shows);
  await rest(visitor, shop);
}

/** Everything that is wrong with a stop, from the texts that were seen and the errors that were logged. */
export function faultsOf({expects = []}: Stop, shop: Shop, text: string, logged: Iterable<string>): string[] {
  const leaks = text.split('\n').flatMap((line) => (LEAKS.test(line) ? `On screen: ${line}` : []));
  const all = new Set([...leaks, ...logged, ...shop.refusals()]);
  return [...all].filter((fault) => ![...USUAL, ...expects].some((expected) => expected.test(fault)));
}
