/** Changes of the customer's addresses, and what the older checkout is told of them. */
import {getUser, isSignedIn, ownerOf} from '#/corvana-core/state/user';
import type {ActionContext} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG} from '#/corvana-screens/actions/tell';
import {tryTwice} from '#/platform/http/try-twice';
import {inTurns} from '#/platform/state/turns';
import {askInTheirName} from '../customer/as-customer';
import type {Outdated} from '../customer/same-customer';
import {textsForShoppers, userErrorsOf} from '../customer/user-errors';
import {askShop, shopResponse} from '../data-source/ask';
import type {CartUserError, DeliveryAddress} from '../types';
import {correctKnown} from './book/address-book';
import type {AddressRecord} from './book/mailing-address';

interface Payload {
  customerAddress?: (AddressRecord & {id: string}) | null;
  deletedCustomerAddressId?: string | null;
  customerUserErrors?: CartUserError[] | null;
}

/** The texts of what the store refused, in one line. */
export const refusalText = (errors: {message: string}[] = []): string =>
  textsForShoppers(errors).join(', ') || SOMETHING_WENT_WRONG;

interface Outcome {
  answer?: Payload;
  /** Why the store did not take the address. */
  refusal?: string;
  /** The same one by one, each with the field that it is about. */
  errors?: CartUserError[];
  isSaved: boolean;
}

let sent = 0;
/** By address: of two corrections the earlier one can be answered last. */
const latestTaken = new Map<string, number>();

/** Without a sign-in the address stays on the device, and there is no answer. */
export async function changeAddresses(
  change: 'customerAddressCreate' | 'customerAddressUpdate' | 'customerAddressDelete',
  params: {address?: AddressRecord; id?: string},
): Promise<Outcome | Outdated> {
  const own = ++sent;
  try {
    const asked = await askInTheirName(async (accessToken) => ({
      accessToken,
      response: await shopResponse<Record<string, Payload | null>>(change, {accessToken, ...params}),
    }));
    if (asked === 'outdated') return asked;
    const {accessToken, response} = asked;
    const answer = response?.data.data?.[change] ?? undefined;
    const errors = userErrorsOf(response, change);
    if (errors.length > 0) return {answer, errors, refusal: refusalText(errors), isSaved: false};
    const corrected = change === 'customerAddressUpdate' && answer?.customerAddress;
    if (corrected && own > (latestTaken.get(corrected.id) ?? 0)) {
      latestTaken.set(corrected.id, own);
      correctKnown(corrected);
    }
    return {answer, isSaved: !accessToken || Boolean(answer?.customerAddress)};
  } catch (error) {
    console.error(`"${change}" did not reach the store:`, error);
    return {refusal: refusalText(), isSaved: false};
  }
}

/** For what the shopper need not wait for, nor hear of when it fails. */
async function tellStore(methodName: string, params: object): Promise<void> {
  try {
    await askShop(methodName, params);
  } catch (error) {
    console.error(`"${methodName}" did not reach the store:`, error);
  }
}

const inTurn = inTurns();
/** By customer. */
const lastChoices = new Map<string | undefined, string>();

/**
 * Of two requests under way the store may carry out the first one last. So each waits for the one before, and is not sent when its
 * customer has chosen again by then.
 */
export function chooseDefault(addressId: string): Promise<void> {
  const user = getUser();
  const customer = ownerOf(user);
  lastChoices.set(customer, addressId);
  return inTurn(async () => {
    if (lastChoices.get(customer) !== addressId) return;
    // Otherwise the next cart would go to the earlier one.
    await tryTwice(() => askShop('customerDefaultAddressUpdate', {addressId, customerAccessToken: user?.accessToken}));
  }, customer);
}

export async function makeDefault(addressId: string | undefined): Promise<void> {
  if (!addressId || !isSignedIn(getUser())) return;
  await chooseDefault(addressId).catch((error) => console.error('The default address did not reach the store:', error));
}

export async function tellCheckout({appStorageState}: ActionContext, shippingAddress: DeliveryAddress, email?: string) {
  const checkoutId = appStorageState?.checkout?.id;
  if (!checkoutId) return;
  await tellStore('checkoutShippingAddressUpdateV2', {shippingAddress, checkoutId});
  if (email) await tellStore('checkoutEmailUpdateV2', {email, checkoutId});
}
