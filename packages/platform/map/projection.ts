/** The flat world of map tiles: a square of 256 points at zoom 0, twice as wide with each step. */
import type {Position} from '../location/types';

export const TILE = 256;

export interface Point {
  x: number;
  y: number;
}

const RADIANS = Math.PI / 180;
/** Beyond this the square ends. */
const NORTHMOST = 85.05;

export const worldWidth = (zoom: number): number => TILE * 2 ** zoom;

export function toPoint({latitude, longitude}: Position, zoom: number): Point {
  const north = Math.max(-NORTHMOST, Math.min(NORTHMOST, latitude)) * RADIANS;
  return {
    x: (longitude / 360 + 0.5) * worldWidth(zoom),
    y: (0.5 - Math.asinh(Math.tan(north)) / (2 * Math.PI)) * worldWidth(zoom),
  };
}

export function toPosition({x, y}: Point, zoom: number): Position {
  const east = x / worldWidth(zoom);
  return {
    latitude: Math.atan(Math.sinh((0.5 - y / worldWidth(zoom)) * 2 * Math.PI)) / RADIANS,
    longitude: (east - Math.floor(east) - 0.5) * 360,
  };
}
