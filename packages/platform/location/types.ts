export interface Position {
  latitude: number;
  longitude: number;
}

/** A middle, and how many degrees are seen around it. */
export interface Region extends Position {
  latitudeDelta: number;
  longitudeDelta: number;
}

export interface PositionOptions {
  timeout: number;
  /** A position that the device has known for no longer than this is good enough. */
  maxAge: number;
}
