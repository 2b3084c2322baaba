/** Pincodes and phone numbers as they are written in India. */
import type {z as Zod} from 'zod';
import {isPincode} from '#/commerce/addresses/pincode';

const LENGTH_BY_PREFIX = [
  ['+91', 13],
  ['91', 12],
  ['0', 11],
] as const;

function isIndianPhone(typed: unknown): boolean {
  const number = String(typed ?? '').replace(/[^\d+]/g, '');
  // Before the prefixes: mobile numbers may themselves begin with 91.
  if (/^[1-9]\d{9}$/.test(number)) return true;
  return number.length === (LENGTH_BY_PREFIX.find(([prefix]) => number.startsWith(prefix))?.[1] ?? 10);
}

/** The form hands in its validator, which so stays off the first screen. */
export const shopAddressRules = (rules: Record<string, Zod.ZodType>, {z}: {z: typeof Zod}) => ({
  ...rules,
  zip: z.unknown().refine(isPincode, 'Please enter a valid Pincode'),
  phone: z.unknown().refine(isIndianPhone, 'Please enter a valid Phone Number'),
});
