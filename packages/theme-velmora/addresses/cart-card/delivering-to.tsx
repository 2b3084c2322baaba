/*
 * Draws the cart's address card: a pressable row with the receiver and one line of address, and
 * room for more below. It holds no state; the caller supplies the texts, the loading flag and the
 * press handler.
 */
import type {ReactNode, Ref} from 'react';
import {Image} from '#/platform/images';
import {Spinner, StyleSheet, Text, Touchable, View} from '#/platform/views';
import pinPicture from '../../design/pictures/places/pin.svg';
import editPicture from '../../design/pictures/signs/edit.svg';
import {color, spacing} from '../../design/tokens';
import {ink, look} from '../parts/look';

interface Props {
  /** A name, or the pincode while none is known. */
  receiver?: string | null;
  /**
   * Left out when empty, and the card then has only its first row.
   */
  line?: string;
  isLoading: boolean;
  onPress(): void;
  testID?: string;
  ref?: Ref<View>;
  /** Under the address. */
  children?: ReactNode;
}

/** The card at the head of the cart, in both flows. */
export function DeliveringTo({receiver, line, isLoading, onPress, children, ...view}: Props) {
  // While loading there is nothing to press and the children are not drawn. The outer view keeps
  // the same style, ref and testID, so the card holds its minimum height and can still be found or
  // measured.
  if (isLoading) {
    return (
      <View {...view} style={styles.card}>
        <Spinner size={24} color={ink.accent} />
      </View>
    );
  }
  // The children stand outside the touchable, so a tap on them does not call `onPress`.
  return (
    <View {...view} style={styles.card}>
      <Touchable
        accessibilityRole="button"
        accessibilityHint="Changes the address"
        activeOpacity={0.7}
        onPress={onPress}
        style={look.row}
      >
        <View style={styles.texts}>
          <View style={[look.row, styles.first]}>
            <Image source={pinPicture} fit="contain" style={styles.pin} />
            <Text style={look.text}>Delivering to</Text>
            <Text numberOfLines={1} style={[look.strong, styles.receiver]}>
              {receiver}
            </Text>
          </View>
          {line ? (
            <Text numberOfLines={1} style={[look.quiet, styles.line]}>
              {line}
            </Text>
          ) : null}
        </View>
        <Image source={editPicture} fit="contain" style={styles.edit} />
      </Touchable>
      {children}
    </View>
  );
}

/**
 * The address line starts at 21, the pin's width of 16 plus the gap of 5, and so lines up with
 * "Delivering to" above it. Change the three together.
 */
const styles = StyleSheet.create({
  card: {
    justifyContent: 'center',
    minHeight: 60,
    paddingVertical: 10,
    paddingHorizontal: spacing.md,
    borderBottomWidth: 1,
    borderBottomColor: color.gray150,
    backgroundColor: color.white,
  },
  pin: {width: 16, height: 16},
  edit: {width: 20, height: 20},
  texts: {flex: 1, gap: 2},
  first: {gap: 5},
  receiver: {flex: 1, fontSize: 14},
  line: {marginStart: 21},
});
