import {useEffect, useLayoutEffect, useRef, useState} from 'react';
import {isEmpty} from '#/corvana-core/settings/readings';
import {usePageState} from '#/corvana-core/state/page-state';
import {SwapCover} from '#/platform/overlays/cover';
import {sameMembers} from '#/platform/state';
import {useTimer} from '#/platform/time';
import {Skeleton, StyleSheet, View} from '#/platform/views';
import {color, spacing} from '../design/tokens';
import type {PdpPageState} from './page-state';

const AWAITED: (keyof PdpPageState)[] = ['metafields', 'variantMetafields', 'variantIdToMetafields'];
const AT_MOST = 1000;

/** `late` changes with each answer that comes later than `AT_MOST`. */
function useSettling(): {isHeld: boolean; late: string | false} {
  const come = usePageState((state) => AWAITED.filter((key) => state[key]).length);
  // After a failure an empty record stands in for them.
  const filled = usePageState((state) => AWAITED.filter((key) => !isEmpty(state[key])).length);
  const [isLate, setLate] = useState(false);
  const after = useTimer();
  const isSettled = come === AWAITED.length;
  useEffect(() => (isSettled ? undefined : after(AT_MOST, () => setLate(true))), [isSettled, after]);
  return {isHeld: !isSettled && !isLate, late: isLate && `${come + filled}`};
}

const Held = () => (
  <View testID="product-skeleton" style={styles.ground}>
    <Skeleton style={styles.box} />
  </View>
);

/**
 * Lies over a part of the product page whose controls the product's metafields will move, until they are there, and for a
 * second at most. Where some come later still, also after a failure, it takes for a moment the taps that were meant for what
 * stood there before.
 */
export function UntilSettled() {
  const {isHeld, late} = useSettling();
  return isHeld ? <Held /> : <SwapCover control={late} />;
}

/** Only until they are there: in a part that may lose no tap without need, `WhereMoved` takes those that would go astray. */
export const UntilShown = () => (useSettling().isHeld ? <Held /> : null);

/** A part that has moved no further still has the control under the finger. */
const REACH = 32;

function MovedCover({look}: {look: string}) {
  // Drawn with each of these answers, in the same moment as what moves.
  usePageState((state) => AWAITED.map((key) => state[key]), sameMembers);
  const [moves, setMoves] = useState(0);
  const corner = useRef<View>(null);
  // The played phones' views lack this function.
  const topNow = () => corner.current?.getBoundingClientRect?.().top;
  // Until this is drawn the page stands as it was.
  const before = topNow();
  useLayoutEffect(() => {
    const now = topNow();
    if (before !== undefined && now !== undefined && Math.abs(now - before) > REACH) setMoves((count) => count + 1);
  });
  return (
    <>
      <View ref={corner} style={styles.corner} />
      <SwapCover control={`${moves} ${look}`} />
    </>
  );
}

/**
 * The last child of a part of the product page. For a moment it takes the taps there once metafields have pushed the part away,
 * or have given what it holds another look.
 */
export const WhereMoved = ({look = ''}: {look?: string}) => (useSettling().isHeld ? null : <MovedCover look={look} />);

const styles = StyleSheet.create({
  ground: {position: 'absolute', inset: 0, padding: spacing.small, backgroundColor: color.white},
  box: {flex: 1, borderRadius: 8},
  corner: {position: 'absolute', top: 0},
});
