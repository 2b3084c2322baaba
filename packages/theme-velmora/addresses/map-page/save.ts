/** The map page's two saves: of its details sheet, and of an address typed by hand whose pin is confirmed. */
import {reloadAddressBook} from '#/commerce/addresses/book/address-book';
import {letOrdersWait} from '#/commerce/addresses/book/awaited';
import {forThisCustomer} from '#/commerce/customer/same-customer';
import {getUser} from '#/corvana-core/state/user';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {popToTop} from '#/platform/navigation';
import {joinParts} from '#/platform/values';
import {trackBoth} from '../../analytics/track';
import {type AddressFlowParams, openFlowPage} from '../map-flow/pages';
import {resetAddressPageStore, useAddressPageStore, useFromHomeStore} from '../map-flow/stores';
import {
  type AddressApiBody,
  type AddressDetailsFormValues,
  getApiBodyForFormData,
  getApiBodyFromManualData,
  type ManualAddressForm,
  savedRecord,
} from '../records/bodies';
import {chooseSaved, customerNumber, noteListed, type SaveWish, wishToSave} from '../records/chosen';
import {type AddressId, hasFields} from '../records/record';
import {saveAddressToApi, updateAddressToAPi} from '../records/service';
import {trimmed} from '../texts';
import type {Place} from './use-pin';

export interface Save {
  body: AddressApiBody;
  /** Of the record that it replaces; absent for a new address. */
  id?: AddressId;
  isTyped: boolean;
  wish: SaveWish;
}

/** Long enough to see the toast. */
const PAUSE_AFTER_SAVE = 500;

const lineOf = ({texts}: Place) => joinParts([texts.mainText, texts.secondaryText]).trim();
const editedRecord = () => useAddressPageStore.getState().editInGlobalAddressData;

/** What is changed in "My Addresses" is no choice for the order. */
const wishFor = (id: AddressId): SaveWish => wishToSave(!id || !useAddressPageStore.getState().fromMyAddresses);

export function sheetSave(values: AddressDetailsFormValues, place: Place, addressId?: AddressId): Save {
  const edited = editedRecord();
  const id = hasFields(edited) ? addressId || edited.shopify_address_id : undefined;
  const body = getApiBodyForFormData(values, customerNumber(), getUser()?.email, place.at, place.details, edited);
  return {
    body: {
      ...body,
      house_or_flat_number: trimmed(values.houseNumber),
      building_number: trimmed(values.buildingName),
      area: lineOf(place),
      pincode: body.pincode || values.pincode?.trim(),
      geocoded_address: {...body.geocoded_address, formatted_address: lineOf(place)},
    },
    id,
    isTyped: false,
    wish: wishFor(id),
  };
}

/** For the press that confirms the pin, whose place may still be looked up. */
export function typedSave(form: ManualAddressForm): (place: Place) => Save {
  const id = editedRecord().shopify_address_id;
  const wish = wishFor(id);
  return (place) => {
    const body = getApiBodyFromManualData(form, place.at, lineOf(place), customerNumber(), id);
    return {body, id, isTyped: true, wish};
  };
}

async function returnToOrigin({id, isTyped}: Save, {addressId, ...flow}: AddressFlowParams): Promise<void> {
  const {fromMyAddresses} = useAddressPageStore.getState();
  await popToTop();
  if (!id && !isTyped) resetAddressPageStore();
  if (fromMyAddresses) return openFlowPage('MyAddressesNew', isTyped ? undefined : {...flow, ...(!id && {addressId})});
  const {fromHome, setFromHome} = useFromHomeStore.getState();
  setFromHome(false);
  await handleAction(fromHome ? {action: 'GO_TO_HOME', params: {replacePage: true}} : {action: 'OPEN_CART'});
}

/** Answers whether the address is saved. Its page, if it is still in front, is on its way out then. */
export async function sendSave(save: Save, flow: AddressFlowParams, showToast: (message: string) => void): Promise<boolean> {
  const {body, id, isTyped, wish} = save;
  const isInFront = pageInFront();
  const saved = forThisCustomer(() => (id ? updateAddressToAPi({...body}, id, flow.isWeb) : saveAddressToApi(body, flow.isWeb)));
  void letOrdersWait(saved);
  const reply = await saved;
  if (reply === 'outdated') return false;
  if (reply?.status !== 200 && reply?.status !== 201) {
    tell(handleAction, reply?.message || (id ? 'Error in updating address' : 'Error saving address'));
    return false;
  }

  void reloadAddressBook().then(noteListed);
  // The address of a vet's visit is not that of the next order, unless it was newly typed.
  if (!flow.isWeb || (isTyped && !id)) {
    chooseSaved(savedRecord(body, reply.shopifyResponse?.customer_address?.id ?? id), wish);
    if (!id) trackBoth('add_address');
  }
  const done = id ? 'Address updated successfully' : 'Address saved successfully';
  if (!isInFront()) tell(handleAction, done);
  else if (flow.isWeb) flow.onSuccess?.();
  else {
    showToast(done);
    const leave = () => returnToOrigin(save, flow).catch((error) => console.error('The way back from the map failed:', error));
    setTimeout(() => isInFront() && leave(), PAUSE_AFTER_SAVE);
  }
  return true;
}
