/** Phones have all of the app at hand. */
export function fetchLaterFiles(): void {}
