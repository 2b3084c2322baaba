/*
 * Draws a small coloured label with an optional icon before its text, and nothing at all when
 * there is no text. `BadgeBlock` takes a block's `attributes` and passes on just the text and the
 * icon name, so its badges keep the default black fill.
 */
import {osName} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from '#/platform/views';
import {type TextLook, ThemeText} from '../atoms/theme-text';

export interface BadgeProps {
  /** A backslash and "n", as the shop's editor writes it, break the line. */
  text?: string | number | null;
  color?: string;
  iconName?: string;
  full?: boolean;
  style?: StyleProp<ViewStyle>;
  customStyles?: {containerStyle?: StyleProp<ViewStyle>; textStyle?: StyleProp<TextStyle>};
  testId?: string;
  look?: {iconSize: number; text: TextLook};
}

export function Badge({text, color, iconName, full, style, customStyles, testId, look}: BadgeProps) {
  // The number 0 counts as no text, so a count of 0 hides the badge, while the string "0" is
  // drawn.
  if (!text) return null;
  // A system that `TOP_SPACE` does not name gets 2.
  const paint = {backgroundColor: color || '#000000', paddingTop: TOP_SPACE[osName()] ?? 2};
  // Later styles win: `style` and `containerStyle` can replace the fill and the paddings, but
  // `full` centres the content after both.
  return (
    <View style={[styles.badge, paint, style, customStyles?.containerStyle, full && styles.centred]}>
      {iconName ? <Icon name={iconName} size={look?.iconSize ?? 10} color="#FFFFFF" /> : null}
      <ThemeText
        testId={testId}
        size="sm"
        color="#FFFFFF"
        {...look?.text}
        style={[styles.text, look?.text.style, full && styles.wide, customStyles?.textStyle]}
      >
        {String(text).replace(/\\n/g, '\n')}
      </ThemeText>
    </View>
  );
}

export function BadgeBlock({attributes: {text, iconName}}: {attributes: Pick<BadgeProps, 'text' | 'iconName'>}) {
  return <Badge text={text} iconName={iconName} />;
}

/** Each system sets a line at another height in its box. */
const TOP_SPACE: Record<string, number> = {android: 1, ios: 4};

const styles = StyleSheet.create({
  badge: {flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 4, paddingBottom: 2, borderRadius: 3},
  centred: {justifyContent: 'center'},
  text: {flexShrink: 1, textAlign: 'center'},
  wide: {width: '100%'},
});
