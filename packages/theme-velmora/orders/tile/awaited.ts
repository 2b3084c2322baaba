/**
 * The tile pushes up what floats above it, and its button would lie where that could just be pressed. So the cart's bar waits
 * on a page that may still get a tile.
 */
import {useEffect} from 'react';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import {usePageValue} from '#/corvana-core/state/page-value';

export const useIsTileAwaited = (): boolean => usePageValue(({isOrderTileAwaited}) => Boolean(isOrderTileAwaited));

export function useTellTileAwaited(isAwaited: boolean): void {
  const page = usePageStateApi();
  useEffect(() => {
    page.getState().setPageStateVar('isOrderTileAwaited', isAwaited);
    return () => page.getState().setPageStateVar('isOrderTileAwaited', false);
  }, [page, isAwaited]);
}
