/*
 * Draws the tile for an active order, and the cover that takes its place for a moment after it is
 * closed. OrderTile measures itself and hands its height to the messages above it and, on closing,
 * to its caller. The caller gives that height to ClosedOrderTile, which covers the same ground.
 */
import {useState} from 'react';
import {getOption} from '#/corvana-core/settings/build-config';
import {Image} from '#/platform/images';
import {useMessagesAbove} from '#/platform/overlays';
import {Cover, RowCover} from '#/platform/overlays/cover';
import {Gradient, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {MainButton} from '../../design/button';
import closePicture from '../../design/pictures/signs/close.svg';
import {spacing} from '../../design/tokens';
import {ink, look} from '../parts/look';
import live from './live.svg';

const GROUND = ['#F8FCF8', '#FFFFFF'];
/** How far what closes the tile stands out above it. */
const CLOSE_ABOVE = 12;
/**
 * The reach of 10 at the right fills the gap between the button and the edge of the tile.
 */
const CLOSE_REACH = {top: 5, bottom: 5, left: 5, right: 10};

interface OrderTileProps {
  description: string;
  onPressButton(): void;
  /**
   * Gets the tile's measured height, which is needed after the tile itself has gone.
   */
  onPressClose(height: number): void;
}

export function OrderTile({description, onPressButton, onPressClose}: OrderTileProps) {
  // It is 0 until the first layout has been measured, and follows later changes of size.
  const [height, setHeight] = useState(0);
  useMessagesAbove(height);
  // A missing or empty picture address in the build's options falls back to the picture that comes
  // with the tile. The row's cover is drawn last, so it lies over the buttons.
  return (
    <View testID="order-tile" onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)} style={styles.tile}>
      <Gradient colors={GROUND} style={[look.row, styles.card]}>
        <Image source={String(getOption('order_tile_image_url') ?? '') || live} fit="contain" style={styles.live} />
        <View style={look.fill}>
          <Text style={look.strong}>You have an active order</Text>
          <Text style={look.small}>{description}</Text>
        </View>
        <MainButton title="Track now" hitSlop={4} onPress={onPressButton} style={styles.button} />
      </Gradient>
      <Touchable
        accessibilityRole="button"
        accessibilityLabel="Hide this order"
        hitSlop={CLOSE_REACH}
        onPress={() => onPressClose(height)}
        style={styles.close}
      >
        <Image source={closePicture} style={styles.cross} />
      </Touchable>
      <RowCover place={0} />
    </View>
  );
}

/** Stands for a moment where the tile was closed: what floated above it has come down, and a second quick tap would press that. */
export const ClosedOrderTile = ({height}: {height: number}) => (
  <View pointerEvents="box-none" style={[styles.closed, {height: height + CLOSE_ABOVE}]}>
    <Cover />
  </View>
);

const round = {borderTopLeftRadius: 16, borderTopRightRadius: 16};

const styles = StyleSheet.create({
  // It takes its own room in the footer, so the cart's bar floats above it.
  tile: {...round, boxShadow: '0 -2px 8px rgba(0, 0, 0, 0.12)'},
  closed: {position: 'absolute', start: 0, end: 0, bottom: 0, zIndex: 101},
  card: {
    ...round,
    paddingTop: spacing.md,
    paddingBottom: 10,
    paddingHorizontal: spacing.base,
    borderBottomWidth: 1,
    borderBottomColor: ink.line,
  },
  live: {width: 45, height: 45},
  button: {minHeight: 0, paddingVertical: spacing.small, borderRadius: 8},
  close: {position: 'absolute', top: -CLOSE_ABOVE, end: 10},
  cross: {width: 25, height: 25},
});
