import {animatedOffset, type SharedValue} from '#/platform/motion';
import {useNearestScrollOffset} from './scroll-value';

/** How far the page is scrolled, for views that move with it. */
export function useScrollValueY(): SharedValue<number> {
  const offset = useNearestScrollOffset();
  if (!offset) throw new Error('useScrollValueY must be used within an AnimatedValueProvider');
  return animatedOffset(offset);
}
