import type {ReactNode, Ref} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import type {Position, Region} from '../location/types';

export interface MapHandle {
  animateTo(region: Region): void;
  /** Ends a move, and answers where the map's middle has come to stand; nothing while no map can tell. */
  stop(): Promise<Position | undefined>;
}

export interface MapViewProps {
  initialRegion: Region;
  /** Comes when a move has ended, also after `animateTo`. */
  onRegion?(region: Region): void;
  /** Markers. */
  children?: ReactNode;
  handle?: Ref<MapHandle>;
  style?: StyleProp<ViewStyle>;
}

export interface MarkerProps {
  /** Where the middle of its view lies. */
  at: Position;
  title?: string;
  description?: string;
  children?: ReactNode;
}
