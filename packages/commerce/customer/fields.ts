/** Rules that the forms of account and address share. */
import {z} from 'zod';
import {isEmailAddress} from './email';

/** Neither absent nor empty. */
export const filledField = (message: string) => z.string(message).min(1, {error: message, abort: true});

export const emailField = z
  .string('Please enter your email address')
  .trim()
  .refine(isEmailAddress, 'Please enter a valid email address');
