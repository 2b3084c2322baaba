import {getCityFromPinCode, type PincodeDetails} from '../../delivery/promise';

/** The place of a pincode, or the words that tell the shopper why there is none. Never rejects. */
export async function lookUpPincode(pincode: string): Promise<{place?: PincodeDetails; fault?: string; hasFailed?: true}> {
  try {
    const place = await getCityFromPinCode(pincode);
    return place ? {place} : {fault: 'Invalid pincode. Please try again.'};
  } catch (error) {
    console.warn('The pincode could not be looked up:', String(error));
    return {fault: 'Unable to validate pincode. Please try again later.', hasFailed: true};
  }
}
