/*
 * Builds the zod schema that checks an address form, from the shop's rules for phone and zip and
 * from the fields that the country lacks. Each required field starts as a filled text, which
 * `tightened` then narrows by length and pattern. The type of the form's values is inferred from
 * the same schema, so the two change together.
 */
import {z} from 'zod';
import {emailField, filledField} from '../../customer/fields';

interface TextRules {
  length?: {min?: number; max?: number; message?: string};
  format?: {pattern?: RegExp | string; message?: string};
}

export interface AddressValidationRules {
  phone?: TextRules;
  zip?: TextRules;
}

function tightened(field: z.ZodString, name: keyof AddressValidationRules, rules: AddressValidationRules): z.ZodString {
  const {length, format} = rules[name] ?? {};
  const wrongLength = length?.message ?? `Invalid ${name} length`;
  let rule = field;
  // A `min` or `max` of 0 counts as no limit.
  if (length?.min) rule = rule.min(length.min, wrongLength);
  if (length?.max) rule = rule.max(length.max, wrongLength);
  // Text and RegExp are both accepted. The pattern may match anywhere in the value: '\d{5}' lets
  // '123456' through unless it is written with ^ and $.
  if (format?.pattern) rule = rule.regex(new RegExp(format.pattern), format.message ?? `Invalid ${name} format`);
  return rule;
}

/** What the country of the address does not have, `absent` names. */
export function getDefaultSchema(rules: AddressValidationRules = {}, absent: string[] = []) {
  // An absent field may be missing, null or any text, so a hidden field cannot block the form.
  const unlessAbsent = (name: string, field: z.ZodString) => (absent.includes(name) ? z.string().nullish() : field);
  return z.object({
    country: filledField('Please enter your country'),
    province: unlessAbsent('province', filledField('Please enter your province')),
    email: emailField.optional(),
    firstName: filledField('Please enter your first name'),
    lastName: filledField('Please enter your last name'),
    address1: filledField('Please enter your address'),
    address2: z.string().nullish(),
    city: filledField('Please enter your city'),
    zip: unlessAbsent('zip', tightened(filledField('Please enter your zip/postal code'), 'zip', rules)),
    phone: tightened(filledField('Please enter your phone number'), 'phone', rules),
  });
}

export type AddressFormValues = z.infer<ReturnType<typeof getDefaultSchema>>;
