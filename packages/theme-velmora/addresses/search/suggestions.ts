/*
 * Turns typed text into place suggestions. The debounced `onSearch` calls `searchAddress`, which
 * writes the reply to the address page store, from where the hook reads it; only the loading flag
 * is local. Each search, and leaving the screen, raises the shared counter `latest`, which
 * outdates the requests before it.
 */
import {useEffect, useMemo, useState} from 'react';
import {serviceKey} from '#/corvana-core/settings/keys';
import type {Region} from '#/platform/location/types';
import {debounce} from '#/platform/time';
import {type AutocompleteReply, askMaps} from '../location/geocoding';
import {regionAround} from '../location/position';
import {useAddressPageStore} from '../map-flow/stores';

/** Each request is paid for, so one is sent for each pause in typing. */
const PAUSE = 1000;
const NEARBY_METRES = 5000;

let latest = 0;

/** Only the newest request's answer counts. After a failure the earlier suggestions stay. */
export async function searchAddress(
  input: string,
  setPlaces: (reply: AutocompleteReply) => void,
  setLoading: (isLoading: boolean) => void,
  mapPosition: Partial<Region>,
): Promise<void> {
  const own = ++latest;
  const near = regionAround(mapPosition);
  setLoading(true);
  try {
    const reply = await askMaps<AutocompleteReply | null>('POST', 'place/autocomplete', {
      query: {input, ...(near && {radius: NEARBY_METRES, location: `${near.latitude},${near.longitude}`})},
      headers: {'Content-Type': 'application/json', 'X-Goog-Api-Key': serviceKey('mapsApiKey') ?? ''},
      body: {},
    });
    // An empty reply becomes `{}`, which clears the list.
    if (own === latest) setPlaces(reply ?? {});
  } catch (error) {
    console.warn('No places could be suggested:', String(error));
  }
  // An outdated request must not end the loading state of the newer one.
  if (own === latest) setLoading(false);
}

export function useSuggestions() {
  const predictions = useAddressPageStore((state) => state.addressPlaces.predictions);
  const [isLoading, setLoading] = useState(false);
  const onSearch = useMemo(
    () =>
      debounce((text: string) => {
        // Read when the pause ends, so the search uses the map's position at that moment.
        const {setAddressPlaces, locationRegion} = useAddressPageStore.getState();
        void searchAddress(text, setAddressPlaces, setLoading, locationRegion);
      }, PAUSE),
    [],
  );

  useEffect(() => {
    useAddressPageStore.getState().setAddressPlaces({});
    // Cancelling stops a waiting search; raising the counter silences one already sent.
    return () => {
      onSearch.cancel();
      latest++;
    };
  }, [onSearch]);
  return {suggestions: predictions ?? [], isLoading, onSearch};
}
