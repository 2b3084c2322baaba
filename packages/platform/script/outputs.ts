import type {Run} from './names';

const escapes: Record<string, string> = {'&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;'};

/** In a longer text an absent value prints nothing. */
export function toText(value: unknown): string {
  return value === undefined || value === null ? '' : String(value);
}

export function escapeHtml(value: unknown): string {
  return toText(value).replace(/[&<>"']/g, (mark) => escapes[mark]!);
}

/** What statements call to output; the names with underscores stand for the texts and marks between them. */
export const outputFunctions: Record<string, (run: Run, values: unknown[]) => void> = {
  echo(run, values) {
    run.outputs.push(...values);
    run.echoed = true;
  },
  __print__(run, [value]) {
    run.outputs.push(value);
    run.echoed = false;
  },
  __escape__(run, [value]) {
    run.outputs.push(run.escapes ? escapeHtml(value) : value);
    run.echoed = false;
  },
};

/** A single value that was echoed is the result itself. */
export function outputOf({outputs, echoed}: Run): unknown {
  return outputs.length === 1 && echoed ? outputs[0] : outputs.map(toText).join('');
}
