/**
 * Where the cart goes. The store keeps all addresses that a cart has had, but takes only so many: one that is there is
 * selected again, and on a full cart a new one takes the place of another.
 */
import {appStorageApi} from '#/corvana-core/state/app-storage';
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

/** The account's address that the app has put on a cart, as it read then. */
export interface AddressOnCart {
  cartId: string;
  address: number;
  /** Empty while the address has yet to get there. */
  text: string;
}

/** The number of the saved address that the present cart has got. */
export function savedAddressOnCart(): number | undefined {
  const on = appStorageApi().getState().addressOnCart as AddressOnCart | null | undefined;
  return on?.text && on.cartId === getCart()?.id ? on.address : undefined;
}

/** For a saved address that was to be the cart's, and may not have reached it: whoever keeps the cart's up to date sends it. */
export function wantOnCart(id: string): void {
  const [cart, address] = [getCart(), extractShopifyId(id)];
  if (!cart || !address || savedAddressOnCart() === address) return;
  const addressOnCart: AddressOnCart = {cartId: cart.id, address, text: ''};
  appStorageApi().setState({addressOnCart});
}

/** Inside a step of the queue. Every page that shows the stored cart later, also after a failure, shows where it goes. */
export async function deliverCartTo(
  cart: ShopifyCart,
  address: DeliveryAddress,
): Promise<CartMutationPayload | null | undefined> {
  const payload = await selectSurely(cart, address);
  if (!payload?.cart || payload.userErrors?.length) return payload;
  // The next cart may have an address of its own by now.
  if (!isStored(cart)) return payload;
  const stored = saveCart(payload.cart);
  const number = extractShopifyId(address.id as string | undefined);
  const addressOnCart: AddressOnCart | null = number ? {cartId: cart.id, address: number, text: addressText(address)} : null;
  appStorageApi().setState({addressOnCart});
  return {...payload, cart: stored};
}
