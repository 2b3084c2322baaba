/*
 * Draws a product's options as chips that behave like radio buttons. It keeps no choice of its
 * own: selectedOptions decides which chip is marked, and a press hands one name and id to
 * setOptions. A value that is not available is dimmed and crossed out, yet can still be pressed.
 */
import type {ProductVariationsModel} from '#/commerce/product/options/use-product-variations';
import {AppTouchable} from '#/corvana-ui/atoms/app-touchable';
import {useSurface} from '#/corvana-ui/atoms/surface';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {StyleSheet, View} from '#/platform/views';
import {CrossedOut} from '../crossed-out';
import type {TileStyles} from './attributes';

/** Every value of every option, in one wrapping row. */
export function OptionChips({
  choice: {options, selectedOptions, setOptions},
  own,
}: {
  choice: ProductVariationsModel;
  own: TileStyles;
}) {
  const ink = useSurface().ink('#1B1B1B');
  if (options.length === 0) return null;
  // A shop's variantItem replaces the built-in look instead of adding to it, so height, border and
  // padding must then come from the shop. The dimming of unavailable values still goes on top.
  const plain = own.variantItem ?? [styles.chip, {borderColor: ink}];
  const selected = own.variantItemSelected ?? [styles.chip, styles.selected, {borderColor: ink}];
  return (
    <View style={styles.row}>
      {options.flatMap(({label: name, values}) =>
        values.map(({id, label, isAvailable}) => (
          <AppTouchable
            key={`${name}/${id}`}
            accessibilityRole="radio"
            aria-checked={selectedOptions[name] === id}
            hitSlop={3}
            onPress={() => setOptions({[name]: id})}
          >
            <View style={[selectedOptions[name] === id ? selected : plain, !isAvailable && styles.muted]}>
              <ThemeText size="sm" color={ink} numberOfLines={1} style={own.variantText}>
                {label}
              </ThemeText>
              {isAvailable ? null : <CrossedOut />}
            </View>
          </AppTouchable>
        )),
      )}
    </View>
  );
}

/**
 * The selected chip has a thicker border but less padding, 1.5 + 7.5 against 1 + 8, so its width
 * stays the same when it is chosen.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginTop: 4},
  chip: {
    height: 28,
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderRadius: 6,
    borderWidth: 1,
    opacity: 0.6,
    overflow: 'hidden',
  },
  selected: {borderWidth: 1.5, paddingHorizontal: 7.5, opacity: 1},
  muted: {opacity: 0.4},
});
