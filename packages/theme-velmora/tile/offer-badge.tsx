/*
 * Draws a short offer text as a flat body followed by two border-made triangles that form the
 * notch. The two colours are settled once, and the body, the points, the text and the optional
 * percent sign all take theirs from that pair. Without attributes it still draws, with an empty
 * text in the default colours.
 */
import {ThemeText, type ThemeTextProps} from '#/corvana-ui/atoms/theme-text';
import {useWindowSize} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from '#/platform/views';

interface OfferBadgeAttributes {
  color?: string;
  /** Shown without its HTML tags. */
  content?: string;
  textColor?: string;
  textSize?: ThemeTextProps['size'] | number;
  fontFamily?: ThemeTextProps['fontFamily'];
  containerStyle?: StyleProp<ViewStyle>;
  badgeTextStyle?: StyleProp<TextStyle>;
  percentageBadge?: boolean;
}

/** An offer on a ribbon with a notched end. */
export function OfferBadge({attributes}: {attributes?: OfferBadgeAttributes}) {
  const {content = '', textSize, percentageBadge, ...look} = attributes ?? {};
  // The fallback uses || because an emptied colour arrives as '', which a default in the
  // destructuring would let through.
  const color = look.color || '#000';
  const textColor = look.textColor || '#fff';
  const {width} = useWindowSize();
  // A number is a font size in points and goes into the style; a named size goes to ThemeText's
  // own size prop. Only one of the two is ever set.
  const isInPoints = typeof textSize === 'number';
  return (
    <View style={[styles.row, look.containerStyle]}>
      <View style={[styles.body, {backgroundColor: color}, percentageBadge && {maxWidth: width - 40}]}>
        {percentageBadge ? (
          <View style={[styles.percent, {backgroundColor: textColor}]}>
            <Icon name="percent" size={16} color={color} />
          </View>
        ) : null}
        <ThemeText
          striptags
          color={textColor}
          size={isInPoints ? undefined : textSize}
          fontFamily={look.fontFamily}
          style={[styles.text, isInPoints && {fontSize: textSize}, look.badgeTextStyle]}
        >
          {content}
        </ThemeText>
      </View>
      <View style={[styles.tail, styles.upperPoint, {borderStartColor: color}]} />
      <View style={[styles.tail, styles.lowerPoint, {borderStartColor: color}]} />
    </View>
  );
}

/**
 * A box without width or height shows only its borders, so each tail is a triangle 30 wide and 42
 * high. The lower one's margin of -30 pulls it back over the upper one, and together they leave
 * the notch open at the end. Changing the border width of 30 means changing that margin too. Start
 * and end are used instead of left and right, so the ribbon can mirror with the text direction.
 */
const styles = StyleSheet.create({
  row: {flexGrow: 1, flexDirection: 'row', alignSelf: 'flex-start', maxWidth: '100%', marginBottom: 2},
  body: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingStart: 4,
    paddingVertical: 4,
  },
  percent: {alignItems: 'center', justifyContent: 'center', width: 30, height: 30, marginEnd: 8, borderRadius: 15},
  text: {flexShrink: 1},
  tail: {width: 0, height: 0, borderStartWidth: 30},
  upperPoint: {borderBottomWidth: 42, borderBottomColor: 'transparent', opacity: 0.5},
  lowerPoint: {marginStart: -30, borderTopWidth: 42, borderTopColor: 'transparent'},
});
