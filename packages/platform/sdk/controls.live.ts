/**
 * Takes the same calls as `controls.ts` and puts nothing on the global object.
 */
export function offerControls(_port: string, _controls: object): void {}

export function withdrawControls(_port: string): void {}
