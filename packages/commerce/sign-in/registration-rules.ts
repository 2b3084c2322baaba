/*
 * Checks a registration form against the shop's rules and gathers the faults into one text, a line
 * for each, which a filter may then replace.
 */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {isEmailAddress} from '../customer/email';
import {requiresTerms} from './settings';

export interface RegisterFormData {
  email?: string;
  password?: string;
  repeat_password?: string;
  first_name?: string;
  last_name?: string;
  phone?: string;
  accepts_marketing?: boolean;
  agree_terms?: boolean;
  /** What the input blocks of a page have written. */
  _formData?: RegisterFormData;
}

interface Verdict {
  valid: boolean;
  message?: string;
}

function faultsOf({email, password, repeat_password, first_name, last_name, agree_terms}: RegisterFormData): string[] {
  // `fault || []` drops the entries that are falsy. An empty e-mail address thus gives only "Email
  // is required", because the format test stops at `email &&`. A form without a second password
  // field leaves it `undefined` and skips that comparison.
  return [
    !email && 'Email is required',
    email && !isEmailAddress(email) && 'Email must be a valid email address',
    !password && 'Password is required',
    !first_name && 'First name is required',
    !last_name && 'Last name is required',
    repeat_password !== undefined && repeat_password !== password && 'Passwords do not match',
    requiresTerms() && agree_terms !== true && 'Please accept terms and conditions',
  ].flatMap((fault) => fault || []);
}

/** Plugins have the last word. */
export async function judgeRegistration(formData: RegisterFormData): Promise<Verdict> {
  const faults = faultsOf(formData);
  // Without faults the message is an empty text.
  const verdict = {valid: faults.length === 0, message: faults.join('\n')};
  return applyFilters<Verdict | Promise<Verdict>>('validate-shopify-register-form', verdict, {formData});
}
