/*
 * Reads a stored text without ever throwing over its content: broken JSON or an unfit `state` is
 * logged and gives an empty state.
 */
import {isRecord} from '#/platform/values/is-record';
import type {Times} from './change-times';

export interface StoredRecord {
  state: Record<string, unknown>;
  /** Only in the browser. */
  changedAt?: Times;
}

export function parseRecord(text: string, key: string): StoredRecord {
  try {
    const record = JSON.parse(text);
    // `?.` lets the valid JSON text `null` through to the error below.
    if (isRecord(record?.state))
      return {state: record.state, changedAt: isRecord(record.changedAt) ? (record.changedAt as Times) : undefined};
  } catch {}
  console.error(`What is stored under "${key}" cannot be read`);
  return {state: {}};
}
