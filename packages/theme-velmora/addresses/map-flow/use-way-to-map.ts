import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {usePageInFront} from '#/corvana-screens/navigation/page-in-front';
import {type MapsPlace, positionOf} from '../location/geocoding';
import {regionAround} from '../location/position';
import type {PlaceTexts} from '../texts';
import {type AddressFlowParams, openFlowPage} from './pages';
import {useAddressPageStore} from './stores';

/** Opens the map page at a place that the maps were asked for. A shopper who has gone elsewhere meanwhile is left alone. */
export function useWayToMap(flow: AddressFlowParams) {
  const isInFront = usePageInFront();
  return async (place: MapsPlace | undefined, params: object, texts?: PlaceTexts): Promise<void> => {
    if (!isInFront()) return;
    const region = regionAround(positionOf(place));
    if (!region) return tell(handleAction, 'We could not find this address');
    const {setRegion, setAddress} = useAddressPageStore.getState();
    setRegion(region);
    if (texts) setAddress(texts);
    await openFlowPage('AddressPage', {...params, ...flow});
  };
}
