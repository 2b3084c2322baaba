/** Turns a selection that is written as a record, so that packages can widen it, into the text of a query. */
import {asList} from '#/corvana-core/templates/values';
import {isRecord} from '#/platform/values/is-record';
import type {FieldTree} from '../types';

const INSTRUCTIONS = new Set(['__args', '__aliasFor', '__on', '__typeName', '__all_on']);

/** A value as it stands in a query. Texts come from settings too, so all that could end them is escaped. */
function literal(value: unknown): string {
  if (Array.isArray(value)) return `[${value.map(literal).join(', ')}]`;
  return isRecord(value) ? `{${members(value)}}` : JSON.stringify(value);
}

function members(record: Record<string, unknown>): string {
  return Object.entries(record)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}: ${literal(value)}`)
    .join(', ');
}

const indented = (lines: string[]) => lines.map((line) => `  ${line}`);

const block = (head: string, inner: string[]) => (inner.length ? [`${head} {`, ...indented(inner), '}'] : [head]);

function fieldLines(name: string, field: true | FieldTree): string[] {
  if (field === true) return [name];
  const {__aliasFor: realName, __args} = field;
  const given = __args ? members(__args) : '';
  return block(`${name}${realName ? `: ${realName}` : ''}${given && `(${given})`}`, selectionLines(field));
}

function selectionLines(tree: FieldTree): string[] {
  const fields = Object.entries(tree).flatMap(([name, field]) =>
    INSTRUCTIONS.has(name) || !(field === true || isRecord(field)) ? [] : fieldLines(name, field),
  );
  const spread = asList<string>(tree.__all_on).map((fragment) => `...${fragment}`);
  const byType = tree.__on && !Array.isArray(tree.__on) ? [tree.__on] : (tree.__on ?? []);
  return [...fields, ...spread, ...byType.flatMap((typed) => block(`... on ${typed.__typeName}`, selectionLines(typed)))];
}

/** Without braces around it. */
export function selectionText(tree: FieldTree): string {
  return selectionLines(tree).join('\n');
}

/** The fields of a list of names. */
export function fields(names: string): FieldTree {
  return Object.fromEntries(names.split(' ').map((name) => [name, true]));
}
