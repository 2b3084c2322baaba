/*
 * Ties the price slider to the filter store: the ends come from the filter's values, the markers
 * from the shopper's selection, and a new range goes to the caller's `selectFilter`.
 */
import {priceBoundsOf} from '#/commerce/filters/price-bounds';
import {useSelectedFilterItem} from '#/commerce/filters/store';
import type {PriceRangeSelection, ProductFilter} from '#/commerce/types';
import {PriceSlider, type PriceSliderStyles} from '../../corvana-ui/filters/price-slider';

interface FilterPriceRangeProps extends PriceSliderStyles {
  item: Pick<ProductFilter, 'values'>;
  filterKey: string;
  selectFilter(filterKey: string, valueId: string, range: PriceRangeSelection): void;
  sliderLength?: number;
}

/** A price range for the filter sheet of a theme. It must stand under a filter store. */
export function FilterPriceRange({item, filterKey, selectFilter, pressedMarkerStyle, ...looks}: FilterPriceRangeProps) {
  // A price range has a single selection, so the filter's key also serves as the id of its value.
  const selected = useSelectedFilterItem({filterKey, filterValueId: filterKey}) as PriceRangeSelection | undefined;
  const {min, max, availableMin, availableMax} = priceBoundsOf(item);
  // A single price, say 10 to 10, leaves nothing to choose.
  if (min >= max) return null;
  // Without a selection `Number(undefined)` is NaN, so the markers fall back to `min` and `max`.
  return (
    <PriceSlider
      {...looks}
      ends={[availableMin || min, availableMax || max]}
      values={[Number(selected?.min) || min, Number(selected?.max) || max]}
      labelColor="#000000"
      pressedMarkerStyle={[{backgroundColor: '#6B7280'}, pressedMarkerStyle]}
      onSelect={(range) => selectFilter(filterKey, filterKey, range)}
    />
  );
}
