import type {ReactNode} from 'react';
import type {SlideProps} from './types';

/** Phones keep the pages beside the one in front from screen readers. */
export function Slide({children}: SlideProps): ReactNode {
  return children;
}

export const framed: object = {};
