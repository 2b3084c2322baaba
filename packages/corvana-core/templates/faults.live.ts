export function tellUnknownBlock(): void {}
export function tellUnknownName(): void {}
