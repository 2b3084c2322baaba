/*
 * Builds a record in the shape of a template: mapJson and mapValue call each other down through
 * nested records and lists, reading each string as a path from the same outermost source and
 * passing other leaves through unchanged.
 */
import {isPlain, readPath} from './members';

/**
 * Zero and false count as values, so they survive clearing.
 */
function isEmpty(value: unknown): boolean {
  if (value === undefined || value === null || value === '') return true;
  return Array.isArray(value) ? value.length === 0 : isPlain(value) && Object.keys(value).length === 0;
}

function mapValue(source: unknown, template: unknown, clearEmpty: boolean): unknown {
  if (typeof template === 'string') return readPath(source, template);
  if (Array.isArray(template)) return template.map((item) => mapValue(source, item, clearEmpty));
  return isPlain(template) ? mapJson(source, template, {clearEmpty}) : template;
}

/** Answers a record with the template's members, each holding the value found at its dotted path in the source. */
export function mapJson(
  source: unknown,
  template: Record<string, unknown>,
  {clearEmpty = false}: {clearEmpty?: boolean} = {},
): Record<string, unknown> {
  const mapped: Record<string, unknown> = {};
  for (const [name, path] of Object.entries(template)) {
    const value = mapValue(source, path, clearEmpty);
    // Nested records are cleared first, so one left without members goes too.
    if (!clearEmpty || !isEmpty(value)) mapped[name] = value;
  }
  return mapped;
}
