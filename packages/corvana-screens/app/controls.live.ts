/** Nobody may steer the live app from outside. */
export function offerControls(): void {}
