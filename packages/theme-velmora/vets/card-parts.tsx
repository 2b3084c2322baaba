/** What the service card and the drawer's consultation card have in common. */
import {type ReactNode, useMemo} from 'react';
import {isRtl, useWindowSize} from '#/platform/device';
import {Html} from '#/platform/html';
import {Image} from '#/platform/images';
import {Gradient, type StyleProp, StyleSheet, Text, View, type ViewStyle} from '#/platform/views';
import {face} from '../design/face';
import {color, font, spacing} from '../design/tokens';
import {points, type ServiceKind, type Size} from './constants';

/**
 * Every member may be absent. The parts below then fall back to a transparent border, a white
 * badge or an empty paragraph, and sizes go through `points`, which turns a missing one into 0.
 */
export interface CardAttributes {
  blockIdentifier?: ServiceKind;
  title?: string;
  subtitle?: string;
  imageBackground?: string;
  borderColor?: string;
  borderRadius?: Size;
  badgeGradients?: string;
  badgeIcon?: string;
  badgeWidth?: Size;
  badgeHeight?: Size;
}

type Part = {attributes: CardAttributes};

/**
 * The picture comes before the children, so it is painted behind them, and as an absolute fill it
 * adds nothing to the card's height. The caller's `style` stands last in the array and wins over
 * the card's own.
 */
export function CardGround({attributes, style, children}: Part & {style?: StyleProp<ViewStyle>; children: ReactNode}) {
  // The border is 1 wide even without a colour; being transparent by default, it keeps cards with
  // and without one the same size.
  const {imageBackground, borderColor = 'transparent', borderRadius} = attributes;
  return (
    <View style={[styles.card, {borderColor, borderRadius: points(borderRadius)}, style]}>
      {imageBackground ? (
        <Image
          accessibilityIgnoresInvertColors={false}
          source={imageBackground}
          style={[StyleSheet.absoluteFill, isRtl() && styles.mirrored]}
        />
      ) : null}
      {children}
    </View>
  );
}

/** How soon the service is available. */
export function ServiceBadge({attributes, description, style}: Part & {description?: string; style?: ViewStyle}) {
  const {badgeGradients, badgeIcon, badgeWidth, badgeHeight} = attributes;
  // "#FFF, #EEE" becomes ["#FFF", "#EEE"]. An absent or empty text gives two equal whites, which
  // is a plain white ground.
  const colors = useMemo(() => (badgeGradients || '#FFFFFF,#FFFFFF').split(',').map((one) => one.trim()), [badgeGradients]);
  // This has to stay below `useMemo`, since hooks must run in the same order whether or not there
  // is a description.
  if (!description) return null;
  return (
    <Gradient colors={colors} from={[0, 0]} to={[1, 0]} pointerEvents="none" style={[styles.badge, style]}>
      {badgeIcon ? (
        <Image
          accessibilityIgnoresInvertColors={false}
          source={badgeIcon}
          fit="contain"
          style={{width: points(badgeWidth), height: points(badgeHeight)}}
        />
      ) : null}
      <Text style={styles.badgeText}>{description}</Text>
    </Gradient>
  );
}

export const CardTitle = ({attributes: {title}}: Part) => <Text style={styles.title}>{title}</Text>;

const REGULAR = {...face('book', 'mini', color.drawerTextBody), lineHeight: 17};
/**
 * The weight comes from the font family itself, so `fontWeight` is set back to normal for `b` and
 * `strong`.
 */
const DARK = {fontFamily: font.family.gotham_medium, fontWeight: 'normal', color: color.drawerTextHeading} as const;
const TAGS = {p: {marginVertical: 0}, b: DARK, strong: DARK};

/**
 * Half the window goes with the cards that limit their words to 50%: a window of 390 gives the
 * HTML a width of 195.
 */
export function CardSubtitle({attributes: {subtitle = '<p></p>'}}: Part) {
  const {width} = useWindowSize();
  return <Html html={subtitle} width={width / 2} baseStyle={REGULAR} tagStyles={TAGS} />;
}

const styles = StyleSheet.create({
  // Its drawing stands where the words end.
  mirrored: {transform: [{scaleX: -1}]},
  card: {overflow: 'hidden', borderWidth: 1, marginHorizontal: spacing.base},
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: spacing.nano,
    paddingHorizontal: spacing.small,
    paddingVertical: spacing.nano,
    borderRadius: 12,
  },
  badgeText: face('medium', 'nano'),
  title: face('bold', 'md'),
});
