import type {ReactNode} from 'react';
import {View} from 'react-native';
import {laterView} from '../later';
import {Dots} from './dots';
import type {CarouselProps, PagesProps} from './types';

export type {DotStyles} from './dots';
export type {CarouselHandle, CarouselProps} from './types';

/** Takes the room of the moving pages, so that nothing jumps when they come. */
function StillPage<T>({items, draw, startIndex, pageWidth, height, dots, testID}: PagesProps<T>) {
  return (
    <View testID={testID}>
      <View style={{width: pageWidth, height}}>{draw(items[startIndex]!, startIndex)}</View>
      {dots && items.length > 1 ? <Dots look={dots} count={items.length} shown={startIndex} /> : null}
    </View>
  );
}

const Pages = laterView<PagesProps<unknown>>(() => import('./pages.later'), {standIn: StillPage});

/** Banners, galleries, stories: pages side by side that are dragged, or come by themselves. */
export function Carousel<T>(props: CarouselProps<T>): ReactNode {
  const {items, keyOf = (_, index) => String(index), startIndex = 0} = props;
  if (!items.length) return null;
  const first = Math.min(Math.max(0, Math.trunc(startIndex)), items.length - 1);
  // New pages begin anew; the same pages stay where they are when the parent draws again.
  return <Pages key={items.map(keyOf).join('\n')} {...props} startIndex={first} />;
}
