import {type Expression, type Options, parse, parseExpressionAt, type Statement} from 'acorn';
import {compileDataPath, compileExpression} from './expressions';
import {type Code, type Frame, openNames, type Scope} from './names';
import {escapeHtml, outputOf, toText} from './outputs';
import {compileFunction, compileProgram} from './statements';

/** Evaluates a template; throws where its code fails. `escapes` is for "<%=" outputs. */
export type Template = (scope: Scope, escapes?: boolean) => unknown;

const options: Options = {ecmaVersion: 2022, allowReturnOutsideFunction: true};

interface Part {
  kind: 'text' | 'print' | 'escape' | 'statements';
  text: string;
}

export function hasMarks(text: string): boolean {
  return text.includes('{{') || text.includes('<%');
}

/** Cuts a text at its marks; "{{" is another way to write "<%-", and "}}" to write "%>". */
function cut(text: string): Part[] {
  const parts: Part[] = [];
  const opening = /\{\{|<%[-=]?/g;
  let end = 0;
  for (let mark = opening.exec(text); mark; mark = opening.exec(text)) {
    if (mark.index > end) parts.push({kind: 'text', text: text.slice(end, mark.index)});
    const closing = /\}\}|%>/g;
    closing.lastIndex = opening.lastIndex;
    const close = closing.exec(text);
    if (!close) throw new SyntaxError(`"${mark[0]}" is not closed`);
    const kind = mark[0] === '<%' ? 'statements' : mark[0] === '<%=' ? 'escape' : 'print';
    parts.push({kind, text: text.slice(opening.lastIndex, close.index)});
    end = closing.lastIndex;
    opening.lastIndex = end;
  }
  if (end < text.length) parts.push({kind: 'text', text: text.slice(end)});
  return parts;
}

function parseOutput(source: string): Expression {
  const node = parseExpressionAt(source, 0, options);
  // What follows the expression may be a comment or a semicolon, but no more code.
  const {end} = source.includes('(') ? parseExpressionAt(source, 0, {...options, preserveParens: true}) : node;
  const rest = parse(source.slice(end), options).body;
  if (rest.some(({type}) => type !== 'EmptyStatement')) throw new SyntaxError('An output holds one expression');
  return node;
}

const compileOutput = (node: Expression): Code => compileExpression(node, openNames(compileFunction));

/** Shared by all outputs: an expression declares no names of its own. */
const NONE: unknown[] = [];

const openFrame = (scope: Scope, escapes: boolean, values = NONE, outputs = NONE): Frame => ({
  values,
  outer: undefined,
  run: {scope, ownScope: false, escapes, outputs, echoed: false},
});

/** A text with outputs but without statements. */
function compileText(parts: Part[]): Template {
  const pieces = parts.map(({kind, text}) =>
    kind === 'text' ? text : {code: compileOutput(parseOutput(text)), escapes: kind === 'escape'},
  );
  return (scope, escapes = true) => {
    const frame = openFrame(scope, escapes);
    let text = '';
    for (const piece of pieces) {
      if (typeof piece === 'string') text += piece;
      else text += piece.escapes && escapes ? escapeHtml(piece.code(frame)) : toText(piece.code(frame));
    }
    return text;
  };
}

function sourceOf({kind, text}: Part): string {
  if (kind === 'text') return `__print__(${JSON.stringify(text)});\n`;
  if (kind === 'statements') return `${/^\s*[([`+\-/]/.test(text) && !/^\s*\/[/*]/.test(text) ? ';' : ''}${text}\n`;
  return `__${kind}__((${text.replace(/[;\s]+$/, '')}\n));\n`;
}

function compile(text: string): Template {
  const parts = cut(text);
  const [first] = parts;
  if (parts.length === 1 && first?.kind === 'print') {
    const node = parseOutput(first.text);
    const code = compileOutput(node);
    return compileDataPath(node) ?? ((scope, escapes = true) => code(openFrame(scope, escapes)));
  }
  if (parts.every(({kind}) => kind !== 'statements')) return compileText(parts);
  const program = compileProgram(parse(parts.map(sourceOf).join(''), options).body as Statement[]);
  return (scope, escapes = true) => {
    const frame = openFrame(scope, escapes, [], []);
    const returned = program(frame)?.value;
    return returned === undefined ? outputOf(frame.run) : returned;
  };
}

/** Page definitions hold some thousand texts at most; whatever comes beyond was made at run time. */
const KEPT_TEMPLATES = 5000;
const kept = new Map<string, Template>();

/** Compiles a template once; nothing for a text without marks. One that cannot be compiled throws each time. */
export function compileTemplate(text: string): Template | undefined {
  let template = kept.get(text);
  if (!template && hasMarks(text)) {
    try {
      template = compile(text);
    } catch (error) {
      template = () => {
        throw error;
      };
    }
    if (kept.size >= KEPT_TEMPLATES) kept.clear();
    kept.set(text, template);
  }
  return template;
}
