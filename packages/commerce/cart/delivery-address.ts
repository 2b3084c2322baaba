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
import {getCart, isStored, saveCart} from './stored-cart';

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
  return choice?.cartId === shopifyCart?.id ? (choice ?? undefined) : undefined;
}

/** The number of the saved address that the present cart has got. */
export function savedAddressOnCart(): number | undefined {
  const choice = choiceForCart();
  return choice?.text ? choice.address : undefined;
}

/** Whether a choice, or the given one, has yet to reach the cart. */
export function isAwaitedOnCart(id?: string): boolean {
  const choice = choiceForCart();
  return choice?.text === '' && (!id || choice.address === extractShopifyId(id));
}

const numberOf = ({id}: {id?: unknown}) => extractShopifyId(id as string | undefined) ?? 0;
const note = (addressOnCart: AddressOnCart | undefined) => appStorageApi().setState({addressOnCart});

let wishes = 0;
let latestMet = 0;

/**
 * A choice, or the save of an address for the cart. To be called once it has come about: answers whether it still counts, and ends
 * the earlier ones. One that fails ends none.
 */
export function wishForCart(): () => boolean {
  const own = ++wishes;
  return () => {
    latestMet = Math.max(latestMet, own);
    return own === latestMet;
  };
}

/** Noted before the store is told: from now on nothing else may become the cart's address. */
export function chooseForCart(chosen: {id?: unknown}): {isWanted(): boolean; takeBack(): void} {
  wishForCart()();
  const [cart, address, before] = [getCart(), numberOf(chosen), choiceForCart()];
  const isOnCart = before?.text && before.address === address;
  if (cart && !isOnCart) note({cartId: cart.id, address, text: ''});
  appStorageApi().setState({setCartAddress: false});
  const isWanted = () => (choiceForCart()?.address ?? address) === address;
  return {isWanted, takeBack: () => isWanted() && note(before)};
}

/** What was chosen for a cart that the store has forgotten holds for the one in its place, which has yet to get it. */
export function chooseAgain(former: ShopifyCart, {id: cartId}: ShopifyCart): void {
  const choice = appStorageApi().getState().addressOnCart as AddressOnCart | null | undefined;
  if (choice && choice.cartId === former.id) note({...choice, cartId, text: ''});
}

/**
 * Inside a step of the queue. Every page that shows the stored cart later, also after a failure, shows where it goes. What is no
 * longer wanted when its turn comes is not sent, and a late answer about it changes no choice.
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
  const isStillWanted = isWanted();
  const stored = saveCart(payload.cart);
  if (isStillWanted) note({cartId: cart.id, address: numberOf(address as {id?: unknown}), text: addressText(address)});
  return {...payload, cart: stored};
}
