/*
 * Draws a titled row of chips for each option of a product, with a link to the size chart where
 * one applies. ShopifyProductOptions takes the options, the selection and the availability check
 * from useProductOptions and hands each row its own share. ProductOptions keeps no selection of
 * its own: a pressed Chip calls setOption, and the new choice comes back through the props. Only
 * the open state of the size chart is kept here, in SizeChartLink.
 */
import {useState} from 'react';
import {useProductOptions} from '#/commerce/product/options/use-product-options';
import type {VariationValue} from '#/commerce/product/options/variation-options';
import {asList} from '#/corvana-core/templates/values';
import type {BlockViewProps} from '#/corvana-core/types';
import {AppImage} from '#/corvana-ui/atoms/app-image';
import {AppTouchable} from '#/corvana-ui/atoms/app-touchable';
import {useSurface} from '#/corvana-ui/atoms/surface';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {ScrollView, StyleSheet, View} from '#/platform/views';
import {CrossedOut} from '../../crossed-out';
import {SizeChart} from './size-chart';

/** A row of chips for each option of the page's product. */
export function ShopifyProductOptions(props: BlockViewProps) {
  // Selection is read and written by the option's key, but availability is asked by its name, so
  // the two must not be swapped. What is left in shared, such as the size chart's settings, goes
  // to every row unchanged.
  const {variationOptions, selectedOptions, setOption, isOptionAvailable, ...shared} = useProductOptions(props);
  return variationOptions.map(({name, key, options}) => (
    <ProductOptions
      {...shared}
      key={key}
      testId={`${props.clientId}-value-${key}`}
      name={name}
      options={options}
      selectedOption={selectedOptions?.[key]}
      isOptionAvailable={(value) => isOptionAvailable(name, value)}
      setOption={({value}) => setOption(key, value)}
    />
  ));
}

/**
 * A row can be used outside the product page too: it knows only these props and asks no hook for
 * the product.
 */
interface ProductOptionsProps {
  name: string;
  options: VariationValue[];
  /**
   * Compared with each option's value, not with its key; undefined leaves all chips unselected.
   */
  selectedOption?: string;
  isOptionAvailable(value: string): boolean;
  setOption(value: VariationValue): void;
  /**
   * True unless given: the chips scroll sideways in one line. False lets them wrap onto several
   * lines.
   */
  scrollable?: boolean;
  sizeChartUrl?: string;
  /** The options that have a size chart. */
  sizeChartVariationNames?: {name?: string}[] | null;
  testId: string;
}

export function ProductOptions({name, options, scrollable = true, sizeChartUrl, testId, ...props}: ProductOptionsProps) {
  const {ground, ink} = useSurface();
  // The names must match exactly. The link also needs an address, so a matching name alone shows
  // nothing.
  const hasChart = asList<{name?: string}>(props.sizeChartVariationNames).some((option) => option.name === name);
  // The key falls back to the value, which then has to be unique within the option. The same rule
  // builds the test id.
  const chips = options.map((option) => (
    <Chip
      key={option.key ?? option.value}
      testID={`${testId}-${option.key ?? option.value}`}
      option={option}
      isSelected={props.selectedOption === option.value}
      isAvailable={props.isOptionAvailable(option.value)}
      onPress={() => props.setOption(option)}
    />
  ));
  return (
    <View style={[styles.option, {backgroundColor: ground}]}>
      <View style={styles.titleRow}>
        <ThemeText accessibilityRole="header" size="lg" fontFamily="medium" color={ink()}>
          {name}
        </ThemeText>
        {hasChart && sizeChartUrl ? <SizeChartLink url={sizeChartUrl} /> : null}
      </View>
      {scrollable ? (
        <ScrollView testID={testId} horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.chips}>
          {chips}
        </ScrollView>
      ) : (
        <View testID={testId} style={[styles.chips, styles.stacked]}>
          {chips}
        </View>
      )}
    </View>
  );
}

function SizeChartLink({url}: {url: string}) {
  // Each link holds its own state, so opening one chart leaves the others closed.
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <AppTouchable hitSlop={12} onPress={() => setOpen(!isOpen)}>
        <ThemeText color={useSurface().ink('#4F4F4F')} style={styles.link}>
          Size Chart
        </ThemeText>
      </AppTouchable>
      <SizeChart visible={isOpen} onClose={() => setOpen(false)} url={url} />
    </>
  );
}

interface ChipProps {
  option: VariationValue;
  isSelected: boolean;
  isAvailable: boolean;
  onPress(): void;
  testID: string;
}

/**
 * An unavailable chip is disabled and crossed out but stays in the row. It keeps the filled look
 * if it is also the selected one, because the style asks only for isSelected.
 */
function Chip({option, isSelected, isAvailable, ...props}: ChipProps) {
  const {isDark, ground, ink, line} = useSurface();
  const isSwatch = option.type === 'color-swatch';
  // The fill is drawn in the ink colour, so the word on it needs the opposite: the ground colour
  // on a dark surface, white on a light one.
  const filled = {borderColor: ink('#1B1B1B'), backgroundColor: ink('#1B1B1B')};
  // Used for words that are not selected; grey marks the ones that cannot be had.
  const plainText = isAvailable ? ink('#4F4F4F') : '#A9AEB7';
  return (
    <AppTouchable
      {...props}
      accessibilityRole="radio"
      accessibilityLabel={option.value}
      aria-checked={isSelected}
      disabled={!isAvailable}
      style={[styles.chip, isSwatch ? styles.round : styles.word, isSelected ? filled : {borderColor: line('#D0D4DB')}]}
    >
      {isSwatch ? (
        <ProductSwatch {...option} />
      ) : (
        <ThemeText color={isSelected ? (isDark ? ground : '#ffffff') : plainText}>{option.value}</ThemeText>
      )}
      {isAvailable ? null : <CrossedOut />}
    </AppTouchable>
  );
}

export function ProductSwatch({imageUrl, colorCode}: Pick<VariationValue, 'imageUrl' | 'colorCode'>) {
  // A picture wins over a colour.
  if (imageUrl) return <AppImage uri={imageUrl} resizeMode="cover" style={styles.swatch} />;
  // Codes with a # are used as they are, while names are put in lower case, so "Navy" becomes
  // "navy". Without a code the circle has no fill.
  return <View style={[styles.swatch, {backgroundColor: colorCode?.includes('#') ? colorCode : colorCode?.toLowerCase()}]} />;
}

/**
 * A round chip is a circle because its radius is half its size: a swatch of 36, twice 2 of padding
 * and twice 1 of border make 42, and half of that is 21. A change to one of these needs the radius
 * changed too.
 */
const styles = StyleSheet.create({
  option: {paddingTop: 12, paddingBottom: 4},
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 12,
    marginBottom: 10,
  },
  link: {textDecorationLine: 'underline'},
  chips: {flexGrow: 1, flexDirection: 'row', columnGap: 8, paddingHorizontal: 12},
  stacked: {flexWrap: 'wrap'},
  chip: {alignItems: 'center', justifyContent: 'center', marginBottom: 8, borderWidth: 1, overflow: 'hidden'},
  word: {minWidth: 48, height: 40, paddingHorizontal: 14, borderRadius: 8},
  round: {padding: 2, borderRadius: 21},
  swatch: {width: 36, height: 36, borderRadius: 18, overflow: 'hidden'},
});
