import {applyFilters} from '#/corvana-core/hooks/hooks';
import {isPlainData} from '#/corvana-core/pages/working-copy';
import type {AnyRecord} from '#/corvana-core/types';
import {osName} from '#/platform/device';
import {compileTemplate, type Scope, templateDate, toolkit} from '#/platform/script';
import {fromBase64, toBase64} from '#/platform/values';
import {asList} from './values';

interface Evaluation {
  data: AnyRecord | undefined;
  escapes: boolean;
  debug: boolean;
  /** Built when the first template needs it: most attributes are plain values. */
  scope?: Scope;
}

const base64 = Object.freeze({encode: toBase64, decode: fromBase64});

/** Attributes come as JSON; only a record that holds itself is deeper. */
const MAX_DEPTH = 100;

function buildScope(data: AnyRecord | undefined): Scope {
  const scope: Scope = {lodash: toolkit, dayjs: templateDate, base64, __platformOS: osName(), ...data};
  try {
    return applyFilters('parse-helper-functions', scope) ?? scope;
  } catch (error) {
    console.error('The template helpers of a package failed:', error);
    return scope;
  }
}

function evaluateText(text: string, evaluation: Evaluation): unknown {
  const template = compileTemplate(text);
  if (!template) return text;
  try {
    evaluation.scope ??= buildScope(evaluation.data);
    return template(evaluation.scope, evaluation.escapes);
  } catch (error) {
    // Authored texts may read what a page does not have; that is no failure of the page.
    if (evaluation.debug) console.error('Template failed:', text, error);
    return '';
  }
}

function evaluateRecord(template: AnyRecord, evaluation: Evaluation, depth = 0): AnyRecord {
  const excluded = template.___excludeParsing ? asList(template.___excludeParsing) : undefined;
  const result: AnyRecord = Object.setPrototypeOf({}, null);
  for (const name in template) {
    const value = template[name];
    if (excluded?.includes(name)) result[name] = value;
    else if (typeof value === 'string') result[name] = evaluateText(value, evaluation);
    else if (depth < MAX_DEPTH && isPlainData(value)) result[name] = evaluateRecord(value as AnyRecord, evaluation, depth + 1);
    else result[name] = value;
  }
  return result;
}

/**
 * Evaluates the members of a record of templates against the data, each for itself: one that fails gives an empty text.
 * Lists come back as records keyed "0", "1", …; view elements, dates and other instances stay as they are.
 */
export function parse(
  {template, data, escapes = true}: {template?: object | null; data?: AnyRecord; escapes?: boolean},
  debug = false,
): AnyRecord {
  return evaluateRecord((template ?? {}) as AnyRecord, {data, escapes, debug});
}
