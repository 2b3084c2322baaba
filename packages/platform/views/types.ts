import type {ReactNode, Ref} from 'react';
import type {
  TextProps as NativeTextProps,
  PressableProps,
  ScrollView,
  ScrollViewProps,
  Text,
  View,
  ViewProps,
} from 'react-native';

export interface TextProps extends NativeTextProps {
  /** How many lines the text takes, told after each layout that changed it. */
  onLines?(lines: number): void;
  ref?: Ref<Text>;
}

export interface TouchableProps extends PressableProps {
  /** How much is still seen while a finger is down; 1 shows no feedback. */
  activeOpacity?: number;
  ref?: Ref<View>;
}

export interface SpinnerProps {
  size?: 'small' | 'large' | number;
  color?: string;
}

export interface GradientProps extends ViewProps {
  colors: string[];
  /** Where each colour stands, 0 to 1; evenly spread unless told. */
  stops?: number[];
  /** From the top left corner [0, 0] to the bottom right one [1, 1]; downwards unless told. */
  from?: [number, number];
  to?: [number, number];
}

export interface BlurProps extends ViewProps {
  /** 0 to 100. */
  amount?: number;
}

export interface SkeletonProps extends ViewProps {
  shimmer?: boolean;
}

export interface PageScrollViewProps extends ScrollViewProps {
  ref?: Ref<ScrollView>;
}

export interface KeyVisitsProps {
  onChange(isVisited: boolean): void;
  children: ReactNode;
}
