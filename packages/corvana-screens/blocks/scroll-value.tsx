import {createContext, type ReactNode, useContext, useState} from 'react';
import {createScrollOffset, type ScrollOffset} from '#/platform/motion/scroll-offset';

const ScrollValue = createContext<ScrollOffset | undefined>(undefined);

/** Stands around a page screen and keeps how far the page is scrolled, for views that move with it. */
export function AnimatedValueProvider({children}: {children?: ReactNode}) {
  const [offset] = useState(createScrollOffset);
  return <ScrollValue value={offset}>{children}</ScrollValue>;
}

/** Nothing outside of page screens, where nobody follows the scrolling. */
export const useNearestScrollOffset = () => useContext(ScrollValue);
