/*
 * Turns parsed statements into closures, so that a template is compiled once and can then run with
 * many frames. compileStatement picks a step for each node and compileBody strings the steps
 * together. Compiling and running must keep in step: where openNames opens a level of names, the
 * closure opens a frame at the same place, or names would point into the wrong values. Names are
 * declared before the code that uses them is compiled. A step answers undefined to let the next
 * one run, or an ending that travels outwards until a loop, switch, label or function takes it.
 */
import type {
  BlockStatement,
  Expression,
  ForInStatement,
  ForOfStatement,
  Pattern,
  Statement,
  SwitchStatement,
  TryStatement,
} from 'acorn';
import {compileExpression} from './expressions';
import {guard} from './members';
import {type AnyFunction, type Code, declare, type Frame, type Names, openNames} from './names';
import {type Assign, compileTarget, declarePattern} from './patterns';

/** How a statement ended when the next one is not to run. */
interface Ending {
  kind: 'break' | 'continue' | 'return';
  /**
   * Without a label, a `break` or `continue` is for the nearest loop, or for a `break` also the
   * nearest switch.
   */
  label?: string;
  value?: unknown;
}
type Step = (frame: Frame) => Ending | undefined;

/**
 * `run` is handed on as the same object, so all frames of one evaluation share its state.
 */
const openFrame = (outer: Frame): Frame => ({values: [], outer, run: outer.run});

// ---- Declarations --------------------------------------------------------------------------------------------------

/** Declares the `var`s of a function, which stand in its inner blocks too. */
function declareVars(node: Statement | null | undefined, names: Names): void {
  // Goes down through nested statements but not into functions, whose `var`s are their own. A
  // missing `else`, `catch` or `finally` comes in as null or undefined and matches no case.
  switch (node?.type) {
    case 'VariableDeclaration':
      if (node.kind === 'var') for (const {id} of node.declarations) declarePattern(id, names);
      break;
    case 'BlockStatement':
      for (const part of node.body) declareVars(part, names);
      break;
    case 'IfStatement':
      declareVars(node.consequent, names);
      declareVars(node.alternate, names);
      break;
    case 'ForStatement':
      if (node.init?.type === 'VariableDeclaration') declareVars(node.init, names);
      declareVars(node.body, names);
      break;
    case 'ForInStatement':
    case 'ForOfStatement':
      if (node.left.type === 'VariableDeclaration') declareVars(node.left, names);
      declareVars(node.body, names);
      break;
    case 'WhileStatement':
    case 'DoWhileStatement':
    case 'LabeledStatement':
      declareVars(node.body, names);
      break;
    case 'TryStatement':
      declareVars(node.block, names);
      // Only the body of the `catch`; its parameter belongs to the frame that compileTry opens.
      declareVars(node.handler?.body, names);
      declareVars(node.finalizer, names);
      break;
    case 'SwitchStatement':
      for (const {consequent} of node.cases) for (const part of consequent) declareVars(part, names);
      break;
  }
}

/**
 * Tells whether a block needs a frame of its own. A `var` does not count, as declareVars has put
 * it in the function's frame.
 */
const declaresInBlock = (node: Statement) =>
  node.type === 'FunctionDeclaration' || (node.type === 'VariableDeclaration' && node.kind !== 'var');

/** Declares what belongs to one block; its functions can be called before their line is reached. */
function declareBlock(body: Statement[], names: Names): void {
  // Looks at direct statements only, since each inner block declares its own when it is compiled.
  for (const node of body) {
    if (node.type === 'FunctionDeclaration') declare(names, node.id.name);
    else if (node.type === 'VariableDeclaration' && node.kind !== 'var') {
      for (const {id} of node.declarations) declarePattern(id, names, node.kind === 'const');
    }
  }
}

// ---- Statements ----------------------------------------------------------------------------------------------------

/** Runs statements in a frame that is already open. */
export function compileBody(body: Statement[], names: Names): Step {
  // Function declarations are kept apart from the steps, so that all of them are assigned before
  // the first step runs.
  const functions: {assign: Assign; make: Code}[] = [];
  const steps: Step[] = [];
  for (const node of body) {
    if (node.type === 'FunctionDeclaration') {
      // The closing `true` marks a target that is being declared; compileEach passes false when a
      // loop writes to an existing one.
      functions.push({assign: compileTarget(node.id, names, compileExpression, true), make: names.compileFunction(node, names)});
    } else steps.push(compileStatement(node, names));
  }
  return (frame) => {
    // Made anew on each run, so that a function closes over the frame of this run and not of an
    // earlier one.
    for (const {assign, make} of functions) assign(frame, make(frame));
    for (const step of steps) {
      const ending = step(frame);
      if (ending) return ending;
    }
    return undefined;
  };
}

function compileBlock({body}: BlockStatement, names: Names): Step {
  // Without names of its own the block runs in the surrounding frame. This test decides for names
  // and frame alike, so the two cannot drift apart.
  if (!body.some(declaresInBlock)) return compileBody(body, names);
  const own = openNames(names.compileFunction, names);
  declareBlock(body, own);
  const run = compileBody(body, own);
  return (frame) => run(openFrame(frame));
}

function compileStatement(node: Statement, names: Names, label?: string): Step {
  switch (node.type) {
    case 'EmptyStatement':
    case 'DebuggerStatement':
      return () => undefined;
    case 'ExpressionStatement': {
      const expression = compileExpression(node.expression, names);
      // The value is dropped on purpose: handed back, it would be taken for an ending and stop the
      // statements after it.
      return (frame) => {
        expression(frame);
        return undefined;
      };
    }
    case 'BlockStatement':
      return compileBlock(node, names);
    case 'VariableDeclaration': {
      const parts = node.declarations.flatMap(({id, init}) => {
        // A `var x;` does nothing when it is reached, so x keeps what it had, for example from the
        // last turn of a loop. A `let x;` is set to undefined each time.
        if (!init && node.kind === 'var') return [];
        const value = init ? compileExpression(init, names) : () => undefined;
        return {assign: compileTarget(id, names, compileExpression, true), value};
      });
      return (frame) => {
        // Each value is worked out just before it is assigned, so in `let a = 1, b = a + 1` the
        // second part finds a as 1 and b becomes 2.
        for (const {assign, value} of parts) assign(frame, value(frame));
        return undefined;
      };
    }
    case 'IfStatement': {
      const test = compileExpression(node.test, names);
      const yes = compileStatement(node.consequent, names);
      const no = node.alternate && compileStatement(node.alternate, names);
      return (frame) => (test(frame) ? yes(frame) : no?.(frame));
    }
    case 'ReturnStatement': {
      const value = node.argument ? compileExpression(node.argument, names) : () => undefined;
      // A bare `return` gives an ending too, with an undefined value; without it the following
      // statements would run.
      return (frame) => ({kind: 'return', value: value(frame)});
    }
    case 'ThrowStatement': {
      const value = compileExpression(node.argument, names);
      return (frame) => {
        throw value(frame);
      };
    }
    case 'BreakStatement':
    case 'ContinueStatement': {
      // One object serves all runs of this statement, so whoever receives an ending must not
      // change it.
      const ending: Ending = {kind: node.type === 'BreakStatement' ? 'break' : 'continue', label: node.label?.name};
      return () => ending;
    }
    case 'LabeledStatement': {
      const {name} = node.label;
      // The name goes along so that a loop can tell a `continue` with its own label from one meant
      // for a loop further out.
      const body = compileStatement(node.body, names, name);
      return (frame) => {
        const ending = body(frame);
        // Needed for labelled blocks, as in `a: { break a; }`; a labelled loop has already taken
        // its own `break` in afterBody.
        return ending?.kind === 'break' && ending.label === name ? undefined : ending;
      };
    }
    case 'ForStatement':
    case 'WhileStatement':
    case 'DoWhileStatement':
      return compileLoop(node, names, label);
    case 'ForOfStatement':
    case 'ForInStatement':
      return compileEach(node, names, label);
    case 'SwitchStatement':
      return compileSwitch(node, names);
    case 'TryStatement':
      return compileTry(node, names);
    default:
      // Thrown while compiling, so an unsupported statement fails the template even where it would
      // not be reached.
      throw new SyntaxError(`${node.type} is not supported`);
  }
}

// ---- Loops ---------------------------------------------------------------------------------------------------------

/** What a loop does after its body: go on (nothing), or end with this. */
function afterBody(ending: Ending | undefined, label: string | undefined): {result: Ending | undefined} | undefined {
  // The result is wrapped because undefined already means "go on". A plain `break` gives {result:
  // undefined}, so the loop stops and the code after it runs; a `return` or a `break` with a
  // foreign label gives {result: ending}, which stops the loop and is passed outwards.
  if (!ending) return undefined;
  const own = !ending.label || ending.label === label;
  if (own && ending.kind === 'continue') return undefined;
  return {result: own && ending.kind === 'break' ? undefined : ending};
}

type Loop = Extract<Statement, {type: 'ForStatement' | 'WhileStatement' | 'DoWhileStatement'}>;

function compileLoop(node: Loop, names: Names, label?: string): Step {
  const init = node.type === 'ForStatement' ? node.init : undefined;
  // Only `let` and `const` need a frame for the loop; a `var` in the head lives in that of the
  // function.
  const declares = init?.type === 'VariableDeclaration' && init.kind !== 'var';
  const own = declares ? openNames(names.compileFunction, names) : names;
  if (declares) declareBlock([init], own);

  const start =
    init?.type === 'VariableDeclaration' ? compileStatement(init, own) : init ? compileExpression(init, own) : undefined;
  const test = node.test ? compileExpression(node.test, own) : () => true;
  const next = node.type === 'ForStatement' && node.update ? compileExpression(node.update, own) : undefined;
  const body = compileStatement(node.body, own);
  const bodyFirst = node.type === 'DoWhileStatement';

  return (outer) => {
    let frame = declares ? openFrame(outer) : outer;
    start?.(frame);
    // `first` lets a do-while loop enter its body once before the test is asked; for the other
    // loops it is false from the start.
    for (let first = bodyFirst; first || test(frame); first = false) {
      const end = afterBody(body(frame), label);
      if (end) return end.result;
      // Functions made in the body keep the values of their own turn.
      if (declares) frame = {...frame, values: frame.values.slice()};
      // The update comes after the copy, so it changes the new turn only. With `let i = 0` and
      // `i++`, a function made in the first turn still reads 0 while the loop goes on with 1.
      next?.(frame);
    }
    return undefined;
  };
}

function compileEach(node: ForOfStatement | ForInStatement, names: Names, label?: string): Step {
  const {left} = node;
  if (node.type === 'ForOfStatement' && node.await) throw new SyntaxError('"await" is not supported');
  const declares = left.type === 'VariableDeclaration' && left.kind !== 'var';
  const own = declares ? openNames(names.compileFunction, names) : names;
  if (declares) declareBlock([left], own);
  const target: Pattern = left.type === 'VariableDeclaration' ? left.declarations[0]!.id : left;
  const assign = compileTarget(target, own, compileExpression, left.type === 'VariableDeclaration');
  // Compiled with the outer names because it is evaluated in the outer frame, before the loop
  // variable has one.
  const values = compileExpression(node.right, names);
  const body = compileStatement(node.body, own);
  const isOf = node.type === 'ForOfStatement';

  return (outer) => {
    const given = values(outer);
    for (const value of isOf ? (given as Iterable<unknown>) : memberNames(given)) {
      // A new frame for each value, so functions made in the body keep the item of their turn.
      const frame = declares ? openFrame(outer) : outer;
      assign(frame, guard(value));
      const end = afterBody(body(frame), label);
      if (end) return end.result;
    }
    return undefined;
  };
}

function memberNames(value: unknown): string[] {
  // Collected before the first turn, so members that the body adds or removes do not alter the
  // round. Null and undefined give no names, and enumerable inherited names are included.
  const names: string[] = [];
  for (const name in value as object) names.push(name);
  return names;
}

// ---- Choices and failures ------------------------------------------------------------------------------------------

function compileSwitch(node: SwitchStatement, names: Names): Step {
  // All cases share one level of names and one frame, so a `let` in one case is known in those
  // after it.
  const own = openNames(names.compileFunction, names);
  declareBlock(
    node.cases.flatMap(({consequent}) => consequent),
    own,
  );
  const value = compileExpression(node.discriminant, names);
  const cases = node.cases.map(({test, consequent}) => ({
    test: test && compileExpression(test, own),
    body: compileBody(consequent, own),
  }));
  return (outer) => {
    const wanted = value(outer);
    const frame = openFrame(outer);
    // Tests are evaluated in order only until one matches strictly, so later ones have no effect.
    // With 2 wanted and the cases 1, 2 and default, index becomes 1.
    let index = cases.findIndex(({test}) => test && test(frame) === wanted);
    // The default may stand anywhere, as it is looked for only after all tests have failed. If
    // there is none, index stays -1 and no body runs.
    if (index < 0) index = cases.findIndex(({test}) => !test);
    for (; index >= 0 && index < cases.length; index++) {
      const ending = cases[index]!.body(frame);
      // Without an ending the next case runs as well. Only a `break` without a label stops here;
      // `continue`, `return` and labelled breaks belong to what surrounds the switch.
      if (ending) return ending.kind === 'break' && !ending.label ? undefined : ending;
    }
    return undefined;
  };
}

function compileTry({block, handler, finalizer}: TryStatement, names: Names): Step {
  const body = compileBlock(block, names);
  const last = finalizer && compileBlock(finalizer, names);
  const own = openNames(names.compileFunction, names);
  if (handler?.param) declarePattern(handler.param, own);
  const assign = handler?.param && compileTarget(handler.param, own, compileExpression, true);
  const answer = handler && compileBlock(handler.body, own);
  const guarded: Step = answer
    ? (frame) => {
        try {
          return body(frame);
        } catch (error) {
          // Opened even for a `catch` without a parameter, since its body was compiled one level
          // further in.
          const inner = openFrame(frame);
          assign?.(inner, guard(error));
          return answer(inner);
        }
      }
    : body;
  if (!last) return guarded;
  return (frame) => {
    let ending: Ending | undefined;
    let instead: Ending | undefined;
    try {
      ending = guarded(frame);
    } finally {
      // Runs after the body and the handler, also when one of them throws; the error then goes on
      // and the last line is not reached.
      instead = last(frame);
    }
    // When nothing was thrown, an ending from `finally` wins: `try { return 1 } finally { return 2
    // }` gives 2.
    return instead ?? ending;
  };
}

// ---- Functions -----------------------------------------------------------------------------------------------------

/** Compiles a function of the template; what it gives is a function like any other, for list methods to call. */
export function compileFunction(node: AnyFunction, outer: Names): Code {
  if (node.async || node.generator) throw new SyntaxError('Only plain functions are supported');
  const isArrow = node.type === 'ArrowFunctionExpression';
  const names = openNames(compileFunction, outer);
  // An arrow declares neither `this` nor `arguments`, so both names are looked up in what
  // surrounds it.
  const self = isArrow ? -1 : declare(names, 'this');
  const all = isArrow ? -1 : declare(names, 'arguments');
  // Lets a named function expression call itself; the name of a declaration is already declared by
  // its block.
  const own = node.type === 'FunctionExpression' && node.id ? declare(names, node.id.name) : -1;
  for (const parameter of node.params) declarePattern(parameter, names);
  const parameters = node.params.map((parameter) => ({
    rest: parameter.type === 'RestElement',
    assign: compileTarget(parameter.type === 'RestElement' ? parameter.argument : parameter, names, compileExpression, true),
  }));
  const body = compileFunctionBody(node.body, names);
  // Most functions are those that list methods call with an item.
  if (isArrow && node.params.length === 1 && node.params[0]!.type === 'Identifier') {
    // Skips the argument list and writes the item straight into the first slot. That holds only
    // while such an arrow declares nothing before its parameter.
    return (frame) => (item: unknown) => body({values: [guard(item)], outer: frame, run: frame.run});
  }

  return (frame) => {
    function run(fn: unknown, receiver: unknown, args: unknown[]) {
      const inner = openFrame(frame);
      if (!isArrow) {
        inner.values[self] = receiver === globalThis ? undefined : guard(receiver);
        // A plain array of all arguments, so assigning to a parameter does not change it.
        inner.values[all] = args.map(guard);
        if (own >= 0) inner.values[own] = fn;
      }
      for (let index = 0; index < parameters.length; index++) {
        const {rest, assign} = parameters[index]!;
        // A rest parameter at index 1 called with 1, 2, 3 receives [2, 3]; an argument that was
        // not given is undefined.
        assign(inner, rest ? args.slice(index).map(guard) : guard(args[index]));
      }
      return body(inner);
    }
    if (isArrow) return (...args: unknown[]) => run(undefined, undefined, args);
    // Needs to be a `function` to receive `this`, and has a name so that it can hand itself to
    // run.
    return function called(this: unknown, ...args: unknown[]) {
      return run(called, this, args);
    };
  };
}

function compileFunctionBody(body: BlockStatement | Expression, names: Names): Code {
  if (body.type !== 'BlockStatement') return compileExpression(body, names);
  declareVars(body, names);
  declareBlock(body.body, names);
  const run = compileBody(body.body, names);
  // A body that ends without a `return` gives undefined.
  return (frame) => run(frame)?.value;
}

/** Compiles the statements of a whole template; answers what a `return` among them gave. */
export function compileProgram(body: Statement[]): (frame: Frame) => Ending | undefined {
  // The outermost level: the caller must provide the frame for it, with a list of values that this
  // run may write to.
  const names = openNames(compileFunction);
  for (const node of body) declareVars(node, names);
  declareBlock(body, names);
  return compileBody(body, names);
}
