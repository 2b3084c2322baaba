/*
 * Shows the values of one product option as chips in a row that scrolls sideways and acts as a
 * radio group. The component keeps no choice of its own: the caller says which value is chosen and
 * which can be had, and gets the option back on a press. A value that cannot be had is disabled
 * and gets a line across it, drawn once the chip has been measured.
 */
import {useState} from 'react';
import {SvgText} from '#/platform/icons';
import {ScrollView, StyleSheet, View} from '#/platform/views';
import {AppTouchable} from '../atoms/app-touchable';
import {useSurface} from '../atoms/surface';
import {ThemeText} from '../atoms/theme-text';

interface ProductOptionsProps<Option> {
  name?: string;
  options?: Option[];
  /**
   * Compared by `===` with an option's `value`, so neither the key nor the option object would
   * ever match.
   */
  selectedOption?: unknown;
  isOptionAvailable(value: string): boolean;
  setOption(option: Option): void;
}

/** The values of one option, such as the sizes. What cannot be had is crossed out. */
export function ProductOptions<Option extends {key: string | number; value: string}>({
  name,
  options = [],
  selectedOption,
  isOptionAvailable,
  setOption,
}: ProductOptionsProps<Option>) {
  const {ground, ink, isDark} = useSurface();
  return (
    <View style={[styles.block, {backgroundColor: ground}]}>
      <ThemeText size="lg" fontFamily="medium" color={ink()} style={styles.name}>
        {name}
      </ThemeText>
      <ScrollView
        horizontal
        accessibilityRole="radiogroup"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.chips}
      >
        {options.map((option) => {
          const isChosen = selectedOption === option.value;
          const isAvailable = isOptionAvailable(option.value);
          const fill = ink('#1b1b1b');
          // The text has to stand out from the fill of the chosen chip, so it takes the ground
          // colour on a dark surface and white otherwise. A chosen value that cannot be had keeps
          // this text colour, but is still disabled and crossed.
          const chosenText = isDark ? ground : '#FFFFFF';
          return (
            <AppTouchable
              key={`options-${option.key}`}
              accessibilityRole="radio"
              aria-checked={isChosen}
              disabled={!isAvailable}
              onPress={() => setOption(option)}
              style={[styles.chip, isChosen && {backgroundColor: fill, borderColor: fill}]}
            >
              <ThemeText color={isChosen ? chosenText : isAvailable ? ink('#4F4F4F') : '#A9AEB7'}>{option.value}</ThemeText>
              {isAvailable ? null : <CrossLine />}
            </AppTouchable>
          );
        })}
      </ScrollView>
    </View>
  );
}

export function CrossLine() {
  // The size is known only after layout, so the first drawing has no line. When a layout of 60 by
  // 40 is reported, the path becomes `M0 40L60 0`, from the lower left corner to the upper right.
  const [{width, height}, setSize] = useState({width: 0, height: 0});
  const line = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}"><path d="M0 ${height}L${width} 0" stroke="#A9AEB7"/></svg>`;
  return (
    <View testID="option-cross-line" style={StyleSheet.absoluteFill} onLayout={({nativeEvent}) => setSize(nativeEvent.layout)}>
      {width ? <SvgText xml={line} width={width} height={height} /> : null}
    </View>
  );
}

/**
 * The cross line fills the chip to its corners; `overflow: 'hidden'` keeps its ends within the
 * rounding.
 */
const styles = StyleSheet.create({
  block: {gap: 8, paddingVertical: 12},
  name: {alignSelf: 'flex-start', paddingHorizontal: 12},
  chips: {gap: 8, paddingHorizontal: 12},
  chip: {
    minWidth: 44,
    alignItems: 'center',
    paddingVertical: 10,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: '#A9AEB7',
    borderRadius: 4,
    overflow: 'hidden',
  },
});
