/** The small pieces of the classic order pages. */
import type {ReactNode} from 'react';
import type {OrderLine} from '#/commerce/orders/types';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {ScrollView, StyleSheet, Text, View} from '#/platform/views';
import {face, mostIn} from '../../design/face';
import parcelPicture from '../../design/pictures/orders/parcel.svg';
import {color, font, spacing} from '../../design/tokens';
import {OrderLink} from '../parts/buttons';
import {ink, look} from '../parts/look';
import type {ChipColors} from './status';

/**
 * `colors.ground` fills the chip, while `colors.ink` paints both icon and words. The icon is
 * optional: pending parcels pass none, and the text then stands alone.
 */
export const StatusChip = ({text, icon, colors}: {text?: string; icon?: string; colors: ChipColors}) => (
  <View style={[look.row, styles.chip, {backgroundColor: colors.ground}]}>
    {icon ? <Icon name={icon} size={13} color={colors.ink} /> : null}
    <Text style={face('bold', 'mini', colors.ink)}>{text}</Text>
  </View>
);

export const Fact = ({label, value}: {label: string; value?: string}) => (
  <View style={styles.fact}>
    <Text style={look.small}>{label}</Text>
    <Text style={look.strong}>{value}</Text>
  </View>
);

export const Band = () => <View style={styles.band} />;

/**
 * `line` may be partial or absent, because a parcel can name a SKU that the order does not hold.
 */
interface LinePictureProps {
  line: Partial<OrderLine> | undefined;
  size: number;
  /** Lies across the picture's foot. */
  note?: string;
}

/**
 * A missing or empty image address falls back to the bundled parcel picture. The badge lies
 * outside the frame on purpose: the frame clips its overflow, and the badge sits on its corner, in
 * the padding of the outer view. A quantity of 0 or none draws no badge. The badge has a fixed
 * height, so the growth of its digits with the device's text size is capped.
 */
export function LinePicture({line, size, note}: LinePictureProps) {
  return (
    <View style={styles.picture}>
      <View style={styles.frame}>
        <Image source={line?.variant?.image?.url || parcelPicture} fit="contain" style={{width: size, height: size}} />
        {note ? <Text style={styles.note}>{note}</Text> : null}
      </View>
      {line?.quantity ? (
        <View style={[look.middle, styles.badge]}>
          <Text maxFontSizeMultiplier={mostIn(styles.badge.height, font.size.nano)} style={face('bold', 'nano', color.white)}>
            {line.quantity}
          </Text>
        </View>
      ) : null}
    </View>
  );
}

/**
 * Lays its children out in one row that scrolls sideways. `flexGrow: 0` keeps the scroll view from
 * stretching to fill a taller parent.
 */
export const Strip = ({children}: {children: ReactNode}) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.strip} contentContainerStyle={styles.cells}>
    {children}
  </ScrollView>
);

/**
 * Keyed by place, so two lines of the same variant do not clash.
 */
export const ImageView = ({lines}: {lines: OrderLine[]}) => (
  <Strip>
    {lines.map((line, place) => (
      <LinePicture key={place} line={line} size={64} />
    ))}
  </Strip>
);

/**
 * `title` also serves as the React key in the footer, so the titles within one footer must differ.
 */
export interface FooterAction {
  title: string;
  icon: string;
  onPress(): void;
}

/**
 * Actions share the width equally. The divider is a start border from the second action on: with
 * Reorder and View Details, only View Details carries it, and a single action has none.
 */
export const Footer = ({actions}: {actions: FooterAction[]}) => (
  <View style={styles.footer}>
    {actions.map((action, place) => (
      <OrderLink key={action.title} {...action} style={[styles.action, place > 0 && styles.divided]} />
    ))}
  </View>
);

/**
 * Shared with the other classic order pages; the sheet below serves this module alone.
 */
export const classic = StyleSheet.create({
  page: {flexGrow: 1, backgroundColor: color.white},
  spread: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: spacing.base},
  wideButton: {flex: 0, flexBasis: 'auto', minHeight: 46},
});

/**
 * Sides are named start and end, not left and right, so borders, badge and note change sides in
 * right-to-left layouts.
 */
const styles = StyleSheet.create({
  chip: {gap: spacing.nano, paddingHorizontal: 10, paddingVertical: 5, borderRadius: 14},
  fact: {gap: 2},
  band: {height: 10, backgroundColor: color.light_grey},
  picture: {alignSelf: 'flex-start', paddingTop: spacing.mini, paddingEnd: spacing.mini},
  frame: {overflow: 'hidden', borderWidth: 1, borderColor: ink.line, borderRadius: 10},
  note: {
    ...face('bold', 'pico', color.white),
    position: 'absolute',
    start: 0,
    end: 0,
    bottom: 0,
    paddingVertical: 3,
    textAlign: 'center',
    backgroundColor: color.grey4,
  },
  badge: {position: 'absolute', top: 0, end: 0, minWidth: 20, height: 20, borderRadius: 10, backgroundColor: color.dark_grey},
  strip: {flexGrow: 0},
  cells: {gap: spacing.base},
  footer: {flexDirection: 'row', paddingVertical: spacing.base, borderTopWidth: 1, borderTopColor: ink.line},
  action: {flex: 1},
  divided: {borderStartWidth: 1, borderStartColor: ink.line},
});
