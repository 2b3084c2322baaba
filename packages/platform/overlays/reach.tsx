import type {ReactNode} from 'react';
import type {Layer} from './layers';

/** Phones draw each layer in a window of its own, and read out only the one in front. */
export function WithinReach({children}: {layer: Layer; children: ReactNode}): ReactNode {
  return children;
}
