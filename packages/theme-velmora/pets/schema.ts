/** Apart from the other rules about pets, because the first screens use those and must not load zod. */
import {z} from 'zod';
import {filledField} from '#/commerce/customer/fields';
import {PetSpecies} from './options';

/**
 * A number is turned into a string before the check for content, so 5 and "5" come out alike.
 */
const textOrNumber = (message: string) => z.union([z.string(), z.number()], message).transform(String).pipe(filledField(message));

/**
 * Species are matched against own keys, so inherited names such as "toString" fail. Breed depends
 * on species and is therefore checked on the whole object: Dog passes with an empty breed, Others
 * does not.
 */
export const petInfoSchema = z
  .object({
    petName: filledField('Pet name is required'),
    petSpecies: filledField('Pet species is required').refine((species) => Object.hasOwn(PetSpecies, species), 'Invalid species'),
    petBreed: z.string().default(''),
    petGender: filledField('Pet gender is required'),
    petBirthdayDate: textOrNumber('Pet birthday date is required'),
    petBirthdayMonth: textOrNumber('Pet birthday month is required'),
    petBirthdayYear: textOrNumber('Pet birthday year is required'),
  })
  .refine(({petSpecies, petBreed}) => petSpecies !== PetSpecies.Others || petBreed !== '', {
    path: ['petBreed'],
    message: 'Pet breed is required',
  });
