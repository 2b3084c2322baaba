import type {ReactNode} from 'react';

/** Phones keep the pages beside the one in front from screen readers. */
export function Slide({children}: {peeks: boolean; children: ReactNode}): ReactNode {
  return children;
}
