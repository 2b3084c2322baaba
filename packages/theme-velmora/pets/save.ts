/*
 * Sends new and changed pets to the backend and reports created ones to analytics. Both ways of
 * saving go through one helper, which finds the customer, waits for the request and then marks
 * that customer's cached pets as stale. Tracking is a separate call, so a caller makes it after
 * the save has succeeded.
 */
import type {AnyRecord} from '#/corvana-core/types';
import {queryClient} from '#/platform/query';
import {trackBoth} from '../analytics/track';
import {onboardingRevampApiRequests, PET_DETAILS_QUERY_KEY, type PetProfile} from '../backend/pets';
import {numericCustomerId} from '../shell/customer-id';
import {toPetProfile} from './record';
import {calculateAge} from './shared';
import type {PetFormData} from './types';

/** Never repeated: the backend takes no key by which it could tell a second try from a second pet. */
async function save(request: (customerId: number) => Promise<unknown>): Promise<void> {
  const customerId = numericCustomerId();
  // A missing id or 0 rejects before anything is sent.
  if (!customerId) throw new Error('Pets are saved only for a customer');
  // A failed request rejects here, which leaves the cache as it was.
  await request(Number(customerId));
  // The home page's texts and an open list name the pets.
  void queryClient.invalidateQueries({queryKey: [PET_DETAILS_QUERY_KEY, customerId]});
}

export const addPets = (pets: PetFormData[]) =>
  save((customerId) => onboardingRevampApiRequests.addMultiplePet({customerId, petsData: pets.map(toPetProfile)}));

export const changePet = (id: PetProfile['id'], pet: PetFormData) =>
  save((customerId) => onboardingRevampApiRequests.editPetDetails({customerId, petData: {...toPetProfile(pet), id}}));

const twoDigits = (number: number) => String(number).padStart(2, '0');

export function trackPetsCreated(source: string, pets: PetFormData[]): void {
  const properties: AnyRecord = {source, pet_added: pets.length};
  // Keys count from 1, so the second pet's name is sent as pet2_name; a birthday of 5 March 2021
  // becomes 05/03/2021.
  for (const [index, {name, speciesName, breedName, sex, dob_day, dob_month, dob_year}] of pets.map(toPetProfile).entries()) {
    const facts = {
      name,
      species: speciesName,
      breed: breedName,
      gender: sex,
      age: calculateAge(dob_day, dob_month, dob_year),
      birthday: `${twoDigits(dob_day)}/${twoDigits(dob_month)}/${dob_year}`,
    };
    for (const [fact, value] of Object.entries(facts)) properties[`pet${index + 1}_${fact}`] = value;
  }
  trackBoth('pet_profile_created', properties);
}
