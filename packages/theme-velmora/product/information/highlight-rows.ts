/*
 * Reads the highlight table from a product's metafields and turns it into an ordered map by key,
 * which can be filtered and cut.
 */
import type {Metafields} from '../../backend/products';
import {listIn} from '../json-lists';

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
  // Clearing either flag lets all rows through, with or without `add_to_highlights`.
  const passes = (row: HighlightRow) => !(forHighlights && isFiltered) || row.add_to_highlights;
  return new Map((rows ?? []).flatMap((row) => (row && passes(row) ? [[row.key, row] as const] : [])));
}

export const listInMetafield = <Entry>(metafields: Metafields | undefined, key: string) => listIn<Entry>(metafields?.[key]);

export const highlightRowsOf = (metafields: Metafields | undefined) =>
  listInMetafield<HighlightRow>(metafields, 'table_and_key_highlights');

/**
 * Builds a new map, so the full one stays whole; a count above its size gives all rows.
 */
export const firstRows = (rows: RowMap, count: number): RowMap => new Map([...rows].slice(0, count));
