/*
 * Reads and saves a customer's pets, and fetches the texts, breeds and coupons for onboarding.
 * Reads name the customer in the path, through a shared helper that shortens and encodes the id;
 * writes carry a numeric `customerId` in the body, exactly as the caller gives it. The reply
 * shapes differ: some payloads sit under `response`, others at the top level.
 */
import {shopifyIdHelper} from '#/commerce/shop/ids';
import type {AnyRecord} from '#/corvana-core/types';
import {askBackend, getFromBackend, postToBackend, type Wrapped} from './client';

export interface PetProfile {
  id?: number | string;
  name?: string;
  speciesName?: string;
  breedName?: string;
  sex?: string;
  /**
   * The birth date is three separate optional numbers, so a part of it can be missing.
   */
  dob_day?: number;
  dob_month?: number;
  dob_year?: number;
  /** In the backend's own words; never sent. */
  age?: string | number;
}

/** By species, in lower case. */
export type PetBreeds = Record<string, string[] | undefined>;

export interface RewardCoupon {
  saveAppText?: string;
  descriptionHeading?: string;
  couponCode?: string;
}

export interface CustomerPetDetails {
  Pets?: PetProfile[];
  customerResponse?: {first_name?: string; last_name?: string; email?: string; addresses?: {city?: string; province?: string}[]};
}

export interface OnboardingPageText {
  pageID: number;
  /** HTML, but plain text on the pages `petsSaved` and `notifications`. "[]" marks the place of a name. */
  title?: string;
  subTitle?: string;
  cta?: string;
}

export const PET_DETAILS_QUERY_KEY = 'pet-details';

/** Empty for a guest. */
const inPath = (customerId: string | number | null | undefined) => encodeURIComponent(shopifyIdHelper(customerId ?? '', true));

export const petDetails = {
  // Here the pets are under `Pets`, next to the customer's own data; `getPetsDetails` has its list
  // under `response`.
  getCustomerPetDetails: (customerId?: string | number | null) =>
    getFromBackend<CustomerPetDetails>(`/customer/dynamic-blocks-details/${inPath(customerId)}`),
};

export const onboardingRevampApiRequests = {
  getPetsDetails: (customerId?: string | number | null) =>
    getFromBackend<Wrapped<PetProfile[]>>(`/customer/pet-details/${inPath(customerId)}`),
  addMultiplePet: (pets: {customerId: number; petsData: PetProfile[]}) =>
    postToBackend<AnyRecord>('/customer/add-multiple-pet-details', pets),
  // The client has no shorthand for PUT, so the body is taken out of the whole answer here. This
  // call takes one pet as `petData`, where adding takes a list as `petsData`.
  editPetDetails: async (body: {customerId: number; petData: PetProfile}) =>
    (await askBackend<AnyRecord>('PUT', '/customer/edit-pet-details', {body})).data,
  getDynamicText: () => getFromBackend<Wrapped<OnboardingPageText[]>>('/onboarding/text'),
  getCouponsForRewardModal: (customer: {email?: string | null; pincode?: string}) =>
    postToBackend<{coupons?: RewardCoupon[]}>('/offers/personalize/onboarding', customer),
  getPetBreeds: () => getFromBackend<{breeds?: PetBreeds}>('/customer/breeds?speciesName=Dog,Cat,Others'),
};
