export type {PickedFile} from '../http/types';

export interface PhotoOptions {
  /** Videos too. */
  video?: boolean;
}

export interface DocumentOptions {
  /** Media types such as "image/*"; all files unless told. */
  types?: string[];
}

/** The shopper has refused the camera for good: only the phone's settings can allow it. */
export class CameraRefused extends Error {}

export const UNNAMED = 'file';
export const UNKNOWN_TYPE = 'application/octet-stream';
