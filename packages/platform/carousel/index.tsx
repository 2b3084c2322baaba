import {type ReactNode, useDeferredValue, useImperativeHandle, useState} from 'react';
import {View} from 'react-native';
import {laterView} from '../later';
import {useScreenReader} from '../reader';
import {Dots} from './dots';
import {PagesInRow} from './row';
import type {CarouselProps, PagesProps} from './types';

export type {DotStyles} from './dots';
export type {CarouselHandle, CarouselProps} from './types';

type StillProps<T> = PagesProps<T> & {jumpTo(index: number): void};

/** Takes the room of the moving pages, so that nothing jumps when they come. */
function StillPage<T>(props: StillProps<T>) {
  const {items, draw, startIndex, pageWidth, slideWidth, inset, height, loop, dots, testID, handle, onIndex, jumpTo} = props;
  const steps = [...(inset > 0 ? [-1] : []), 0, ...(slideWidth < pageWidth ? [1] : [])];
  const placeAt = (step: number) =>
    loop && items.length > 1 ? (startIndex + step + items.length) % items.length : startIndex + step;
  useImperativeHandle(handle, () => ({
    index: () => startIndex,
    scrollTo(index) {
      if (!(index in items) || index === startIndex) return;
      jumpTo(index);
      onIndex?.(index);
    },
  }));
  return (
    <View testID={testID}>
      <View style={{width: pageWidth, height, overflow: 'hidden'}}>
        {steps
          .filter((step) => placeAt(step) in items)
          .map((step) => (
            <View key={step} style={{position: 'absolute', start: inset + step * slideWidth, width: slideWidth, height}}>
              {draw(items[placeAt(step)]!, placeAt(step))}
            </View>
          ))}
      </View>
      {dots && items.length > 1 ? <Dots look={dots} count={items.length} shown={startIndex} /> : null}
    </View>
  );
}

const MovingPages = laterView<StillProps<unknown>>(() => import('./pages.later'), {standIn: StillPage});

function Pages<T>({startIndex = 0, ...props}: CarouselProps<T>) {
  const [wanted, jumpTo] = useState<number>();
  const first = wanted ?? Math.min(Math.max(0, Math.trunc(startIndex)), props.items.length - 1);
  // The first page comes with the rest of the screen, which does not wait for what moves the pages.
  const Seen = useDeferredValue(true, false) ? MovingPages : StillPage;
  const {pageWidth, slideWidth = pageWidth, align, draggable = true} = props;
  const Shown = useScreenReader() && draggable ? PagesInRow : Seen;
  const inset = align === 'center' ? (pageWidth - slideWidth) / 2 : 0;
  return <Shown {...props} slideWidth={slideWidth} inset={inset} startIndex={first} jumpTo={jumpTo} />;
}

/** Banners, galleries, stories: pages side by side that are dragged, or come by themselves. */
export function Carousel<T>(props: CarouselProps<T>): ReactNode {
  const {items, keyOf = (_, index) => String(index)} = props;
  // New pages begin anew; the same pages stay where they are when the parent draws again.
  return items.length ? <Pages key={items.map(keyOf).join('\n')} {...props} /> : null;
}
