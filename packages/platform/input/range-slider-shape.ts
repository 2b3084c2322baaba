import type {ViewStyle} from 'react-native';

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
  markerStyle?: ViewStyle;
  testID?: string;
}

export const MARKER = 20;
export const HEIGHT = 44;
