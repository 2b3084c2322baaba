import {applyFilters} from '#/corvana-core/hooks/hooks';
import {isPlainData} from '#/corvana-core/pages/working-copy';
import type {AnyRecord} from '#/corvana-core/types';
import {osName} from '#/platform/device';
import {compileTemplate, type Scope, type Template, templateDate, toolkit} from '#/platform/script';
import {fromBase64, toBase64} from '#/platform/values';
import {asList} from './values';

interface Options {
  /** For "<%=" outputs. */
  escapes?: boolean;
  /** Told of templates that fail; usually a page reads what it does not have, which is no fault. */
  onFailure?(template: string, error: unknown): void;
}

/** A member that waits for data. */
interface Step {
  name: string;
  /** Its templates. */
  texts: string[];
  evaluate(scope: Scope, options: Options): unknown;
}

/** A record of templates, ready to be evaluated for any data. */
export interface PreparedTemplates {
  /** All members in their order; those of `steps` still lack their values. */
  finished: AnyRecord;
  steps: Step[];
}

function evaluateSteps({finished, steps}: PreparedTemplates, scope: Scope, options: Options): AnyRecord {
  const result = {...finished};
  for (const step of steps) result[step.name] = step.evaluate(scope, options);
  return result;
}

function textStep(name: string, text: string, template: Template): Step {
  return {
    name,
    texts: [text],
    evaluate(scope, {escapes, onFailure}) {
      try {
        return template(scope, escapes);
      } catch (error) {
        onFailure?.(text, error);
        return '';
      }
    },
  };
}

const recordStep = (name: string, record: PreparedTemplates): Step => ({
  name,
  texts: record.steps.flatMap(({texts}) => texts),
  evaluate: (scope, options) => evaluateSteps(record, scope, options),
});

/** Attributes come as JSON; only a record that holds itself is deeper. */
const MAX_DEPTH = 100;

export function prepareTemplates(templates: AnyRecord, depth = 0): PreparedTemplates {
  const excluded = templates.___excludeParsing ? asList(templates.___excludeParsing) : undefined;
  const finished: AnyRecord = {};
  const steps: Step[] = [];
  for (const name in templates) {
    if (name === '__proto__') continue;
    const value = templates[name];
    finished[name] = value;
    if (excluded?.includes(name)) continue;
    if (typeof value === 'string') {
      const template = compileTemplate(value);
      if (template) steps.push(textStep(name, value, template));
    } else if (depth < MAX_DEPTH && isPlainData(value)) {
      const record = prepareTemplates(value as AnyRecord, depth + 1);
      if (record.steps.length) steps.push(recordStep(name, record));
      else finished[name] = record.finished;
    }
  }
  return {finished, steps};
}

const base64 = Object.freeze({encode: toBase64, decode: fromBase64});

function buildScope(scope: Scope): Scope {
  scope.lodash ??= toolkit;
  scope.dayjs ??= templateDate;
  scope.base64 ??= base64;
  scope.__platformOS ??= osName();
  try {
    return applyFilters('parse-helper-functions', scope) ?? scope;
  } catch (error) {
    console.error('The template helpers of a package failed:', error);
    return scope;
  }
}

/** The data is made for this evaluation: the helpers join it, so that no draw of a block copies it. */
export function evaluateTemplates(prepared: PreparedTemplates, data: AnyRecord, options: Options = {}): AnyRecord {
  // Most attributes are plain values and need no scope.
  return prepared.steps.length ? evaluateSteps(prepared, buildScope(data), options) : {...prepared.finished};
}

const logFailure: Options['onFailure'] = (text, error) => console.error('Template failed:', text, error);

/**
 * Evaluates the members of a record of templates against the data, each for itself: one that fails gives an empty text.
 * Lists come back as records keyed "0", "1", …; view elements, dates and other instances stay as they are.
 */
export function parse(
  {template, data, escapes = true, onFailure}: Options & {template?: object | null; data?: AnyRecord},
  debug = false,
): AnyRecord {
  const options = {escapes, onFailure: debug ? logFailure : onFailure};
  return evaluateTemplates(prepareTemplates((template ?? {}) as AnyRecord), {...data}, options);
}
