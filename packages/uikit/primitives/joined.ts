/** The parts that are there, as one line. */
export const joined = (parts: unknown[], separator: string) => parts.filter(Boolean).join(separator);
