/** The shop's money format: a text around a placeholder, whose name tells how the store's own pages write an amount. */
import {amountText} from './amounts';

interface Signs {
  /** Between groups of three digits; no line may break there, or 36 501 kr reads as 36. */
  thousands: string;
  /** Before the decimals; without it, amounts are rounded to whole ones. */
  decimals?: string;
}

/** The first three get the plain amount: pages and plugins of shops with these formats read it out of the price again. */
const placeholders = new Map<string, Signs | undefined>([
  ['amount', undefined],
  ['amount_no_decimals', undefined],
  ['amount_with_comma_separator', undefined],
  ['amount_no_decimals_with_comma_separator', {thousands: '.'}],
  ['amount_with_space_separator', {thousands: '\u00A0', decimals: ','}],
  ['amount_no_decimals_with_space_separator', {thousands: '\u00A0'}],
  ['amount_with_apostrophe_separator', {thousands: "'", decimals: '.'}],
  ['amount_with_period_and_space_separator', {thousands: '\u00A0', decimals: '.'}],
]);

function withSigns(amount: string, {thousands, decimals}: Signs): string {
  // A plugin may have made any text of it.
  if (!/^-?\d+(\.\d+)?$/.test(amount)) return amount;
  const [whole = '', rest] = (decimals ? amount : amountText(Number(amount))).split('.');
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, thousands);
  return rest ? `${grouped}${decimals}${rest}` : grouped;
}

/** Puts something in the placeholder's place. Texts in braces that are no placeholder stay. */
function fill(format: string, write: (signs: Signs | undefined) => string): string {
  return format.replace(/\{\s*\{\s*(\w+)\s*\}\s*\}/g, (text, name: string) =>
    placeholders.has(name) ? write(placeholders.get(name)) : text,
  );
}

export const inMoneyFormat = (format: string, amount: number | string): string =>
  fill(format, (signs) => (signs ? withSigns(String(amount), signs) : String(amount)));

/** What stands around the amounts, such as "₹ ". */
export const aroundAmount = (format: string): string => fill(format, () => ' ');
