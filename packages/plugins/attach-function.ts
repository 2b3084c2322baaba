import {functionStore, type StoredFunction} from '#/corvana-core/hooks/function-store';
import {corvanaFunctions} from '#/corvana-core/remote-code/functions';

/** Stores a function under its name, and has it run on the trigger after those that were attached before. */
export function attachFunction(trigger: string, functionName: string, fn: StoredFunction): void {
  functionStore.addFunction(functionName, fn);
  corvanaFunctions.registerCorvanaFn({trigger, functionName});
}
