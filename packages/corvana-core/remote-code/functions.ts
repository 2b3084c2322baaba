/** Code that arrives after the app was built: server actions, transforms, and functions on the app's triggers. */
import {compileAsync} from '#/platform/script';
import {functionStore, type StoredFunction} from '../hooks/function-store';
import {addFilter, applyFilters} from '../hooks/hooks';
import type {ActionHandler} from '../types';

export type Transform = (data: unknown, deps: unknown) => Promise<unknown>;

function compiled(code: unknown, names: string[]) {
  if (typeof code !== 'string') return undefined;
  try {
    return compileAsync(code, names);
  } catch {
    // One faulty entry must not keep the others from working; the caller leaves it out.
    return undefined;
  }
}

export function generateActionFunctions(actions: Record<string, {code: string}>): Record<string, ActionHandler> {
  const handlers: Record<string, ActionHandler> = {};
  for (const [name, entry] of Object.entries(actions)) {
    const handler = compiled(entry?.code, ['action', 'deps']);
    if (handler) handlers[name] = handler;
  }
  return handlers;
}

export function generateTransformFunction(code: string): Transform | undefined {
  return compiled(code, ['data', 'deps']);
}

async function functionRunner({args, functionDefinition}: {args: unknown[]; functionDefinition: StoredFunction}) {
  try {
    const run =
      typeof functionDefinition === 'string' ? compileAsync(functionDefinition, ['input', 'dependencies']) : functionDefinition;
    return await run(...args);
  } catch (error) {
    console.error('functionRunner error', error);
    throw error;
  }
}

interface NamedFunction {
  functionName?: string;
  fn?: StoredFunction;
}

async function runFunctionWithArgs({functionName, args, fn}: NamedFunction & {args: unknown[]}): Promise<unknown> {
  const functionDefinition = fn ?? (functionName ? functionStore.getFunction(functionName) : undefined);
  if (!functionDefinition) throw new Error(`Function ${functionName} not found`);
  return functionRunner({args, functionDefinition});
}

/**
 * Triggers are points at which plugins and the theme change a value in turn, such as the cart before it is sent. Each
 * function gets the answer of the one before; one that fails is passed over.
 */
export const corvanaFunctions = {
  /** The function may be put into the function store later: it is looked up at each run. */
  registerCorvanaFn({trigger, functionName, namespace, fn}: NamedFunction & {trigger: string; namespace?: string}): void {
    addFilter(trigger, `${trigger}-${functionName || namespace}`, async (before: unknown, context: unknown) => {
      const value = await before;
      try {
        return await runFunctionWithArgs({functionName, fn, args: [value, context]});
      } catch (error) {
        console.error(error, 'fn-errorrrr');
        return value;
      }
    });
  },
  async runCorvanaFunction<Value>(trigger: string, value: Value, context?: unknown): Promise<Value> {
    return applyFilters<Value | Promise<Value>>(trigger, value, context);
  },
  runFunctionWithArgs,
  functionRunner,
};
