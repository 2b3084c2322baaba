export type {PickedFile} from '../http/types';

export interface PhotoOptions {
  /** Videos too. */
  video?: boolean;
}

export interface DocumentOptions {
  /** Media types such as "image/*"; all files unless told. */
  types?: string[];
}

export const UNNAMED = 'file';
export const UNKNOWN_TYPE = 'application/octet-stream';
