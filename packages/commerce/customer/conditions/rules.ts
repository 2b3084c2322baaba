/** Whom a part of a page is shown to. */

interface MetafieldRow {
  namespace: string;
  key: string;
  value?: unknown;
  compare?: string;
}

export interface ConditionAttributes {
  condition_type?: string;
  raw_condition?: unknown;
  /** With commas between them. */
  user_tags?: string;
  has_all_tags?: unknown;
  metafields?: Record<string, MetafieldRow> | MetafieldRow[];
}

export interface Shopper {
  isLoggedin: boolean;
  /** Absent until the store has answered. */
  tags?: string[];
  metafields?: ({namespace: string; key: string; value: string} | null)[];
  /** Absent unless the app follows the device's scheme. */
  colorScheme?: 'light' | 'dark';
}

const isTrue = (value: unknown) => value === true || value === 'true';

/** Numbers are compared by value and texts by their letters; between the two kinds the language's own conversion holds. */
export function compare(left: unknown, operator: string | undefined, right: unknown): boolean {
  const [a, b] = [left, right] as [number, number];
  switch (operator) {
    case 'eq':
      // biome-ignore lint/suspicious/noDoubleEquals: pages count on an empty text being equal to 0
      return a == b;
    case 'neq':
      return a !== b;
    case 'lt':
      return a < b;
    case 'lteq':
      return a <= b;
    case 'gt':
      return a > b;
    case 'gteq':
      return a >= b;
    default:
      return false;
  }
}

/** "12.5 kg" is 12.5. */
function leadingNumber(value: unknown): unknown {
  const number = Number.parseFloat(String(value));
  return Number.isNaN(number) ? value : number;
}

function passes(row: MetafieldRow, {metafields}: Shopper): boolean {
  const own = metafields?.find((field) => field?.namespace === row.namespace && field?.key === row.key);
  return Boolean(own) && compare(leadingNumber(own?.value), row.compare, leadingNumber(row.value));
}

function listedTagsPass({user_tags, has_all_tags}: ConditionAttributes, test: (tag: string) => boolean): boolean {
  const listed = String(user_tags ?? '')
    .split(',')
    .flatMap((tag) => tag.trim() || []);
  return isTrue(has_all_tags) ? listed.every(test) : listed.some(test);
}

export function conditionHolds(condition: ConditionAttributes, shopper: Shopper): boolean {
  const {isLoggedin, tags = [], colorScheme} = shopper;
  switch (condition.condition_type) {
    case 'user_logged_in':
      return isLoggedin;
    case 'guest_user':
      return !isLoggedin;
    case 'use_user_tags_contain':
      return tags.length > 0 && listedTagsPass(condition, (tag) => tags.includes(tag));
    case 'user_tags_not_contain':
      return tags.length === 0 || listedTagsPass(condition, (tag) => !tags.includes(tag));
    case 'use_metafields':
      return Boolean(condition.metafields) && Object.values(condition.metafields ?? {}).every((row) => passes(row, shopper));
    case 'dark_mode':
      return colorScheme === 'dark';
    case 'light_mode':
      return colorScheme === 'light';
    default:
      return isTrue(condition.raw_condition);
  }
}
