export interface StepRules {
  /** What a press adds or takes away, 1 unless told. */
  step?: number | string;
  /** The lowest count that minus keeps, 1 unless told. */
  minValue?: number | string;
  /** Plus works while the count is below it, 1000 unless told. */
  maxValue?: number | string;
  /** Whether minus may go to 0, true unless told. */
  canDelete?: boolean;
}

/** The count after a press of minus; nothing when the press changes nothing. */
export function stepDown(count: number | undefined, {step = 1, minValue = 1, canDelete = true}: StepRules): number | undefined {
  const lowest = Number(minValue);
  if (Number(count) > lowest) {
    const next = Number(count) - Number(step);
    return next === 0 && canDelete ? 0 : Math.max(next, lowest);
  }
  return canDelete && count === minValue ? 0 : undefined;
}

/** The last step may pass `maxValue`: a capped one would break a pack. */
export function stepUp(count: number | undefined, {step = 1, maxValue = 1000}: StepRules): number | undefined {
  return Number(count) < Number(maxValue) ? Number(count) + Number(step) : undefined;
}
