/** Two blocks that show what filter chips look like. Their chips are fixed, and filter nothing. */
import {useState} from 'react';
import {Icon} from '#/platform/icons';
import {ScrollView, StyleSheet, View} from '#/platform/views';
import {AppTouchable} from '../atoms/app-touchable';
import {useSurface} from '../atoms/surface';
import {ThemeText} from '../atoms/theme-text';
import {Button} from '../controls/button';

/**
 * The texts also serve as React keys, so each may occur just once.
 */
const CHIPS = ['S', 'M', 'L', 'Black', 'White', 'Shirt', 'T-Shirt', 'Jeans', 'Dress', 'Sneakers', 'Boots', 'Formal', 'Casual'];

type Props = {attributes: {themeColor?: string}};

/**
 * Without a theme colour the chips take the ink of the surface. A chip filled with that ink needs
 * black text on a dark surface, while a theme colour gets white text on either: `#AA0000` gives
 * `#FFFFFF`, no colour on a dark surface gives `#000000`.
 */
function useColors({themeColor}: Props['attributes']) {
  const {ink, isDark} = useSurface();
  return {color: themeColor || ink(), onColor: isDark && !themeColor ? '#000000' : '#FFFFFF', text: ink()};
}

/**
 * Each chip remembers its own choice, so the same text in two rows can be chosen in one and not in
 * the other.
 */
function Chip({text, attributes, withCheck}: Props & {text: string; withCheck?: boolean}) {
  const {color, onColor} = useColors(attributes);
  const [isChosen, setChosen] = useState(false);
  // A chip with a check is never filled; its choice shows in the border and the check, which go
  // from faint to full colour.
  const isFilled = isChosen && !withCheck;
  // The two digits added are the opacity in hex: `40` is 64 of 255, about a quarter, and `12`
  // about 7 percent. This works just for colours of six hex digits: `#AA0000` becomes `#AA000040`,
  // but a colour name would become no colour at all.
  const borderColor = isChosen ? color : `${color}40`;
  return (
    <AppTouchable
      accessibilityRole="checkbox"
      aria-checked={isChosen}
      onPress={() => setChosen(!isChosen)}
      style={[styles.chip, {borderColor, backgroundColor: isFilled ? color : `${color}12`}]}
    >
      {withCheck ? <Icon name="check" size={14} color={borderColor} /> : null}
      <ThemeText color={isFilled ? onColor : color}>{text}</ThemeText>
    </AppTouchable>
  );
}

export function QuickFilters({attributes}: Props) {
  const {color} = useColors(attributes);
  return (
    <View style={[styles.wrapped, {backgroundColor: `${color}05`}]}>
      {CHIPS.map((text) => (
        <Chip key={text} text={text} attributes={attributes} />
      ))}
    </View>
  );
}

export function FrequentlyUsedFilters({attributes}: Props) {
  // The headings use the ink even when a theme colour is set; that colour goes to the chips,
  // "Clear All" and the button.
  const {color, onColor, text: textColor} = useColors(attributes);
  return (
    <View style={[styles.block, {backgroundColor: `${color}05`}]}>
      <View style={styles.head}>
        <ThemeText size="md" fontFamily="medium" color={textColor}>
          Frequently Used Filters
        </ThemeText>
        <ThemeText size="sm" fontFamily="medium" color={color}>
          Clear All
        </ThemeText>
      </View>
      {[1, 2].map((row) => (
        <ScrollView key={row} horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
          <ThemeText color={textColor}>Filter name</ThemeText>
          {CHIPS.map((text) => (
            <Chip key={text} text={text} attributes={attributes} withCheck />
          ))}
        </ScrollView>
      ))}
      <Button title="Press me!" color={color} textColor={onColor} buttonStyle={styles.button} />
    </View>
  );
}

/**
 * `block` has no padding at its sides, so the rows can scroll to the edges of the screen. The
 * head, the row contents and the button each bring their own 12 instead.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingVertical: 8,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 20,
  },
  wrapped: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8, padding: 12},
  block: {gap: 12, paddingVertical: 12},
  head: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 12},
  row: {alignItems: 'center', gap: 8, paddingHorizontal: 12},
  button: {marginHorizontal: 12},
});
