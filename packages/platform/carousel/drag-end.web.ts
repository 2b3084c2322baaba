import type {PanGesture} from 'react-native-gesture-handler';
import type {CarouselPanGesture} from 'react-native-reanimated-carousel';

type OnEnd = PanGesture['handlers']['onEnd'];

/**
 * A busy browser tells the moves of a finger so seldom that its speed counts as none, and without speed the pages go back,
 * however far they were drawn. Past a quarter of the slide the drag's direction counts in its place. The library sets its own
 * `onEnd` after the gesture was configured, so it is caught on its way there.
 */
export function keepDirection(gesture: CarouselPanGesture, slideWidth: number): void {
  const {handlers} = gesture as unknown as PanGesture;
  let onEnd: OnEnd;
  Object.defineProperty(handlers, 'onEnd', {
    // The gesture's callbacks are also copied.
    enumerable: true,
    get: () => onEnd,
    set(end: OnEnd) {
      onEnd = (event, isSuccess) => {
        const {translationX, velocityX} = event;
        const isStalled = isSuccess && velocityX === 0 && Math.abs(translationX) > slideWidth / 4;
        end?.(isStalled ? {...event, velocityX: Math.sign(translationX) * slideWidth} : event, isSuccess);
      };
    },
  });
}
