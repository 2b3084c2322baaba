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

export const toPetProfile = (form: PetFormData) =>
  ({
    name: form.petName,
    speciesName: form.petSpecies,
    breedName: form.petBreed || '',
    sex: form.petGender,
    dob_day: Number(form.petBirthdayDate),
    dob_month: Number(form.petBirthdayMonth),
    dob_year: Number(form.petBirthdayYear),
  }) satisfies PetProfile;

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
