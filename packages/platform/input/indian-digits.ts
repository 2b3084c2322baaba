/**
 * The ten digits of an Indian number, written in whatever groups, with a "0" or the country's code before it, and with that
 * code twice, as when a whole number is pasted behind a "+91". Nothing of any other text: what follows another country's code
 * would be somebody else's number here.
 */
export const indianDigits = (text: string): string | undefined =>
  /^(?:(?:\+|00)?91|0)*?(\d{10})$/.exec(text.replace(/[^\d+]/g, ''))?.[1];

/** The number names its country itself. One that is copied can have invisible signs before its "+". */
export const namesItsCountry = (text: string): boolean => /^\D*\+/.test(text);
