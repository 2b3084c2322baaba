/**
 * Where the cart goes. The store keeps all addresses that a cart has had, but takes only so many: one that is there is
 * selected again, and on a full cart a new one takes the place of another.
 */
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AppStorageState} from '#/corvana-core/types';
import {extractShopifyId} from '../shop/ids';
import type {CartMutationPayload, DeliveryAddress, ShopifyCart} from '../types';
import {collectionsWanted} from './collections-limit';
import {changeAddress, deliverTo} from './create-cart';
import {readCart} from './requests';
import {getCart, getLegacyCart, isStored, saveCart} from './stored-cart';

const MOST_ADDRESSES = 20;

/** By them an address that was read before some change is told. */
const OUTDATED = ['TOO_MANY_DELIVERY_ADDRESSES', 'INVALID_DELIVERY_ADDRESS_ID'];

/** What the cart has of an address. Equal for an address of the account and the cart's copy of it. */
export function addressText(address: DeliveryAddress): string {
  const {address1, address2, city, company, firstName, lastName, phone, provinceCode, zip} = address;
  const country = address.countryCode || address.countryCodeV2;
  const digits = phone?.replace(/\D/g, '');
  return [firstName, lastName, company, address1, address2, city, provinceCode, zip, country, digits]
    .map((part) => String(part ?? '').trim())
    .join('\n');
}

function select(cart: ShopifyCart, address: DeliveryAddress): ReturnType<typeof deliverTo> {
  const known = cart.delivery?.addresses ?? [];
  const same = known.find((one) => addressText(one.address) === addressText(address));
  if (same?.id) return changeAddress(cart.id, same.id, undefined, collectionsWanted());
  const spare = known.length >= MOST_ADDRESSES ? known.find(({selected}) => !selected) : undefined;
  if (spare?.id) return changeAddress(cart.id, spare.id, address, collectionsWanted());
  return deliverTo(cart.id, address, collectionsWanted());
}

async function selectSurely(cart: ShopifyCart, address: DeliveryAddress) {
  const payload = await select(cart, address);
  if (!payload?.userErrors?.some(({code}) => OUTDATED.includes(code ?? ''))) return payload;
  const present = await readCart(cart.id);
  return select({...cart, delivery: present?.delivery}, address);
}

/** The shopper's latest choice for a cart. */
export interface AddressOnCart {
  /** Empty for the one in the place of a cart that the store has forgotten. */
  cartId: string;
  /** The saved address; zero for one that the account does not have. */
  address: number;
  /** How it read when the cart got it; empty until then. */
  text: string;
}

/** For the present cart. */
export function choiceForCart(state: AppStorageState = appStorageApi().getState()): AddressOnCart | undefined {
  const {addressOnCart, shopifyCart} = state;
  const choice = addressOnCart as AddressOnCart | null | undefined;
  return choice && shopifyCart && ['', shopifyCart.id].includes(choice.cartId) ? choice : undefined;
}

/** The number of the saved address that the present cart has got. */
export function savedAddressOnCart(): number | undefined {
  const choice = choiceForCart();
  return choice?.text ? choice.address : undefined;
}

const numberOf = (address: object) => extractShopifyId((address as {id?: string}).id) ?? 0;
const note = (addressOnCart: AddressOnCart | undefined) => appStorageApi().setState({addressOnCart});

/** Another one was chosen since, and has yet to reach the cart. */
export function isOvertaken(address: object): boolean {
  const choice = choiceForCart();
  return choice?.text === '' && choice.address !== numberOf(address);
}

/**
 * Notes on the device where the cart is to go, before the store is told: so the address can be sent again, and none that was wanted
 * earlier takes its place. Answers whether it is still wanted.
 */
export function noteChoice(wanted: object): () => boolean {
  const [cart, address] = [getCart(), numberOf(wanted)];
  const isBeingRestored = Boolean(appStorageApi().getState().shopifyCartRestore);
  if ((cart || isBeingRestored) && savedAddressOnCart() !== address) note({cartId: cart?.id ?? '', address, text: ''});
  // An address that a page or plugin has given the cart since, which has no number, ends no choice.
  return () => (choiceForCart()?.address || address) === address;
}

/**
 * A shop can give each cart the account's default address. Nobody has chosen it, but the cart follows its correction all the same:
 * to be called with how it read before.
 */
export function adoptGiven(saved: DeliveryAddress): void {
  const [cart, text] = [getCart(), addressText(saved)];
  const isGiven = !choiceForCart()?.address && addressText(getLegacyCart()?.shippingAddress ?? {}) === text;
  if (cart && isGiven) note({cartId: cart.id, address: numberOf(saved), text});
}

let begun = 0;
let latestMade = 0;

/**
 * For a press that brings the cart an address, if only after a save. What it answers is to be called once the address is there: that
 * ends the choices that were begun earlier, and tells whether this one still counts. One that fails ends none.
 */
export function beginChoice(): () => boolean {
  const own = ++begun;
  return () => {
    latestMade = Math.max(latestMade, own);
    return own === latestMade;
  };
}

/** A press on a saved address. Whatever is being saved for the cart, or was, is no longer wanted there. */
export function chooseForCart(chosen: object, isSavedForCart = false): {isWanted(): boolean; takeBack(): void} {
  // What the card chooses for them was begun with the press that saved it.
  if (!isSavedForCart) beginChoice()();
  appStorageApi().setState({setCartAddress: false});
  const before = choiceForCart();
  const isWanted = noteChoice(chosen);
  return {isWanted, takeBack: () => note(before)};
}

/**
 * Inside a step of the queue. Every page that shows the stored cart later, also after a failure, shows where it goes. What is no
 * longer wanted when its turn comes is not sent, and a late answer changes no choice that still waits.
 */
export async function deliverCartTo(
  cart: ShopifyCart,
  address: DeliveryAddress,
  isWanted: () => boolean,
): Promise<CartMutationPayload | null | undefined> {
  if (!isWanted()) return undefined;
  const payload = await selectSurely(cart, address);
  if (!payload?.cart || payload.userErrors?.length) return payload;
  // The next cart may have an address of its own by now.
  if (!isStored(cart)) return payload;
  const stored = saveCart(payload.cart);
  if (!isOvertaken(address)) note({cartId: cart.id, address: numberOf(address), text: addressText(address)});
  return {...payload, cart: stored};
}
