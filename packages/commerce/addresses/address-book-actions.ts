/** The actions of the address pages. They read what the form on the screen holds. */
import {getUser, isSignedIn} from '#/corvana-core/state/user';
import type {Action, ActionContext, ActionHandler, AnyRecord} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {getLocalAddress} from '../customer/local-address';
import {forThisCustomer} from '../customer/same-customer';
import {askShop} from '../data-source/ask';
import type {AddressRecord} from './book/mailing-address';
import {changeAddresses, refusalText} from './changes';
import {saveNewAddress} from './new-address';

/**
 * Without a page state or form data this is an empty object, so the actions can take it apart
 * without a check.
 */
const formOf = ({pageState}: ActionContext) => (pageState?._formData ?? {}) as AddressRecord;

const openPage = (pageId: string, more: Partial<Action>, {handleAction}: ActionContext) =>
  handleAction({action: 'OPEN_INAPP_PAGE', pageId, ...more});

const openList = (_: Action, context: ActionContext) => openPage('AddressListCustomerCart', {}, context);

async function createAddress(_: Action, context: ActionContext): Promise<void> {
  // Set up before the request is sent and asked after the message: a shopper who has gone to
  // another page meanwhile is not sent back from there.
  const isInFront = pageInFront(context.navigationRoute);
  // These three stay out of the request: a new address has no id to send, and the other two are
  // form fields that updateAddress leaves out as well.
  const {id, email, formatted, ...address} = formOf(context);
  const outcome = await changeAddresses('customerAddressCreate', {address});
  // This outcome is a bare string without the fields that are read below, so it has to be sorted
  // out first. The shopper is told nothing then.
  if (outcome === 'outdated') return;
  const {isSaved, refusal = refusalText()} = outcome;
  await tell(context.handleAction, isSaved ? 'Address Updated' : refusal);
  if (isSaved && isInFront()) await context.handleAction({action: 'GO_BACK'});
}

async function updateAddress(_: Action, context: ActionContext): Promise<void> {
  // Unlike in createAddress, the id stays in the address: nothing else in the request tells which
  // one to change.
  const {email, formatted, ...address} = formOf(context);
  const outcome = await changeAddresses('customerAddressUpdate', {address});
  if (outcome === 'outdated') return;
  const {isSaved, refusal = refusalText()} = outcome;
  await tell(context.handleAction, isSaved ? 'Address Updated' : refusal);
}

/**
 * A failed read is logged and ends as undefined, so deleteAddress meets a missing list instead of
 * an exception.
 */
async function readAddresses() {
  try {
    return (await askShop<{customer?: AnyRecord | null}>('customerAddressList', getUser()))?.customer;
  } catch (error) {
    console.error('The addresses could not be read:', error);
    return undefined;
  }
}

/** The list on the screen then shows the addresses that are left. */
async function deleteAddress({params}: Action, context: ActionContext): Promise<true | undefined> {
  const outcome = await changeAddresses('customerAddressDelete', {id: params?.id as string | undefined});
  if (outcome === 'outdated') return undefined;
  const {answer, refusal} = outcome;
  // The list is read once the answer names a deleted id; without one, list stays falsy. 'outdated'
  // is truthy, so it must be tested before list is taken for addresses.
  const list = answer?.deletedCustomerAddressId && (await forThisCustomer(readAddresses));
  if (list === 'outdated') return undefined;
  if (!list) {
    await tell(context.handleAction, refusal ?? refusalText());
    return undefined;
  }
  context.coreDispatch?.({type: 'SET_BLOCK_DATA', blockData: list});
  await tell(context.handleAction, 'Address Deleted');
  return true;
}

/** For the cart: the list then offers to deliver to each of its addresses. */
async function chooseAddress(_: Action, context: ActionContext) {
  if (isSignedIn(getUser())) return openPage('AddressListCustomerCart', {params: {isForCart: true}}, context);
  // A guest has no list to choose from, so the form opens with the locally kept address, wrapped
  // in a node as list entries are.
  return openPage('shippingAddressCreateGuest', {params: {pageData: {node: await getLocalAddress()}}}, context);
}

export const shopifyAddressActions: Record<string, ActionHandler> = {
  CHOOSE_ADDRESS: chooseAddress,
  CREATE_ADDRESS: createAddress,
  DELETE_ADDRESS: deleteAddress,
  EDIT_SHIPPING_ADDRESS_CUSTOMER: ({params}: Action, context: ActionContext) =>
    openPage('shippingAddressEditCustomer', {params}, context),
  OPEN_ADDRESS_LIST_PAGE: openList,
  SET_GUEST_ADDRESS: (_: Action, context: ActionContext) =>
    saveNewAddress(formOf(context), context, {optional: ['firstName', 'phone']}),
  UPDATE_ADDRESS: updateAddress,
};
