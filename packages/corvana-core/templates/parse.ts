import {applyFilters} from '#/corvana-core/hooks/hooks';
import {isPlainData} from '#/corvana-core/pages/working-copy';
import type {AnyRecord} from '#/corvana-core/types';
import {osName} from '#/platform/device';
import {compileTemplate, hasMarks, type Scope, type Template, templateDate, toolkit} from '#/platform/script';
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
  const scope: Scope = {...data};
  if (scope.lodash === undefined) scope.lodash = toolkit;
  if (scope.dayjs === undefined) scope.dayjs = templateDate;
  if (scope.base64 === undefined) scope.base64 = base64;
  if (scope.__platformOS === undefined) scope.__platformOS = osName();
  try {
    return applyFilters('parse-helper-functions', scope) ?? scope;
  } catch (error) {
    console.error('The template helpers of a package failed:', error);
    return scope;
  }
}

function evaluateText(template: Template, text: string, evaluation: Evaluation): unknown {
  try {
    evaluation.scope ??= buildScope(evaluation.data);
    return template(evaluation.scope, evaluation.escapes);
  } catch (error) {
    // Authored texts may read what a page does not have; that is no failure of the page.
    if (evaluation.debug) console.error('Template failed:', text, error);
    return '';
  }
}

/** What is known of a member before any data. */
interface Step {
  name: string;
  value: unknown;
  template?: Template;
  isRecord: boolean;
}
const plans = new WeakMap<object, Step[]>();

function makePlan(template: AnyRecord): Step[] {
  const excluded = asList(template.___excludeParsing);
  const steps: Step[] = [];
  for (const name in template) {
    const value = template[name];
    const isOpen = !excluded.includes(name);
    steps.push({
      name,
      value,
      template: isOpen && typeof value === 'string' && hasMarks(value) ? compileTemplate(value) : undefined,
      isRecord: isOpen && isPlainData(value),
    });
  }
  plans.set(template, steps);
  return steps;
}

function evaluateRecord(template: AnyRecord, evaluation: Evaluation, depth: number): AnyRecord {
  let steps = plans.get(template) ?? makePlan(template);
  const result: AnyRecord = Object.setPrototypeOf({}, null);
  let position = 0;
  for (const name in template) {
    const value = template[name];
    let step = steps[position];
    // Plugins edit page definitions in place.
    if (step === undefined || step.value !== value || step.name !== name) {
      steps = makePlan(template);
      step = steps[position]!;
    }
    position++;
    if (step.template) result[name] = evaluateText(step.template, String(value), evaluation);
    else if (step.isRecord && depth < MAX_DEPTH) result[name] = evaluateRecord(value as AnyRecord, evaluation, depth + 1);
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
  return evaluateRecord((template ?? {}) as AnyRecord, {data, escapes, debug}, 0);
}
