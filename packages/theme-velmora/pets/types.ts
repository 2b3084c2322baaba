/** Every field is empty until it is set. The birthday's are decimal texts; January is "1". */
export type PetFormData = {
  petName: string;
  petSpecies: string;
  petBreed: string;
  petGender: string;
  petBirthdayDate: string;
  petBirthdayMonth: string;
  petBirthdayYear: string;
};

/** One pet's section on the screen for several pets. */
export interface PetFormEntry {
  /** Its position, from 1. */
  id: number;
  /** Null while nothing was entered. */
  formData: Partial<PetFormData> | null;
  isVisible: boolean;
}
