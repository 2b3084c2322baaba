/** Rules that the forms of account and address share. */
import {z} from 'zod';

/** Neither absent nor empty. */
export const filledField = (message: string) => z.string(message).min(1, message);

export const emailField = z
  .string('Please enter your email address')
  .trim()
  .regex(z.regexes.email, 'Please enter a valid email address');
