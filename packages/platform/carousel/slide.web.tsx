import {type ReactNode, type Ref, useLayoutEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';

/**
 * The library hides all pages but the one in front from screen readers, and leaves them to the Tab key. Here a page out of sight
 * is out of reach for both, and a neighbour that peeks in counts like what else is on the screen.
 */
export function Slide({peeks, children}: {peeks: boolean; children: ReactNode}): ReactNode {
  const content = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    const page = content.current?.parentElement;
    if (!page) return;
    const follow = () => {
      const isHidden = page.getAttribute('aria-hidden') === 'true';
      if (!peeks) content.current?.toggleAttribute('inert', isHidden);
      else if (isHidden) page.removeAttribute('aria-hidden');
    };
    follow();
    const changes = new MutationObserver(follow);
    changes.observe(page, {attributes: true, attributeFilter: ['aria-hidden']});
    return () => changes.disconnect();
  }, [peeks]);
  return (
    <View ref={content as Ref<never>} style={styles.slide}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({slide: {width: '100%', height: '100%'}});
