/*
 * Decides whether a review may be sent and turns its rating into a number. The result holds either
 * data or errors and the other is null, so testing one of them is enough for a caller.
 */
import {wholeNumber} from '#/corvana-core/settings/readings';
import {isEmailAddress} from '../customer/email';

interface ReviewValues {
  name?: string;
  email?: string;
  /** Empty until a star is chosen. */
  rating: number | string;
  title?: string;
  body?: string;
}

export type ReviewErrors = Partial<Record<keyof ReviewValues | 'general', string>>;

type Verdict =
  {success: true; data: ReviewValues & {rating: number}; errors: null} | {success: false; data: null; errors: ReviewErrors};

/**
 * Used both for a rating that is no number and for one out of range.
 */
const NO_RATING = 'Please select a rating between 1 and 5';

const refused = (errors: ReviewErrors): Verdict => ({success: false, data: null, errors});
const isTextOrAbsent = (value: unknown) => value === undefined || typeof value === 'string';

/** A review needs stars and an e-mail address; name, title and text may stay empty. */
export function validateReview(values: ReviewValues): Verdict {
  const {name, email, title, body} = values;
  const rating = typeof values.rating === 'string' ? wholeNumber(values.rating) : values.rating;
  // Without a number the range cannot be checked, so this error is returned alone and the other
  // fields wait for the next attempt.
  if (typeof rating !== 'number' || Number.isNaN(rating)) return refused({rating: NO_RATING});

  const errors: ReviewErrors = {};
  if (email !== undefined && !isEmailAddress(email)) errors.email = 'Please enter a valid email';
  if (rating < 1 || rating > 5) errors.rating = NO_RATING;
  // Guards against values that are not text at all, which the types cannot rule out at run time;
  // the message belongs to no single field.
  if (![name, title, body].every(isTextOrAbsent)) errors.general = 'An unexpected error occurred';
  // The spread is overridden by the converted rating: '4' goes in and 4 comes out, with the other
  // values unchanged.
  return Object.keys(errors).length ? refused(errors) : {success: true, data: {...values, rating}, errors: null};
}
