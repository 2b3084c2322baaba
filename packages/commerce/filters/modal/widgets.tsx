/** How the values of a filter are shown, by its type. */
import {type ComponentType, type ReactNode, useEffect} from 'react';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {useStyles} from '#/corvana-screens/styles/sheet';
import {useSurface} from '#/corvana-ui/atoms/surface';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {CheckBox} from '#/corvana-ui/controls/check-box';
import {PriceSlider} from '#/corvana-ui/filters/price-slider';
import {Image} from '#/platform/images';
import {List} from '#/platform/lists';
import {StyleSheet, View} from '#/platform/views';
import type {PriceRangeSelection, ProductFilter, ProductFilterValue} from '../../types';
import {type PriceRangeBounds, priceBoundsOf} from '../price-bounds';
import {colorOf, type ShopStyles} from '../shop-styles';
import {type ShopifyFilterStoreState, useSelectedFilterItem, useShopifyFilterStoreApi} from '../store';

/**
 * One set of props for all widgets, so that the pane can render one without knowing which it is.
 * filterKey is the key under which the store files the selection; FilterTabs passes the filter's
 * id.
 */
export interface WidgetProps extends Pick<ShopifyFilterStoreState, 'selectFilter' | 'removeFilter'> {
  item: ProductFilter;
  filterKey: string;
  priceRange?: PriceRangeBounds | null;
  extensionStyles?: ShopStyles;
}

/**
 * A swatch takes the place of the label's text; isBlocked fades the label and refuses a new tick.
 */
interface ValueProps extends WidgetProps {
  value: ProductFilterValue;
  index: number;
  swatch?: ReactNode;
  isBlocked?: boolean;
}

/**
 * A row with one checkbox. It keeps no tick of its own: a press calls selectFilter or
 * removeFilter, and the tick follows from what the store then holds.
 */
function Value({
  item,
  filterKey,
  value,
  index,
  swatch,
  isBlocked,
  selectFilter,
  removeFilter,
  extensionStyles: shop,
}: ValueProps) {
  const {text, lightText} = useStyles().theme.colors;
  // The shop's colour goes first, then black; on a dark surface, where black would hardly show,
  // undefined leaves the colour to the checkbox.
  const {isDark} = useSurface();
  // Read under the same pair of ids that the callbacks below write to. If they differed, a tick
  // would not show.
  const selected = useSelectedFilterItem({filterKey, filterValueId: value.id}) as ProductFilterValue | undefined;
  const isTicked = selected?.id === value.id;
  const label = (
    <View accessibilityLabel={value.label} style={[styles.label, isBlocked && styles.faded]}>
      {swatch ?? (
        <ThemeText color={text} style={[styles.name, item.upper_case && styles.capitalised, shop?.filterModalCheckboxText]}>
          {value.label}
        </ThemeText>
      )}
      {typeof value.count === 'number' ? (
        <ThemeText color={lightText} style={shop?.filterModalCheckboxCountText}>{` (${value.count})`}</ThemeText>
      ) : null}
    </View>
  );
  return (
    <CheckBox
      small
      noMargin
      testId={`filter-option-${index}`}
      label={label}
      value={isTicked}
      // A tick that a later one has left without products can still be taken back.
      disable={isBlocked && !isTicked}
      activeColor={colorOf(shop, 'filterModalCheckboxColor') ?? (isDark ? undefined : '#000000')}
      containerStyle={styles.value}
      onValueChange={(ticks: boolean) => (ticks ? selectFilter(filterKey, value.id, value) : removeFilter(filterKey, value.id))}
    />
  );
}

/**
 * The shared list behind the checkbox widgets, which differ just in what looks gives for a value.
 * The value and index are spread last, so looks cannot replace them. Value ids serve as keys and
 * must be unique within a filter.
 */
function Values({looks, ...props}: WidgetProps & {looks(value: ProductFilterValue): Partial<ValueProps>}) {
  return (
    <List
      data={props.item.values}
      keyExtractor={({id}) => id}
      initialNumToRender={20}
      contentContainerStyle={styles.values}
      renderItem={({item: value, index}) => <Value {...props} {...looks(value)} value={value} index={index} />}
    />
  );
}

/**
 * The empty mark comes from removeZeroCountItems, which sets it on values with a count of 0.
 */
export const FilterListOption = (props: WidgetProps) => <Values {...props} looks={({empty}) => ({isBlocked: empty})} />;

/**
 * Gives undefined when the data for the display type is lacking, such as COLOR_CODE without a
 * code. The row then falls back to the value's text.
 */
function swatchOf({displayType, image, color_code}: ProductFilterValue): ReactNode {
  if (displayType === 'IMAGE' && image) return <Image source={{uri: image}} style={styles.swatch} />;
  if (displayType === 'COLOR_CODE' && color_code) return <View style={[styles.swatch, {backgroundColor: color_code}]} />;
}

export const FilterColorSwatch = (props: WidgetProps) => <Values {...props} looks={(value) => ({swatch: swatchOf(value)})} />;

export function PriceRange({item, filterKey, selectFilter, priceRange: first, extensionStyles}: WidgetProps) {
  const {text} = useStyles().theme.colors;
  // A price filter has a single selection, filed under filterKey both as filter and as value, so a
  // new range overwrites the last.
  const selected = useSelectedFilterItem({filterKey, filterValueId: filterKey}) as PriceRangeSelection | undefined;
  // The range handed in is preferred, so the slider's ends need not move as the filter's own
  // bounds change. A bound of -1, below it or NaN fails the test, while 0 passes. The shop's
  // setting makes the slider follow the current filter instead.
  const keepsFirst =
    first && first.min > -1 && first.max > -1 && !getExtensionAsBoolean('shopify', 'disable_initial_filter_price_range');
  // From the first range just min and max are taken, so the slider's ends are those two. From the
  // filter, an available bound takes precedence for an end.
  const {min, max, availableMin, availableMax}: PriceRangeBounds = keepsFirst
    ? {min: first.min, max: first.max}
    : priceBoundsOf(item);
  // A range without width, such as 5 to 5, leaves nothing to choose. The return must stay below
  // the hooks, which React needs in the same order at each render.
  if (min >= max) return null;
  return (
    <PriceSlider
      labelsAbove
      ends={[availableMin ?? min, availableMax ?? max]}
      values={[Number(selected?.min ?? min), Number(selected?.max ?? max)]}
      color={colorOf(extensionStyles, 'priceRangeColor') ?? text}
      containerStyle={styles.prices}
      onSelect={(range) => selectFilter(filterKey, filterKey, range)}
    />
  );
}

/** Shows nothing: selects what the shop wants selected in the shopper's name. */
export function HiddenComponent({item: {defaultValue, values}, filterKey, selectFilter}: WidgetProps) {
  // With the store at hand the effect reads the selection as it stands when it runs, and the
  // selection need not be a dependency.
  const store = useShopifyFilterStoreApi();
  useEffect(() => {
    const value = values.find(({id}) => id === defaultValue);
    // The check keeps a second run of the effect from selecting again. The hidden mark is what
    // onlyHidden looks for when the selection is cleared. A default that names none of the values
    // selects nothing.
    if (value && !store.getState().isFilterSelected(filterKey, value.id))
      selectFilter(filterKey, value.id, {...value, hidden: true});
  }, [values, defaultValue, filterKey, selectFilter, store]);
  return null;
}

/**
 * Looked up by filter type, and undefined is part of the entry's type because a filter may have a
 * type not listed. HIDDEN is needed here for the case where firstShown finds no other filter and
 * the pane gets a hidden one.
 */
export const widgets: Record<string, ComponentType<WidgetProps> | undefined> = {
  LIST: FilterListOption,
  BOOLEAN: FilterListOption,
  PRICE_RANGE: PriceRange,
  COLOR_SWATCH: FilterColorSwatch,
  HIDDEN: HiddenComponent,
};

/**
 * Declared below its users, which works because they read it when rendering, after the module has
 * run.
 */
const styles = StyleSheet.create({
  values: {paddingHorizontal: 16, paddingVertical: 4},
  value: {paddingVertical: 12},
  label: {flexDirection: 'row', alignItems: 'center'},
  name: {flexShrink: 1},
  faded: {opacity: 0.4},
  capitalised: {textTransform: 'capitalize'},
  swatch: {width: 40, height: 22, borderRadius: 11, borderWidth: 1, borderColor: '#D4D4D8', overflow: 'hidden'},
  prices: {paddingTop: 32},
});
