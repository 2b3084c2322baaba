import {withPlainDigits} from '#/platform/input/plain-digits';

const digitsOf = (text: string) => text.replace(/\D/g, '');

/** The first run of exactly so many digits: a longer number, such as an order's, is no code. It may be written in groups. */
export function codeIn(message: string, length: number): string | undefined {
  const text = withPlainDigits(message);
  const runs = [...(text.match(/\d+/g) ?? []), ...(text.match(/\d+(?:[ \u00A0-]\d+)+/g) ?? []).map(digitsOf)];
  return runs.find((run) => run.length === length);
}

/** What the cells hold after a change of their field, into which a whole message can be pasted. */
export const enteredCode = (text: string, length: number): string => codeIn(text, length) ?? digitsOf(text).slice(0, length);
