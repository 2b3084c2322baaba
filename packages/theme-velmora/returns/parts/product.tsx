/** How an item that goes back is shown. */
import type {ReactNode} from 'react';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from '../../design/face';
import {StepperCount} from '../../design/stepper-count';
import {color, spacing} from '../../design/tokens';
import {ink, look} from '../../orders/parts/look';
import {SizeLine} from '../../orders/parts/size-line';
import {FRAME, form} from './look';

interface PictureProps {
  /**
   * Without one, or with an empty one, the tile keeps its size and shows only its background.
   */
  url: string | undefined;
  /**
   * Width and height of the square tile; `inset` is padding on that same tile.
   */
  size: number;
  /** The grey rim around the picture. */
  inset?: number;
  /**
   * `contain` shows the whole picture, `cover` fills the tile and may crop. The strip of uploaded
   * photos asks for `cover`.
   */
  fit?: 'contain' | 'cover';
}

export const Picture = ({url, size, inset = 0, fit = 'contain'}: PictureProps) => (
  <View style={[styles.tile, {width: size, height: size, padding: inset}]}>
    {url ? <Image source={url} fit={fit} style={look.fill} /> : null}
  </View>
);

/**
 * The badge shows for any quantity but 0 and undefined, so a single unit reads `x1`. It lies over
 * the lower end corner of the picture.
 */
export const ProductCard = ({imageUrl, quantity, isOpen = false}: {imageUrl?: string; quantity?: number; isOpen?: boolean}) => (
  <View>
    <Picture url={imageUrl} size={isOpen ? 80 : 70} />
    {quantity ? <Text style={styles.badge}>x{quantity}</Text> : null}
  </View>
);

interface ItemFactsProps {
  title: string | undefined;
  size: string | undefined;
  /**
   * Longest title in lines; what goes beyond is cut off. The size line and the children are not
   * limited by it.
   */
  lines?: number;
  children?: ReactNode;
}

export const ItemFacts = ({title, size, lines = 2, children}: ItemFactsProps) => (
  <View style={form.facts}>
    <Text numberOfLines={lines} style={styles.title}>
      {title}
    </Text>
    <SizeLine size={size} />
    {children}
  </View>
);

interface StepperProps {
  /**
   * Held by the parent. The stepper keeps no state, so the number changes only when the parent
   * passes a new one.
   */
  count: number;
  max: number;
  /**
   * Also called by a tap at a limit, then with the unchanged count.
   */
  onChange(count: number): void;
}

/** Between one unit and all. Its signs keep taking taps at their limits, or the row around them would. */
export function Stepper({count, max, onChange}: StepperProps) {
  // `next` is the count that a tap reports. Where it equals `count` the sign is spent: it turns
  // grey but is not disabled. At 1 the minus gets max(0, 1) = 1 and is spent; at 3 of 3 the plus
  // gets min(4, 3) = 3 and is spent too.
  const sign = (icon: string, name: string, next: number) => (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={name}
      hitSlop={spacing.mini}
      onPress={() => onChange(next)}
      style={[styles.sign, next === count && styles.spentSign]}
    >
      <Icon name={icon} size={15} color={next === count ? '#D5D5D5' : color.black} />
    </Touchable>
  );
  return (
    <View style={styles.stepper}>
      {sign('minus', 'Return fewer', Math.max(count - 1, 1))}
      <View style={styles.count}>
        <StepperCount count={count} style={look.strong} />
      </View>
      {sign('plus', 'Return more', Math.min(count + 1, max))}
    </View>
  );
}

/**
 * The badge's outer corner has the same radius as the tile, 10, so that it follows the tile's
 * rounding; change them together. `start` and `end` follow the reading direction.
 */
const styles = StyleSheet.create({
  tile: {overflow: 'hidden', borderWidth: 1, borderColor: ink.line, borderRadius: 10, backgroundColor: color.light_grey},
  badge: {
    ...face('bold', 'nano', color.white),
    position: 'absolute',
    end: 0,
    bottom: 0,
    overflow: 'hidden',
    paddingHorizontal: spacing.mini,
    paddingVertical: 2,
    borderTopStartRadius: 8,
    borderBottomEndRadius: 10,
    backgroundColor: ink.quiet,
  },
  title: {...face('medium', 'base'), lineHeight: 19},
  stepper: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: FRAME,
    borderRadius: 8,
  },
  sign: {alignItems: 'center', justifyContent: 'center', width: 32, height: 30},
  spentSign: {backgroundColor: color.light_grey},
  count: {alignItems: 'center', minWidth: 32},
});
