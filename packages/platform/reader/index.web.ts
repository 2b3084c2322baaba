export function readOut(_words: string): void {}

/** Browsers do not tell. */
export const useScreenReader = (): boolean => false;
