/*
 * Answers the browser's position as a promise, with the time limit and the age of a known position
 * left to the browser.
 */
import type {Position, PositionOptions} from './types';

export type {Position, PositionOptions, Region} from './types';

export function currentPosition({timeout, maxAge}: PositionOptions): Promise<Position> {
  return new Promise((resolve, reject) => {
    // Thrown inside the promise's function, this becomes a rejection, so callers have one way of
    // failing to handle.
    if (!navigator.geolocation) throw new Error('This browser does not know its position');
    navigator.geolocation.getCurrentPosition(
      ({coords}) => resolve({latitude: coords.latitude, longitude: coords.longitude}),
      ({message}) => reject(new Error(message)),
      {timeout, maximumAge: maxAge},
    );
  });
}

/** A page cannot switch the device's location on. */
export async function requestLocationService(): Promise<void> {}
