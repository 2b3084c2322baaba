import {type ReactNode, useEffect, useRef, useState} from 'react';
import {ActivityIndicator, type RefreshControlProps, StyleSheet, View} from 'react-native';

/** So far the sign comes down before the page loads again; the finger goes twice as far. */
const ENOUGH = 56;
const FURTHEST = 84;

/**
 * Browsers can only reload the whole app when a page is pulled down. This stands around the scrolling view and does what
 * phones do: at its beginning the page can be pulled, and loads again.
 */
export function RefreshControl({refreshing, onRefresh, style, children}: RefreshControlProps & {children?: ReactNode}) {
  const place = useRef<View>(null);
  const [pulled, setPulled] = useState(0);
  const latest = useRef(onRefresh);
  latest.current = onRefresh;

  useEffect(() => {
    const element = place.current as unknown as HTMLElement;
    let from: {x: number; y: number} | undefined;
    let distance = 0;
    const pull = (to: number) => {
      distance = to;
      setPulled(to);
    };

    const begin = ({touches}: TouchEvent) => {
      const [touch] = touches;
      from = touch && touches.length === 1 ? {x: touch.clientX, y: touch.clientY} : undefined;
    };
    const move = (event: TouchEvent) => {
      const [touch] = event.touches;
      if (!from || !touch) return;
      const down = touch.clientY - from.y;
      // A gesture that begins upwards or sideways scrolls the page or one of its rows.
      if (!distance && down <= Math.abs(touch.clientX - from.x)) from = undefined;
      else {
        if (event.cancelable) event.preventDefault();
        pull(Math.min(Math.max(down / 2, 0), FURTHEST));
      }
    };
    const end = () => {
      if (distance >= ENOUGH) latest.current?.();
      from = undefined;
      if (distance) pull(0);
    };

    // Where scrolling can be refused, the browser asks before it scrolls: so only at the beginning of the page.
    const followPosition = () => {
      if ((element.firstElementChild?.scrollTop ?? 0) <= 0) element.addEventListener('touchmove', move, {passive: false});
      else element.removeEventListener('touchmove', move);
    };
    followPosition();
    element.addEventListener('scroll', followPosition, {capture: true, passive: true});
    element.addEventListener('touchstart', begin, {passive: true});
    for (const name of ['touchend', 'touchcancel'] as const) element.addEventListener(name, end);
    // The listeners go with the element.
  }, []);

  const isShown = refreshing || pulled > 0;
  return (
    <View ref={place} style={[style, styles.place]}>
      {children}
      {isShown ? (
        <View pointerEvents="none" style={[styles.sign, {top: (pulled || ENOUGH) - styles.sign.height}]}>
          <ActivityIndicator size="small" color="#4a4a4a" animating={refreshing || pulled >= ENOUGH} hidesWhenStopped={false} />
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  place: {overflow: 'hidden'},
  sign: {
    position: 'absolute',
    alignSelf: 'center',
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#ffffff',
    boxShadow: '0 1px 6px #00000040',
  },
});
