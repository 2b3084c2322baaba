import type {ArrowFunctionExpression, FunctionDeclaration, FunctionExpression, Function as FunctionNode} from 'acorn';

/** The names that a template sees: its data. */
export type Scope = Record<string, unknown>;

/** One evaluation of a template. */
export interface Run {
  scope: Scope;
  /** The scope is a copy, made at the first assignment to one of its names. */
  ownScope: boolean;
  /** "<%=" outputs are escaped. */
  escapes: boolean;
  outputs: unknown[];
  /** The only output so far came through `echo`, so its value can be the result. */
  echoed: boolean;
}

/** The values of one block or call. */
export interface Frame {
  values: unknown[];
  outer: Frame | undefined;
  run: Run;
}

/** A piece of template code, ready to run. */
export type Code = (frame: Frame) => unknown;

export type AnyFunction = FunctionNode | FunctionDeclaration | FunctionExpression | ArrowFunctionExpression;
export type CompileFunction = (node: AnyFunction, names: Names) => Code;

/** The names declared in a block or function while it is compiled, in the order of the frame's values. */
export interface Names {
  declared: Map<string, {index: number; constant: boolean}>;
  outer: Names | undefined;
  compileFunction: CompileFunction;
}

export interface Place {
  /** How many frames further out. */
  depth: number;
  index: number;
  constant: boolean;
}

export function openNames(compileFunction: CompileFunction, outer?: Names): Names {
  return {declared: new Map(), outer, compileFunction};
}

export function declare(names: Names, name: string, constant = false): number {
  const index = names.declared.get(name)?.index ?? names.declared.size;
  names.declared.set(name, {index, constant});
  return index;
}

export function findName(names: Names, name: string): Place | undefined {
  let depth = 0;
  for (let level: Names | undefined = names; level; level = level.outer) {
    const found = level.declared.get(name);
    if (found) return {depth, ...found};
    depth++;
  }
  return undefined;
}

export function frameAt(frame: Frame, depth: number): Frame {
  let found = frame;
  for (let left = depth; left > 0; left--) found = found.outer!;
  return found;
}
