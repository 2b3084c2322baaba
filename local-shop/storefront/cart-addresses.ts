/*
 * Adds delivery addresses to a cart and updates them, keeping at most one selected. Both exported
 * functions first refuse a request that selects several, before touching the cart. After that the
 * entries are handled one by one through `readAddress`. An entry with a mistake adds a user error
 * and is skipped, while the others still take effect. Errors carry the path to the input they
 * concern, which is why `field` and `path` are handed down.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import type {Address, ShopContext} from '../types';
import type {Outcome} from './cart-lines';
import type {Cart, CartAddress} from './cart-state';
import {globalId, numberOf} from './ids';
import {countryName, isZipOf, provinceCodeOf, provinceName} from './places';

const MOST_ADDRESSES = 20;

export const cartAddressId = ({id}: CartAddress) => globalId('CartSelectableAddress', id);

/** A new address, or a copy of one that the cart's customer has saved. */
function readAddress(
  shop: ShopContext,
  cart: Cart,
  {deliveryAddress, copyFromCustomerAddressId}: Storefront.CartAddressInput,
  field: string[],
  {userErrors}: Outcome,
): Address | undefined {
  // A typed address wins when both kinds are given. A cart without a customer finds nothing to
  // copy and ends in the error below.
  if (!deliveryAddress) {
    const customer = shop.world.customers.find(({id}) => id === cart.buyer.customerId);
    const saved = customer?.addresses.find(({id}) => id === numberOf('MailingAddress', copyFromCustomerAddressId ?? ''));
    // A copy, so that later edits in the customer's address book do not reach the cart.
    if (saved) return {...saved};
    userErrors.push({
      code: 'INVALID_DELIVERY_ADDRESS_ID',
      field: [...field, 'copyFromCustomerAddressId'],
      message: 'The customer has no such address.',
    });
    return undefined;
  }

  const {countryCode, provinceCode, zip} = deliveryAddress;
  // The address's own country comes first, then the buyer's, then India.
  const country = countryCode ? `${countryCode}` : (cart.buyer.countryCode ?? 'IN');
  if (zip && !isZipOf(country, zip)) {
    userErrors.push({
      code: 'INVALID_ZIP_CODE_FOR_COUNTRY',
      field: [...field, 'deliveryAddress', 'zip'],
      message: `Enter a valid postal code for ${countryName(country)}`,
    });
    return undefined;
  }
  const province = provinceCode ? provinceCodeOf(country, provinceCode) : undefined;
  if (provinceCode && !province) {
    userErrors.push({
      code: 'PROVINCE_NOT_FOUND',
      field: [...field, 'deliveryAddress', 'provinceCode'],
      message: `${countryName(country)} has no province ${provinceCode}`,
    });
    return undefined;
  }
  // Empty and null members are dropped, so they read as missing later.
  const given = Object.fromEntries(Object.entries(deliveryAddress).filter(([, value]) => value));
  // The order matters: the checked country and province overwrite what was given. The id is 0
  // because a cart knows the address by the id of its `CartAddress`.
  return {
    ...given,
    id: 0,
    countryCode: country,
    country: countryName(country),
    ...(province && {provinceCode: province, province: provinceName(country, province)}),
  };
}

/** One address at most is selected. */
function select(cart: Cart, selected: CartAddress) {
  // Walks the cart's list, so the selected address must already be in it.
  for (const other of cart.addresses) other.selected = other === selected;
}

function refuseSeveralSelected(addresses: readonly {selected?: boolean | null}[], path: string[], {userErrors}: Outcome) {
  const isRefused = addresses.filter(({selected}) => selected).length > 1;
  if (isRefused) {
    userErrors.push({
      code: 'ONLY_ONE_DELIVERY_ADDRESS_CAN_BE_SELECTED',
      field: [...path, 'addresses'],
      message: 'Only one delivery address can be selected',
    });
  }
  return isRefused;
}

export function addAddresses(
  shop: ShopContext,
  cart: Cart,
  addresses: readonly Storefront.CartSelectableAddressInput[],
  outcome: Outcome,
  path: string[] = [],
) {
  if (refuseSeveralSelected(addresses, path, outcome)) return;
  // The whole request counts: with 18 in the cart, 3 more make 21 and none is added.
  if (cart.addresses.length + addresses.length > MOST_ADDRESSES) {
    const message = `A cart can have at most ${MOST_ADDRESSES} delivery addresses.`;
    outcome.userErrors.push({code: 'TOO_MANY_DELIVERY_ADDRESSES', field: [...path, 'addresses'], message});
    return;
  }
  addresses.forEach(({address: given, selected, oneTimeUse}, place) => {
    const address = readAddress(shop, cart, given, [...path, 'addresses', String(place), 'address'], outcome);
    if (!address) return;
    // Starts unselected; `select` then marks it and unmarks the rest in one go.
    const added = {id: shop.nextId('cartAddress'), address, selected: false, oneTimeUse: oneTimeUse ?? false};
    cart.addresses.push(added);
    if (selected) select(cart, added);
  });
}

export function updateAddresses(
  shop: ShopContext,
  cart: Cart,
  addresses: readonly Storefront.CartSelectableAddressUpdateInput[],
  outcome: Outcome,
) {
  if (refuseSeveralSelected(addresses, [], outcome)) return;
  addresses.forEach(({id, address: given, selected, oneTimeUse}, place) => {
    const field = ['addresses', String(place)];
    const known = cart.addresses.find((candidate) => cartAddressId(candidate) === id);
    if (!known) {
      outcome.userErrors.push({
        code: 'INVALID_DELIVERY_ADDRESS_ID',
        field: [...field, 'id'],
        message: `The delivery address with id ${id} does not exist.`,
      });
      return;
    }
    // Without a new address the old one stays, so a selection can be changed alone.
    const address = given ? readAddress(shop, cart, given, [...field, 'address'], outcome) : known.address;
    // A refused address also leaves this entry's selection and `oneTimeUse` untouched.
    if (!address) return;
    known.address = address;
    known.oneTimeUse = oneTimeUse ?? known.oneTimeUse;
    // False unselects without choosing another; null or a missing value changes nothing.
    if (selected) select(cart, known);
    else if (selected === false) known.selected = false;
  });
}
