/** A cancellation, a new delivery date or a return is news for the pages beneath the one that has asked for it. */
import {useEffect, useEffectEvent, useRef} from 'react';
import {createStore} from '#/platform/state';

const useNews = createStore({changes: 0});

/** After a success only: nothing else has changed an order. */
export const noteOrderChange = (): void => useNews.setState(({changes}) => ({changes: changes + 1}));

export const useOrderChanges = (): number => useNews(({changes}) => changes);

export function useReadAgainAfterChange(readAgain: () => void): void {
  const changes = useOrderChanges();
  const known = useRef(changes);
  const follow = useEffectEvent(readAgain);
  useEffect(() => {
    if (known.current !== changes) follow();
    known.current = changes;
  }, [changes]);
}
