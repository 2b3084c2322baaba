import type {ProductFilter} from '../types';

export interface PriceRangeBounds {
  min: number;
  max: number;
  availableMin?: number;
  availableMax?: number;
}

const ANY_PRICE = {min: 0, max: 10000};

function pricesOf(input = ''): {min: number; max: number} {
  try {
    const {min = ANY_PRICE.min, max = ANY_PRICE.max} = JSON.parse(input).price;
    return {min: Number(min), max: Number(max)};
  } catch {
    return ANY_PRICE;
  }
}

/** The lowest and highest price of a list, which the first value of its price filter tells. */
export function priceBoundsOf(filter: Pick<ProductFilter, 'values'> | undefined): PriceRangeBounds {
  const {input, availableMin, availableMax} = filter?.values?.[0] ?? {};
  return {...pricesOf(input), availableMin, availableMax};
}
