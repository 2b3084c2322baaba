/** What the strip's sheets of both flows share. */
import type {ReactNode} from 'react';
import {StyleSheet, Text, View} from '#/platform/views';
import {spacing} from '../../design/tokens';
import {LinkButton} from '../parts/buttons';
import {look} from '../parts/look';
import {SheetHeading} from '../saved/list-parts';

/**
 * In the map flow the strip gives its sheet no close button of its own, so the heading needs
 * `onClose` to offer one.
 */
export function BotttomSheetHeader({onClose}: {onClose?(): void}) {
  return (
    <>
      <SheetHeading title="Where should we deliver?" onClose={onClose} />
      <Text style={[look.quiet, styles.reason]}>Select a delivery location to see product availability and delivery options</Text>
    </>
  );
}

interface Choices {
  pinTitle: string;
  /**
   * Just reports the press. Closing the current sheet, and the pause before the next, is up to the
   * caller.
   */
  onPin(): void;
}

/** For a shopper without saved addresses: the given button, or a bare pincode. */
export function ButtonOrPin({children, pinTitle, onPin}: Choices & {children: ReactNode}) {
  // The column stretches its children, so the given button takes the full width, while the word
  // and the link centre themselves through `middle`.
  return (
    <View style={styles.column}>
      {children}
      <Text style={[look.quiet, styles.middle]}>or</Text>
      <LinkButton title={pinTitle} icon="map-pin" onPress={onPin} style={styles.middle} />
    </View>
  );
}

/** Above the saved addresses. */
export function AddOrPin({addTitle, onAdd, pinTitle, onPin}: Choices & {addTitle: string; onAdd(): void}) {
  // Two links of equal weight, pushed to the two edges of the row; the tiles below carry the main
  // choice.
  return (
    <View style={styles.row}>
      <LinkButton title={addTitle} icon="plus" onPress={onAdd} />
      <LinkButton title={pinTitle} icon="map-pin" onPress={onPin} />
    </View>
  );
}

/**
 * The negative top margin of `reason` draws the explanation up towards the heading it belongs to.
 */
const styles = StyleSheet.create({
  reason: {marginTop: -spacing.small, marginBottom: spacing.base, marginHorizontal: spacing.md},
  column: {gap: spacing.base, padding: spacing.md, paddingTop: spacing.small, paddingBottom: spacing.lg},
  middle: {alignSelf: 'center'},
  row: {flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: spacing.md, paddingVertical: 14},
});
