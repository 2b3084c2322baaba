export function screenFaults(drawn: unknown): string[];
