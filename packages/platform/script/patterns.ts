/*
 * Compiles assignment targets into closures that store a value at run time. Names must be declared
 * first: declarePattern gives each an index in the frame's values, and compileTarget looks it up
 * while compiling. A name not found by then becomes a write to the run's scope. Nested patterns
 * are compiled by recursion, each closure handing parts of its value to the closures within.
 */
import type {Expression, Pattern} from 'acorn';
import {copyMembers, failure, guard, isHidden, readMember, toKey, writeMember} from './members';
import {type Code, declare, type Frame, findName, frameAt, type Names} from './names';

export type Assign = (frame: Frame, value: unknown) => void;
type CompileExpression = (node: Expression, names: Names) => Code;

export function declarePattern(pattern: Pattern, names: Names, constant = false): void {
  switch (pattern.type) {
    case 'Identifier':
      declare(names, pattern.name, constant);
      break;
    case 'AssignmentPattern':
      declarePattern(pattern.left, names, constant);
      break;
    case 'RestElement':
      declarePattern(pattern.argument, names, constant);
      break;
    case 'ArrayPattern':
      // A hole, as in "[a, , b]", is null and declares nothing.
      for (const element of pattern.elements) if (element) declarePattern(element, names, constant);
      break;
    case 'ObjectPattern':
      for (const member of pattern.properties) {
        declarePattern(member.type === 'Property' ? member.value : member, names, constant);
      }
      break;
  }
}

/** An assignment to a name of the data lasts as long as this one evaluation. */
function writeFree(name: string): Assign {
  return ({run}, value) => {
    if (isHidden(name)) throw failure(`Cannot change "${name}"`);
    if (!run.ownScope) {
      // The copy keeps the caller's record unchanged, but it is shallow: records inside it are
      // still shared. Later writes in this run reuse it.
      run.scope = Object.assign(Object.create(null), run.scope);
      run.ownScope = true;
    }
    run.scope[name] = value;
  };
}

function writeName(name: string, names: Names, declares: boolean): Assign {
  const place = findName(names, name);
  if (!place) return writeFree(name);
  const {depth, index, constant} = place;
  // A declaration must still be able to give a constant its first value. Other writes fail only
  // when they are reached, not while compiling.
  if (constant && !declares) {
    return () => {
      throw failure(`"${name}" is constant`);
    };
  }
  if (depth === 0) {
    return (frame, value) => {
      frame.values[index] = value;
    };
  }
  return (frame, value) => {
    frameAt(frame, depth).values[index] = value;
  };
}

/** Compiles what stands left of "=", in a declaration, an assignment or a list of parameters. */
export function compileTarget(pattern: Pattern, names: Names, expression: CompileExpression, declares = false): Assign {
  // Passes "declares" down, so that constants inside nested patterns can also receive their first
  // value.
  const inner = (part: Pattern) => compileTarget(part, names, expression, declares);
  switch (pattern.type) {
    case 'Identifier':
      return writeName(pattern.name, names, declares);
    case 'MemberExpression': {
      const object = expression(pattern.object as Expression, names);
      const key = compileKey(pattern.property as Expression, pattern.computed, names, expression);
      return (frame, value) => writeMember(object(frame), key(frame), value);
    }
    case 'AssignmentPattern': {
      const assign = inner(pattern.left);
      const standard = expression(pattern.right, names);
      // Only undefined brings in the default, which is evaluated at that moment; null is assigned
      // as it is.
      return (frame, value) => assign(frame, value === undefined ? standard(frame) : value);
    }
    case 'ArrayPattern': {
      // Holes stay as null so that later parts keep their positions.
      const parts = pattern.elements.map((element) =>
        element
          ? {rest: element.type === 'RestElement', assign: inner(element.type === 'RestElement' ? element.argument : element)}
          : null,
      );
      return (frame, value) => {
        // Reads the iterable to its end, even for a short pattern, so an endless one would never
        // return. With "[a, , ...rest]" and 1, 2, 3, 4, a gets 1 and rest gets 3 and 4.
        const items = Array.from(value as Iterable<unknown>, guard);
        parts.forEach((part, index) => {
          part?.assign(frame, part.rest ? items.slice(index) : items[index]);
        });
      };
    }
    case 'ObjectPattern': {
      const parts = pattern.properties.map((member) =>
        member.type === 'RestElement'
          ? {assign: inner(member.argument)}
          : {key: compileKey(member.key, member.computed, names, expression), assign: inner(member.value)},
      );
      return (frame, value) => {
        if (value === undefined || value === null) throw failure(`Cannot take members of ${value}`);
        const taken = new Set<string>();
        for (const {key, assign} of parts) {
          if (key) {
            const name = key(frame);
            // Kept as text because copyMembers compares with names from Object.keys: a numeric key
            // 0 must match "0", or the rest would repeat that member.
            taken.add(String(name));
            assign(frame, readMember(value, name));
          } else {
            const rest = {};
            copyMembers(rest, value, taken);
            assign(frame, rest);
          }
        }
      };
    }
    default:
      throw new SyntaxError(`${pattern.type} is not supported here`);
  }
}

export function compileKey(
  node: Expression,
  computed: boolean,
  names: Names,
  expression: CompileExpression,
): (frame: Frame) => string | number {
  // A fixed key is worked out once, while compiling; a computed one is evaluated anew at each use.
  if (!computed) {
    const name = node.type === 'Identifier' ? node.name : toKey((node as {value?: unknown}).value);
    return () => name;
  }
  const key = expression(node, names);
  return (frame) => toKey(key(frame));
}
