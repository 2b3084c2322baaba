import type {CarouselPanGesture} from 'react-native-reanimated-carousel';

/** Phones know how fast a finger was. */
export function keepDirection(_gesture: CarouselPanGesture, _slideWidth: number): void {}
