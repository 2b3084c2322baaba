/** A cancellation, a new delivery date or a return is news for the pages beneath the one that has asked for it. */
import {useEffect, useEffectEvent, useRef} from 'react';
import {createStore} from '#/platform/state';

const useNews = createStore({changes: 0});

export const noteOrderChange = (): void => useNews.setState(({changes}) => ({changes: changes + 1}));

/** For a request that changes an order. After a failure, too: the shop can have done it although its answer was lost. */
export async function changingOrder<Answer>(request: Promise<Answer>): Promise<Answer> {
  try {
    return await request;
  } finally {
    noteOrderChange();
  }
}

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
