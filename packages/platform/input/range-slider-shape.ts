import type {StyleProp, ViewStyle} from 'react-native';

export interface RangeSliderProps {
  min: number;
  max: number;
  step?: number;
  /** One marker, or two with a range between them. */
  values: number[];
  length?: number;
  /** Values that are marked on the line. */
  marks?: number[];
  markSize?: number;
  label?(value: number): string;
  /** At each step while a finger moves. */
  onChange?(values: number[]): void;
  /** Once the finger is gone, so that a drag asks for new data once. */
  onRelease(values: number[]): void;
  color?: string;
  restColor?: string;
  /** The whole line, and the stretch of it that is chosen. */
  trackStyle?: StyleProp<ViewStyle>;
  selectedStyle?: StyleProp<ViewStyle>;
  markerStyle?: StyleProp<ViewStyle>;
  /** Of the marker under the finger. */
  pressedMarkerStyle?: StyleProp<ViewStyle>;
  /** What screen readers call the markers. */
  markerNames?: string[];
  testID?: string;
}

export const MARKER = 20;
export const HEIGHT = 44;
