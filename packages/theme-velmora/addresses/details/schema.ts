/** Each field's checks in their order: the first that fails gives its message. Only files that come later may import this. */
import {z} from 'zod';
import {isPincode} from '#/commerce/addresses/pincode';
import {filledField} from '#/commerce/customer/fields';
import type {AddressDetailsFormValues} from '../records/bodies';
import {beginsAtOnce, upTo} from '../text-rules';
import {addressTypeIds} from './form';

/**
 * `isPincodeRequired` changes the pincode alone. With `true` it has to be filled and to pass
 * `isPincode`; with `false` a string of any kind will do, and so will none.
 */
export function getAddressFormSchema(isPincodeRequired = true): z.ZodType<AddressDetailsFormValues, AddressDetailsFormValues> {
  // A number such as "98765 43210" fails both patterns, and the one for spaces stands first so
  // that the shopper hears about the space. A missing `addressType` becomes home through the
  // default, while one that is not among `addressTypeIds` is refused.
  return z.object({
    houseNumber: filledField('House number is required')
      .refine(upTo(50), 'House number is too long')
      .refine(beginsAtOnce, 'House number cannot start with a space'),
    buildingName: z.string().optional(),
    landMark: z.string().refine(upTo(50), 'Landmark cannot exceed 50 characters').optional(),
    pincode: isPincodeRequired ? filledField('Pincode is required').refine(isPincode, 'Invalid Pincode') : z.string().optional(),
    receiverName: filledField('Receiver name is required')
      .refine(beginsAtOnce, 'Receiver cannot start with a space')
      .regex(/^[A-Za-z\s]*$/, 'Receiver name must only contain letters and spaces')
      .refine(upTo(50), 'Receiver name cannot exceed 50 characters'),
    receiverNumber: filledField('Receiver number is required')
      .refine(beginsAtOnce, 'Receiver number cannot start with a space')
      .regex(/^\S*$/, 'Receiver number cannot contain spaces')
      .regex(/^\d{10}$/, 'Receiver number must be a valid 10-digit phone number'),
    petName: z.string().refine(upTo(30), 'Pet name cannot exceed 30 characters').optional(),
    addressType: z
      .string('Address type is required')
      .refine((type) => Object.values<string>(addressTypeIds).includes(type), 'Invalid address type')
      .default(addressTypeIds.home),
    isDefault: z.boolean().optional(),
  });
}

/**
 * Built once, while this module loads, for callers that require a pincode. `addressTypeIds.home`
 * is read at that moment and has to exist by then.
 */
export default getAddressFormSchema();
