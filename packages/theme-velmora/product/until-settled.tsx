import {useEffect, useState} from 'react';
import {isEmpty} from '#/corvana-core/settings/readings';
import {usePageState} from '#/corvana-core/state/page-state';
import {SwapCover} from '#/platform/overlays/cover';
import {useTimer} from '#/platform/time';
import {Skeleton, StyleSheet, View} from '#/platform/views';
import {color, spacing} from '../design/tokens';
import type {PdpPageState} from './page-state';

const AWAITED: (keyof PdpPageState)[] = ['metafields', 'variantMetafields', 'variantIdToMetafields'];
const AT_MOST = 1000;

/**
 * Lies over a part of the product page whose controls the product's metafields will move, until they are there, and for a
 * second at most. Where some come later still, also after a failure, it takes for a moment the taps that were meant for what
 * stood there before.
 *
 * A part where a lost tap costs more than a stray one gives its `look`: then only another look takes taps.
 */
export function UntilSettled({look}: {look?: string}) {
  const come = usePageState((state) => AWAITED.filter((key) => state[key]).length);
  // After a failure an empty record stands in for them.
  const filled = usePageState((state) => AWAITED.filter((key) => !isEmpty(state[key])).length);
  const [isLate, setLate] = useState(false);
  const after = useTimer();
  const isSettled = come === AWAITED.length;
  useEffect(() => (isSettled ? undefined : after(AT_MOST, () => setLate(true))), [isSettled, after]);
  if (isSettled || isLate) return <SwapCover control={look ?? (isLate && `${come + filled}`)} />;
  return (
    <View testID="product-skeleton" style={styles.ground}>
      <Skeleton style={styles.box} />
    </View>
  );
}

const styles = StyleSheet.create({
  ground: {position: 'absolute', inset: 0, padding: spacing.small, backgroundColor: color.white},
  box: {flex: 1, borderRadius: 8},
});
