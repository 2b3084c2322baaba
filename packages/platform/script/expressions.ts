/*
 * Turns the syntax tree of a template expression into nested functions. The tree is walked once,
 * while compiling; what comes out takes a frame each time it runs. Local names are resolved to a
 * place in the frames beforehand, other names are looked up in the data of the run or among the
 * built-ins. Members are read, written and called through the functions of `members`, which see
 * the names and values that pass. Syntax without a case here throws a `SyntaxError` while
 * compiling, before anything has run.
 */
import type {
  AssignmentExpression,
  CallExpression,
  Expression,
  Identifier,
  Literal,
  MemberExpression,
  ObjectExpression,
  Pattern,
  SpreadElement,
  TaggedTemplateExpression,
  UnaryExpression,
  UpdateExpression,
} from 'acorn';
import {builtIns} from './built-ins';
import {
  asFunction,
  copyMembers,
  deleteMember,
  failure,
  guard,
  hasMember,
  invoke,
  isBuiltInConstructor,
  isHidden,
  isOpen,
  readMember,
  readOpenMember,
  readOpenPath,
  toKey,
  writeMember,
} from './members';
import {type Code, type Frame, findName, frameAt, type Names, type Scope} from './names';
import {outputFunctions} from './outputs';
import {compileKey, compileTarget} from './patterns';

/** Compiles an expression of a template to a function of its frame. */
export function compileExpression(node: Expression, names: Names): Code {
  const inner = (part: Expression) => compileExpression(part, names);
  switch (node.type) {
    case 'Literal':
      return literal(node);
    case 'Identifier':
      return readName(node.name, names);
    case 'ThisExpression':
      // Treated like a local name that a function may have declared. Elsewhere it is `undefined`,
      // and so never the app's global object.
      return findName(names, 'this') ? readName('this', names) : () => undefined;
    case 'TemplateLiteral': {
      const texts = node.quasis.map(({value}) => value.cooked ?? '');
      const values = node.expressions.map(inner);
      // There is one text more than there are values. With texts "a" and "b" and the value 1, it
      // starts from "a" and adds 1 and "b": "a1b".
      return (frame) => values.reduce((text, value, index) => `${text}${value(frame)}${texts[index + 1]}`, texts[0]!);
    }
    case 'TaggedTemplateExpression':
      return taggedTemplate(node, names);
    case 'ArrayExpression':
      return compileArguments(node.elements, names);
    case 'ObjectExpression':
      return record(node, names);
    case 'FunctionExpression':
    case 'ArrowFunctionExpression':
      // A function's body can hold statements, which are not compiled here. Their compiler travels
      // along in `names`.
      return names.compileFunction(node, names);
    case 'UnaryExpression':
      return unary(node, names);
    case 'UpdateExpression':
      return update(node, names);
    case 'BinaryExpression': {
      const combine = binary[node.operator];
      // `#x in y` has a private name on its left, which is no expression and could not be compiled
      // as one.
      if (!combine || node.left.type === 'PrivateIdentifier') throw new SyntaxError(`"${node.operator}" is not supported`);
      const left = inner(node.left);
      const right = inner(node.right);
      return (frame) => combine(left(frame), right(frame));
    }
    case 'LogicalExpression': {
      const left = inner(node.left);
      const right = inner(node.right);
      // These give one of their operands, not a boolean, and run the right one only when it is
      // needed.
      if (node.operator === '&&') return (frame) => left(frame) && right(frame);
      if (node.operator === '||') return (frame) => left(frame) || right(frame);
      return (frame) => left(frame) ?? right(frame);
    }
    case 'ConditionalExpression': {
      const test = inner(node.test);
      const yes = inner(node.consequent);
      const no = inner(node.alternate);
      return (frame) => (test(frame) ? yes(frame) : no(frame));
    }
    case 'SequenceExpression': {
      const parts = node.expressions.map(inner);
      // Runs all parts in order and keeps the value of the last.
      return (frame) => parts.reduce<unknown>((_, part) => part(frame), undefined);
    }
    case 'AssignmentExpression':
      return assignment(node, names);
    case 'MemberExpression':
      return member(node, names);
    case 'ChainExpression': {
      const chain = inner(node.expression);
      return (frame) => {
        const value = chain(frame);
        // The whole chain ends here, and with it the use of `SKIPPED`: the mark must not get into
        // a template's values.
        return value === SKIPPED ? undefined : value;
      };
    }
    case 'CallExpression':
      return call(node, names);
    case 'NewExpression': {
      const target = inner(node.callee);
      const args = compileArguments(node.arguments, names);
      return (frame) => {
        const type = target(frame);
        // Checked before the arguments run, so a refused type causes none of their effects.
        if (!isBuiltInConstructor(type)) throw failure('Only built-in objects can be made with "new"');
        return guard(Reflect.construct(type as new () => unknown, args(frame)));
      };
    }
    default:
      throw new SyntaxError(`${node.type} is not supported`);
  }
}

// ---- Values --------------------------------------------------------------------------------------------------------

function literal({regex, value}: Literal): Code {
  // A pattern remembers where it stopped, so every evaluation gets one of its own.
  return regex ? () => new RegExp(regex.pattern, regex.flags) : () => value;
}

/**
 * Plain data inherits names such as `toString` from `Object.prototype`, and `in` would take them
 * for data.
 */
const isInherited = (name: string) => name in Object.prototype;
const missing = (name: string) => failure(`${name} is not defined`);

/** A name is a local one, one of the data, or a built-in. */
function readName(name: string, names: Names): Code {
  // The order decides what a name means: a local one first, then `undefined`, then the built-ins
  // together with data that has the same name, then the data alone.
  const place = findName(names, name);
  if (place) {
    const {depth, index} = place;
    // `depth` counts the frames outwards. The two nearest are read directly, without the walk that
    // `frameAt` stands for.
    if (depth === 0) return ({values}) => values[index];
    if (depth === 1) return ({outer}) => outer!.values[index];
    return (frame) => frameAt(frame, depth).values[index];
  }
  if (name === 'undefined') return () => undefined;
  // Data goes before a built-in of the same name, but only as an own member. This is decided at
  // each run, since the same code can run with other data.
  if (name in builtIns) return ({run: {scope}}) => (Object.hasOwn(scope, name) ? guard(scope[name]) : builtIns[name]);
  // An inherited name such as `valueOf` counts only if the data has it as its own, and a hidden
  // one never does. The error comes when the name is read, so a branch that is not taken does no
  // harm.
  if (isHidden(name) || isInherited(name)) {
    return ({run: {scope}}) => {
      if (isHidden(name) || !Object.hasOwn(scope, name)) throw missing(name);
      return guard(scope[name]);
    };
  }
  return ({run: {scope}}) => readData(scope, name);
}

function readData(scope: Scope, name: string): unknown {
  const value = scope[name];
  // A name that is there with the value `undefined` is no error; one that is absent is. The search
  // with `in` is needed only when the value leaves that open.
  if (value === undefined && !(name in scope)) throw missing(name);
  return guard(value);
}

/** The values of a list or of a call's arguments. */
function compileArguments(nodes: (Expression | SpreadElement | null)[], names: Names): (frame: Frame) => unknown[] {
  const parts = nodes.map((node) => {
    // A gap in a list, as in `[1, , 2]`, becomes the value `undefined`.
    if (!node) return {code: () => undefined, spread: false};
    return node.type === 'SpreadElement'
      ? {code: compileExpression(node.argument, names), spread: true}
      : {code: compileExpression(node, names), spread: false};
  });
  if (parts.some(({spread}) => spread)) {
    // `flatMap` takes off one level, so a single value gets a list around it: `f([1, 2], ...[3])`
    // passes `[1, 2]` and 3, not three numbers. Spread values come from inside another object, so
    // each goes through `guard`.
    return (frame) => parts.flatMap(({code, spread}) => (spread ? Array.from(code(frame) as [], guard) : [code(frame)]));
  }
  const [first, second] = parts.map(({code}) => code);
  // Lists of up to two parts are written out, without a `map` at each run. Every run makes a new
  // list, which the template may then change.
  if (!first) return () => [];
  if (!second) return (frame) => [first(frame)];
  if (parts.length === 2) return (frame) => [first(frame), second(frame)];
  return (frame) => parts.map(({code}) => code(frame));
}

function record({properties}: ObjectExpression, names: Names): Code {
  const parts = properties.map((property) => {
    // A part without a `key` is a spread; the loop below tells the two kinds apart by that.
    if (property.type === 'SpreadElement') return {value: compileExpression(property.argument, names)};
    if (property.kind !== 'init') throw new SyntaxError('Accessors are not supported');
    return {
      key: compileKey(property.key, property.computed, names, compileExpression),
      value: compileExpression(property.value, names),
    };
  });
  return (frame) => {
    const made: Record<string, unknown> = {};
    for (const {key, value} of parts) {
      if (key) {
        const name = key(frame);
        const given = value(frame);
        // The value has been worked out by then, with all its effects; only the member is left
        // out.
        if (!isHidden(name)) made[name] = given;
      } else copyMembers(made, value(frame));
    }
    return made;
  };
}

function taggedTemplate({tag, quasi}: TaggedTemplateExpression, names: Names): Code {
  const fn = compileExpression(tag, names);
  const values = quasi.expressions.map((part) => compileExpression(part, names));
  return (frame) => {
    // New lists for each call: a tag function that changes its texts does not change those of the
    // next run.
    const texts = quasi.quasis.map(({value}) => value.cooked);
    const raw = quasi.quasis.map(({value}) => value.raw);
    return invoke(fn(frame), undefined, [Object.assign(texts, {raw}), ...values.map((value) => value(frame))]);
  };
}

// ---- Operators -----------------------------------------------------------------------------------------------------

// biome-ignore lint/suspicious/noExplicitAny: the operators convert their operands themselves
const binary: Record<string, (a: any, b: any) => unknown> = {
  '+': (a, b) => a + b,
  '-': (a, b) => a - b,
  '*': (a, b) => a * b,
  '/': (a, b) => a / b,
  '%': (a, b) => a % b,
  '**': (a, b) => a ** b,
  // biome-ignore lint/suspicious/noDoubleEquals: the template's own operator
  '==': (a, b) => a == b,
  // biome-ignore lint/suspicious/noDoubleEquals: the template's own operator
  '!=': (a, b) => a != b,
  '===': (a, b) => a === b,
  '!==': (a, b) => a !== b,
  '<': (a, b) => a < b,
  '<=': (a, b) => a <= b,
  '>': (a, b) => a > b,
  '>=': (a, b) => a >= b,
  '&': (a, b) => a & b,
  '|': (a, b) => a | b,
  '^': (a, b) => a ^ b,
  '<<': (a, b) => a << b,
  '>>': (a, b) => a >> b,
  '>>>': (a, b) => a >>> b,
  // The key becomes a name once, and `hasMember` answers for it, as this operator looks into an
  // object much as a read does.
  in: (key, target) => hasMember(target, toKey(key)),
  // For the `Object` of templates the answer comes from the `Symbol.hasInstance` that built-ins.ts
  // defines for it.
  instanceof: (value, type) => value instanceof type,
};

function unary({operator, argument}: UnaryExpression, names: Names): Code {
  if (operator === 'delete') {
    const part = argument.type === 'ChainExpression' ? argument.expression : argument;
    if (part.type !== 'MemberExpression') throw new SyntaxError('Only members can be deleted');
    // Deleting needs the owner and the name, not the value, so the member is taken apart here
    // instead of being compiled as a read.
    const object = compileExpression(part.object as Expression, names);
    const key = compileKey(part.property as Expression, part.computed, names, compileExpression);
    return (frame) => deleteMember(object(frame), key(frame));
  }
  const value = compileExpression(argument, names);
  switch (operator) {
    case '!':
      return (frame) => !value(frame);
    case '-':
      return (frame) => -(value(frame) as number);
    case '+':
      return (frame) => +(value(frame) as number);
    case '~':
      return (frame) => ~(value(frame) as number);
    case 'void':
      return (frame) => void value(frame);
    case 'typeof': {
      // `typeof` is the one way to ask for an unknown name without an error. Local names are known
      // to exist, so `name` is set only for the others, and the answer is given before `value`
      // would throw.
      const name = argument.type === 'Identifier' && !findName(names, argument.name) ? argument.name : undefined;
      return (frame) =>
        name && !Object.hasOwn(frame.run.scope, name) && !(name in builtIns) ? 'undefined' : typeof value(frame);
    }
    default:
      throw new SyntaxError(`"${operator}" is not supported`);
  }
}

/** Reads and writes the same place once, as `x.y += 1` and `x.y++` do. */
function compileChange(
  target: Pattern | Expression,
  names: Names,
  change: (old: unknown, frame: Frame) => {value: unknown; result: unknown} | undefined,
): Code {
  if (target.type === 'MemberExpression') {
    const object = compileExpression(target.object as Expression, names);
    const key = compileKey(target.property as Expression, target.computed, names, compileExpression);
    return (frame) => {
      // Owner and name are worked out once and serve both the read and the write: `list[next()] +=
      // 1` calls `next` a single time.
      const owner = object(frame);
      const name = key(frame);
      const old = readMember(owner, name);
      const changed = change(old, frame);
      // `change` gives nothing when the old value is to stay. Then nothing is written, and the old
      // value is the result.
      if (!changed) return old;
      writeMember(owner, name, changed.value);
      return changed.result;
    };
  }
  if (target.type !== 'Identifier') throw new SyntaxError('This value cannot be changed');
  // A name has no owner that could be worked out twice, so its read and its write can be compiled
  // apart.
  const read = readName(target.name, names);
  const write = compileTarget(target, names, compileExpression);
  return (frame) => {
    const old = read(frame);
    const changed = change(old, frame);
    if (!changed) return old;
    write(frame, changed.value);
    return changed.result;
  };
}

function update({operator, prefix, argument}: UpdateExpression, names: Names): Code {
  const step = operator === '++' ? 1 : -1;
  return compileChange(argument, names, (old) => {
    // Made a number first: adding 1 to the text "5" would give "51" instead of 6.
    const value = Number(old) + step;
    return {value, result: prefix ? value : value - step};
  });
}

/**
 * Tells whether the old value stays. With 0 in `x`, `x ||= 5` writes 5, while `x ??= 5` and `x &&=
 * 5` leave the 0.
 */
const keepsOld: Record<string, ((old: unknown) => boolean) | undefined> = {
  '&&=': (old) => !old,
  '||=': (old) => !!old,
  '??=': (old) => old !== undefined && old !== null,
};

function assignment({operator, left, right}: AssignmentExpression, names: Names): Code {
  const value = compileExpression(right, names);
  if (operator === '=') {
    const assign = compileTarget(left, names, compileExpression);
    return (frame) => {
      const assigned = value(frame);
      assign(frame, assigned);
      // The whole right side, even where a pattern on the left has taken only parts of it.
      return assigned;
    };
  }
  const keeps = keepsOld[operator];
  // `+=` without its last character is `+`, and `>>>=` is `>>>`. For `??=` and its like nothing is
  // found, but those have `keeps` and do not use `combine`.
  const combine = binary[operator.slice(0, -1)];
  return compileChange(left, names, (old, frame) => {
    // Comes before the right side runs: `a ||= f()` does not call `f` when `a` is truthy.
    if (keeps?.(old)) return undefined;
    const result = keeps ? value(frame) : combine!(old, value(frame));
    return {value: result, result};
  });
}

// ---- Members and calls ---------------------------------------------------------------------------------------------

/** What the rest of an optional chain answers once a part of it was absent. */
const SKIPPED = Symbol('skipped');

/** Whether an earlier part of a chain can be absent. */
function canSkip(node: unknown): boolean {
  // In `a?.b.c` the outer member is not optional itself but holds one that is. In `(a?.b).c` the
  // brackets end the chain: its node is of another type, so the search stops there.
  const part = node as Expression;
  if (part.type === 'MemberExpression') return part.optional || canSkip(part.object);
  return part.type === 'CallExpression' && (part.optional || canSkip(part.callee));
}

type Read = (target: unknown, frame: Frame) => unknown;

function compileRead(node: MemberExpression, names: Names): Read {
  if (node.property.type === 'PrivateIdentifier' || node.object.type === 'Super')
    throw new SyntaxError('Classes are not supported');
  // A fixed name is judged once, while compiling. One that is computed, or that is not open, goes
  // through `readMember` at each read.
  if (!node.computed && node.property.type === 'Identifier' && isOpen(node.property.name)) {
    const {name} = node.property;
    return (target) => readOpenMember(target, name);
  }
  const key = compileKey(node.property, node.computed, names, compileExpression);
  return (target, frame) => readMember(target, key(frame));
}

const isAbsent = (value: unknown) => value === undefined || value === null;

/** The members of a path such as `item.images[0].url` that need no look at their names while it runs. */
function plainPath(node: Expression | MemberExpression['object']): {start: Expression; keys: (string | number)[]} | undefined {
  // Goes inwards to the start and adds the keys on the way back, so they stand in reading order:
  // `item.images[0].url` gives the start `item` and the keys "images", 0, "url".
  if (node.type !== 'MemberExpression') return node.type === 'Super' ? undefined : {start: node, keys: []};
  const {property} = node;
  // Only a literal has a `value`. For `item[name]` the key is `undefined`, and the whole path is
  // given up.
  const key = node.computed ? (property as Literal).value : property.type === 'Identifier' && property.name;
  if (node.optional || !(typeof key === 'number' || (typeof key === 'string' && isOpen(key)))) return undefined;
  const path = plainPath(node.object);
  path?.keys.push(key);
  return path;
}

/** A name that can only be one of the data, unless the template has declared it. */
function isData(node: Expression): node is Identifier {
  if (node.type !== 'Identifier') return false;
  const {name} = node;
  // Leaves out the names for which `readName` has rules of their own; for the rest `readData` is
  // enough.
  return name !== 'undefined' && !(name in builtIns) && !isHidden(name) && !isInherited(name);
}

/** Most templates only name something of their data, and need no frame for that. Nothing for any other. */
export function compileDataPath(node: Expression): ((scope: Scope) => unknown) | undefined {
  // A name alone is a path without keys. No `names` are asked here, so the caller has to know that
  // the template has not declared the name itself.
  const {start, keys = []} = plainPath(node) ?? {};
  if (!start || !isData(start)) return undefined;
  const {name} = start;
  return (scope) => readOpenPath(readData(scope, name), keys);
}

function member(node: MemberExpression, names: Names): Code {
  const path = plainPath(node);
  // A path has no optional link, but its start may have one, as the call in `a?.().b`. Then the
  // mark has to be passed on link by link.
  if (path && !canSkip(node)) {
    const {start, keys} = path;
    if (isData(start) && !findName(names, start.name)) {
      const {name} = start;
      return ({run: {scope}}) => readOpenPath(readData(scope, name), keys);
    }
    const object = compileExpression(start, names);
    return (frame) => readOpenPath(object(frame), keys);
  }
  const read = compileRead(node, names);
  const object = compileExpression(node.object as Expression, names);
  if (!canSkip(node)) return (frame) => read(object(frame), frame);
  const {optional} = node;
  return (frame) => {
    const target = object(frame);
    // In `a?.b.c` without an `a`, the read of `b` gives the mark and the read of `c` hands it on,
    // although `c` has no question mark.
    return target === SKIPPED || (optional && isAbsent(target)) ? SKIPPED : read(target, frame);
  };
}

type Invoke = (fn: unknown, self: unknown, frame: Frame) => unknown;

/** Most calls have one argument or none, and need no list of them. */
function compileInvoke(nodes: CallExpression['arguments'], names: Names): Invoke {
  const [only] = nodes;
  // The receiver is always passed expressly, `undefined` for a call without an owner. As in
  // `compileRead`, the function is a value of the running template, so `asFunction` looks at it
  // first and `guard` at what it returns.
  if (!only) return (fn, self) => guard(asFunction(fn).call(self));
  if (nodes.length === 1 && only.type !== 'SpreadElement') {
    const argument = compileExpression(only, names);
    return (fn, self, frame) => guard(asFunction(fn).call(self, argument(frame)));
  }
  const args = compileArguments(nodes, names);
  return (fn, self, frame) => invoke(fn, self, args(frame));
}

function call(node: CallExpression, names: Names): Code {
  const {callee, optional} = node;
  if (callee.type === 'Super') throw new SyntaxError('Classes are not supported');
  // Settled while compiling: a name that the template has declared goes first, but data of the
  // same name does not. Such a function gets the run itself, to which it writes. Only own names
  // count, or `toString` would be found too.
  if (callee.type === 'Identifier' && !findName(names, callee.name) && Object.hasOwn(outputFunctions, callee.name)) {
    const output = outputFunctions[callee.name]!;
    const args = compileArguments(node.arguments, names);
    return (frame) => output(frame.run, args(frame));
  }
  const run = compileInvoke(node.arguments, names);
  if (callee.type !== 'MemberExpression') {
    const fn = compileExpression(callee, names);
    if (!canSkip(node)) return (frame) => run(fn(frame), undefined, frame);
    return (frame) => {
      const target = fn(frame);
      return target === SKIPPED || (optional && isAbsent(target)) ? SKIPPED : run(target, undefined, frame);
    };
  }
  const read = compileRead(callee, names);
  const object = compileExpression(callee.object as Expression, names);
  if (!canSkip(node)) {
    return (frame) => {
      // Worked out once, for the read and as the receiver: `list().map(f)` calls `list` a single
      // time.
      const self = object(frame);
      return run(read(self, frame), self, frame);
    };
  }
  return (frame) => {
    const self = object(frame);
    // Two places can end the chain: `a?.b()` when `a` is absent, and `a.b?.()` when the method is.
    // In both the arguments are not worked out.
    if (self === SKIPPED || (callee.optional && isAbsent(self))) return SKIPPED;
    const fn = read(self, frame);
    return optional && isAbsent(fn) ? SKIPPED : run(fn, self, frame);
  };
}
