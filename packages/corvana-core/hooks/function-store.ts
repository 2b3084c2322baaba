/** A function, or its source text as it arrives in a plugin's settings. */
// biome-ignore lint/suspicious/noExplicitAny: the caller and the stored function agree on the arguments
export type StoredFunction = ((...args: any[]) => unknown) | string;

const functions: Record<string, StoredFunction> = Object.create(null);

/** Functions that packages leave under a name for triggers to find at each run. */
export const functionStore = {
  addFunction(name: string, fn: StoredFunction): void {
    functions[name] = fn;
  },
  getFunction(name: string): StoredFunction | undefined {
    return functions[name];
  },
  removeFunction(name: string): void {
    delete functions[name];
  },
  listFunctions(): Record<string, StoredFunction> {
    return functions;
  },
};
