/** For the tests: what a shopper may do to a cart, and what must be in it afterwards. */
import {forgetCart} from '#/../local-shop/storefront/carts';
import type {Attribute, ShopifyCartLine} from '../../types';
import {getCart} from '../stored-cart';
import {variantId} from '../testing';
import {lineName, nameOf, type PlainCart, setLine} from './plain-cart';
import {pick, type Random} from './random';
import type {TroubledStore} from './troubled-store';

/** What the shopper was told; "cut": that the store had fewer, which are in the cart. */
export type Told = 'done' | 'cut' | 'failed';

/** How the changes reach the cart. */
export interface CartDriver {
  add(variantId: string, quantity: number, attributes: Attribute[]): Promise<Told>;
  setQuantity(line: ShopifyCartLine, quantity: number): Promise<Told>;
  remove(line: ShopifyCartLine): Promise<Told>;
  setNote(note: string): Promise<Told>;
  /** Without a value the attribute goes. */
  setAttribute(key: string, value?: string): Promise<Told>;
  applyCode(code: string): Promise<Told>;
  removeCodes(): Promise<Told>;
  signIn(store: TroubledStore, isGood: boolean): Promise<unknown>;
  signOut(): Promise<unknown>;
}

export interface Change {
  name: string;
  told: Promise<Told>;
  apply?(cart: PlainCart): void;
  /** The line that it is about. */
  line?: string;
  /** The store forgets the cart, and what only it knew of it. */
  isForgetting?: boolean;
}

type Maker = (driver: CartDriver, random: Random, store: TroubledStore) => Change | undefined;

/** Of these the store has nine bowls, no duck, and sells no more than two kennels. */
const products = ['tug-rope', 'plain-bowl', 'old-price', 'cedar-bed', 'limited-kennel', 'plush-duck'];

const add: Maker = (driver, random, {shop}) => {
  const id = variantId({context: () => shop}, pick(random, products));
  const quantity = 1 + random(3);
  const attributes = random(3) === 0 ? [{key: 'my engraving', value: pick(random, ['Max', 'Bella'])}] : [];
  const line = lineName(id, attributes);
  return {
    name: `add ${quantity} of ${line}`,
    line,
    told: driver.add(id, quantity, attributes),
    apply: (cart) => setLine(cart, line, (cart.lines[line] ?? 0) + quantity),
  };
};

/** One of those that a screen shows now; earlier changes may be about to end it. */
const shownLine = (random: Random) => pick(random, getCart()?.lines.nodes ?? []);

const setQuantity: Maker = (driver, random) => {
  const shown = shownLine(random);
  if (!shown) return undefined;
  const quantity = random(6);
  const line = nameOf(shown);
  return {
    name: `set ${line} to ${quantity}`,
    line,
    told: driver.setQuantity(shown, quantity),
    apply: (cart) => setLine(cart, line, quantity),
  };
};

const remove: Maker = (driver, random) => {
  const shown = shownLine(random);
  if (!shown) return undefined;
  const line = nameOf(shown);
  return {name: `remove ${line}`, line, told: driver.remove(shown), apply: (cart) => setLine(cart, line, 0)};
};

const setNote: Maker = (driver, random) => {
  const note = pick(random, ['', 'Ring twice', 'Leave it at the gate']);
  return {name: `note "${note}"`, told: driver.setNote(note), apply: (cart) => void Object.assign(cart, {note})};
};

const setAttribute: Maker = (driver, random) => {
  const key = pick(random, ['my gift', 'my slot']);
  const value = pick(random, ['yes', 'no', undefined]);
  // What a screen shows already is no change: it leaves alone what others are making of it.
  if (getCart()?.attributes?.find((shown) => shown.key === key)?.value === value) return undefined;
  return {
    name: `${key}: ${value}`,
    told: driver.setAttribute(key, value),
    apply({attributes}) {
      if (value) attributes[key] = value;
      else delete attributes[key];
    },
  };
};

const applyCode: Maker = (driver, random) => {
  const code = pick(random, ['FLAT50', 'SAVE10', 'FOOD15']);
  return {name: code, told: driver.applyCode(code), apply: (cart) => void Object.assign(cart, {codes: [code]})};
};

const removeCodes: Maker = (driver) => ({
  name: 'no codes',
  told: driver.removeCodes(),
  apply: (cart) => void Object.assign(cart, {codes: []}),
});

const done = <Result>(work: Promise<Result>) => work.then((): Told => 'done');

const signIn: Maker = (driver, random, store) => {
  const isGood = random(2) === 0;
  return {name: isGood ? 'sign in' : 'sign in with an ended session', told: done(driver.signIn(store, isGood))};
};

const signOut: Maker = (driver) => ({name: 'sign out', told: done(driver.signOut())});

const forget: Maker = (_driver, _random, {shop}) => {
  const id = getCart()?.id;
  if (id) forgetCart(shop, id);
  return {name: 'the store forgets the cart', told: Promise.resolve('done'), isForgetting: true};
};

const often = [add, add, add, setQuantity, setQuantity, remove];
const seldom = [setNote, setAttribute, applyCode, removeCodes, signIn, signOut, forget, forget];

export const changeAtRandom: Maker = (driver, random, store) =>
  pick(random, random(3) === 0 ? seldom : often)(driver, random, store);
