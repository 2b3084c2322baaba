import type {ViewProps} from 'react-native';
import type {Size} from '../types';

export type ImageSource = string | number | {uri: string; headers?: Record<string, string>};

export interface ImageProps extends ViewProps {
  source: ImageSource;
  /** "cover" unless told. */
  fit?: 'contain' | 'cover' | 'fill' | 'none';
  priority?: 'low' | 'normal' | 'high';
  /** In recycling lists: whose picture it is, or a tile shows its predecessor's until its own has come. */
  recyclingKey?: string;
  /** False asks for it anew at each start of the app. */
  keepOnDevice?: boolean;
  onLoad?(size: Size): void;
  onError?(message: string): void;
}
