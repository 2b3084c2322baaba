import {useNearestPageState, usePageStateApi} from '#/corvana-core/state/page-state';
import type {PageState} from '#/corvana-core/types';

const roomIn = (state: PageState) => Number(state.roomAtEnd) || 0;

/** A bar that floats above a page's foot would cover the end of what scrolls there: the page ends with so much room. */
export function useRoomAtEnd(): number {
  const page = useNearestPageState();
  return page ? page(roomIn) : 0;
}

export function useSetRoomAtEnd(): (height: number) => void {
  const {getState} = usePageStateApi();
  return (height) => {
    if (roomIn(getState()) !== height) getState().setPageStateVar('roomAtEnd', height);
  };
}
