/*
 * Stateless pieces for a list of saved addresses, from the bar over the list to the strip beneath
 * a single entry. Texts and callbacks come in as props, so whoever renders a piece decides what a
 * tap leads to. Shared looks from `look` come first in each style array and the local `styles`
 * after them, so the local values win where both set the same property.
 */
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {color, spacing} from '../../design/tokens';
import {IconButton} from '../parts/buttons';
import {ink, look} from '../parts/look';

/**
 * Without `onClose` there is no button at all, so a heading that can't be closed shows the title
 * alone.
 */
export function SheetHeading({title, onClose}: {title: string; onClose?(): void}) {
  return (
    <View style={[look.row, styles.sheetHeading]}>
      <Text accessibilityRole="header" style={[look.title, look.fill]}>
        {title}
      </Text>
      {onClose ? <IconButton title="Close" icon="x" size={20} onPress={onClose} /> : null}
    </View>
  );
}

/**
 * The arrow function drops the press event, so a handler with an optional parameter never receives
 * it by mistake.
 */
export function AddAddressRow({onPress}: {onPress(): void}) {
  return (
    <Touchable accessibilityRole="button" activeOpacity={0.7} onPress={() => onPress()} style={[look.row, look.card, styles.add]}>
      <Icon name="plus" size={18} color={ink.link} />
      <Text style={[look.link, look.fill]}>Add a new address</Text>
      <Chevron size={18} color={ink.quiet} />
    </Touchable>
  );
}

/** In capitals, between two lines. */
export function SavedHeading({title = 'Saved Addresses'}: {title?: string}) {
  // Both lines have `flex: 1` and share the width that the title leaves, which keeps a title of
  // any length in the middle.
  return (
    <View style={look.row}>
      <View style={styles.line} />
      <Text accessibilityRole="header" style={[look.quiet, styles.heading]}>
        {title}
      </Text>
      <View style={styles.line} />
    </View>
  );
}

/** Under an address whose position nobody has confirmed on the map. */
export function ConfirmStrip({onPress}: {onPress(): void}) {
  // Only "Confirm" reacts to a tap, not the whole strip; `hitSlop` widens its small target.
  return (
    <View style={[look.row, styles.strip]}>
      <Icon name="info" size={15} color={ink.quiet} />
      <Text style={[look.quiet, styles.plea]}>Confirm your location for a smoother delivery</Text>
      <Touchable accessibilityRole="button" hitSlop={spacing.small} onPress={onPress} style={[look.row, styles.confirm]}>
        <Text style={[look.link, styles.small]}>Confirm</Text>
        <Icon name="play" size={9} solid color={ink.link} />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  sheetHeading: {minHeight: 56, paddingStart: spacing.md, paddingEnd: spacing.mini},
  add: {minHeight: 50},
  line: {flex: 1, height: 1, backgroundColor: ink.line},
  heading: {fontSize: 12, letterSpacing: 1, textTransform: 'uppercase'},
  strip: {gap: spacing.mini, marginTop: 10, paddingTop: 10, borderTopWidth: 1, borderTopColor: color.gray150},
  plea: {flex: 1, fontSize: 12, lineHeight: 16},
  small: {fontSize: 12},
  confirm: {
    gap: 4,
    paddingVertical: 5,
    paddingHorizontal: spacing.small,
    borderWidth: 1,
    borderColor: ink.accent,
    borderRadius: 6,
  },
});
