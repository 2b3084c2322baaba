import {useEffect, useState} from 'react';
import {useViewCartStateStore} from '../../stores/stores';

/** The bar grows out of a product's picture, and shrinks into it again when the cart is emptied. */
export type Stage = 'gone' | 'rising' | 'open' | 'closing' | 'sinking';

const PICTURE_MS = 1500;

function stagesOf(hasItems: boolean): [stage: Stage, afterMs: number][] {
  return hasItems
    ? [['open', 500]]
    : [
        ['sinking', 300],
        ['gone', 800],
      ];
}

export function useStage(itemsInCart: number): Stage {
  const [stage, setStage] = useState<Stage>('gone');
  const hasItems = itemsInCart > 0;

  useEffect(() => {
    setStage((present) => (hasItems ? 'rising' : present === 'gone' ? 'gone' : 'closing'));
    if (!hasItems) useViewCartStateStore.getState().setShowViewCartAnimation(true);
    const timers = stagesOf(hasItems).map(([next, ms]) =>
      setTimeout(setStage, ms, (present: Stage) => (present === 'gone' ? present : next)),
    );
    return () => timers.forEach(clearTimeout);
  }, [hasItems]);

  // The picture greets the first product only, not every page that has a bar.
  useEffect(() => {
    const timer = setTimeout(useViewCartStateStore.getState().setShowViewCartAnimation, PICTURE_MS, false);
    return () => clearTimeout(timer);
  }, []);

  return stage;
}
