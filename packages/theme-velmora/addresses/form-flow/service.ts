/** What the form flow asks of the backend. Its addresses are the account's own, named by their global ids. */
import {wholeAddressId} from '#/commerce/customer/address-ids';
import {getFromBackend, postToBackend, type Wrapped} from '../../backend/client';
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

/** False too when the backend cannot tell: the form does not ask on a guess. */
export async function lacksPetName(): Promise<boolean> {
  try {
    return !(await getFromBackend<Wrapped<string | null>>('/customer/get-pet-name', {id: customerNumber()})).response;
  } catch (error) {
    console.warn("The pet's name could not be read:", String(error));
    return false;
  }
}

/** The address is saved even when this fails. */
export async function storePetName(petName: string): Promise<void> {
  try {
    await getFromBackend('/customer/set-pet-name', {id: customerNumber(), petName});
  } catch (error) {
    console.warn("The pet's name was not stored:", String(error));
  }
}
