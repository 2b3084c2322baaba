/** A pet as the form holds it, and its way to the backend's record and back. */
import {joinParts} from '#/platform/values';
import type {PetProfile} from '../backend/pets';
import {capitalizeFirstLetter} from './shared';
import type {PetFormData} from './types';

export const EMPTY_PET: PetFormData = {
  petName: '',
  petSpecies: '',
  petBreed: '',
  petGender: '',
  petBirthdayDate: '',
  petBirthdayMonth: '',
  petBirthdayYear: '',
};

export function toPetProfile(form: PetFormData) {
  const {petName, petSpecies, petBreed, petGender, petBirthdayDate, petBirthdayMonth, petBirthdayYear, ...unsent} = form;
  // A new field that is not sent stops the compiler here.
  unsent satisfies Record<string, never>;
  return {
    name: petName,
    speciesName: petSpecies,
    breedName: petBreed || '',
    sex: petGender,
    dob_day: Number(petBirthdayDate),
    dob_month: Number(petBirthdayMonth),
    dob_year: Number(petBirthdayYear),
  } satisfies PetProfile;
}

export const toPetForm = (pet: PetProfile = {}): PetFormData => ({
  petName: pet.name ?? '',
  petSpecies: capitalizeFirstLetter(pet.speciesName) ?? '',
  petBreed: pet.breedName ?? '',
  petGender: pet.sex ?? '',
  petBirthdayDate: String(pet.dob_day ?? ''),
  petBirthdayMonth: String(pet.dob_month ?? ''),
  petBirthdayYear: String(pet.dob_year ?? ''),
});

/** "Bruno, Dog (Male)", of the parts that are known. */
export const petHeading = (name?: string, species?: string, gender?: string): string =>
  `${joinParts([name, species])}${gender ? ` (${gender})` : ''}`;
