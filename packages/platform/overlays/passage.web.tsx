import {type ReactNode, type Ref, useLayoutEffect, useRef, useState} from 'react';
import {View, type ViewStyle} from 'react-native';
import type {PassageProps} from './types';

/** A view on its way in or out, moved by the browser itself: a message or a question waits for no download. */
export function Passage({way: {isIn, ms}, fades, offset = 0, style, ...props}: PassageProps): ReactNode {
  const element = useRef<HTMLElement>(null);
  const [hasStarted, setStarted] = useState(false);
  useLayoutEffect(() => {
    // The browser moves a view only from a place at which it has had it.
    element.current?.getBoundingClientRect();
    setStarted(true);
  }, []);

  const isThere = isIn && hasStarted;
  const moving = {
    opacity: fades && !isThere ? 0 : 1,
    transform: [{translateY: isThere ? 0 : offset}],
    transitionProperty: 'opacity, transform',
    transitionDuration: `${matchMedia('(prefers-reduced-motion: reduce)').matches ? 0 : ms}ms`,
    transitionTimingFunction: 'ease-in-out',
  } as ViewStyle;
  return <View {...props} ref={element as Ref<never>} style={[style, moving]} />;
}
