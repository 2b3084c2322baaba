/** Phones have all scripts at hand. */
export function fetchStalledAgain(): void {}
