import {useEffect, useEffectEvent, useState} from 'react';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {useIsFocused} from '#/platform/navigation';
import {useEddPinCode} from '../../delivery/promise';
import {useTarget} from '../../design/campaign-target';
import {ThemeSheet} from '../../design/theme-sheet';
import {useAddressStateStore} from '../../stores/stores';
import {geocodeAndOpen} from '../map-flow/open';
import {useFromHomeStore} from '../map-flow/stores';
import {chosenAddress, chosenOrDefault, customerNumber, setOrderAddress, takeStep, useChosenAddress} from '../records/chosen';
import {type AddressId, type AddressListData, formatAddress, isSameId} from '../records/record';
import {getAddressById} from '../records/service';
import {useAddressRecords} from '../records/use-address-records';
import {ComponentAddressList} from '../saved/address-list';
import {ConfirmStrip} from '../saved/list-parts';
import {DeliveringTo} from './delivering-to';

const chooseFrom = (records: AddressListData[], defaultId: AddressId) =>
  setOrderAddress(chosenOrDefault(records, defaultId) ?? {});

/** The record may have changed since it was chosen. One that the backend does not know yet cannot be read there. */
async function readAgain(id: AddressId): Promise<void> {
  if (chosenAddress().createdAt === '') return;
  const asOf = takeStep();
  const record = (await getAddressById(id, customerNumber()))?.response;
  const {shopify_address_id, savedAt, isUnlisted} = chosenAddress();
  if (record && isSameId(id, shopify_address_id)) setOrderAddress({...record, asOf, savedAt, isUnlisted});
}

/** The checkout bar opens it too, when an order has no address: on the cart page in front, and not on another one below. */
function useAddressSheet(onOpen: () => void) {
  const [showEditAddressModal, setShowEditAddressModal] = useState(false);
  const isAskedFor = useAddressStateStore((state) => state.showAddressModal);
  const isFocused = useIsFocused();
  const visible = showEditAddressModal || (isAskedFor && isFocused);
  // Whatever begins here ends in the cart, even when an earlier run from the home page was given up.
  const begin = useEffectEvent(() => {
    useFromHomeStore.setState({fromHome: false});
    onOpen();
  });
  useEffect(() => {
    if (visible) begin();
  }, [visible]);
  return {
    visible,
    open: () => setShowEditAddressModal(true),
    close() {
      setShowEditAddressModal(false);
      useAddressStateStore.setState({showAddressModal: false});
    },
  };
}

/** Shows and chooses the backend's record from which the checkout builds the order's address. The store's cart is not told. */
export function CartAddressSummaryV2() {
  const {records, isLoading, deletingAddress, deleteAddress, readMissing} = useAddressRecords({onRecords: chooseFrom});
  const chosen = useChosenAddress();
  const selectedAddressId = chosen.shopify_address_id;
  const [pincode] = useEddPinCode();
  const sheet = useAddressSheet(readMissing);
  const [, oneAtATime] = useBusy();
  const target = useTarget('cart', 'cart-address-summary-v2');

  useEffect(() => {
    if (!selectedAddressId) return;
    useAddressStateStore.setState({addressState: true});
    void readAgain(selectedAddressId);
  }, [selectedAddressId]);

  const handleAddressEdit = () => (customerNumber() ? sheet.open() : tell(handleAction, 'Please login to edit address'));

  function confirm() {
    useFromHomeStore.setState({fromHome: false});
    return oneAtATime(() => geocodeAndOpen(chosen));
  }

  return (
    <>
      <DeliveringTo
        {...target}
        receiver={chosen.contact_details?.name || pincode}
        line={formatAddress(chosen)}
        isLoading={isLoading && !selectedAddressId}
        onPress={handleAddressEdit}
      >
        {selectedAddressId && !chosen.is_confirmed ? <ConfirmStrip onPress={confirm} /> : null}
      </DeliveringTo>
      <ThemeSheet visible={sheet.visible} onClose={sheet.close} closeButton="none">
        <ComponentAddressList
          addressListData={records}
          selectedAddressId={selectedAddressId}
          setSelectedAddressId={sheet.close}
          deletingAddress={deletingAddress}
          onDeletePress={deleteAddress}
          onClose={sheet.close}
        />
      </ThemeSheet>
    </>
  );
}
