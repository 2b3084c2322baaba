import {type ReactNode, type Ref, useLayoutEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {KeyVisits} from '../views/key-visits';
import type {SlideProps} from './types';

/** What is merely hidden still scrolls to a control that has the focus, without the library, whose pages then stand askew. */
export const framed = {overflow: 'clip'} as object;

/**
 * The library hides all pages but the one in front from screen readers, and leaves them to the Tab key. Here a page out of sight
 * is out of reach for both, and a neighbour that peeks in counts like what else is on the screen. A page that the Tab key visits
 * comes back, also when it was just leaving: the browser would take the focus from it.
 */
export function Slide({index, peeks, visit, children}: SlideProps): ReactNode {
  const content = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    const page = content.current?.parentElement;
    if (!page) return;
    const follow = () => {
      const isHidden = page.getAttribute('aria-hidden') === 'true';
      const isVisited = isHidden && page.querySelector(':focus-visible') !== null;
      if (isVisited) visit(index);
      if (!peeks) content.current?.toggleAttribute('inert', isHidden && !isVisited);
      else if (isHidden) page.removeAttribute('aria-hidden');
    };
    follow();
    const changes = new MutationObserver(follow);
    changes.observe(page, {attributes: true, attributeFilter: ['aria-hidden']});
    return () => changes.disconnect();
  }, [index, peeks, visit]);

  return (
    <View ref={content as Ref<never>} style={styles.slide}>
      <KeyVisits onChange={(isVisited) => visit(isVisited ? index : undefined)}>{children}</KeyVisits>
    </View>
  );
}

const styles = StyleSheet.create({slide: {width: '100%', height: '100%'}});
