import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {giveToken} from '#/../local-shop/storefront/tokens';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {logoutUserLocally} from '../../customer/sign-out';
import type {Attribute, ManageCartInput} from '../../types';
import {cartBuyerIdentityUpdate} from '../buyer';
import {manageShopifyCartMutation} from '../queue';
import {getCart} from '../stored-cart';
import {adding, forgetShopper, leadAppTo} from '../testing';
import type {CartDriver, Told} from './changes';
import {changeInHaste} from './hurried-shopper';
import {shopCart, storedCart} from './plain-cart';
import {randomFrom} from './random';
import {openTroubledStore} from './troubled-store';

async function change(input: ManageCartInput): Promise<Told> {
  const answer = await manageShopifyCartMutation(input);
  if (!answer) return 'failed';
  if (answer.userErrors.length === 0) return 'done';
  return answer.userErrors.every(({code}) => code === 'MERCHANDISE_NOT_ENOUGH_STOCK') ? 'cut' : 'failed';
}

/** Attributes are merged as the screens do it: against the cart that they know. */
function changeAttributes(edit: (list: Attribute[]) => Attribute[]) {
  const mergedAgainst = getCart()?.attributes ?? [];
  return change({cartCustomAttributes: edit(mergedAgainst), mergedAgainst});
}

const driver: CartDriver = {
  add: (variantId, quantity, attributes) => change(adding(variantId, quantity, attributes)),
  setQuantity: ({id}, quantity) => change({lineItemsToUpdate: [{id, quantity}]}),
  remove: ({id}) => change({lineItemsToRemove: [id]}),
  setNote: (cartNoteToUpdate) => change({cartNoteToUpdate}),
  setAttribute: (key, value) =>
    changeAttributes((list) => [...list.filter((one) => one.key !== key), ...(value ? [{key, value}] : [])]),
  applyCode: (applyDiscountCode) => change({applyDiscountCode}),
  removeCodes: () => change({removeDiscountCode: true}),
  signIn({shop}, isGood) {
    const accessToken = isGood ? giveToken(shop, shop.world.customers[0]!).token : 'ended';
    appStorageApi().setState({user: {accessToken, email: 'asha@velmora.example'}});
    return cartBuyerIdentityUpdate({customerAccessToken: accessToken}).catch(() => {});
  },
  async signOut() {
    logoutUserLocally();
  },
};

beforeEach(() => {
  vi.useFakeTimers();
  for (const method of ['warn', 'error'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  leadAppTo({address: 'http://shop.test'});
  forgetShopper();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** "CART_SEEDS=7" runs one seed, "CART_SEEDS=1-1000" looks further. */
const [first = 1, last = process.env.CART_SEEDS ? first : 4] = (process.env.CART_SEEDS ?? '')
  .split('-')
  .filter(Boolean)
  .map(Number);
const seeds = Array.from({length: last - first + 1}, (_, place) => first + place);

test.each(seeds)('the cart holds exactly what the shopper was told (seed %i)', async (seed) => {
  // A shop that ends empty carts ends their notes and codes with them: there only the lines are compared.
  const keepsEmptyCarts = seed % 2 === 0;
  appPluginStoreApi().setPlugins({shopify: {id: 'shopify', settings: {advanced: {disable_delete_empty_cart: keepsEmptyCarts}}}});
  const random = randomFrom(seed);
  const store = openTroubledStore(random);
  const told = await changeInHaste(driver, store, random, 80);
  store.calm();
  // What is left of a forgotten or unread cart comes with the next change.
  const lastChange = change({cartNoteToUpdate: told.note});
  await vi.advanceTimersByTimeAsync(2000);
  expect(await lastChange, store.story.join('\n')).toBe('done');

  const cart = storedCart(getCart());
  expect(cart, store.story.join('\n')).toEqual(keepsEmptyCarts ? told : {...cart, lines: told.lines});
  expect(cart).toEqual(shopCart(store.shop, getCart()?.id));
});
