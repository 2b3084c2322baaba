import {createContext, type ReactNode, useContext} from 'react';
import {type SharedValue, useSharedValue} from '#/platform/motion';

const ScrollValue = createContext<SharedValue<number> | undefined>(undefined);

/** Stands around a page screen and keeps how far the page is scrolled, for views that move with it. */
export function AnimatedValueProvider({children}: {children?: ReactNode}) {
  return <ScrollValue value={useSharedValue(0)}>{children}</ScrollValue>;
}

/** Nothing outside of page screens, where nobody follows the scrolling. */
export const useNearestScrollValue = () => useContext(ScrollValue);

export function useScrollValueY(): SharedValue<number> {
  const value = useNearestScrollValue();
  if (!value) throw new Error('useScrollValueY must be used within an AnimatedValueProvider');
  return value;
}
