export function isKeptFromReaders(props: object): boolean;
export function readerFaults(drawn: unknown): string[];
