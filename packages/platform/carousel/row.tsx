/*
 * Lays all pages side by side in a plain scroll view that snaps to the slide width. Scroll events
 * and the handle's `scrollTo` both end in `settle`, which keeps the page shown, moves the dots and
 * reports a change once.
 */
import {useImperativeHandle, useRef, useState} from 'react';
import {ScrollView, View} from 'react-native';
import {isRtl} from '../device';
import {scrolledBy} from '../lists/scrolled-by';
import {Dots} from './dots';
import type {PagesProps} from './types';

/**
 * All pages in a row that scrolls. Those that a finger drags are kept from screen readers, but for the one in front, which
 * would leave by itself while it is read.
 */
export function PagesInRow<T>({
  items,
  draw,
  pageWidth,
  slideWidth,
  height,
  startIndex,
  dots,
  onIndex,
  handle,
  testID,
}: PagesProps<T>) {
  const row = useRef<ScrollView>(null);
  const [shown, setShown] = useState(startIndex);
  // Right to left, the offset counts from the other end: with 3 slides of 300 in a width of 300,
  // page 0 lies at 900 - 300 - 0 = 600 and page 2 at 0.
  const placeOf = (index: number) => (isRtl() ? items.length * slideWidth - pageWidth - index * slideWidth : index * slideWidth);

  function settle(index: number): void {
    // Scrolling past an edge can round to -1 or to the length; neither is a key of `items`, so
    // both are dropped.
    if (!(index in items) || index === shown) return;
    setShown(index);
    onIndex?.(index);
  }

  // Without a dependency list the handle is renewed with each render, so `index()` answers with
  // the current page.
  useImperativeHandle(handle, () => ({
    index: () => shown,
    scrollTo(index, animated = true) {
      if (index in items) row.current?.scrollTo({x: placeOf(index), animated});
      settle(index);
    },
  }));

  return (
    <View testID={testID}>
      <ScrollView
        ref={row}
        horizontal
        showsHorizontalScrollIndicator={false}
        snapToInterval={slideWidth}
        contentOffset={{x: placeOf(startIndex), y: 0}}
        scrollEventThrottle={100}
        onScroll={({nativeEvent}) => settle(Math.round(scrolledBy(nativeEvent) / slideWidth))}
        style={{width: pageWidth, height}}
      >
        {items.map((item, index) => (
          <View key={index} style={{width: slideWidth, height}}>
            {draw(item, index)}
          </View>
        ))}
      </ScrollView>
      {dots && items.length > 1 ? <Dots look={dots} count={items.length} shown={shown} /> : null}
    </View>
  );
}
