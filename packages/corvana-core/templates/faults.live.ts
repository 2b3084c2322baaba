/**
 * Does nothing, whatever it is given, so faults go unreported.
 */
export function tellUnknownBlock(..._: unknown[]): void {}
export function tellUnknownName(..._: unknown[]): void {}
