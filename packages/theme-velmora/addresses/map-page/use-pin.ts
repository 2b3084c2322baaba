import {useEffect, useRef, useState} from 'react';
import type {Position} from '#/platform/location';
import type {MapHandle} from '#/platform/map';
import {useIsFocused} from '#/platform/navigation';
import {useTimer} from '#/platform/time';
import {detailsOf, fetchAddress, type LocationAddressDetails} from '../location/geocoding';
import {type MapRegion, regionAround} from '../location/position';
import {useAddressPageStore} from '../map-flow/stores';
import {extractMainAndSecondaryText, type PlaceTexts} from '../texts';

/** A point with what the maps know of it. They are only ever saved together. */
export interface Place {
  at: MapRegion;
  texts: PlaceTexts;
  details: LocationAddressDetails;
}

/** "outdated": the pin has moved on before the answer came. */
type Lookup = Place | 'failed' | 'outdated';

const REST_AFTER_MOVE = 150;
/** About a metre: a map never stops exactly where it was sent. */
const SAME_SPOT = 0.00001;

const isSameSpot = (one: Position, other: Position) =>
  Math.abs(one.latitude - other.latitude) < SAME_SPOT && Math.abs(one.longitude - other.longitude) < SAME_SPOT;

function usePlaceLookup() {
  const [place, setPlace] = useState<Place>();
  const [searchInAddress, setSearching] = useState(false);
  const [hasAnswer, setHasAnswer] = useState(false);
  const newest = useRef<{at: MapRegion; answer: Promise<Lookup>}>(undefined);

  async function ask(at: MapRegion): Promise<Lookup> {
    setSearching(true);
    const result = (await fetchAddress(at.latitude, at.longitude))?.results[0];
    if (newest.current?.at !== at) return 'outdated';
    setSearching(false);
    setHasAnswer(true);
    if (!result?.formatted_address) {
      newest.current = undefined;
      return 'failed';
    }
    const found = {at, texts: extractMainAndSecondaryText(result.formatted_address), details: detailsOf(result)};
    setPlace(found);
    return found;
  }

  /** A spot is asked for once, unless that has failed. */
  function fetchAddressFromApi(at: MapRegion): Promise<Lookup> {
    if (!newest.current || !isSameSpot(newest.current.at, at)) newest.current = {at, answer: ask(at)};
    return newest.current.answer;
  }

  // Several map pages can lie on the stack: the store tells of the one in front.
  const isFocused = useIsFocused();
  useEffect(() => {
    if (place && isFocused) useAddressPageStore.setState({address: place.texts, addressDetailsFromLocation: place.details});
  }, [place, isFocused]);

  return {searchInAddress, hasAnswer, fetchAddressFromApi};
}

/** Where the pin stands, and what is there. While it `isHeld`, its place is being completed and nothing moves it. */
export function usePin(isHeld: boolean) {
  const map = useRef<MapHandle>(null);
  const [pageRegion, setPageRegion] = useState<MapRegion>();
  const {fetchAddressFromApi, ...lookup} = usePlaceLookup();
  const now = useRef<{isHeld: boolean; spot?: MapRegion; stopWaiting?(): void}>({isHeld}).current;
  now.isHeld = isHeld;
  const after = useTimer();

  function settle(spot: MapRegion): Promise<Lookup> {
    now.stopWaiting?.();
    now.spot = spot;
    setPageRegion(spot);
    useAddressPageStore.getState().setLocationRegion(spot);
    return fetchAddressFromApi(spot);
  }

  function moveTo(region: MapRegion | undefined): void {
    if (!region || now.isHeld) return;
    void settle(region);
    map.current?.animateTo(region);
  }

  return {
    ...lookup,
    map,
    pageRegion,
    hasSpot: () => now.spot !== undefined,
    moveTo,
    /** For a place that is still being looked for: once it is found, it takes the pin off no spot that was chosen meanwhile. */
    laterMove() {
      const {spot} = now;
      return (region: MapRegion | undefined): void => {
        if (!now.spot || (spot && isSameSpot(spot, now.spot))) moveTo(region);
      };
    },
    /** The map has come to rest. Of a burst of moves only the last is looked up. */
    onRegion(reported: Position): void {
      const spot = regionAround(reported);
      if (!spot || now.isHeld) return;
      now.stopWaiting?.();
      now.spot = spot;
      now.stopWaiting = after(REST_AFTER_MOVE, () => void settle(spot));
    },
    /** Of the spot at which the pin stands at this moment. The map may still glide, and tells of a move only after its end. */
    async placeUnderPin(): Promise<Lookup> {
      const spot = regionAround(await map.current?.stop()) ?? now.spot;
      return spot ? settle(spot) : 'failed';
    },
  };
}

export type Pin = ReturnType<typeof usePin>;
