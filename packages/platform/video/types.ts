import type {StyleProp, ViewStyle} from 'react-native';

export interface VideoProps {
  source: string | number;
  paused?: boolean;
  muted?: boolean;
  /** 0 to 1. */
  volume?: number;
  repeat?: boolean;
  fit?: 'contain' | 'cover' | 'fill';
  controls?: boolean;
  /** A picture until the first frame is there. */
  poster?: string;
  /** How much has to be loaded before it plays; browsers decide for themselves. */
  minBufferMs?: number;
  /** How often a failed video is loaded again before `onError` is told. */
  retries?: number;
  /** With the length in seconds; live streams have none. */
  onLoad?(seconds: number | undefined): void;
  onEnd?(): void;
  onError?(message: string): void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}
