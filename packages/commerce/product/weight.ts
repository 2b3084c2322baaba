const GRAMS_IN: Record<string, number> = {GRAMS: 1, KILOGRAMS: 1000, OUNCES: 28.349523125, POUNDS: 453.59237};

/** 0 for a variant without a weight. A weight without a unit is in grams. */
export function weightInGrams(variant: {[field: string]: unknown} | null | undefined): number {
  const {weight, weightUnit} = variant ?? {};
  return typeof weight === 'number' ? weight * (GRAMS_IN[String(weightUnit)] ?? 1) : 0;
}
