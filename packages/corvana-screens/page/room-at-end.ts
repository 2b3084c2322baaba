import {usePageStateApi} from '#/corvana-core/state/page-state';
import {usePageValue} from '#/corvana-core/state/page-value';
import type {AnyRecord} from '#/corvana-core/types';

const roomIn = (state: AnyRecord) => Number(state.roomAtEnd) || 0;

/** A bar that floats above a page's foot would cover the end of what scrolls there: the page ends with so much room. */
export const useRoomAtEnd = (): number => usePageValue(roomIn);

export function useSetRoomAtEnd(): (height: number) => void {
  const {getState} = usePageStateApi();
  return (height) => {
    if (roomIn(getState()) !== height) getState().setPageStateVar('roomAtEnd', height);
  };
}
