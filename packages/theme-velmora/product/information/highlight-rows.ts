import type {Metafields} from '../../backend/products';

export interface HighlightRow {
  key: string;
  value: string;
  add_to_highlights?: boolean;
}

export type RowMap = Map<string, HighlightRow>;

/** With both flags only the highlights pass. Of two rows with one key the later takes the earlier's place. */
export function metafieldToKVPair(
  rows: (HighlightRow | null | undefined)[] | null | undefined,
  forHighlights = true,
  isFiltered = true,
): RowMap {
  const passes = (row: HighlightRow) => !(forHighlights && isFiltered) || row.add_to_highlights;
  return new Map((rows ?? []).flatMap((row) => (row && passes(row) ? [[row.key, row] as const] : [])));
}

/** The shop's staff type these lists by hand: a broken one counts as empty. */
export function listInMetafield<Entry>(metafields: Metafields | undefined, key: string): Entry[] {
  try {
    const list: unknown = JSON.parse(metafields?.[key] || '[]');
    return Array.isArray(list) ? list : [];
  } catch (error) {
    console.warn(`The metafield ${key} could not be read:`, String(error));
    return [];
  }
}

export const highlightRowsOf = (metafields: Metafields | undefined) =>
  listInMetafield<HighlightRow>(metafields, 'table_and_key_highlights');

export const firstRows = (rows: RowMap, count: number): RowMap => new Map([...rows].slice(0, count));
