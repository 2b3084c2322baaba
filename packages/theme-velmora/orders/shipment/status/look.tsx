/*
 * Holds what the status cards share: their frame, the address line, and the entry at the foot with
 * its fading rule. The refund card and the status card both build on it, so a change here shows in
 * both.
 */
import {Icon} from '#/platform/icons';
import {Gradient, StyleSheet, Text, View} from '#/platform/views';
import {color, spacing} from '../../../design/tokens';
import {OrderLink} from '../../parts/buttons';
import {ink, look} from '../../parts/look';
import {SIDEWAYS} from '../promise/badge-look';

const EDGE = '#D7EBA0';
/**
 * The added 00 is the alpha channel, #D7EBA000: the line fades out in its own hue.
 */
const FADING = [EDGE, `${EDGE}00`];

/**
 * A missing or empty address draws nothing, so callers need no check.
 */
export const AddressLine = ({address}: {address?: string}) =>
  address ? (
    <View style={look.row}>
      <Icon name="map-pin" size={14} color={ink.quiet} />
      <Text numberOfLines={1} style={[look.small, look.fill]}>
        {address}
      </Text>
    </View>
  ) : null;

/** The way onwards at the foot of a status card. */
export const CardEntry = ({title, onPress}: {title: string; onPress(): void}) => (
  <>
    <Gradient colors={FADING} {...SIDEWAYS} style={statusLook.rule} />
    <OrderLink title={title} caret onPress={onPress} style={statusLook.entry} />
  </>
);

export const statusLook = StyleSheet.create({
  card: {borderWidth: 1, borderColor: EDGE, borderRadius: 16, backgroundColor: color.white},
  /** 50 over the band, beyond the gap above the first card. */
  overBand: {marginTop: -50 - spacing.base},
  rule: {height: 1},
  entry: {minHeight: 44},
});
