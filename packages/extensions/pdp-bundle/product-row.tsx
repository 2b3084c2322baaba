/*
 * Draws one product of the bundle sheet: its picture, title, checkbox, prices, a stock notice and
 * the chips for its options. The row keeps no state; what it shows of the product comes from the
 * Choice it is given, and each press goes up through a callback, after which the panel can hand
 * down a new Choice. OptionChips reports only the value's id, and ProductRow adds the id of the
 * option before passing it on.
 */
import {roundHalfUp} from '#/commerce/money/amounts';
import {currencyHelper} from '#/commerce/money/price';
import {stockLeft} from '#/commerce/product/purchase/stock';
import type {VariantNode} from '#/commerce/types';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Icon} from '#/platform/icons';
import {ScrollView, StyleSheet, Touchable, View} from '#/platform/views';
import {type BundleOption, type Choice, transformProductOptions} from './choices';
import {ProductImage, pictureOf, type TileSize} from './product-image';
import {getSettings} from './settings';

function Prices({variant, currencyCode}: {variant: VariantNode | undefined; currencyCode: string | undefined}) {
  const {salePriceTextStyle, regularPriceTextStyle} = getSettings();
  // An undefined amount becomes NaN, which hides that price; an earlier amount of 0 is falsy and
  // hidden too. With 439 and 539 both are shown, the latter struck through, while 439 and 439 give
  // a single price.
  const [price, earlier] = [Number(variant?.price?.amount), Number(variant?.compareAtPrice?.amount)];
  // Rounds only for display: the comparison of the two prices uses the exact amounts.
  const text = (amount: number) => currencyHelper(roundHalfUp(amount), currencyCode);
  return (
    <View style={styles.prices}>
      {Number.isNaN(price) ? null : (
        <ThemeText fontFamily="bold" style={salePriceTextStyle}>
          {text(price)}
        </ThemeText>
      )}
      {earlier && earlier !== price ? (
        <ThemeText size="sm" style={[styles.struck, regularPriceTextStyle]}>
          {text(earlier)}
        </ThemeText>
      ) : null}
    </View>
  );
}

function OptionChips({option, choice, onSelect}: {option: BundleOption; choice: Choice; onSelect(value: string): void}) {
  // In the style lists below the later entry wins, so a configured style overrides the built-in
  // one beside it, and the look of an unavailable chip overrides that of a chosen one.
  const settings = getSettings();
  // Shopify gives a product without options one option 'Title' with the value 'Default Title',
  // which is no choice to offer.
  const values = option.values.filter(({label}) => label !== 'Default Title');
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel={option.label} style={styles.option}>
      <ThemeText size="sm" fontFamily="bold" style={settings.variantTitleTextStyle}>
        {option.label}
      </ThemeText>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.chips}>
        {values.map(({id, label, isAvailable}) => {
          // Selections map an option's id to the id of its chosen value, so an option has at most
          // one chosen value.
          const isChosen = choice.selections[option.id] === id;
          // A row that is out of stock switches off all of its chips, even those whose value is
          // available.
          const isOff = !isAvailable || choice.isOutOfStock;
          return (
            <Touchable
              key={id}
              accessibilityRole="radio"
              aria-checked={isChosen}
              disabled={isOff}
              onPress={() => onSelect(id)}
              style={[
                styles.chip,
                settings.variantTextContainerStyle,
                isChosen && [styles.chosenChip, settings.selectedVariantContainerStyle],
                isOff && [styles.offChip, settings.unavailableVariantContainerStyle],
              ]}
            >
              <ThemeText
                size="sm"
                style={[
                  settings.variantTextStyle,
                  isChosen && [styles.chosenText, settings.selectedVariantTextStyle],
                  isOff && [styles.struck, settings.unavailableVariantTextStyle],
                ]}
              >
                {label}
              </ThemeText>
            </Touchable>
          );
        })}
      </ScrollView>
    </View>
  );
}

interface ProductRowProps {
  choice: Choice;
  imageSize: TileSize;
  currencyCode: string | undefined;
  onOpen(): void;
  onToggle(): void;
  /**
   * The first argument is the option's id rather than its label; selectOption uses it as the key
   * in the selections.
   */
  onSelect(name: string, value: string): void;
}

export function ProductRow({choice, imageSize, currencyCode, onOpen, onToggle, onSelect}: ProductRowProps) {
  const settings = getSettings();
  // isOutOfStock covers two cases that the notice tells apart: no stock is left, or what is left
  // is already in the cart. Either way the checkbox is disabled and the row dimmed.
  const {product, variant, isIncluded, isOutOfStock} = choice;
  // The placeholder option is dropped by its label, so a product without real options shows a row
  // without chips.
  const options = transformProductOptions(product).filter(({label}) => label !== 'Title');
  return (
    <View style={[styles.row, settings.modalProductContainerStyle, isOutOfStock && styles.dimmed]}>
      <ProductImage
        title={product.title}
        source={pictureOf(product, variant?.node)}
        size={imageSize}
        ProductImageStyles={settings.modalProductImageStyle}
        onPress={onOpen}
      />
      <View style={styles.details}>
        <View style={styles.head}>
          <ThemeText fontFamily="bold" numberOfLines={2} style={[styles.title, settings.productTitleTextStyle]}>
            {product.title}
          </ThemeText>
          <Touchable
            accessibilityRole="checkbox"
            accessibilityLabel={product.title}
            aria-checked={isIncluded}
            disabled={isOutOfStock}
            hitSlop={25}
            onPress={onToggle}
          >
            <Icon
              name={isIncluded ? 'check-box' : 'check-box-outline-blank'}
              size={24}
              color={isOutOfStock ? '#cccccc' : settings.selectIconColor || 'black'}
            />
          </Touchable>
        </View>
        <Prices variant={variant?.node} currencyCode={currencyCode} />
        {isOutOfStock ? (
          <ThemeText size="sm" color="#B3261E" style={styles.notice}>
            {stockLeft(variant?.node) === 0 ? 'Out of stock' : 'Limited stock - Already in your cart'}
          </ThemeText>
        ) : null}
        {options.map((option) => (
          <OptionChips key={option.id} option={option} choice={choice} onSelect={(value) => onSelect(option.id, value)} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 12,
    paddingVertical: 14,
    borderBottomWidth: 1,
    borderColor: '#EEEEEE',
  },
  dimmed: {opacity: 0.6},
  details: {flex: 1, gap: 6},
  head: {flexDirection: 'row', alignItems: 'flex-start', gap: 8},
  title: {flex: 1},
  prices: {flexDirection: 'row', alignItems: 'baseline', gap: 8},
  struck: {color: '#808080', textDecorationLine: 'line-through'},
  notice: {alignSelf: 'flex-start', paddingHorizontal: 8, paddingVertical: 3, borderRadius: 4, backgroundColor: '#FDECEA'},
  option: {gap: 4},
  chips: {gap: 6},
  chip: {paddingHorizontal: 12, paddingVertical: 6, borderWidth: 1, borderColor: '#D4D4D8', borderRadius: 6},
  chosenChip: {borderColor: '#212121', backgroundColor: '#212121'},
  chosenText: {color: '#FFFFFF'},
  offChip: {opacity: 0.5},
});
