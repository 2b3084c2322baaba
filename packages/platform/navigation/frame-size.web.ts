/**
 * Takes the place of the navigators' module of these names (see `metro.config.js`). They choose header heights and tab
 * layouts by their frame, which they would measure: the browser lays the page out in the middle of its first draw, and the
 * screens are drawn a second time before anything is seen. Here every navigator stands in the phone column.
 */
import type {ReactNode} from 'react';
import {useWindowSize} from '../device';
import type {Size} from '../types';

export function useFrameSize<Part>(select: (frame: Size) => Part): Part {
  return select(useWindowSize());
}

export function FrameSizeProvider({render}: {render(measuring: object): ReactNode}): ReactNode {
  return render({});
}
