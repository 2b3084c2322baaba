/*
 * Draws the controls for the product filters and writes each change straight to the filter store.
 * `FilterBlock` makes the sections, `RenderFilterItem` picks a control by the filter's type, and
 * the control reads and writes the choice under the filter's id. The controls keep no copy of the
 * choice, so clearing the store also resets what they show.
 */
import {asList} from '#/corvana-core/templates/values';
import {numberOf} from '#/corvana-screens/core-blocks/attributes';
import {PriceSlider} from '#/corvana-ui/filters/price-slider';
import {useWindowSize} from '#/platform/device';
import {StyleSheet, View} from '#/platform/views';
import {color} from '../../../corvana-ui/theme/tokens';
import {CheckBox} from '../../inputs/check-box';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {useCvThemeState} from '../../theme/theme-provider';
import {Accordion} from '../../widgets/accordion';
import {
  inputsIn,
  type ListChoice,
  type PriceChoice,
  type ProductFilter,
  type ProductFilterValue,
  useFilterStore,
} from './filter-store';

/** One folded section for each filter. */
export function FilterBlock({avilableFilters}: {avilableFilters: ProductFilter[]}) {
  return avilableFilters.map((filter, place) => (
    <Accordion key={place} attributes={{title: filter.label, filter: true, data: <RenderFilterItem filterConfig={filter} />}} />
  ));
}

function RenderFilterItem({filterConfig}: {filterConfig: ProductFilter}) {
  // A filter of any other type keeps its titled section, with nothing inside.
  if (filterConfig.type === 'PRICE_RANGE') return <MultiSliders attributes={filterConfig} />;
  return filterConfig.type === 'LIST' ? <CheckList attributes={filterConfig} /> : null;
}

/**
 * Reads the range from the JSON of the filter's first value: '{"price":{"min":5,"max":80}}' gives
 * 5 and 80. If the text is missing or is no JSON, `inputsIn` returns an empty list and the range
 * is 0 to 1500. The type allows null because the text 'null' is valid JSON.
 */
function boundsOf({values}: ProductFilter): [number, number] {
  const [input] = inputsIn(asList<ProductFilterValue>(values)[0]?.input) as ({price?: PriceChoice} | null)[];
  return [numberOf(input?.price?.min) ?? 0, numberOf(input?.price?.max) ?? 1500];
}

function MultiSliders({attributes: filter}: {attributes: ProductFilter}) {
  // The store holds both kinds of choice under one type. The cast relies on `RenderFilterItem`
  // having checked the filter's type.
  const choice = useFilterStore((state) => state.appliedFilters[filter.id] as PriceChoice | undefined);
  const setAppliedFilter = useFilterStore((state) => state.setAppliedFilter);
  const {primary} = useCvThemeState().color;
  const {width} = useWindowSize();
  const [least, most] = boundsOf(filter);
  // An end that is unset, or 0, falls back to the bound of the range. A selection stores both
  // ends, so after one the filter counts as applied even when the markers stand at the bounds.
  return (
    <View style={arrange.padded}>
      <PriceSlider
        labelsAbove
        ends={[least, most]}
        values={[choice?.min || least, choice?.max || most]}
        sliderLength={width - 100}
        color={primary}
        labelColor={color.dark}
        trackStyle={styles.track}
        selectedStyle={styles.track}
        markerStyle={styles.marker}
        pressedMarkerStyle={styles.pressed}
        onSelect={({min, max}) => setAppliedFilter(filter.id, {min, max})}
      />
      <View style={arrange.spread}>
        <CorvanaText>{least}</CorvanaText>
        <CorvanaText>{most}</CorvanaText>
      </View>
    </View>
  );
}

function CheckList({attributes: filter}: {attributes: ProductFilter}) {
  const choice = useFilterStore((state) => state.appliedFilters[filter.id] as ListChoice | undefined);
  const setAppliedFilter = useFilterStore((state) => state.setAppliedFilter);
  // The change names just the one value, and the store lays it over the others: ticking 'red' and
  // then 'blue' keeps both. Unticking writes a false state and a null value, which
  // `converToShopifyParams` skips.
  return asList<ProductFilterValue>(filter.values).map(({id, label, input}) => (
    <CheckBox
      key={id}
      label={label}
      value={choice?.[id]?.state}
      onValueChange={(state) => setAppliedFilter(filter.id, {[id]: {state, value: state ? input : null}})}
    />
  ));
}

const styles = StyleSheet.create({
  track: {height: 2, borderRadius: 1},
  marker: {width: 30, height: 30, borderRadius: 15, borderWidth: 0.5, borderColor: color.demiDark, backgroundColor: color.light},
  pressed: {backgroundColor: color.grey},
});
