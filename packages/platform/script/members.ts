/**
 * What template code may reach. It works on the app's own records and functions, so every read, write and call of it
 * passes here: no way leads from a value to its prototype, to a constructor of functions or to the global object.
 */

const hiddenNames = new Set([
  'constructor',
  'prototype',
  '__proto__',
  '__defineGetter__',
  '__defineSetter__',
  '__lookupGetter__',
  '__lookupSetter__',
  'callee',
]);

/** These are no members, however they are asked for. */
export function isHidden(name: unknown): boolean {
  return typeof name === 'string' && hiddenNames.has(name);
}

/** List methods that write to whatever stands for "this", so that it must be a list. */
const listChanges = (['push', 'pop', 'shift', 'unshift', 'splice', 'sort', 'reverse', 'fill', 'copyWithin'] as const).map(
  (name) => {
    const change = Array.prototype[name] as (...args: unknown[]) => unknown;
    function changeList(this: unknown, ...args: unknown[]) {
      if (!Array.isArray(this) || Object.hasOwn(this, 'constructor')) throw failure(`"${name}" needs a list`);
      return Reflect.apply(change, this, args);
    }
    return [change, changeList] as const;
  },
);

/** Functions that make code from text or hand out what is hidden, and what templates get in place of some others. */
const closedFunctions = new Map<unknown, unknown>([
  ...[() => {}, async () => {}, function* () {}, async function* () {}].map((sample) => [sample.constructor, null] as const),
  // biome-ignore lint/security/noGlobalEval: named to be refused
  [globalThis.eval, null],
  [Object, null],
  [Function.prototype.call, null],
  [Function.prototype.apply, null],
  [Function.prototype.bind, null],
  ...listChanges,
]);

const host: unknown = globalThis;

/** A failure without the trace of calls, which costs more than the evaluation of most templates. */
export function failure(message: string): Error {
  const error = Object.create(TypeError.prototype);
  error.message = message;
  return error;
}

/** Lets templates get another function wherever they would meet this one. */
export function replaceFunction(fn: unknown, instead: (this: unknown, ...args: unknown[]) => unknown): void {
  closedFunctions.set(fn, instead);
}

function refuse(): never {
  throw failure('This value is not for templates');
}

/** Every value passes here on its way into a template. */
export function guard<Value>(value: Value): Value {
  if (typeof value === 'function') {
    const instead = closedFunctions.get(value);
    return instead === undefined ? value : ((instead as Value) ?? refuse());
  }
  return value === host ? refuse() : value;
}

export function isPlain(value: unknown): value is Record<string, unknown> {
  if (typeof value !== 'object' || value === null) return false;
  const prototype = Object.getPrototypeOf(value);
  return prototype === null || prototype === Object.prototype;
}

// ---- Members -------------------------------------------------------------------------------------------------------

/** The members that each built-in function shows; any other function shows those of its own. */
const shownMembers = new Map<unknown, readonly string[]>();

export function showMembers(fn: unknown, names: readonly string[]): void {
  shownMembers.set(fn, names);
}

export function isBuiltInConstructor(value: unknown): boolean {
  return shownMembers.has(value);
}

// biome-ignore lint/complexity/noBannedTypes: any function can stand here
function functionMember(fn: Function, name: string): unknown {
  if (name === 'call') return (self: unknown, ...args: unknown[]) => callOn(fn, self, args);
  if (name === 'apply') return (self: unknown, args?: ArrayLike<unknown>) => callOn(fn, self, Array.from(args ?? []));
  if (name === 'bind') {
    return (self: unknown, ...first: unknown[]) =>
      (...rest: unknown[]) =>
        callOn(fn, self, [...first, ...rest]);
  }
  const shown = shownMembers.get(fn)?.includes(name) ?? (Object.hasOwn(fn, name) && name !== 'caller' && name !== 'arguments');
  return shown ? guard((fn as unknown as Record<string, unknown>)[name]) : undefined;
}

/** A list method called on a function would write its members. */
function callOn(fn: unknown, self: unknown, args: unknown[]): unknown {
  if (typeof self === 'function') throw failure('A function cannot stand for "this"');
  return invoke(fn, guard(self), args.map(guard));
}

export function invoke(fn: unknown, self: unknown, args: unknown[]): unknown {
  return guard(Reflect.apply(asFunction(fn), self, args));
}

// biome-ignore lint/complexity/noBannedTypes: any function can stand here
export function asFunction(value: unknown): Function {
  if (typeof value !== 'function') throw failure('Not a function');
  return value;
}

/** Names with "$" are the insides of library objects, and a failure's stack tells about the app's files. */
const isInside = (name: string) => name.startsWith('$') || name === 'stack';

export function toKey(value: unknown): string | number {
  return typeof value === 'string' || typeof value === 'number' ? value : String(value);
}

export function readMember(target: unknown, key: string | number): unknown {
  if (target === undefined || target === null) throw failure(`Cannot read "${key}" of ${target}`);
  if (typeof key === 'string') {
    if (hiddenNames.has(key)) return undefined;
    if (typeof target === 'function') return functionMember(target, key);
    if (isInside(key) && !isPlain(target)) return undefined;
  }
  return guard((target as Record<string, unknown>)[key]);
}

/** Whether any value may show a member of this name. */
export function isOpen(name: string): boolean {
  return !hiddenNames.has(name) && !isInside(name);
}

/** The same for a name or position that is known to be open. */
export function readOpenMember(target: unknown, key: string | number): unknown {
  if (typeof target === 'object' && target !== null) return guard((target as Record<string, unknown>)[key]);
  return readMember(target, key);
}

/** Names and positions are read apart: engines are quick where a place in the code sees only one kind. */
export function readOpenPath(start: unknown, keys: readonly (string | number)[]): unknown {
  let value = start;
  for (let index = 0; index < keys.length; index++) {
    const key = keys[index]!;
    if (typeof value !== 'object' || value === null) value = readMember(value, key);
    else value = guard(typeof key === 'number' ? (value as unknown[])[key] : (value as Record<string, unknown>)[key]);
  }
  return value;
}

export function hasMember(target: unknown, key: string | number): boolean {
  if (typeof target !== 'object' || target === null) throw failure(`Cannot search for "${key}" in ${typeof target}`);
  return !isHidden(key) && key in target;
}

/** Only lists and plain records change; prototypes are known by their constructor. */
function changeable(target: unknown, key: string | number): Record<string | number, unknown> {
  const open = !isHidden(key) && (Array.isArray(target) || isPlain(target)) && !Object.hasOwn(target, 'constructor');
  if (!open) throw failure(`Cannot change "${key}"`);
  return target as Record<string | number, unknown>;
}

export function writeMember(target: unknown, key: string | number, value: unknown): void {
  changeable(target, key)[key] = value;
}

export function deleteMember(target: unknown, key: string | number): boolean {
  return delete changeable(target, key)[key];
}

/** Copies own members as spread does. */
export function copyMembers(target: Record<string, unknown>, source: unknown, without?: ReadonlySet<string>): void {
  if (source === undefined || source === null) return;
  for (const name of Object.keys(source)) {
    if (!hiddenNames.has(name) && !without?.has(name)) target[name] = guard((source as Record<string, unknown>)[name]);
  }
}

// ---- Paths ---------------------------------------------------------------------------------------------------------

export type Path = string | number | readonly (string | number)[];

function steps(path: Path): readonly (string | number)[] {
  if (typeof path === 'number') return [path];
  if (typeof path !== 'string') return Array.from(path, toKey);
  return path.split(/[.[\]]/).flatMap((step) => (step ? [step.replace(/^(["'])(.*)\1$/, '$2')] : []));
}

/** The value at a path such as "data.products.edges[0].node"; nothing where the path ends early. */
export function readPath(source: unknown, path: Path): unknown {
  let value = source;
  for (const step of steps(path)) {
    if (value === undefined || value === null) return undefined;
    value = readMember(value, step);
  }
  return value;
}
