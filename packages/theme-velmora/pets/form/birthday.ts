/** Only days that exist and have come can be a birthday. */
import {MONTHS} from '../options';
import type {PetFormData} from '../types';

/**
 * The order counts: the dropdown lays out its columns by it and unpacks the watched values in it.
 */
export const BIRTHDAY_FIELDS = ['petBirthdayYear', 'petBirthdayMonth', 'petBirthdayDate'] as const;

export type BirthdayField = (typeof BIRTHDAY_FIELDS)[number];
type Birthday = Pick<PetFormData, BirthdayField>;

const upTo = (last: number) => Array.from({length: last}, (_, index) => String(index + 1));

/**
 * Twenty years, newest first: in 2024 the list runs from '2024' down to '2005'.
 */
export const generateYears = (today = new Date()): string[] => upTo(20).map((_, back) => String(today.getFullYear() - back));

export function offered(field: BirthdayField, {petBirthdayYear, petBirthdayMonth}: Birthday, today = new Date()): string[] {
  if (field === 'petBirthdayYear') return generateYears(today);
  const [year, month] = [Number(petBirthdayYear), Number(petBirthdayMonth)];
  const isThisYear = year === today.getFullYear();
  if (field === 'petBirthdayMonth') return upTo(isThisYear ? today.getMonth() + 1 : MONTHS.length);
  if (!year || !month) return [];
  // Day 0 of the following month is the last of this one, as month is counted from 1 here and Date
  // counts from 0: new Date(2024, 2, 0) is 29 February. The current month ends at today.
  return upTo(isThisYear && month === today.getMonth() + 1 ? today.getDate() : new Date(year, month, 0).getDate());
}

/** All that a choice changes: it empties a month or a day that is no longer offered. */
export function birthdayChange(before: Birthday, field: BirthdayField, value: string, today = new Date()): Partial<Birthday> {
  const after = {...before, [field]: value};
  const isGone = (part: BirthdayField) => Boolean(after[part]) && !offered(part, after, today).includes(after[part]);
  if (isGone('petBirthdayMonth')) return {[field]: value, petBirthdayMonth: '', petBirthdayDate: ''};
  // Going from 29 February 2024 to 2023 keeps month '2' but empties the day, since only 28 are
  // offered.
  return {[field]: value, ...(isGone('petBirthdayDate') && {petBirthdayDate: ''})};
}
