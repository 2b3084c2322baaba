/** The actions through which the address of an order is typed, changed and chosen. */
import type {Action, ActionContext, ActionHandler} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {addCartDeliveryAddress} from '../cart/buyer';
import {chooseForCart} from '../cart/delivery-address';
import {getCart} from '../cart/stored-cart';
import {forThisCustomer} from '../customer/same-customer';
import type {AddressRecord} from './book/mailing-address';
import type {SelectOptions} from './book/use-address';
import {changeAddresses, makeDefault, refusalText, tellCheckout} from './changes';
import {saveNewAddress} from './new-address';

interface AddressParams extends SelectOptions {
  address?: AddressRecord;
  /** The page goes its own way after a save. */
  staysOnPage?: boolean;
}

const paramsOf = ({params}: Action) => (params ?? {}) as AddressParams;

function addAddress(action: Action, context: ActionContext): Promise<boolean> {
  const {address = {}, setDefault} = paramsOf(action);
  return saveNewAddress(address, context, {setDefault});
}

/** Answers whether the address was saved. The shopper has heard of a failure by then. */
async function changeAddress(action: Action, context: ActionContext): Promise<boolean> {
  const {address: given, setDefault, staysOnPage} = paramsOf(action);
  if (!given) return false;
  // Called before the first wait and asked after the last one: GO_BACK must not close a page that
  // the shopper has opened meanwhile.
  const isInFront = pageInFront(context.navigationRoute);
  // `email` and `formatted` are kept out of what the store is sent as the address.
  const {email, formatted, ...address} = given;
  const outcome = await changeAddresses('customerAddressUpdate', {address});
  if (outcome === 'outdated') return false;
  // A signed-in customer's change can come back unsaved without a refusal, when the store names no
  // error but returns no address. The general text is told then.
  const {isSaved, refusal = refusalText()} = outcome;
  if (!isSaved) {
    await tell(context.handleAction, refusal);
    return false;
  }
  // The checkout gets the address without its `id`, which `makeDefault` still needs below.
  const {id, ...shippingAddress} = address;
  if ((await forThisCustomer(() => tellCheckout(context, shippingAddress))) === 'outdated') return false;
  if (setDefault) await makeDefault(id);
  await tell(context.handleAction, 'Address Updated');
  if (!staysOnPage && isInFront()) await context.handleAction({action: 'GO_BACK'});
  return true;
}

/** Answers whether an order would go there. */
async function chooseAddress(action: Action, context: ActionContext): Promise<boolean> {
  const {address = {}, setDefault, skipSettingBlockData, isSavedForCart} = paramsOf(action);
  const {formatted, ...deliveryAddress} = address;
  const hasCart = Boolean(getCart()?.id);
  // The choice is registered before anything is sent. `isWanted` goes along with the cart request
  // and is asked again after it, so a choice that another has replaced ends in false without a
  // message.
  const {isWanted, takeBack} = chooseForCart(address, isSavedForCart);
  if (hasCart) {
    const answer = await forThisCustomer(() => addCartDeliveryAddress(deliveryAddress, isWanted));
    if (answer === 'outdated' || !isWanted()) return false;
    const {cart, userErrors = [], error} = answer;
    // The store hands the cart back also when it has refused the address.
    if (!cart || userErrors.length > 0) {
      if (error) console.error('The cart did not get its delivery address:', error);
      // Whatever the account has is sent again, unless the store has refused it.
      if (userErrors.length > 0 || !address.id) takeBack();
      await tell(context.handleAction, refusalText(userErrors));
      return false;
    }
    // Reached after the refusals have returned: a failed choice leaves the sheet open and the
    // block with its earlier cart.
    context.coreDispatch?.({type: 'SET_PAGE_VAR', name: 'isAddressModalVisible', value: false});
    if (!skipSettingBlockData) context.coreDispatch?.({type: 'SET_BLOCK_DATA', blockData: cart});
  }
  // Without a cart nothing has been sent so far, so the choice is kept as the customer's default
  // address. `makeDefault` does nothing without an id or a sign-in and logs its own failure, so
  // the answer is true in those cases too.
  if (setDefault || !hasCart) await makeDefault(address.id);
  return true;
}

/**
 * Callers rely on the answers of the first three: `useAddAddress` counts a save when it gets
 * exactly true, and `selectAddress` in `useAddress` takes false as a choice that has failed.
 */
export const cartAddressActions: Record<string, ActionHandler> = {
  SET_GUEST_ADDRESS_V2: addAddress,
  UPDATE_ADDRESS_V2: changeAddress,
  SET_SHIPPING_ADDRESS_V2: chooseAddress,
  OPEN_ADDRESS_MODAL: (_: Action, {coreDispatch}: ActionContext) =>
    coreDispatch?.({type: 'SET_PAGE_VAR', name: 'isAddressModalVisible', value: true}),
  OPEN_SHIPPING_ADDRESS_CREATE: (_: Action, {handleAction}: ActionContext) =>
    handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'shippingAddressCreateCustomer'}),
  // The promise is not returned, so the caller does not wait for the page, and a rejection has to
  // be caught here.
  OPEN_CHOOSE_SHIPPING_METHOD: (_: Action, {handleAction}: ActionContext) => {
    handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'PickShippingMethod'}).catch((error) =>
      console.error('The shipping methods did not open:', error),
    );
  },
};
