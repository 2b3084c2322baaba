/** How the Storefront writes plain values. */

/** Halves go up, also where binary fractions end just below them. */
export const toPaise = (amount: number) => Math.round(Number((amount * 100).toFixed(6))) / 100;

/** "499.0", "499.5", "499.55" */
export function decimal(amount: number) {
  const rounded = toPaise(amount);
  return Number.isInteger(rounded) ? rounded.toFixed(1) : String(rounded);
}

export const money = (amount: number) => ({__typename: 'MoneyV2', amount: decimal(amount), currencyCode: 'INR'});

export const optionalMoney = (amount: number | undefined) => (amount === undefined ? null : money(amount));

export const dateTime = (date: Date) => date.toISOString().replace(/\.\d+Z$/, 'Z');

/** "Cat & Dog #2" as it stands in addresses and filter ids: "cat-dog-2". */
export const handleOf = (text: string) =>
  text
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '');

const entities: Record<string, string> = {amp: '&', lt: '<', gt: '>', quot: '"', '#39': "'", nbsp: ' '};

/** One line without tags. */
export const plainText = (html: string) =>
  html
    .replace(/<[^>]*>/g, ' ')
    .replace(/&([#\w]+);/g, (entity, name: string) => entities[name] ?? entity)
    .replace(/\s+/g, ' ')
    .trim();

export const truncated = (text: string, length: number | null | undefined) =>
  length == null || text.length <= length ? text : `${text.slice(0, Math.max(0, length - 3))}...`;
