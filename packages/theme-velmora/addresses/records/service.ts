/** The backend's address records. Nothing here rejects: reads tell the shopper themselves, changes answer with a message. */
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {HttpError} from '#/platform/http';
import {tryTwice} from '#/platform/http/try-twice';
import {askBackend, getFromBackend, postToBackend, type Wrapped} from '../../backend/client';
import type {AddressApiBody} from './bodies';
import type {AddressId, AddressListData} from './record';

type CustomerId = number | string | undefined;

/**
 * Holds either the backend's answer or what `failure` makes. The latter has no `status`, so a
 * check for 200 also rules out a failed request.
 */
interface ChangeReply {
  status?: number;
  shopifyResponse?: {customer_address?: {id?: number | string; zip?: string}};
  error?: boolean;
  message?: string;
}

/**
 * Exported because the list of records also falls back on it when a reply brings no message.
 */
export const DELETE_FAILED = 'Error in deleting address';

/**
 * `pathOf(3001, 5003)` gives "/3001/5003". A missing step still adds its slash, so the places of
 * the others do not shift.
 */
const pathOf = (...steps: (CustomerId | AddressId)[]) => steps.map((step) => `/${encodeURIComponent(step ?? '')}`).join('');
/**
 * Only saving and updating can take the web path. Reading and deleting use the plain one.
 */
const addressPath = (isWeb?: boolean) => (isWeb === true ? '/customer/address/web' : '/customer/address');

/** The backend's own words where it has given some. */
function failure(error: unknown, member: 'message' | 'error', otherwise: string): ChangeReply {
  console.warn(`${otherwise}:`, String(error));
  // Errors other than `HttpError`, such as a lost connection, carry no answer to quote and get the
  // fixed text.
  const told = error instanceof HttpError ? (error.data as Record<string, unknown> | null | undefined)?.[member] : undefined;
  return {error: true, message: typeof told === 'string' && told ? told : otherwise};
}

export async function saveAddressToApi(body: AddressApiBody, isWeb?: boolean): Promise<ChangeReply | undefined> {
  try {
    // The `await` matters: returned bare, a rejected promise would get past this `catch` and reach
    // the caller.
    return await postToBackend<ChangeReply>(addressPath(isWeb), body);
  } catch (error) {
    return failure(error, 'message', 'Error in saving address');
  }
}

/** The customer moves from the given body into the path. */
export async function updateAddressToAPi(body: AddressApiBody, id: AddressId, isWeb?: boolean): Promise<ChangeReply | undefined> {
  // The path has to be built first, since the next line takes the customer out of the caller's own
  // object.
  const path = addressPath(isWeb) + pathOf(body.customer_id, id);
  delete body.customer_id;
  try {
    return (await askBackend<ChangeReply>('PUT', path, {body})).data;
  } catch (error) {
    return failure(error, 'message', 'Error in updating address');
  }
}

export async function deleteAddressById(id: AddressId, customerId: CustomerId): Promise<ChangeReply | undefined> {
  try {
    // The path names the customer before the address, the reverse of the parameters.
    return (await askBackend<ChangeReply>('DELETE', addressPath() + pathOf(customerId, id))).data;
  } catch (error) {
    return failure(error, 'error', DELETE_FAILED);
  }
}

/**
 * Only readings are repeated through `tryTwice`; changes are sent once. After the failure has been
 * told, `undefined` lets the caller keep what it had.
 */
async function read<Payload>(ask: () => Promise<Wrapped<Payload>>, message: string): Promise<Wrapped<Payload> | undefined> {
  try {
    return await tryTwice(ask);
  } catch (error) {
    console.warn(`${message}:`, String(error));
    tell(handleAction, message);
    return undefined;
  }
}

export const getAddressList = (customerId: CustomerId) =>
  read<AddressListData[]>(() => getFromBackend(`/customer/address-list${pathOf(customerId)}`), 'Error fetching address list');

/** An address that was typed can stand in the account alone: then the answer is empty, which is no failure. */
export async function getAddressById(id: AddressId, customerId: CustomerId): Promise<Wrapped<AddressListData> | null> {
  const ask = () =>
    getFromBackend<Wrapped<AddressListData>>(addressPath() + pathOf(customerId, id)).catch((error) => {
      // A 404 is turned into an answer inside `ask`, so `read` sees no failure and tells the
      // shopper nothing. Other errors go on to it.
      if (error instanceof HttpError && error.status === 404) return {};
      throw error;
    });
  // `null` means that the reading failed, an empty object that the backend has no record.
  return (await read(ask, 'Error fetching address')) ?? null;
}
