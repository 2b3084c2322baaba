/**
 * The tile pushes up what floats above it, and its button would lie where that could just be pressed. So the cart's bar waits
 * on a page that may still get a tile, but not for long: a backend that never answers would keep it away for good.
 */
import {useEffect} from 'react';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import {usePageValue} from '#/corvana-core/state/page-value';

const AT_MOST = 3000;

export const useIsTileAwaited = (): boolean => usePageValue(({isOrderTileAwaited}) => Boolean(isOrderTileAwaited));

export function useTellTileAwaited(isAwaited: boolean): void {
  const page = usePageStateApi();
  useEffect(() => {
    const tell = (value: boolean) => page.getState().setPageStateVar('isOrderTileAwaited', value);
    tell(isAwaited);
    const timer = setTimeout(tell, AT_MOST, false);
    return () => {
      clearTimeout(timer);
      tell(false);
    };
  }, [page, isAwaited]);
}
