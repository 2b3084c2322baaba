/** What the form flow asks of the backend. Its addresses are the account's own, named by their global ids. */
import {wholeAddressId} from '#/commerce/customer/address-ids';
import {getOption} from '#/corvana-core/settings/build-config';
import {request} from '#/platform/http';
import {postToBackend, type Wrapped} from '../../backend/client';
import {customerNumber} from '../records/chosen';

/** Answers whether the backend has made the change. */
async function change(path: string, body: object): Promise<boolean> {
  try {
    const reply = await postToBackend<{status?: number; error?: unknown} | null>(path, body);
    return !reply?.error && !(Number(reply?.status) >= 300);
  } catch (error) {
    console.warn('The addresses were not changed:', String(error));
    return false;
  }
}

export const addAccountAddress = (customerId: string | undefined, address: object) =>
  change('/customer/add-address', {customerId, address});

export const deleteAccountAddress = (addressId: string, customerId: string | undefined) =>
  change('/customer/delete-address', {addressId: wholeAddressId(addressId), customerId});

/** A shop can keep these names in another place than the rest. */
const askForNames = async <Body>(path: string, query: object) =>
  (await request<Body>('GET', `${getOption('petNameBaseUrl')}${path}`, {query: {id: customerNumber(), ...query}})).data;

/** False too when the backend cannot tell: the form does not ask on a guess. */
export async function lacksPetName(): Promise<boolean> {
  try {
    return !(await askForNames<Wrapped<string | null>>('/customer/get-pet-name', {})).response;
  } catch (error) {
    console.warn("The pet's name could not be read:", String(error));
    return false;
  }
}

/** The address is saved even when this fails. */
export async function storePetName(petName: string): Promise<void> {
  try {
    await askForNames('/customer/set-pet-name', {petName});
  } catch (error) {
    console.warn("The pet's name was not stored:", String(error));
  }
}
