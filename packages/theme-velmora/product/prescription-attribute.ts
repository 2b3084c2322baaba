import type {Attribute, ShopifyCart} from '#/commerce/types';
import {useAppStorage} from '#/corvana-core/state/app-storage';

/** On the cart and on each line that needs one. Orders are stored with this spelling. */
export const PRESCRIPTION_KEY = 'presccriptionUrl';

/** What the cart's attribute says once the shopper has taken the prescription off. */
export const NO_PRESCRIPTION = 'false';

/** The address of the attached file. */
export function prescriptionOf(holder: {attributes?: Attribute[] | null} | null | undefined): string | undefined {
  const value = holder?.attributes?.find(({key}) => key === PRESCRIPTION_KEY)?.value;
  return value && value !== NO_PRESCRIPTION ? value : undefined;
}

export const useCartPrescription = () => useAppStorage(({shopifyCart}) => prescriptionOf(shopifyCart as ShopifyCart | null));
