/** What the answers of templates' helpers depend on beside their arguments, such as the form in which the shop writes prices. */
export interface HelperState {
  getState(): {value: unknown};
  subscribe(listener: () => void): () => void;
}

const states = new Map<string, HelperState>();

/** Blocks whose templates name one of the helpers are drawn again when the value changes. */
export function followForHelpers(helpers: string[], state: HelperState): void {
  for (const helper of helpers) states.set(helper, state);
}

export function statesBehind(texts: string[]): HelperState[] {
  const named = [...states].filter(([helper]) => texts.some((text) => text.includes(helper)));
  return [...new Set(named.map(([, state]) => state))];
}
