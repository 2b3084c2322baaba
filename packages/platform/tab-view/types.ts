import type {ReactNode} from 'react';

export interface TabViewProps {
  tabs: {key: string; title: string}[];
  index: number;
  onIndex(index: number): void;
  /** Asked for a tab when it is first shown. */
  draw(key: string): ReactNode;
  swipe?: boolean;
  /** The library's own bar at the top or the bottom, or the caller's above the pages. */
  bar?: 'top' | 'bottom' | ReactNode;
  /** Puts the caller's bar under the pages. */
  barBelow?: boolean;
  /** Until the view has been measured. */
  width: number;
}
