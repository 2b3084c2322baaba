/** Code from the app's own configuration and trusted hosts. It runs like the app's own: check where it comes from. */

const compileFunction = (names: string[], body: string): ((...values: unknown[]) => unknown) =>
  new Function(...names, body) as never;

/** Throws when the source does not compile. Made of a plain function, since not every engine compiles an async one. */
export function compileAsync(source: string, names: string[]): (...values: unknown[]) => Promise<unknown> {
  const run = compileFunction(names, `return (async () => {\n${source}\n})();`);
  return async (...values) => run(...values);
}

export function runModule(source: string, given: {require(name: string): unknown; exports: object}): void {
  compileFunction(['require', 'exports'], source)(given.require, given.exports);
}
