/** For the tests: the shopper's changes as requests, and the seeds to try them with. */
import {giveToken} from '#/../local-shop/storefront/tokens';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {logoutUserLocally} from '../../customer/sign-out';
import type {Attribute, CartMutationPayload, ManageCartInput} from '../../types';
import {cartBuyerIdentityUpdate} from '../buyer';
import {getCart} from '../stored-cart';
import {adding} from '../testing';
import type {CartDriver, Told} from './changes';
import {seedsOf} from './random';

/** `send` is the way by which a change reaches the cart. */
export function driverOver(send: (input: ManageCartInput) => Promise<CartMutationPayload | false | undefined>): CartDriver {
  // Boils the payload down to what the shopper is told. A missing or false answer counts as
  // failed, so `send` has to resolve: a rejection would pass through to the caller.
  async function change(input: ManageCartInput): Promise<Told> {
    const answer = await send(input);
    if (!answer) return 'failed';
    if (answer.userErrors.length === 0) return 'done';
    // One error of another kind beside a stock error makes it "failed". The check for an empty
    // list must come first, as `every` is true of an empty list.
    return answer.userErrors.every(({code}) => code === 'MERCHANDISE_NOT_ENOUGH_STOCK') ? 'cut' : 'failed';
  }

  /** Attributes are merged as the screens do it: against the cart that they know. */
  function changeAttributes(edit: (list: Attribute[]) => Attribute[]) {
    // Read at the call, before `send` runs, so changes still waiting in the queue are not in it.
    const mergedAgainst = getCart()?.attributes ?? [];
    return change({cartCustomAttributes: edit(mergedAgainst), mergedAgainst});
  }

  return {
    add: (variantId, quantity, attributes) => change(adding(variantId, quantity, attributes)),
    setQuantity: ({id}, quantity) => change({lineItemsToUpdate: [{id, quantity}]}),
    remove: ({id}) => change({lineItemsToRemove: [id]}),
    setNote: (cartNoteToUpdate) => change({cartNoteToUpdate}),
    // The new value goes to the end of the list; an empty string removes the attribute just as
    // `undefined` does.
    setAttribute: (key, value) =>
      changeAttributes((list) => [...list.filter((one) => one.key !== key), ...(value ? [{key, value}] : [])]),
    applyCode: (applyDiscountCode) => change({applyDiscountCode}),
    removeCodes: () => change({removeDiscountCode: true}),
    signIn({shop}, isGood) {
      const accessToken = isGood ? giveToken(shop, shop.world.customers[0]!).token : 'ended';
      appStorageApi().setState({user: {accessToken, email: 'asha@velmora.example'}});
      // A rejected update still resolves, so a sign-in with the ended token does not break off the
      // run.
      return cartBuyerIdentityUpdate({customerAccessToken: accessToken}).catch(() => {});
    },
    async signOut() {
      logoutUserLocally();
    },
  };
}

/**
 * Without CART_SEEDS these are 1, 2, 3 and 4.
 */
export const seeds = seedsOf(process.env.CART_SEEDS, 4);
