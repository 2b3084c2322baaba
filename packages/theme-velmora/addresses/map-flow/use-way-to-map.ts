import {useEffect, useRef} from 'react';
import {type MapsPlace, positionOf} from '../location/geocoding';
import {regionAround} from '../location/position';
import {type PlaceTexts, showMessage} from '../texts';
import {type AddressFlowParams, openFlowPage} from './pages';
import {useAddressPageStore} from './stores';

/** Opens the map page at a place that the maps were asked for. A shopper who has gone back meanwhile is left alone. */
export function useWayToMap(flow: AddressFlowParams) {
  const isShown = useRef(true);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  return async (place: MapsPlace | undefined, params: object, texts?: PlaceTexts): Promise<void> => {
    if (!isShown.current) return;
    const region = regionAround(positionOf(place));
    if (!region) return showMessage('We could not find this address');
    const {setRegion, setAddress} = useAddressPageStore.getState();
    setRegion(region);
    if (texts) setAddress(texts);
    await openFlowPage('AddressPage', {...params, ...flow});
  };
}
