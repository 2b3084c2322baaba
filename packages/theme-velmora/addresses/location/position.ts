import {currentPosition, type Region, requestLocationService} from '#/platform/location';
import type {MapHandle} from '#/platform/map/types';

export type MapRegion = Region;
export type RegionSetter = (region: MapRegion) => void;
export type MapReference = {current: MapHandle | null} | null | undefined;

/** A few streets. */
const DELTA = 0.005;

type Degrees = number | string | null;

/** Nothing without both coordinates; 0, 0 is how records say that they have none. */
export function regionAround(point: {latitude?: Degrees; longitude?: Degrees} | undefined): MapRegion | undefined {
  const latitude = Number.parseFloat(String(point?.latitude));
  const longitude = Number.parseFloat(String(point?.longitude));
  if (!Number.isFinite(latitude + longitude) || (latitude === 0 && longitude === 0)) return undefined;
  return {latitude, longitude, latitudeDelta: DELTA, longitudeDelta: DELTA};
}

/** Answers whether the device has found its position. Never rejects. */
export async function getCurrentLocation(
  setRegion: RegionSetter,
  map?: MapReference,
  setSecond?: RegionSetter,
): Promise<boolean> {
  try {
    const position = await currentPosition({timeout: 50_000, maxAge: 10_000});
    const region = {...position, latitudeDelta: DELTA, longitudeDelta: DELTA};
    setRegion(region);
    setSecond?.(region);
    map?.current?.animateTo(region);
    return true;
  } catch (error) {
    console.error('The position was not found:', error);
    return false;
  }
}

/** False when the shopper keeps the phone's location switched off. Only Android asks. */
export const switchLocationOn = (): Promise<boolean> =>
  requestLocationService().then(
    () => true,
    () => false,
  );
